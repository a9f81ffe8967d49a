/*
 * Builds the collision boxes and visible geometry of one map through placing calls on a
 * MeshBuilder. Recipe lays the floor and skyline once, runs the half-map methods twice with the
 * second pass turned by 180 degrees, and ends with the crane, whose shape already fits the half
 * turn. The half-map methods use coordinates for the unturned half and pick paints and lettering
 * by side, where 0 is the unturned pass. What links them is the builder's transform stack, so a
 * Push must meet its Pop before the next method runs. Houses and larger props come from the
 * extension methods in YardHouses and YardProps.
 */
using System.Numerics;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>
/// Yard 7, the map "Assault": 76 by 56 metres, symmetric under a half turn. The bases lie in opposite corners with the
/// three capture points between them; the other corners hold a shed and a deck.
/// </summary>
public sealed class Yard : MapSolids
{
    private const float HalfWidth = 38;
    private const float HalfDepth = 28;
    /// <summary>
    /// The x and z given here are half the ground's extent, 38 for 76 m and 28 for 56 m, so a
    /// change to either constant moves the outer walls and the floor edge with it.
    /// </summary>
    protected override Vector3 Size => new(HalfWidth, 9, HalfDepth);

    protected override void Recipe(MeshBuilder m)
    {
        Floor(m);
        m.Horizon();
        // one sees from everywhere which side is which
        m.WaterTower(36, 46);
        m.Chimney(-40, -44, Coats.Clay);
        for (int side = 0; side < 2; side++)
        {
            // The turn sends (x, z) to (-x, -z): a crate placed at (-12.4, -12.6) appears again at
            // (12.4, 12.6). Whatever is placed between this Push and its Pop exists twice, so
            // things that stand once belong outside the loop.
            m.Push(0, 0, 0, side * 180);
            Walls(m, side);
            Base(m, side);
            Gallery(m, side);
            FirstPoint(m, side);
            Middle(m, side);
            Shed(m, side);
            Deck(m, side);
            // The shared end of these two strings is the end of the crane's beam. Crane turns the
            // beam by -36 degrees, and 10.75 m along it gives x = -10.75 * cos 36 = -8.7 and z =
            // -10.75 * sin 36 = -6.3. Turning or shortening the beam means moving these points
            // too.
            m.Flags(new(-14, 6.7f, -27.9f), new(-8.7f, 7.9f, -6.3f), 1.3f);
            m.Flags(new(9, 8.2f, -27.9f), new(-8.7f, 7.9f, -6.3f), 1.6f);
            m.Flags(new(-13.2f, 6.6f, -3.4f), new(-39.6f, 8.3f, 5.5f), 1.8f);
            m.Pop();
        }
        Crane(m);
    }

    /// <summary>
    /// Cast slabs with open joints: lanes are light, flanks darker; gravel lies along the short sides.
    /// </summary>
    private static void Floor(MeshBuilder m)
    {
        // The three boxes have their top at y = 0 and meet at x = -34 and x = 34, so the surface
        // under a player changes to sand there. They run 4 m past the walls on the long sides.
        m.CollisionBox(Concrete, 0, -0.5f, 0, 2 * HalfWidth - 8, 1, 2 * HalfDepth + 8).CollisionBox(Sand, -HalfWidth, -0.5f, 0, 8, 1, 2 * HalfDepth + 8).CollisionBox(Sand, HalfWidth, -0.5f, 0, 8, 1, 2 * HalfDepth + 8);
        // Coarse builds end here with the collision boxes alone; slabs, stones, markings and the
        // capture rings below are not drawn.
        if (m.Coarse) return;
        // Four slabs continue the ground outside the tiled field, starting at z = 30 and x = 34
        // and their opposites, just below floor level.
        for (int side = -1; side <= 1; side += 2) m.Slab(Coats.Joint, 0, -0.04f, side * 57.5f, 190, 55).Slab(Coats.Joint, side * 64.5f, -0.04f, 0, 61, 60);
        // The fixed seed gives the same tints and stones at each build. Tiles and stones draw from
        // one sequence, so an added or removed draw changes everything that comes after it.
        var random = new Random(7);
        for (int x = -11; x <= 11; x++)
            for (int z = -10; z < 10; z++)
            {
                // The extra 1.5 centres the twenty rows on zero: z = -10 gives -28.5 and z = 9
                // gives 28.5. The columns need no shift, because x already runs evenly from -11 to
                // 11.
                float cx = x * 3, cz = z * 3 + 1.5f;
                // A tile is light in a diagonal band through the three capture points, in the rows
                // nearest the long walls, or in the columns at x = -30 and 30. For x = -8, z = -6
                // the centre is (-24, -16.5); the band's line is at -17.28 there, 0.78 away, so it
                // is lane. Each test gives the same answer for (-cx, -cz), which keeps the pattern
                // fair to both sides.
                bool lane = MathF.Abs(cz - cx * 0.72f) < 7.5f || MathF.Abs(cz) > 21 || MathF.Abs(cx) is > 29 and < 33;
                m.Slab((lane ? Coats.Lane : Coats.Side).Lit(random.NextSingle() * 0.08f - 0.04f), cx, 0, cz, 3, 3, 0.03f);
            }
        for (int side = -1; side <= 1; side += 2)
        {
            m.Slab(new Paint("#B79F72", 0.03f), side * 36.4f, -0.02f, 0, 3.4f, 60);
            // Stones are scattered between 35.1 and 37.5 m from the middle, inside the gravel
            // strip, and have no collision, so they can't trip anyone.
            for (int i = 0; i < 40; i++) m.Loft(Coats.Sand.Lit(random.NextSingle() * 0.2f - 0.12f), 6, 0, Stone(side * (35.1f + random.NextSingle() * 2.4f), random.NextSingle() * 54 - 27, 0.1f + random.NextSingle() * 0.16f));
            // drains and marks
            for (int i = 0; i < 16; i++)
            {
                // Floor runs outside the turned passes, so multiplying both x and z by side makes
                // the half turn by hand. The small steps in y, 0.012 for the grate and 0.016 for
                // its slots, keep the layers from lying in one plane and flickering.
                m.Slab(Coats.Steel, side * (-26 + i * 1.25f), 0.012f, side * -22.2f, 1.2f, 0.42f, 0.012f);
                for (int k = 0; k < 3; k++) m.Slab(Coats.Dark, side * (-26 + i * 1.25f), 0.016f, side * -22.2f + (k - 1) * 0.12f, 0.95f, 0.05f);
            }
            for (int i = 0; i < 11; i++) m.Slab(Coats.Warning, side * (-17 + i * 3), 0.008f, side * -23.4f, 1.9f, 0.14f);
            // For this sign it is side -1 that stands for the unturned half, the reverse of the
            // drains above, whose unturned row is drawn at side 1.
            m.Push(0, 0, 0, side < 0 ? 0 : 180).Push(-12.6f, 0.008f, -15.6f, 90, 90).Sign(Coats.Line, side < 0 ? "Y7" : "Y4", 2.6f).Pop().Pop();
        }
        // A and C are half-turn partners: the position changes sign and the angle grows by 180,
        // from 53 to 233. They are written out here, so moving one means moving the other, and the
        // cover in FirstPoint as well.
        m.CaptureRing(-23, -17.15f, 53, "A");
        m.CaptureRing(0, 0, 53, "B");
        m.CaptureRing(23, 17.15f, 233, "C");
    }
    /// <summary>
    /// Gives a stone as two cross-sections, the lower one sunk to -0.03 so that no gap shows above
    /// the gravel at -0.02. A size of 0.2 tapers from 0.2 by 0.16 at the bottom to 0.12 by 0.1 at a
    /// height of 0.07.
    /// </summary>
    private static Section[] Stone(float x, float z, float size) => [new(-0.03f, size, size * 0.8f, x, z), new(size * 0.35f, size * 0.6f, size * 0.5f, x, z)];

    /// <summary>South and west side; the other two are the same turned, in other paints.</summary>
    private static void Walls(MeshBuilder m, int side)
    {
        // The lengths close each side without a gap. Along z = -28 the houses cover x from -38 to
        // -13, -13 to 5, 5 to 23 and 23 to 38; along x = -38 they cover z from -28 to -8, -8 to 19
        // and 19 to 28. Since their collision is what bounds the yard, a changed length must be
        // made up by its neighbours.
        bool first = side == 0;
        // House fronts face -z, so 180 turns them into the yard, and the bays then count from high
        // x to low. The "door" in bay 1 lands at x = -20.5 and the numbered gate at -25.5.
        m.Push(-25.5f, 0, -HalfDepth, 180).Hall(25, first ? Coats.Plaster : Coats.Sage.Lit(0.25f), first ? Coats.Petrol : Coats.Clay, first ? Coats.Clay : Coats.Petrol, "", "door", first ? "7" : "4", "", "");
        m.Pop();
        m.Push(-4, 0, -HalfDepth, 180).Store(18, first ? Coats.Ochre.Lit(0.12f) : Coats.Plaster, first ? Coats.Sage : Coats.Ochre, first ? "CANTEEN" : "STORES");
        m.Pop();
        m.Push(14, 0, -HalfDepth, 180).House(18, first ? Coats.Clay.Lit(0.3f) : Coats.Cream, first ? Coats.Petrol.Lit(-0.05f) : Coats.Clay);
        m.Pop();
        m.Push(30.5f, 0, -HalfDepth, 180).Hall(15, first ? Coats.Sage.Lit(0.2f) : Coats.Plaster, Coats.Petrol, Coats.Clay, "", first ? "5" : "8", "");
        m.Pop();
        m.Push(-HalfWidth, 0, -18, 270).Store(20, Coats.Plaster, Coats.Clay.Lit(0.2f), first ? "YARD 7" : "YARD 4");
        m.Pop();
        m.Push(-HalfWidth, 0, 5.5f, 270).Silos(27, first ? Coats.Ochre : Coats.Petrol.Lit(0.1f), first ? "WEST" : "EAST");
        m.Pop();
        m.Push(-HalfWidth, 0, 23.5f, 270).House(9, Coats.Sand, Coats.Clay);
        m.Pop();
    }

    /// <summary>A walled corner with two ways out.</summary>
    private static void Base(MeshBuilder m, int side)
    {
        Paint mark = side == 0 ? Coats.Petrol : Coats.Clay;
        // Builds one wall centred on x and z: one collision box, then a painted foot and end posts
        // that stand slightly proud of it. Text goes on both faces, centred by starting half its
        // width to the left and held 0.01 in front of the plaster. The closing Pop restores the
        // caller's frame.
        void Wall(float x, float z, float length, float yaw, string text = "")
        {
            m.Push(x, 0, z, yaw).CollisionBox(Concrete, 0, 1.4f, 0, length, 2.8f, 0.4f).Box(Coats.Plaster, 0, 1.4f, 0, length, 2.8f, 0.4f, 0.05f).Box(mark, 0, 0.45f, 0, length + 0.02f, 1.1f, 0.5f, 0.03f).Box(Coats.Cream, 0, 2.84f, 0, length + 0.12f, 0.16f, 0.6f, 0.04f);
            for (int end = -1; end <= 1; end += 2) m.Box(Coats.Cream, end * (length / 2 - 0.15f), 1.4f, 0, 0.5f, 3.05f, 0.56f, 0.05f);
            for (int face = 0; face < 2 && text != ""; face++) m.Push(0, 0, 0, face * 180).Push(-MeshBuilder.Width(text, 0.9f) / 2, 1.5f, -0.21f).Sign(mark, text, 0.9f).Pop().Pop();
            m.Pop();
        }
        Wall(-28, -25.8f, 4.4f, 90);
        // the way to the nearest point
        string way = side == 0 ? "← A" : "← C";
        m.Push(-28.21f, 1.42f, -25.8f, 90).Push(-MeshBuilder.Width(way, 0.95f) / 2, 0, 0).Sign(mark, way, 0.95f).Pop().Pop();
        for (int i = 0; i < 4; i++) m.Push(-33.6f + i * 1.35f, 0.008f, -23.1f, 0, 90).Sign(i % 2 == 0 ? Coats.Line : Coats.Warning, ">", 1.8f).Pop();
        // With the wall above, this leaves the opening from z = -23.6 to -20.7 that the beam below
        // bridges. The other way out lies between x = -38 and -33.6, where the next wall ends.
        Wall(-28, -19.3f, 2.8f, 90);
        Wall(-30.8f, -17.9f, 5.6f, 0, side == 0 ? "YARD 7" : "YARD 4");
        m.CollisionBox(Concrete, -28, 3.1f, -22.2f, 0.5f, 0.5f, 3.2f).Box(Coats.Ochre, -28, 3.15f, -22.2f, 0.62f, 0.56f, 3.7f, 0.06f);
        m.Stripes(-27.67f, 3.15f, -22.2f, 3.2f, 0.24f, 270);
        m.Crate(-36.8f, 0, -19.5f, 1.15f, 4);
        m.Crate(-36.6f, 0, -20.8f, 1.15f, -8, Coats.Wood.Lit(0.06f));
        m.Barrel(-28.6f, -18.6f, Coats.Petrol);
        m.Planter(-30.4f, -15.6f, 0, 2.6f, 1.4f);
        m.Lamp(-27.6f, -17.4f, 230);
    }

    /// <summary>The deck along the long hall, from which the first point is overlooked.</summary>
    private static void Gallery(MeshBuilder m, int side)
    {
        const float height = 4.2f;
        m.Gallery(-18.2f, -28, 180, 10.4f, height);
        // This rail stops at x = -14.9 and leaves the last stretch of the deck's edge open for the
        // stair at x = -14, which is 1.7 wide. Moving the stair means moving this gap.
        m.Rail(-19.1f, height, -25.92f, 8.4f, 0);
        m.Rail(-23.4f, height, -27, 1.9f, 90);
        m.Rail(-13.05f, height, -26.9f, 2, 90);
        m.Stairs(-14, -20.85f, 0, height, 1.7f);
        m.Crate(-22.3f, height, -27.2f, 0.9f, 7);
        m.Pallets(-16.6f, -24.6f, 6, 4);
    }

    /// <summary>Round the point between base and middle; its ring stays free.</summary>
    private static void FirstPoint(MeshBuilder m, int side)
    {
        bool first = side == 0;
        m.Barrier(-17.6f, -18.2f, 78);
        m.Barrier(-24.2f, -11.4f, 8);
        m.Barrier(-28.4f, -13.2f, -38);
        // Stacked on the container below: y = 2.5 is the height of a container, so the two must
        // change together.
        m.Container(-16.3f, -10.7f, 17, first ? Coats.Clay.Lit(0.05f) : Coats.Sage, first ? "Y7-40" : "Y4-17", y: 2.5f);
        m.Container(-16.5f, -10.6f, 24, first ? Coats.Petrol.Lit(0.1f) : Coats.Ochre, first ? "Y7-12" : "Y4-31");
        m.Crate(-12.4f, 0, -12.6f, 1.15f, 30);
        m.Crate(-13.3f, 0, -13.5f, 1.15f, 12, Coats.Wood.Lit(0.08f));
        m.Crate(-12.8f, 1.15f, -13, 0.95f, 51);
        m.Stall(-20.4f, -24.7f, 180, first ? "#E08A3C" : Coats.Sage);
        m.Barrel(-17.2f, -27.2f, Coats.Ochre);
        m.Barrel(-16.5f, -27.4f, Coats.Petrol);
        // The truck's angle differs by four degrees between the sides; the other pieces here
        // differ in paint and lettering alone.
        m.Truck(-8.4f, -19.6f, first ? 68 : 64, first ? Coats.Ochre : Coats.Sage);
        m.Parasol(-7.6f, -24.9f, 20, first ? Coats.Ochre : Coats.Petrol.Lit(0.2f));
        m.Parasol(-3.4f, -25.3f, -35, first ? Coats.Clay : Coats.Ochre);
        m.Parasol(0.9f, -24.8f, 50, first ? Coats.Ochre : Coats.Petrol.Lit(0.2f));
        m.Planter(-33.6f, -10.4f, 90, 3.2f, 1.6f);
    }

    /// <summary>Cover round the middle and on the flanks that lead to it.</summary>
    private static void Middle(MeshBuilder m, int side)
    {
        bool first = side == 0;
        m.Barrier(-5.6f, -4.6f, -52);
        m.Barrier(-8.6f, 2.2f, 84);
        m.Sandbags(-2.2f, 8.1f, 12, 4);
        m.Crate(-6.9f, 0, 7.2f, 1.15f, 20);
        m.Crate(-8.2f, 0, 7.5f, 1.15f, -6, Coats.Wood.Lit(-0.06f));
        m.Crate(-7.5f, 1.15f, 7.3f, 0.95f, 33);
        m.Container(-17.4f, 0.6f, 90, first ? Coats.Clay : Coats.Sage.Lit(-0.1f), first ? "Y7-03" : "Y4-08", open: true);
        m.Container(-20.2f, 1.8f, 96, first ? Coats.Sage : Coats.Clay.Lit(0.1f), first ? "Y7-04" : "Y4-09");
        m.PumpHouse(-13.6f, -3.4f, 0, first ? Coats.Clay.Lit(0.12f) : Coats.Sage.Lit(0.1f), first ? "PUMP 1" : "PUMP 2");
        // The start repeats the pump house's position, and 6.4 is the height at which PumpHouse
        // ends its roof pipes, so the two runs meet. Moving the house or the line alone would tear
        // them apart.
        m.Pipes(new(-13.6f, 6.4f, -3.4f), new(-38, 6.4f, -6.4f), 3);
        m.Pallets(-13.2f, 5.6f, 12, 5);
        m.Planter(-25.6f, -1.4f, 12, 3.4f, 1.7f);
        m.Barrier(-28.2f, 3.4f, 64);
        m.Barrel(-29.6f, 5.6f, Coats.Ochre);
        m.Barrel(-30.2f, 5.1f, Coats.Petrol);
        m.Reel(-34.6f, 1.6f, 80);
    }

    /// <summary>An open loading shed: shade, crates, a way through.</summary>
    private static void Shed(MeshBuilder m, int side)
    {
        m.Push(-26.5f, 0, 16.5f);
        const float width = 15, depth = 11, height = 4.4f;
        Paint roof = side == 0 ? Coats.Clay : Coats.Petrol;
        for (int x = -1; x <= 1; x++)
            for (int z = -1; z <= 1; z += 2)
            {
                // Six posts, set 0.4 in from the roof's edge: x is -7.1, 0 or 7.1 and z is -5.1 or
                // 5.1 from the shed's centre.
                float px = x * (width / 2 - 0.4f), pz = z * (depth / 2 - 0.4f);
                m.CollisionBox(Metal, px, height / 2, pz, 0.34f, height, 0.34f).Box(Coats.Slate, px, height / 2, pz, 0.28f, height, 0.28f, 0.04f).Box(Coats.Ochre, px, 0.45f, pz, 0.5f, 0.9f, 0.5f, 0.06f);
            }
        // The roof's collision is a flat slab from 4.4 to 4.8, while the gable drawn below rises
        // to about 6 m without any of its own.
        m.CollisionBox(Metal, 0, height + 0.2f, 0, width, 0.4f, depth).Box(Coats.Slate, 0, height, -depth / 2 + 0.4f, width, 0.3f, 0.26f, 0.04f).Box(Coats.Slate, 0, height, depth / 2 - 0.4f, width, 0.3f, 0.26f, 0.04f);
        m.Push(0, height + 0.15f, 0);
        for (int i = 0; i < 5; i++) m.Plate(roof.Lit(i % 2 * 0.05f), width / 5, 0.04f, (i - 2) * width / 5, (-depth / 2 - 0.4f, 0), (depth / 2 + 0.4f, 0), (depth / 2 + 0.4f, 0.18f), (0, 1.5f), (-depth / 2 - 0.4f, 0.18f));
        m.Pop();
        // half a back wall, a loading ramp's worth of goods
        m.CollisionBox(Concrete, -3.6f, 1.3f, depth / 2 - 0.4f, 6.6f, 2.6f, 0.3f).Box(Coats.Plaster, -3.6f, 1.3f, depth / 2 - 0.4f, 6.6f, 2.6f, 0.3f, 0.05f).Box(Coats.Petrol, -3.6f, 0.5f, depth / 2 - 0.4f, 6.62f, 1, 0.38f, 0.03f);
        m.Push(-5.6f, 1.35f, depth / 2 - 0.57f).Sign(Coats.Petrol, side == 0 ? "DOCK 2" : "DOCK 6", 0.7f).Pop();
        m.Crate(-4.6f, 0, -1.4f, 1.3f, 10);
        m.Crate(-3.2f, 0, -1.9f, 1.15f, -14, Coats.Wood.Lit(0.1f));
        m.Crate(-4.1f, 1.3f, -1.5f, 1, 28);
        m.Pallets(2.4f, 1.4f, -8, 7);
        // The height of 1.05 sets this crate on the stack of seven pallets, so a different count
        // needs a different height.
        m.Crate(2.4f, 1.05f, 1.4f, 0.9f, 14);
        m.Reel(5.2f, -2.6f, 20);
        m.Barrel(-6.3f, 3.9f, Coats.Petrol);
        m.Barrel(-5.6f, 4.2f, Coats.Ochre);
        m.Pop();
        m.Barrier(-20.6f, 25.2f, 90, 2.2f);
        m.Planter(-31.4f, 25, 0, 3, 1.6f);
        m.Sandbags(-34.8f, 12.6f, 84);
    }

    /// <summary>A store block with a deck on its roof, reached by two stairs; a bridge leads away from it.</summary>
    private static void Deck(MeshBuilder m, int side)
    {
        const float height = 4.2f;
        bool first = side == 0;
        // The block covers x from -14 to -6 and z from 14 to 22; what follows up to the Pop is
        // measured from its centre.
        m.Push(-10, 0, 18);
        Paint wall = first ? Coats.Sage.Lit(0.15f) : Coats.Clay.Lit(0.25f);
        m.CollisionBox(Concrete, 0, height / 2, 0, 8, height, 8).Box(wall, 0, height / 2 - 0.1f, 0, 7.9f, height - 0.2f, 7.9f, 0.06f).Box(Coats.Petrol, 0, 0.55f, 0, 8.02f, 1.3f, 8.02f, 0.04f).Box(Coats.Cream, 0, height - 0.12f, 0, 8.3f, 0.24f, 8.3f, 0.05f);
        for (int face = 0; face < 4; face++)
        {
            // Turns each face to the front in turn and moves out to -3.96, just before the wall's
            // surface at -3.95, so openings use the same coordinates on any face. Faces 1 and 3
            // stay blank.
            m.Push(0, 0, 0, face * 90).Push(0, 0, -3.96f);
            if (face == 0) { m.Gate(-0.4f, Coats.Ochre, first ? "2" : "6"); m.Window(2.9f, 2.5f, 0.9f, 1.2f); }
            else if (face == 2) { m.Door(-2, Coats.Ochre); m.Window(1.4f, 2.4f, 2.1f, 1.3f); }
            m.Pop().Pop();
        }
        for (int i = 0; i < 8; i++) m.Box(Coats.Wood.Lit(i % 3 * 0.05f), -3.5f + i, height + 0.01f, 0, 1, 0.05f, 7.9f, 0);
        // The rails leave gaps where people step on or off: z from -3.95 to -1.5 on the west for
        // the landing, and -1.9 to 0.7 on the east for the bridge. The north edge is also open,
        // from x = 1.15 to 3.95.
        m.Rail(0, height, -3.95f, 7.9f, 0);
        m.Rail(-1.4f, height, 3.95f, 5.1f, 0);
        m.Rail(-3.95f, height, 1.2f, 5.4f, 90);
        m.Rail(3.95f, height, 2.3f, 3.2f, 90);
        m.Rail(3.95f, height, -2.9f, 2, 90);
        m.CollisionBox(Metal, 1.6f, height + 0.6f, 1.7f, 1.8f, 1.2f, 1.3f).Box(Coats.Steel, 1.6f, height + 0.6f, 1.7f, 1.8f, 1.2f, 1.3f, 0.06f).Box(Coats.Dark, 1.6f, height + 0.62f, 1.02f, 1.4f, 0.8f, 0.04f, 0);
        m.Crate(-2.2f, height, -1.6f, 1, 9);
        // western stair: up along the wall, then right onto the deck
        m.CollisionBox(Metal, -4.8f, height - 0.1f, -2.7f, 1.6f, 0.2f, 2.4f).Box(Coats.Ochre, -4.8f, height - 0.1f, -2.7f, 1.7f, 0.18f, 2.4f, 0.03f);
        m.Rail(-5.6f, height, -2.7f, 2.4f, 90);
        m.Rail(-4.8f, height, -3.88f, 1.6f, 0);
        m.Box(Coats.Slate, -5.4f, height / 2 - 0.1f, -3.7f, 0.2f, height - 0.2f, 0.2f, 0.03f).CollisionBox(Metal, -5.4f, height / 2 - 0.1f, -3.7f, 0.2f, height - 0.2f, 0.2f);
        m.Stairs(-4.8f, 3.6f, 0, height, 1.5f);
        // bridge to the east and down
        m.CollisionBox(Metal, 7.2f, height - 0.1f, -0.6f, 6.4f, 0.2f, 2).Box(Coats.Ochre, 7.2f, height - 0.1f, -0.6f, 6.5f, 0.18f, 2, 0.03f);
        for (int i = 0; i < 9; i++) m.Box(Coats.Steel, 4.4f + i * 0.7f, height + 0.005f, -0.6f, 0.6f, 0.03f, 1.8f, 0);
        m.Rail(7.2f, height, -1.58f, 6.4f, 0);
        m.Rail(7.2f, height, 0.38f, 6.4f, 0);
        for (int end = -1; end <= 1; end += 2) m.CollisionBox(Metal, 9.9f, height / 2, -0.6f + end * 0.85f, 0.24f, height, 0.24f).Box(Coats.Slate, 9.9f, height / 2, -0.6f + end * 0.85f, 0.24f, height, 0.24f, 0.04f);
        // The bridge ends at x = 10.4 and this point lies 5.1 m beyond it, the same distance as
        // between the western stair's point and its landing. A new deck height would call for a
        // new distance.
        m.Stairs(15.5f, -0.6f, 90, height, 1.8f);
        m.Pop();
    }

    /// <summary>The landmark over the middle: a portal crane with the yard's bell.</summary>
    private static void Crane(MeshBuilder m)
    {
        // The turn lays the beam along the line from A to C, close to the 0.72 slope of the light
        // lane in Floor.
        m.Push(0, 0, 0, -36);
        for (int side = -1; side <= 1; side += 2)
        {
            float x = side * 10.2f;
            m.Slab(Coats.Dark, x, 0.008f, 0, 0.5f, 17).Slab(Coats.Steel.Lit(0.15f), x, 0.022f, 0, 0.12f, 17, 0.01f);
            for (int leg = -1; leg <= 1; leg += 2)
            {
                m.Bar(Coats.Ochre, new(x, 0, leg * 1.5f), new(x, 7.6f, leg * 0.5f), 0.2f, 0.16f, 8, 0);
                // The legs lean inwards, from 1.5 at the ground to 0.5 at the top, but their
                // collision is an upright box 4 m high at 1.3, near where the leg passes at
                // mid-height. The crane has no collision besides these four boxes.
                m.CollisionBox(Metal, x, 2, leg * 1.3f, 0.5f, 4, 0.5f).Box(Coats.Dark, x, 0.3f, leg * 1.5f, 0.8f, 0.6f, 0.8f, 0.06f);
            }
            m.Box(Coats.Ochre, x, 2.9f, 0, 0.2f, 0.2f, 2.2f, 0.03f);
        }
        m.Box(Coats.Ochre, 0, 7.7f, 0, 22, 0.6f, 0.9f, 0.08f).Box(Coats.Ochre.Lit(-0.15f), 0, 8.1f, 0, 22.4f, 0.16f, 1.2f, 0.03f);
        m.Stripes(0, 7.7f, -0.47f, 6, 0.4f);
        m.Stripes(0, 7.7f, 0.47f, 6, 0.4f, 180);
        m.Box(Coats.Dark, 0, 7.2f, 0, 1.8f, 0.5f, 1.3f, 0.06f).Bar(Coats.Dark, new(0, 7.1f, 0), new(0, 6.2f, 0), 0.05f, 0.05f, 6, 0);
        m.Loft(Coats.Warning, 14, 0.05f, new(4.9f, 1.5f, 1.5f), new(5.2f, 1.25f, 1.25f), new(5.9f, 0.95f, 0.95f), new(6.25f, 0.4f, 0.4f)).Loft(Coats.Dark, 14, 0.02f, new(5, 1.52f, 1.52f), new(5.12f, 1.46f, 1.46f));
        m.Pop();
    }
}
