/*
 * Builds the map's houses and machines as extension methods on MeshBuilder, each placing simple
 * solids in a local frame that it pushes first and pops last. What players bump into is given
 * separately as a few plain collision boxes, so a change to the drawn shape often needs a change
 * there too. Facades are drawn towards negative z, and details sit a few centimetres further out
 * than the surface behind them to keep clear of it. Variation comes from loop indices or a fixed
 * seed, so the same arguments give the same choices. Only StoneBlocks and Adobe adapt their
 * make-up to a count or an area; the rest have fixed proportions.
 */
using System.Numerics;
using static Grimwall.DustyardRock;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>Dustyard's houses and machines.</summary>
public static class DustyardProps
{
    /// <summary>A flat-roofed house of mud brick, its beams sticking out. Its sign hangs on the east and the north side.</summary>
    public static void Adobe(this MeshBuilder m, Area area, float height, Paint wall, Paint trim, string sign)
    {
        // Seeded by the sign's length, so a house keeps its bricks from one build to the next, and
        // names of equal length, such as WEST PIT and EAST PIT, start the same sequence.
        var random = new Random(sign.Length);
        // The blocks start 0.1 below the floor to leave no gap at the foot. The collision ends at
        // the roof, while the parapet rises 0.3 above it.
        m.Collision(Concrete, area, 0, height).Block(wall, area, -0.1f, height, 0.14f).Block(trim, area.Grown(0.03f), -0.1f, 0.7f, 0.1f).Block(wall.Lit(0.1f), area.Grown(0.1f), height - 0.1f, height + 0.3f, 0.12f);
        foreach (Side side in Plan.Sides)
        {
            float length = area.Length(side);
            // One bay for each full 2.4 metres, but at least one, which also keeps the divisions
            // below from a zero. A side of 13 metres gets 5 bays of 2.6.
            int bays = Math.Max((int)(length / 2.4f), 1);
            // The front is the long side that faces east or north; a square house counts as wide
            // and fronts north.
            bool isFront = side == (area.Depth > area.Width ? Side.East : Side.North);
            m.Facing(area, side).Bricks(wall.Mix(RimSand, 0.3f), length - 0.4f, 0.8f, height - 0.6f, random);
            for (float x = 0.6f - length / 2; x < length / 2 - 0.4f; x += 0.95f) m.Bar(Coats.Wood.Lit(-0.15f), new(x, height - 0.32f, 0), new(x, height - 0.32f, -0.4f), 0.09f, -1, 5, 0);
            for (int i = 0; i < bays; i++)
            {
                float x = (i + 0.5f - bays / 2f) * length / bays;
                // Any side longer than 4.2 metres gets a door, not just the front. With 5 bays it
                // is bay 2, at x 0; with 2 bays of 3 metres it is bay 1, at x 1.5.
                if (i == bays / 2 && length > 4.2f) Doorway(m, x, trim);
                else m.Sash(x, 1.6f, 0.8f, 0.9f, trim, Coats.Glass);
            }
            // Both branches push a frame, so that the two Pops below fit either way: one for this
            // frame, one for Facing.
            if (isFront) m.Push(0, 0, -0.1f).Board(sign, 0.55f, 0, height + 0.45f, trim, Coats.Line);
            else m.Push(0, 0, 0);
            m.Pop().Pop();
        }
    }

    private static void Doorway(MeshBuilder m, float x, Paint trim)
    {
        m.Arch(trim, x, 0, -0.07f, 1.4f, 2.35f);
        m.Arch(Coats.Wood.Lit(-0.2f), x, 0, -0.09f, 1.05f, 2.15f);
        m.Panel(Coats.Dark, x, 0.5f, -0.1f, 1.05f, 0.07f).Panel(Coats.Dark, x, 1.5f, -0.1f, 1.05f, 0.07f);
    }

    /// <summary>Sawn blocks in a row along x. From three on, some lie on top and hide a standing man.</summary>
    public static void StoneBlocks(this MeshBuilder m, float x, float z, float yaw, int count)
    {
        const float length = 1.6f, height = 1.1f, depth = 1.25f;
        // Half the count, rounded down, plus one lie below: 5 gives 3 and 2, 3 gives 2 and 1, and
        // 2 leaves none on top. The count must be at least 1, since the lower collision box is
        // made regardless.
        int below = count / 2 + 1;
        m.Push(x, 0, z, yaw).CollisionBox(Concrete, 0, height / 2, 0, below * length, height, depth);
        if (count > below) m.CollisionBox(Concrete, 0, height * 1.5f, 0, (count - below) * length, height, depth);
        for (int i = 0; i < count; i++)
        {
            bool isOnTop = i >= below;
            // Centres each layer on 0 in block lengths. For 5 blocks the lower ones lie at -1, 0
            // and 1 and the upper at -0.5 and 0.5, over the joints.
            float along = isOnTop ? i - below - (count - below - 1) / 2f : i - (below - 1) / 2f;
            // The last angle turns a block by -3 to 3 degrees for a rough look; the collision
            // boxes stay straight.
            m.Push(along * length, isOnTop ? height * 1.5f : height / 2, 0, i * 5 % 7 - 3).Box(CutStone.Lit(i % 3 * -0.05f), 0, 0, 0, length - 0.04f, height, depth, 0.06f);
            for (int side = 0; side < 2; side++)
            {
                m.Push(0, 0, 0, side * 180);
                for (int hole = -2; hole <= 2; hole++) m.Panel(CutStone.Lit(-0.28f), hole * 0.28f, height / 2 - 0.2f, -depth / 2 - 0.01f, 0.05f, 0.27f);
                // Numbers a block on one face at most: remainder 0 on the first, 1 on the second,
                // 2 on neither. The number stays between 11 and 19.
                if (i % 3 == side) m.Label(Turquoise, $"{(i * 7 + count * 3) % 9 + 11}", 0.29f, 0.3f, -0.15f, -depth / 2 - 0.012f);
                m.Pop();
            }
            m.Pop();
        }
        m.Pop();
    }

    /// <summary>A tipping wagon full of stones, along x.</summary>
    public static void Tub(this MeshBuilder m, float x, float z, Paint paint)
    {
        m.Push(x, 0, z).CollisionBox(Metal, 0, 0.62f, 0, 1.8f, 1.24f, 1.2f).Box(Coats.Dark, 0, 0.36f, 0, 1.9f, 0.14f, 0.7f, 0);
        // Plate takes its outline as pairs of z and y and stretches it along x, so these four
        // points are the tub's cross-section, narrow at the bottom.
        m.Plate(paint, 1.7f, 0.04f, 0, (-0.3f, 0.42f), (0.3f, 0.42f), (0.64f, 1.15f), (-0.64f, 1.15f)).Box(paint.Lit(-0.2f), 0, 1.15f, 0, 1.8f, 0.1f, 1.36f, 0.03f);
        for (int side = -1; side <= 1; side += 2) m.Bar(Coats.Slate, new(side * 0.5f, 0.27f, -0.5f), new(side * 0.5f, 0.27f, 0.5f), 0.22f, -1, 10, 0).Ball(CutStone, side * 0.35f, 1.2f, side * 0.1f, 0.95f, 0.5f, 0.95f, 6, 3);
        m.Pop();
    }

    /// <summary>
    /// The cab and grille face negative z and the bed tips towards positive z. One collision box of
    /// 3.5 by 3.4 by 6 metres covers the body, so the heaped stones rise above it.
    /// </summary>
    public static void DumpTruck(this MeshBuilder m, float x, float z, float yaw)
    {
        m.Push(x, 0, z, yaw).CollisionBox(Metal, 0, 1.7f, 0, 3.5f, 3.4f, 6).Box(Coats.Dark, 0, 1, 0, 2.2f, 1.2f, 5.6f, 0.06f).Box(Enamel, 0, 1.6f, -2.3f, 2.3f, 1.3f, 1.5f, 0.1f).Box(Enamel, 0, 2.25f, -1.95f, 3.5f, 0.14f, 2.2f, 0.04f);
        m.Box(Coats.Cream, -0.8f, 2.85f, -2.1f, 1.5f, 1.1f, 1.4f, 0.1f).Box(Coats.Glass, -0.8f, 2.95f, -2.1f, 1.53f, 0.55f, 1.1f, 0).Box(Coats.Glass, -0.8f, 2.95f, -2.1f, 1.2f, 0.55f, 1.43f, 0).Bar(Coats.Dark, new(1, 2.3f, -1.8f), new(1, 3.4f, -1.8f), 0.14f, -1, 6, 0);
        m.Plate(Enamel, 3.5f, 0.08f, 0, (-0.9f, 1.95f), (2.2f, 1.95f), (3.3f, 2.9f), (3.3f, 3.5f), (-1, 3.75f), (-2.9f, 3.75f), (-2.9f, 3.55f), (-1.2f, 3.45f));
        for (int i = 0; i < 4; i++) m.Box(Enamel.Lit(-0.12f), 0, 2.78f, -0.5f + i * 0.85f, 3.62f, 1.5f, 0.16f, 0.04f).Ball(CutStone.Lit(i * -0.04f), i % 2 - 0.5f, 3.7f, i * 0.75f, 1.8f, 1.1f, 1.6f, 6, 3);
        for (int i = 0; i < 5; i++) m.Panel(Coats.Dark, 0, 1.25f + i * 0.17f, -3.06f, 1.4f, 0.1f);
        m.Stripes(0, 0.75f, -3.02f, 3, 0.32f);
        // The wheels have radius 1 and their axles lie at height 1, so they just touch the floor;
        // the hubs reach 0.04 past the tyres to show.
        for (int side = -1; side <= 1; side += 2)
            foreach (float axle in (ReadOnlySpan<float>)[-1.7f, 1.7f])
                m.Bar(Coats.Rubber.Lit(0.1f), new(side * 1, 1, axle), new(side * 1.8f, 1, axle), 1, -1, 16, 0.16f).Bar(Enamel, new(side * 1.7f, 1, axle), new(side * 1.84f, 1, axle), 0.48f, -1, 12, 0.04f);
        m.Pop();
    }

    /// <summary>A round saw in its frame, halfway through a block.</summary>
    public static void StoneSaw(this MeshBuilder m, float x, float z, float yaw, Paint paint)
    {
        m.Push(x, 0, z, yaw).CollisionBox(Metal, 0, 0.6f, 0, 3.4f, 1.2f, 1.9f).Box(Coats.Slate, 0, 0.2f, 0, 3.4f, 0.4f, 1.9f, 0.05f).Box(CutStone, 0.3f, 0.8f, 0, 2.2f, 0.8f, 1.3f, 0.05f);
        for (int side = -1; side <= 1; side += 2) m.Box(paint, -0.6f, 1.6f, side * 0.85f, 0.3f, 2.6f, 0.2f, 0.04f);
        // The blade is a bar only 0.04 long with radius 1. Centred at 1.75 it reaches down to
        // 0.75, which is 0.45 into the block, whose top is at 1.2.
        m.Box(paint, -0.6f, 2.95f, 0, 0.5f, 0.3f, 2.1f, 0.05f).Bar(Coats.Dark, new(-0.6f, 1.75f, -0.85f), new(-0.6f, 1.75f, 0.85f), 0.12f, -1, 6, 0).Bar(Coats.Steel.Lit(0.4f), new(-0.6f, 1.75f, -0.02f), new(-0.6f, 1.75f, 0.02f), 1, -1, 20, 0).Pop();
    }

    /// <summary>A timber crane that holds a block over the pit.</summary>
    public static void Derrick(this MeshBuilder m, float x, float z, float yaw)
    {
        Vector3 top = new(0, 7.5f, 0), tip = new(0, 8, 6.5f);
        m.Push(x, 0, z, yaw).CollisionBox(Wood, 0, 0.55f, 0, 1.6f, 1.1f, 1.6f).Box(CutStone, 0, 0.55f, 0, 1.6f, 1.1f, 1.6f, 0.07f).CollisionBox(Wood, 0, 4, 0, 0.36f, 7, 0.36f).Bar(Coats.Wood, default, top, 0.24f, 0.17f, 8, 0);
        m.Truss(Coats.Wood.Lit(0.1f), new(-0.3f, 1.5f, 0.2f), tip - new Vector3(0.3f, 0, 0), new(0.6f, 0, 0), 0.11f);
        m.Wire(top, tip, 0.1f);
        m.Bar(Coats.Dark, tip, tip with { Y = 4.4f }, 0.03f, -1, 4, 0).Bar(Turquoise, new(-0.5f, 1.5f, -0.5f), new(0.5f, 1.5f, -0.5f), 0.36f, -1, 10, 0.03f);
        // The block's centre is at 3.4 and the hook above it spans 3.9 to 4.5, hiding the end of
        // the rope at 4.4. Neither has a collision box.
        m.Push(0, 3.4f, tip.Z, 25).Box(CutStone, 0, 0, 0, 1.7f, 1.1f, 1.2f, 0.06f).Box(Coats.Dark, 0, 0, 0, 0.1f, 1.14f, 1.24f, 0).Loft(Enamel, 4, 0, new(0.55f, 0.5f, 0.5f), new(1.1f, 0.12f, 0.12f)).Pop().Pop();
    }

    public static void WindPump(this MeshBuilder m, float x, float z)
    {
        const float height = 9.5f;
        m.Push(x, 0, z, 250).CollisionBox(Concrete, 0, 0.5f, 0, 2.4f, 1, 2.4f).Box(CutStone, 0, 0.5f, 0, 2.4f, 1, 2.4f, 0.08f);
        for (int side = 0; side < 4; side++)
        {
            m.Push(0, 0, 0, side * 90).Bar(Coats.Slate, new(1, 1, 1), new(0.12f, height, 0.12f), 0.08f, -1, 4, 0);
            // Each brace climbs 1.9 and moves 0.2 inwards, matching the legs, which lean in 0.88
            // over 8.5 metres.
            for (int i = 0; i < 4; i++) m.Bar(Coats.Slate, new(i * 0.2f - 1, 1 + i * 1.9f, 1 - i * 0.2f), new(0.8f - i * 0.2f, 2.9f + i * 1.9f, 0.8f - i * 0.2f), 0.04f, -1, 4, 0);
            m.Pop();
        }
        // The sixth argument of Push rolls the frame about z, the wheel's axle. An even number of
        // blades keeps the two colours alternating all the way round.
        for (int blade = 0; blade < 14; blade++) m.Push(0, height, -0.5f, 0, 0, blade * 360f / 14).Sheet(blade % 2 == 0 ? Coats.Cream : Turquoise, new(-0.06f, 0.3f, 0), new(0.06f, 0.3f, 0), new(0.34f, 2, 0.1f), new(-0.34f, 2, -0.1f)).Pop();
        m.Bar(Coats.Dark, new(0, height, -0.6f), new(0, height, 1.6f), 0.2f, 0.04f, 6, 0).Plate(Coats.Clay, 0.05f, 0, 0, (1.4f, height), (2.8f, height - 0.6f), (2.8f, height + 0.6f)).Pop();
    }

    /// <summary>The landmark: a digging wheel whose boom reaches from the north cliff to the point given.</summary>
    public static void BucketWheel(this MeshBuilder m, float x, float y, float z, float cliff)
    {
        const float radius = 5, deck = 13;
        const int buckets = 12;
        // The boom's direction is flattened so that the wheel stays upright. The fixed 13 metres
        // between hub and pivot in x keep its length above zero, which Normalize needs.
        Vector3 hub = new(x, y, z), pivot = new(x + 13, deck + 1.5f, cliff + 7), mast = pivot + new Vector3(0, 12, 0), way = Vector3.Normalize((pivot - hub) with { Y = 0 }), across = new(way.Z, 0, -way.X);
        float yaw = MathF.Atan2(way.X, way.Z) * Space.Degrees;
        for (int side = -1; side <= 1; side += 2)
        {
            m.Truss(Enamel, hub + across * side * 1.3f - Vector3.UnitY, pivot + across * side * 1.3f, new(0, 2, 0), 0.24f);
            m.Bar(Enamel, pivot + across * side * 2, mast, 0.36f, 0.26f, 4, 0).Bar(Coats.Dark, mast, hub + across * side * 1.3f + Vector3.UnitY, 0.06f, -1, 4, 0).Bar(Coats.Dark, mast, pivot + way * 8 + across * side, 0.06f, -1, 4, 0);
        }
        // The undercarriage spans 7 to 13 in height, so its foot sinks a metre into the plateau at
        // 8.
        m.Push(pivot.X, deck, pivot.Z, yaw).Box(Coats.Slate, 0, -3, 1, 7, 6, 8, 0.3f).Box(Enamel, 0, 1.8f, 3, 6, 3.6f, 11, 0.2f).Box(Coats.Cream, -3.6f, 2.6f, -3, 2.6f, 2.6f, 3, 0.2f).Box(Coats.Glass, -3.6f, 2.9f, -3.1f, 2.7f, 1.1f, 2.9f, 0).Pop();
        m.Push(x, y, z, yaw).Bar(Coats.Slate, new(-1.6f, 0, 0), new(1.6f, 0, 0), 0.9f, -1, 12, 0.1f).Bar(Coats.Cream, new(-1.7f, 0, 0), new(1.7f, 0, 0), 0.45f, -1, 10, 0);
        for (int i = 0; i < buckets; i++)
        {
            // Buckets turn about x, the axle, in steps of 30 degrees. Rim pieces 2.4 long close
            // the ring, as twelve need about 2.36 at the outer radius of 4.4; another count needs
            // another length.
            m.Push(0, 0, 0, 0, i * 360f / buckets).Box(Enamel, 0, radius - 0.9f, 0, 1.1f, 0.6f, radius * 0.48f, 0.06f).Box(Enamel.Lit(-0.12f), 0, radius * 0.45f, 0, 0.5f, radius * 0.72f, 0.26f, 0);
            m.Plate(Turquoise.Lit(-0.15f), 1.5f, 0.06f, 0, (-0.7f, radius - 0.65f), (0.9f, radius - 0.65f), (0.4f, radius + 0.3f), (-0.9f, radius + 0.7f));
            for (int tooth = -1; tooth <= 1; tooth++) m.Bar(Coats.Cream, new(tooth * 0.55f, radius + 0.6f, -0.8f), new(tooth * 0.55f, radius + 0.85f, -1.35f), 0.14f, 0.03f, 4, 0);
            m.Pop();
        }
        m.Pop();
    }

    /// <summary>The stone mill that stands in the south cliff, its front at z.</summary>
    public static void Crusher(this MeshBuilder m, float x, float y, float z)
    {
        const float width = 11, height = 11;
        // Turned by 180 so that negative z faces the field and the body lies behind the cliff
        // line; the front stands 0.2 proud of it. Local x is reversed too, so the truss to -24
        // runs east.
        m.Push(x, y, z + 0.2f, 180).Box(Turquoise.Lit(0.15f), 0, height / 2, 4, width, height, 8, 0.1f).Box(CutStone, 0, 1.4f, 3.96f, width + 0.1f, 2.8f, 8, 0.08f);
        for (int i = 0; i < 14; i++) m.Box(Turquoise.Lit(i % 3 * 0.05f), (i - 6.5f) * 0.76f, height / 2 + 1.4f, 0, 0.2f, height - 3, 0.1f, 0);
        m.Push(0, height, 4, 90).Plate(Coats.Clay, 9, 0.08f, 0, (-6.2f, 0), (6.2f, 0), (0, 3)).Pop();
        m.Push(0, 0, -0.08f).Board("DUSTYARD", 1.05f, 0, 8.8f, Coats.Cream, Coats.Dark);
        for (int i = -1; i <= 1; i++) m.Sash(i * 3.2f, 5.8f, 1.6f, 1.5f, Coats.Cream, Coats.Glass);
        m.Pop().Arch(Coats.Dark, 0, 0, -0.07f, 3, 2.6f);
        m.Stripes(0, 2.95f, -0.1f, width, 0.3f);
        m.Truss(Coats.Clay, new(-5.5f, 8, 3), new(-24, 5, 6), new(0, 1.6f, 0), 0.16f);
        // The heap starts at local height 4, which on the rim at 4 comes to 8, the level of the
        // plateau.
        m.Loft(CutStone, 10, 0, new(4, 15, 11, -26, 8), new(10, 1, 1, -26, 8)).Bar(Coats.Slate, new(3.5f, height, 5), new(3.5f, height + 6, 5), 0.6f, 0.5f, 10, 0).Pop();
    }
}
