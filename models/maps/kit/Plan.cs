using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>Turns the areas of a plan into floors, walls and steps.</summary>
public static class Plan
{
    public static readonly Side[] Sides = [Side.South, Side.West, Side.North, Side.East];

    /// <summary>A box over an area, between two heights, that nothing collides with.</summary>
    public static MeshBuilder Block(this MeshBuilder m, Paint paint, Area area, float bottom, float top, float bevel = 0.05f) =>
        m.Box(paint, area.X, (bottom + top) / 2, area.Z, area.Width, top - bottom, area.Depth, bevel);

    public static MeshBuilder Collision(this MeshBuilder m, string surface, Area area, float bottom, float top) =>
        m.CollisionBox(surface, area.X, (bottom + top) / 2, area.Z, area.Width, top - bottom, area.Depth);

    /// <summary>A box that is seen and felt. A tall one collides in two parts, because only boxes up to 6 m hide what is behind them.</summary>
    public static MeshBuilder Solid(this MeshBuilder m, string surface, Paint paint, Area area, float bottom, float top)
    {
        float storey = MathF.Min(top, bottom + 5.9f);
        if (top > storey) m.Collision(surface, area, storey, top);
        return m.Collision(surface, area, bottom, storey).Block(paint, area, bottom, top);
    }

    /// <summary>Unseen walls round an area, too high for any jump.</summary>
    public static void Bounds(this MeshBuilder m, Area area)
    {
        const float height = 24, thickness = 1;
        foreach (Side side in Sides) m.Facing(area, side).CollisionBox(Air, 0, height / 2, -thickness / 2, area.Length(side) + 2 * thickness, height, thickness).Pop();
    }

    /// <summary>Until the matching <c>Pop</c>, the origin is the middle of that side, with -z pointing away from the area.</summary>
    public static MeshBuilder Facing(this MeshBuilder m, Area area, Side side, float y = 0) => side switch
    {
        Side.South => m.Push(area.X, y, area.South, (float)side),
        Side.North => m.Push(area.X, y, area.North, (float)side),
        Side.West => m.Push(area.West, y, area.Z, (float)side),
        _ => m.Push(area.East, y, area.Z, (float)side),
    };

    /// <summary>Builds the first half of a map, and the second one half a turn round, so that both teams have the same ways.</summary>
    public static void BothHalves(this MeshBuilder m, Action<MeshBuilder, bool> half)
    {
        half(m, true);
        half(m.Push(0, 0, 0, 180), false);
        m.Pop();
    }

    /// <summary>Slabs of about that size, each a little lighter or darker, with every other row shifted.</summary>
    public static void Paving(this MeshBuilder m, Paint paint, Area area, float y, float width, float depth, float vary = 0.05f, Area[]? under = null)
    {
        if (m.Coarse || m.Touches is not null) return;
        var random = new Random((int)(area.West * 7 + area.South * 131));
        int columns = Math.Max((int)MathF.Round(area.Width / width), 1), rows = Math.Max((int)MathF.Round(area.Depth / depth), 1);
        width = area.Width / columns;
        depth = area.Depth / rows;
        // the joints of small stones are strips, as a bed below them would be drawn under every pixel; large ones have bevels
        Paint mortar = paint.Lit(-0.26f);
        float joint = width > 2 || m.LeastSize > 0 ? 0 : 0.04f;
        for (int row = 0; row <= rows && joint > 0; row++) m.Slab(mortar, area.X, y - 0.002f, area.South + row * depth, area.Width, joint * 1.4f);
        for (int row = 0; row < rows; row++)
            for (float west = area.West - row % 2 * width / 2; west < area.East - 0.01f; west += width)
            {
                var slab = new Area(MathF.Max(west, area.West), MathF.Min(west + width, area.East), area.South + row * depth, area.South + (row + 1) * depth);
                Paint own = paint.Lit((random.NextSingle() * 2 - 1.2f) * vary);
                bool isCovered = Array.Exists(under ?? [], house => house.Grown(0.01f).Contains(slab.West, slab.South) && house.Grown(0.01f).Contains(slab.East, slab.North));
                if (isCovered) continue;
                float inset = slab.East < area.East - 0.01f ? joint : 0;
                m.Slab(own, slab.X - inset / 2, y, slab.Z, slab.Width - inset, slab.Depth - joint, width > 2 ? 0.03f : 0);
                if (inset > 0) m.Slab(mortar, slab.East - inset / 2, y - 0.002f, slab.Z, inset * 1.4f, slab.Depth);
            }
    }

    /// <summary>Plain ground round a field, out to <c>reach</c> metres from the middle.</summary>
    public static void Outskirts(this MeshBuilder m, Paint paint, Area field, float reach)
    {
        if (m.Coarse) return;
        Area[] parts = [new(-reach, reach, -reach, field.South), new(-reach, reach, field.North, reach), field with { West = -reach, East = field.West }, field with { West = field.East, East = reach }];
        foreach (Area part in parts) m.Slab(paint, part.X, -0.03f, part.Z, part.Width, part.Depth);
    }

    /// <summary>Solid steps that fill an area and rise towards one of its sides. Low walls keep walkers from cutting their corners.</summary>
    public static void Steps(this MeshBuilder m, string surface, Paint paint, Area area, Side up, float bottom, float top)
    {
        const float wall = 0.45f, wallThickness = 0.3f;
        int count = (int)MathF.Ceiling((top - bottom) / 0.27f);
        float width = area.Length(up), tread = area.Width * area.Depth / width / count;
        m.Facing(area, up, bottom);
        for (int i = 0; i < count; i++)
        {
            float height = (top - bottom) * (count - i) / count;
            m.CollisionBox(surface, 0, height / 2, (i + 0.5f) * tread, width, height, tread).Box(paint.Lit(i % 2 * -0.05f), 0, height / 2, (i + 0.5f) * tread, width, height, tread, 0.035f);
            for (int side = -1; side <= 1; side += 2) m.CollisionBox(surface, side * width / 2, (height + wall) / 2, (i + 0.5f) * tread, wallThickness, height + wall, tread);
        }
        for (int side = -1; side <= 1; side += 2) m.Plate(paint.Lit(-0.12f), wallThickness, 0.04f, side * width / 2, (0, 0), (count * tread + 0.05f, 0), (count * tread + 0.05f, wall + 0.15f), (0, top - bottom + wall));
        m.Pop();
    }

    /// <summary>Marks where a point may be held.</summary>
    public static void CaptureRing(this MeshBuilder m, float x, float z, float yaw, string letter, float y = 0)
    {
        const float radius = 3.6f;
        m.FloorLabel(Coats.Line, letter, 2.4f, x, z, yaw, y);
        for (int i = 0; i < 16; i++) m.Push(x, y + 0.014f, z, i * 22.5f).Slab(i % 2 == 0 ? Coats.Line : Coats.Warning, 0, 0, radius, 1.1f, 0.16f).Pop();
    }

    /// <summary>Letters painted on the floor, to be read looking along the yaw.</summary>
    public static void FloorLabel(this MeshBuilder m, Paint paint, string text, float height, float x, float z, float yaw, float y = 0)
    {
        m.Push(x, y + 0.014f, z, yaw, 90).Label(paint, text, height, 0, 0, 0);
        m.Pop();
    }
}
