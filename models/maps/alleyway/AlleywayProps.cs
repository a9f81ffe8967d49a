/*
 * Adds the street furniture as extension methods on MeshBuilder that do not depend on each other.
 * Each one pushes a frame at the given spot, lays a single CollisionBox, draws the finer parts
 * around it and pops the frame again. The box is plainer than what is seen and often lower, so a
 * new part that has to block the way needs a change to the box as well. Pushes and pops must match
 * within a method, or the next prop lands in the wrong frame.
 */
using System.Numerics;
using static Grimwall.AlleywayHouses;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>What stands in Alleyway's street and courts.</summary>
public static class AlleywayProps
{
    /// <summary>A tram along x: it closes the long view down its half of the street.</summary>
    public static void Tram(this MeshBuilder m, float x, float z, Paint paint, string line)
    {
        // `roof` is the height of the collision only; the drawn roof goes up to about 3.35 m.
        const float length = 8.4f, width = 2.3f, roof = 3;
        m.Push(x, 0, z).CollisionBox(Metal, 0, roof / 2, 0, length, roof, width).Box(Coats.Dark, 0, 0.3f, 0, length - 1, 0.5f, width - 0.3f, 0);
        // A cross-section at height y with its corners cut. `grown` is added to the full length
        // and width, so a side moves by half of it: -0.06 draws the upper body in by 3 cm.
        Section Outline(float y, float grown = 0) => new(y, length + grown, width + grown, Cut: 0.18f);
        m.Loft(paint, 8, 0.04f, Outline(0.42f), Outline(1.5f)).Loft(Coats.Cream, 8, 0, Outline(1.5f, -0.06f), Outline(2.8f, -0.06f)).Band(Coats.Warning, 8, Outline(1.28f, 0.02f), Outline(1.34f, 0.02f));
        m.Loft(Tiles.Lit(0.2f), 8, 0.04f, Outline(2.8f, 0.16f), Outline(2.95f, 0.1f), Outline(3.15f, -0.7f)).Box(Coats.Cream, 0, 3.22f, 0, 5, 0.25f, 1.1f, 0.05f);
        // The pole ends at 5.15 m, just under the wire that Alleyway hangs at 5.3 to 5.5 m with a
        // sag of 0.2.
        m.Bar(Coats.Dark, new(0, 3.3f, 0), new(-2.4f, 5.15f, 0), 0.04f, -1, 4, 0);
        // Draws one long side and one end, then the same again after half a turn, which works
        // because the body is symmetrical.
        for (int side = 0; side < 2; side++)
        {
            m.Push(0, 0, 0, side * 180);
            // The upper body lies 3 cm inside the full width, so glass at 1.5 cm and panes at 0.5
            // cm are in front of it yet within the outline.
            for (int i = -3; i <= 3; i++) m.Panel(Coats.Glass, i * 1.04f, 2.12f, -width / 2 + 0.015f, 0.88f, 0.95f).Panel(Coats.Pane, i * 1.04f, 2.4f, -width / 2 + 0.005f, 0.88f, 0.38f);
            m.Label(Coats.Line, "CITY TRAMWAYS", 0.3f, 0, 0.88f, -width / 2 - 0.012f);
            // The radius equals the height of the centre, 0.34 m, so the wheels touch the ground.
            for (int axle = -1; axle <= 1; axle += 2) m.Bar(Coats.Slate, new(axle * 2.2f, 0.34f, -1.06f), new(axle * 2.2f, 0.34f, -0.9f), 0.34f, -1, 10, 0);
            // Opens a second frame at the end of the tram, which is why the pass closes with two
            // pops.
            m.Push(-length / 2, 0, 0, 90).Panel(Coats.Glass, 0, 2.1f, 0.015f, 1.3f, 1).Panel(Coats.Pane, 0, 2.4f, 0.005f, 1.3f, 0.4f).Board(line, 0.3f, 0, 3.1f, Ink, Coats.Line);
            m.Bar(Coats.Warning, new(0, 0.92f, 0), new(0, 0.92f, -0.08f), 0.22f, -1, 10, 0).Bar(Lamps.Bulb, new(0, 0.92f, 0), new(0, 0.92f, -0.1f), 0.16f, -1, 10, 0).Box(Coats.Dark, 0, 0.42f, -0.04f, 1.7f, 0.14f, 0.2f, 0.03f).Pop().Pop();
        }
        m.Pop();
    }

    public static void AdvertColumn(this MeshBuilder m, float x, float z)
    {
        m.Push(x, 0, z).CollisionBox(Concrete, 0, 1.5f, 0, 1.2f, 3, 1.2f).Loft(Coats.Sand, 6, 0, new(0, 1.4f, 1.4f), new(2.8f, 1.4f, 1.4f)).Loft(Green, 6, 0.03f, new(0, 1.55f, 1.55f), new(0.55f, 1.5f, 1.5f));
        m.Loft(Green, 6, 0, new(2.7f, 1.5f, 1.5f), new(2.85f, 1.9f, 1.9f), new(3.3f, 0.9f, 0.9f), new(3.8f, 0.06f, 0.06f));
        ReadOnlySpan<Paint> inks = [Wine, Mustard, Coats.Petrol];
        for (int i = 0; i < 6; i++)
        {
            // One poster to a face, at 30, 90 and so on up to 330 degrees. The scale comes first
            // in the product, so it stretches the poster but not the 0.6 m by which it is moved
            // out. As i % 3 repeats after half a turn, opposite faces share an ink.
            m.Push(0, 0, 0, 30 + i * 60).Push(Matrix4x4.CreateScale(0.8f, 1.3f, 1) * Matrix4x4.CreateTranslation(0, 1.65f, -0.6f)).Poster(0, 0, Coats.Cream, inks[i % 3]);
            m.Pop().Pop();
        }
        m.Pop();
    }

    /// <summary>A market barrow under a small roof: cover at chest height.</summary>
    public static void Handcart(this MeshBuilder m, float x, float z, float yaw, Paint paint)
    {
        // The collision ends at 1.1 m; the posts and the roof above are only drawn.
        m.Push(x, 0, z, yaw).CollisionBox(Wood, 0, 0.55f, 0, 2.1f, 1.1f, 1.1f).Box(paint, 0, 0.72f, 0, 2.1f, 0.7f, 1, 0.04f).Box(Coats.Wood, 0, 1.08f, 0, 2.2f, 0.07f, 1.15f, 0);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Bar(Coats.Wood, new(0.4f, 0.48f, side * 0.5f), new(0.4f, 0.48f, side * 0.6f), 0.48f, -1, 12, 0).Bar(Mustard, new(0.4f, 0.48f, side * 0.5f), new(0.4f, 0.48f, side * 0.64f), 0.14f, -1, 6, 0);
            m.Box(Coats.Wood, -0.9f, 0.2f, side * 0.4f, 0.08f, 0.4f, 0.08f, 0).Box(Coats.Wood, side, 1.75f, 0, 0.06f, 1.4f, 0.06f, 0);
        }
        // Six stripes of 0.4 m, centred from -1 to 1, make a roof 2.4 m long.
        for (int i = 0; i < 6; i++) m.Plate(i % 2 == 0 ? Coats.Cream : paint, 0.4f, 0, (i - 2.5f) * 0.4f, (-0.75f, 2.2f), (0, 2.45f), (0.75f, 2.2f), (0.75f, 2.3f), (0, 2.55f), (-0.75f, 2.3f));
        ReadOnlySpan<Paint> wares = ["#E6C13A", Coats.LightLeaf, "#D9A6C6"];
        // i % 3 picks both column and ware, and i / 3, a whole-number division, picks the row, so
        // each ware fills a column of two.
        for (int i = 0; i < 6; i++) m.Ball(wares[i % 3], (i % 3 - 1) * 0.6f, 1.17f, (i / 3 - 0.5f) * 0.5f, 0.5f, 0.3f, 0.44f, 6, 3);
        m.Pop();
    }

    public static void PillarBox(this MeshBuilder m, float x, float z)
    {
        m.Push(x, 0, z).CollisionBox(Metal, 0, 0.7f, 0, 0.5f, 1.4f, 0.5f).Loft(Ink, 10, 0, new(0, 0.6f, 0.6f), new(0.25f, 0.6f, 0.6f));
        // The slot is a box 0.53 m deep through a body 0.52 m across, so it shows by 5 mm at front
        // and back.
        m.Loft(Mustard, 10, 0, new(0.25f, 0.52f, 0.52f), new(1.25f, 0.52f, 0.52f), new(1.28f, 0.64f, 0.64f), new(1.46f, 0.25f, 0.25f)).Box(Ink, 0, 1.08f, 0, 0.26f, 0.06f, 0.53f, 0).Pop();
    }

    public static void Bins(this MeshBuilder m, float x, float z, float yaw)
    {
        // One box serves both bins and closes the gap between them.
        m.Push(x, 0, z, yaw).CollisionBox(Metal, 0, 0.45f, 0, 1.3f, 0.9f, 0.6f);
        // `side` sets the shade as well as the place: 0.05 for one bin and 0.25 for the other.
        for (int side = -1; side <= 1; side += 2)
            m.Push(side * 0.35f, 0, 0).Loft(Coats.Steel.Lit(side * 0.1f + 0.15f), 10, 0, new(0, 0.5f, 0.5f), new(0.8f, 0.6f, 0.6f)).Loft(Coats.Slate, 10, 0, new(0.8f, 0.66f, 0.66f), new(0.86f, 0.66f, 0.66f), new(0.96f, 0.14f, 0.14f)).Pop();
        m.Pop();
    }

    /// <summary>A wheeled rubbish skip: cover at chest height.</summary>
    public static void Skip(this MeshBuilder m, float x, float z, float yaw, Paint paint)
    {
        // The height of 1.24 m just clears the lids, which end at 1.23.
        m.Push(x, 0, z, yaw).CollisionBox(Metal, 0, 0.62f, 0, 2.1f, 1.24f, 1.15f);
        m.Loft(paint, 8, 0.03f, new(0.16f, 1.9f, 0.95f, Cut: 0.06f), new(1.1f, 2.1f, 1.15f, Cut: 0.06f)).Box(paint.Lit(-0.2f), 0, 1.08f, 0, 2.18f, 0.1f, 1.22f, 0.03f);
        for (int side = -1; side <= 1; side += 2) m.Box(Ink, side * 0.52f, 1.18f, 0, 1, 0.1f, 1.14f, 0.04f).Box(Coats.Rubber, side * 0.75f, 0.1f, 0, 0.2f, 0.2f, 0.9f, 0).Box(paint.Lit(0.12f), side * 0.6f, 0.65f, 0, 0.1f, 0.85f, 1.16f, 0);
        m.Pop();
    }

    /// <summary>A stone trough for the washing.</summary>
    public static void Trough(this MeshBuilder m, float x, float z, float yaw)
    {
        // The slab at 0.85 m lies 1 cm above the block and below the rim, which ends at 0.93, so
        // it looks sunk into the trough.
        m.Push(x, 0, z, yaw).CollisionBox(Concrete, 0, 0.45f, 0, 2.8f, 0.9f, 1.2f).Box(Stone.Lit(-0.15f), 0, 0.42f, 0, 2.8f, 0.84f, 1.2f, 0.06f).Slab(Coats.Pane, 0, 0.85f, 0, 2.5f, 0.9f);
        for (int side = -1; side <= 1; side += 2) m.Box(Stone, 0, 0.87f, side * 0.53f, 2.9f, 0.12f, 0.2f, 0.03f).Box(Stone, side * 1.35f, 0.87f, 0, 0.2f, 0.12f, 0.9f, 0.03f);
        m.Box(Coats.Line, 0.6f, 0.7f, -0.56f, 0.6f, 0.5f, 0.2f, 0.03f).Pop();
    }

    public static void Well(this MeshBuilder m, float x, float z)
    {
        m.Push(x, 0, z).CollisionBox(Concrete, 0, 0.5f, 0, 1.5f, 1, 1.5f).Loft(Rust, 8, 0, new(0, 1.6f, 1.6f), new(0.85f, 1.6f, 1.6f)).Loft(Stone, 8, 0.03f, new(0.85f, 1.75f, 1.75f), new(1, 1.75f, 1.75f)).Slab(Coats.Glass, 0, 1.01f, 0, 1, 1);
        // Centred at 1.75 m and 1.5 m high, the posts stand on the rim at 1 m and end at 2.5. They
        // are above the collision, which stops at the rim.
        for (int side = -1; side <= 1; side += 2) m.Box(Coats.Wood, side * 0.7f, 1.75f, 0, 0.11f, 1.5f, 0.11f, 0);
        m.Bar(Coats.Wood, new(-0.7f, 2, 0), new(0.7f, 2, 0), 0.09f, -1, 6, 0).Plate(Green, 1.9f, 0.03f, 0, (-0.85f, 2.35f), (0.85f, 2.35f), (0, 3)).Pop();
    }
}
