/*
 * Lays out an outdoor range as calls on one MeshBuilder. Recipe puts down the ground, has Floor
 * paint the markings, closes the field with buildings, then has Roof build the shelter and places
 * targets and cover itself. A Push opens a local frame that must be popped before the next piece,
 * or what follows lands in the wrong place. Shooters stand near z = -12 and fire towards +z, so
 * the distance to a target is its z plus 12.
 */
using System.Numerics;

namespace Grimwall;

/// <summary>The map "TestMap": an open-air range with three 30 m lanes, a roofed firing line and a backstop.</summary>
public sealed class ShootingRange : MapSolids
{
    private const string Concrete = "Concrete";
    private const string Metal = "Metal";
    private const string Wood = "Wood";
    private const string Sand = "Sand";
    private const float HalfWidth = 12;
    private const float HalfDepth = 22;
    protected override Vector3 Size => new(HalfWidth, 9, HalfDepth);

    protected override void Recipe(MeshBuilder m)
    {
        // The top face lies at y = 0, the ground level for everything else, and reaches 4 m past
        // the field on each side.
        m.CollisionBox(Concrete, 0, -0.5f, 0, 2 * HalfWidth + 8, 1, 2 * HalfDepth + 8);
        m.Horizon();
        m.WaterTower(26, 52);
        Floor(m);
        m.Push(0, 0, HalfDepth).Silos(24, Coats.Ochre, "RANGE");
        m.Pop();
        m.Push(0, 0, -HalfDepth, 180).Hall(24, Coats.Plaster, Coats.Petrol, Coats.Clay, "", "1", "door", "2", "");
        m.Pop();
        // This 32 m front covers z from -10 to 22 and the 12 m one after it -22 to -10, so
        // together they close the 44 m side.
        m.Push(-HalfWidth, 0, 6, 270).Store(32, Coats.Ochre.Lit(0.12f), Coats.Sage, "TARGETS");
        m.Pop();
        m.Push(-HalfWidth, 0, -16, 270).House(12, Coats.Sand, Coats.Clay);
        m.Pop();
        m.Push(HalfWidth, 0, 6, 90).House(32, Coats.Clay.Lit(0.3f), Coats.Petrol.Lit(-0.05f));
        m.Pop();
        m.Push(HalfWidth, 0, -16, 90).Store(12, Coats.Plaster, Coats.Ochre, "ARMOURY");
        m.Pop();

        Roof(m);
        for (int lane = -1; lane <= 1; lane++)
        {
            m.Sandbags(lane * 6, 18.6f, 0, 8);
            m.Target(lane * 6, 17.6f);
            m.Target(lane * 6 - 1.9f, 7.6f, 0.8f);
        }
        m.Barrier(-3, 3.4f, 0);
        m.Barrier(3.2f, 9.2f, 0);
        m.Crate(-9, 0, 2.8f, 1.15f, 8);
        m.Crate(-9.1f, 0, 12.4f, 1.15f, -14);
        // Its y is the size of the crate below, so the two must change together.
        m.Crate(-9, 1.15f, 12.4f, 0.9f, 10, Coats.Wood.Lit(0.08f));
        m.Container(9.2f, 12.6f, 90, Coats.Sage, "Y7-77");
        m.Barrel(9.6f, 3, Coats.Ochre);
        m.Barrel(9.1f, 3.6f, Coats.Petrol);
        m.Planter(-10, -17.8f, 90, 2.8f, 1.5f);
        m.Planter(10, -17.8f, 90, 2.8f, 1.5f);
        m.Flags(new(-11.9f, 6.6f, -4), new(11.9f, 7.4f, -1), 1.3f);
        m.Flags(new(-11.9f, 4.9f, 14), new(11.9f, 7.4f, 11), 1);
    }

    private static void Floor(MeshBuilder m)
    {
        // Nothing here adds collision, so a coarse build can do without it.
        if (m.Coarse) return;
        m.Slab(Coats.Joint, 0, -0.05f, 0, 190, 170);
        // The fixed seed gives the same shades in each build.
        var random = new Random(5);
        for (int x = -4; x <= 4; x++)
            for (int z = -8; z < 8; z++) m.Slab((x % 2 == 0 ? Coats.Lane : Coats.Side).Lit(random.NextSingle() * 0.06f - 0.03f), x * 3, 0, z * 3 + 1.5f, 3, 3, 0.03f);
        for (int metres = 10; metres <= 30; metres += 10)
        {
            string text = metres.ToString();
            // Distances count from z = -12, so 10, 20 and 30 m fall at z = -2, 8 and 18.
            float z = metres - 12;
            m.Slab(Coats.Line, 0, 0.008f, z, 21, 0.12f);
            for (int side = -1; side <= 1; side += 2) m.Push(side * 7.6f - MeshBuilder.Width(text, 1.2f) / 2, 0.008f, z + 0.3f, 0, 90).Sign(Coats.Line, text, 1.2f).Pop();
        }
        for (int i = 0; i < 8; i++) m.Slab(Coats.Warning, -9.1f + i * 2.6f, 0.01f, -11.4f, 1.7f, 0.16f);
    }

    private static void Roof(MeshBuilder m)
    {
        m.Push(0, 0, -13.6f);
        for (int x = -1; x <= 1; x += 2)
            for (int z = -1; z <= 1; z += 2) m.CollisionBox(Metal, x * 9.4f, 1.6f, z * 1.9f, 0.26f, 3.2f, 0.26f).Box(Coats.Slate, x * 9.4f, 1.6f, z * 1.9f, 0.22f, 3.2f, 0.22f, 0.03f).Box(Coats.Ochre, x * 9.4f, 0.3f, z * 1.9f, 0.42f, 0.6f, 0.42f, 0.05f);
        m.CollisionBox(Metal, 0, 3.3f, 0, 20, 0.2f, 4.6f);
        // The strips tilt by 4 degrees, while the collision above stays flat.
        for (int i = 0; i < 20; i++) m.Push(-9.5f + i, 3.3f, 0, 0, -4).Box(i % 2 == 0 ? Coats.Cream : Coats.Ochre, 0, 0, 0, 1, 0.08f, 4.8f, 0).Pop();
        // The step of 2 skips the middle, leaving a way through 5.4 m wide between the counters.
        for (int lane = -1; lane <= 1; lane += 2)
            m.CollisionBox(Wood, lane * 4.7f, 0.5f, 1.9f, 4, 1, 0.6f).Box(Coats.Petrol, lane * 4.7f, 0.48f, 1.9f, 3.9f, 0.96f, 0.5f, 0.04f).Box(Coats.Wood.Lit(0.15f), lane * 4.7f, 1, 1.9f, 4.1f, 0.09f, 0.7f, 0.03f);
        m.Pop();
    }
}
