/*
 * Holds the map's paints and builds its land from areas, sides and levels. Terrace joins a
 * collision block, scattered ground and sawn faces; Ramp links two levels, and Cliff and Desert
 * close the view. Facing gives the edge pieces a frame in the middle of a side, with x along it,
 * positive z into the area and negative z out of it. Scatter comes from a Random made inside each
 * method with a fixed seed, so skipping the ground in one pass does not disturb the rest, but
 * adding a draw changes all that follows in that method. Coarse passes leave out small detail and
 * keep the collision.
 */
using System.Numerics;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>Dustyard's paints and its land: terraces, ramps, cliffs and the desert beyond.</summary>
public static class DustyardRock
{
    public static readonly Paint PitSand = new("#C4B496", 0.03f, 0, 0);
    public static readonly Paint BenchSand = new("#B99E78", 0.03f, 0, 0);
    public static readonly Paint RimSand = new("#AE8E68", 0.03f, 0, 0);
    public static readonly Paint CutStone = new("#E0D2B2", 0.08f, 0, 0.25f);
    public static readonly Paint Whitewash = new("#EFE6D2", 0.06f);
    public static readonly Paint Pink = new("#D8AE98", 0.06f);
    public static readonly Paint Yellow = new("#E2C078", 0.06f);
    public static readonly Paint Turquoise = new("#3F9790", 0.3f);
    public static readonly Paint Indigo = new("#5A5E8C", 0.3f);
    public static readonly Paint Enamel = new("#E5AE35", 0.35f);
    /// <summary>
    /// Cliff indexes this by layer and can stack seven, so it must keep at least seven entries.
    /// Other methods pick fixed entries, so reordering recolours them.
    /// </summary>
    private static readonly Paint[] Strata = [Rock("#B0977A"), Rock("#D8C4A2"), Rock("#93806C"), Rock("#C6A274"), Rock("#DCCBAC"), Rock("#A38E74"), Rock("#BFAE92")];

    private static Paint Rock(string color) => new(color, 0.04f, 0, 0.16f);

    /// <summary>Trodden dust with drifts, chips and dry grass.</summary>
    public static void Ground(this MeshBuilder m, Paint sand, Area area, float y)
    {
        if (m.Coarse || m.Touches is not null) return;
        // The seed comes from the south-west corner alone: the pit at -16, -12 gives -48 - 204 +
        // 999 = 747.
        var random = new Random((int)(area.West * 3 + area.South * 17 + 999));
        // Rounding up keeps a slab at 3 metres or less, and the slabs are then fitted to the area.
        // The pit, 32 by 24, gets 11 columns and 8 rows.
        int columns = (int)MathF.Ceiling(area.Width / 3), rows = (int)MathF.Ceiling(area.Depth / 3);
        for (int i = 0; i < columns * rows; i++) m.Slab(sand, area.West + (i % columns + 0.5f) * area.Width / columns, y, area.South + (i / columns + 0.5f) * area.Depth / rows, area.Width / columns, area.Depth / rows);
        for (int i = 0; i < area.Width * area.Depth / 9; i++)
        {
            // Drifts are up to 4 metres long, so they keep 2 metres from the edges, while tufts
            // and chips need 0.4. An area must be over 4 metres each way for that; the spur has 5
            // by 6.
            float size = random.NextSingle(), margin = i % 4 == 0 ? 2 : 0.4f;
            m.Push(area.West + margin + random.NextSingle() * (area.Width - 2 * margin), y, area.South + margin + random.NextSingle() * (area.Depth - 2 * margin), random.Next(360));
            // Five heights, from 0.002 to 0.010, keep most overlapping drifts out of one plane,
            // and all of them under the tyre marks at 0.012.
            if (i % 4 == 0) m.Loft(sand.Lit(size * 0.16f - 0.09f), 7, 0, new(-0.01f, 1.6f + size * 2.4f, 1.2f + size), new(0.002f + i % 5 * 0.002f, 1.6f + size * 2.4f, 1.2f + size));
            else if (i % 4 == 1) Tuft(m, 0.2f + size * 0.09f);
            else m.Loft(Strata[i % Strata.Length], 5, 0, new(-0.01f, 0.14f + size * 0.3f, 0.12f + size * 0.2f), new(0.05f + size * 0.08f, 0.08f + size * 0.18f, 0.1f));
            m.Pop();
        }
    }

    private static void Tuft(MeshBuilder m, float height)
    {
        for (int blade = 0; blade < 5 && height > m.LeastSize; blade++) m.Push(0, 0, 0, blade * 72).Sheet(new Paint("#A8A45C", 0, 0.3f), new(-0.035f, 0, 0.02f), new(0.035f, 0, 0.02f), new(0, height + blade % 2 * 0.1f, 0.16f)).Pop();
    }

    /// <summary>A level of the quarry, with saw-cut faces on the given sides.</summary>
    public static void Terrace(this MeshBuilder m, Paint sand, Area area, float bottom, float top, params ReadOnlySpan<Side> faces)
    {
        m.Collision(Sand, area, bottom, top).Ground(sand, area, top);
        // Ground draws nothing in a coarse pass, so a plain block stands in for the terrace.
        if (m.Coarse) m.Block(sand, area, bottom, top - 0.1f);
        foreach (Side side in faces) m.CutFace(area, side, bottom, top);
    }

    /// <summary>Two courses of blocks that are still part of the rock.</summary>
    public static void CutFace(this MeshBuilder m, Area area, Side side, float bottom, float top)
    {
        float length = area.Length(side), course = (top - bottom) / 2;
        // Seeded by length and height, so equal faces come out alike. Each course is two rows of
        // blocks drawn from this one sequence.
        var random = new Random((int)(length * 10 + top));
        m.Facing(area, side, bottom).Panel(Strata[2], 0, course - 0.02f, 0.06f, length, 2 * course - 0.04f);
        for (int row = 0; row < 2; row++)
            for (float from = -length / 2; from < length / 2 - 0.01f;)
            {
                // The lower row stands 0.07 further out than the upper one, plus up to 0.08 of
                // chance for either.
                float width = 1.5f + random.NextSingle() * 1.8f, proud = random.NextSingle() * 0.08f + (1 - row) * 0.07f;
                // If less than a metre would be left over, this block takes the whole rest, so no
                // sliver remains. The last block is thus between 1 and 4.3 metres wide.
                if (from + width > length / 2 - 1) width = length / 2 - from;
                // East and west faces sit 0.01 lower than the others, so that where two meet at a
                // corner their tops do not share a plane.
                m.Box(Strata[row == 1 ? 4 : 3].Lit(random.NextSingle() * 0.14f - 0.1f), from + width / 2, (row + 0.5f) * course + (side is Side.East or Side.West ? 0.02f : 0.03f), 0.3f - proud, width, course, 0.7f, 0.07f);
                from += width;
            }
        m.Pop();
    }

    /// <summary>A slope of packed dust between two kerbs of timber.</summary>
    public static void Ramp(this MeshBuilder m, Area area, Side up, float bottom, float top)
    {
        const float thickness = 2;
        // The run is the area's other dimension: 7 by 4.5 metres gives 31.5 / 4.5 = 7. With a rise
        // of 2 the slope is about 7.28 long, at 16 degrees.
        float width = area.Length(up), run = area.Width * area.Depth / width, rise = top - bottom, slope = MathF.Sqrt(run * run + rise * rise);
        m.Facing(area, up, bottom).Plate(Strata[3], width, 0, 0, (0, 0), (run, 0), (0, rise));
        // The frame moves to the middle of the slope and tilts with it. The box hangs below by
        // half its thickness, so that its top is the surface walked on.
        m.Push(0, rise / 2, run / 2, 0, MathF.Atan2(rise, run) * Space.Degrees).CollisionBox(Sand, 0, -thickness / 2, 0, width, thickness, slope);
        for (int i = -1; i <= 1; i++) m.Slab(BenchSand, 0, 0.015f, i * slope / 3, width, slope / 3);
        for (int side = -1; side <= 1; side += 2) m.Box(Coats.Wood, side * (width / 2 - 0.08f), 0.02f, 0, 0.22f, 0.2f, slope, 0.04f);
        m.Push(0, 0.015f, 0).TyreMarks(0, 0, 90, slope - 0.4f);
        m.Pop().Pop().Pop();
    }

    public static void TyreMarks(this MeshBuilder m, float x, float z, float yaw, float length)
    {
        m.Push(x, 0.012f, z, yaw);
        // A coarse pass ends this loop before its first mark, but Push and Pop still run as a
        // pair.
        for (float along = -length / 2; along < length / 2 && !m.Coarse; along += 0.45f)
            for (int side = -1; side <= 1; side += 2) m.Push(along, 0, side * 1.05f, side * 22).Slab(BenchSand.Lit(-0.14f), 0, 0, 0, 0.2f, 0.55f).Pop();
        m.Pop();
    }

    public static void Puddle(this MeshBuilder m, float x, float z, float size)
    {
        if (m.Coarse) return;
        // The damp rim at 0.014 lies over drifts and tyre marks, and the water at 0.022 over the
        // rim.
        m.Push(x, 0, z, 25).Loft(PitSand.Lit(-0.2f), 9, 0, new(0, size * 1.2f, size * 0.75f), new(0.014f, size * 1.2f, size * 0.75f));
        m.Loft(new Paint("#6FB0AC", 0.9f, 0.3f, 0), 9, 0, new(0, size, size * 0.55f), new(0.022f, size, size * 0.55f)).Pop();
    }

    /// <summary>Banded rock that steps back as it rises, along one side of the field.</summary>
    public static void Cliff(this MeshBuilder m, Area field, Side side, float foot, int seed)
    {
        // Five metres more at either end, so that neighbouring cliffs cross at the corners.
        float length = field.Length(side) + 10;
        var random = new Random(seed);
        m.Facing(field, side).CollisionBox(Concrete, 0, 3.5f, -1, length, 7, 2);
        for (float from = -length / 2; from < length / 2;)
        {
            float width = 5 + random.NextSingle() * 4, y = foot - 0.5f, back = 0;
            int layers = 4 + random.Next(4);
            for (int layer = 0; layer < layers; layer++)
            {
                // The first layer ends at 5 whatever the foot: from 1.5 it is 3.5 high, from 3.5
                // it is 1.5. Later ones alternate between 0.8 and 1.7, so the top lies between 8.3
                // and 12.5.
                float height = layer == 0 ? 5 - y : 0.8f + (layer + 1) % 2 * 0.9f, depth = 4 + random.NextSingle(), x = from + width / 2, z = -back - depth / 2 + 0.1f;
                // Pieces are 2.2 wider than the step between them, so neighbours overlap and leave
                // no gaps.
                m.Loft(Strata[layer].Lit(random.NextSingle() * 0.08f - 0.05f), 8, 0.14f, new(y, width + 2.2f, depth, x, z, 0.11f), new(y + height + random.NextSingle() * 0.3f, width + 1.7f, depth - 0.5f, x, z, 0.14f));
                y += height;
                back += layer == 0 ? 0.1f : 0.2f + random.NextSingle() * 0.9f;
            }
            if (random.Next(3) == 0) m.Push(0, y, 0).Cactus(from + width / 2, -back - 1, 2.6f);
            else m.Push(0, y, 0).Loft(Coats.Sage.Lit(-0.15f), 6, 0, new(0, 1.5f, 1.3f, from + 2, -back - 0.6f), new(0.7f, 1.7f, 1.4f, from + 2, -back - 0.6f), new(1.1f, 0.6f, 0.6f, from + 2, -back - 0.6f));
            m.Pop();
            from += width;
        }
        m.Pop();
    }

    public static void Boulder(this MeshBuilder m, float x, float z, float size)
    {
        float height = size * 0.72f;
        // The turn comes from x, which varies the boulders without a Random; moving one along x
        // also turns it.
        m.Push(x, 0, z, x * 37).CollisionBox(Concrete, 0, height * 0.48f, 0, size * 0.8f, height * 0.96f, size * 0.68f);
        m.Push(0, height * 0.44f, 0, 0, 4, 7).Box(Strata[6], 0, 0, 0, size * 0.84f, height * 1.06f, size * 0.7f, size * 0.08f).Pop();
        m.Push(size * 0.18f, height * 0.22f, -size * 0.08f, 24, -8, -12).Box(Strata[0], 0, 0, 0, size * 0.6f, height * 0.8f, size * 0.6f, size * 0.07f).Pop();
        m.Push(-size * 0.2f, height * 0.12f, size * 0.12f, -30, 10, 16).Box(Strata[5], 0, 0, 0, size * 0.55f, height * 0.66f, size * 0.55f, size * 0.06f).Pop();
        m.Loft(Strata[2], 5, 0, new(0, size * 0.3f, size * 0.3f, size * 0.5f, size * 0.2f), new(0.26f, size * 0.16f, size * 0.16f, size * 0.5f, size * 0.2f)).Pop();
    }

    public static void Cactus(this MeshBuilder m, float x, float z, float height)
    {
        var green = new Paint("#6F9463", 0.1f);
        m.Push(x, 0, z, x * 53).CollisionBox(Wood, 0, height / 2, 0, 0.36f, height, 0.36f).Loft(green, 7, 0, new(0, 0.36f, 0.36f), new(height - 0.2f, 0.44f, 0.44f), new(height, 0.2f, 0.2f));
        for (int side = -1; side <= 1; side += 2)
        {
            // The arms differ by side: at height 3 the elbows are at 1.2 and 1.68. Only the trunk
            // has collision.
            Vector3 elbow = new(side * 0.55f, height * (0.48f + side * 0.08f), 0);
            m.Bar(green, new(0, elbow.Y - 0.15f, 0), elbow, 0.14f, -1, 6, 0).Bar(green.Lit(0.06f), elbow - new Vector3(0, 0.1f, 0), elbow + new Vector3(0, height * 0.3f, 0), 0.15f, 0.11f, 6, 0);
        }
        m.Pop();
    }

    /// <summary>Table mountains and thin clouds beyond the cliffs.</summary>
    public static void Desert(this MeshBuilder m)
    {
        if (m.Coarse) return;
        m.Clouds(new Paint("#FFE9C4", 0, 0.75f, 0), height: 56, stretch: 1.4f);
        static Paint Hazy(int layer) => Strata[layer].Mix("#E8C496", 0.45f) with { Glow = 0.6f };
        for (int i = 0; i < 11; i++)
        {
            // The remainders give heights from 30 to 50, below the clouds at 56, and widths from
            // 22 to 55; for i = 3 they are 35 and 55.
            float height = 30 + i * 7 % 5 * 5, width = 22 + i * 5 % 4 * 11;
            // The first Push turns and the second moves outwards along the turned z, so their
            // order sets the mountains in a ring, 130 to 166 metres out.
            m.Push(0, 0, 0, i * 33).Push(0, 0, 130 + i % 3 * 18).Loft(Hazy(0), 7, 0, new(0, width * 2.4f, 60), new(height * 0.62f, width * 1.12f, 25));
            m.Loft(Hazy(5), 7, 0, new(height * 0.6f, width, 22), new(height * 0.9f, width * 0.92f, 20)).Loft(Hazy(3), 7, 0, new(height * 0.9f, width * 0.96f, 21), new(height, width * 0.9f, 19)).Pop().Pop();
        }
    }
}
