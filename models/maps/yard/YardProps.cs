/*
 * Provides the larger props of the yard as MeshBuilder extension methods: a pipe line, a raised
 * deck, a pump house and a shipping container. Each pushes its own position and turn, adds a few
 * simple collision boxes, draws finer detail over them and pops again, so the caller's frame is
 * unchanged. They don't call each other, but their measures must agree where the map joins them,
 * as with the pump house's roof pipes and the pipe line, or one container stacked on another.
 */
using System.Numerics;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>What stands only in Yard 7.</summary>
public static class YardProps
{
    /// <summary>
    /// Two pipes on portal frames from a to b, high enough for everybody. A yellow collar marks every joint.
    /// </summary>
    public static void Pipes(this MeshBuilder m, Vector3 a, Vector3 b, int frames)
    {
        // The z difference is negated because a positive turn carries +x towards -z. From (-13.6,
        // -3.4) to (-38, -6.4) this gives about 173 degrees and a length of 24.6. The height is
        // taken from a alone further on, so both ends need the same Y.
        float length = Vector3.Distance(a, b), yaw = MathF.Atan2(-(b.Z - a.Z), b.X - a.X) * Space.Degrees;
        m.Push(a.X, 0, a.Z, yaw);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Bar(side < 0 ? Coats.Slate : Coats.Sage, new(0, a.Y, side * 0.42f), new(length, a.Y, side * 0.42f), side < 0 ? 0.24f : 0.17f, -1, 10, 0);
            // One collar more than there are frames, with both ends included. The count divides
            // the length, so frames must be at least 1.
            for (int i = 0; i <= frames; i++) m.Bar(Coats.Ochre, new(length * i / frames - 0.1f, a.Y, side * 0.42f), new(length * i / frames + 0.1f, a.Y, side * 0.42f), side < 0 ? 0.3f : 0.22f, -1, 10, 0);
        }
        for (int i = 0; i < frames; i++)
        {
            // Frames stand halfway between collars: three frames on 24.6 m come at about 4.1, 12.3
            // and 20.5. Their posts are what blocks the way; the pipes overhead have no collision.
            float x = length * (i + 0.5f) / frames;
            for (int side = -1; side <= 1; side += 2)
                m.CollisionBox(Metal, x, a.Y / 2, side * 0.85f, 0.3f, a.Y, 0.3f).Box(Coats.Slate, x, a.Y / 2, side * 0.85f, 0.22f, a.Y, 0.22f, 0.03f).Box(Coats.Ochre, x, 0.3f, side * 0.85f, 0.42f, 0.6f, 0.42f, 0.05f);
            m.Box(Coats.Slate, x, a.Y - 0.36f, 0, 0.24f, 0.2f, 2, 0.03f);
        }
        m.Pop();
    }

    /// <summary>A deck of 2 m along a wall behind it (+z), without rails: its floor at height y.</summary>
    public static void Gallery(this MeshBuilder m, float x, float z, float yaw, float length, float y)
    {
        // The deck reaches from 2.1 m in front of the wall to 0.1 m inside it, which leaves no
        // slit at the back. Its centre lies 0.1 below y, so people walk exactly at y.
        m.Push(x, 0, z, yaw).CollisionBox(Metal, 0, y - 0.1f, -1, length, 0.2f, 2.2f);
        m.Box(Coats.Ochre, 0, y - 0.09f, -1, length, 0.17f, 2.2f, 0.03f).Box(Coats.Ochre.Lit(-0.2f), 0, y - 0.26f, -1.9f, length - 0.2f, 0.16f, 0.14f, 0);
        int posts = Math.Max((int)MathF.Round(length / 4), 1);
        for (int i = 0; i <= posts; i++)
        {
            // Spreads posts + 1 supports evenly and keeps the outer ones 0.25 from the ends. A
            // length of 10.4 gives three spans and posts at -4.95, -1.65, 1.65 and 4.95. Without
            // the cast, whole-number division would put all but the last at the same end.
            float at = (length - 0.5f) * (i / (float)posts - 0.5f);
            m.CollisionBox(Metal, at, y / 2, -1.9f, 0.24f, y, 0.24f).Box(Coats.Slate, at, y / 2 - 0.1f, -1.9f, 0.2f, y - 0.2f, 0.2f, 0.03f).Box(Coats.Dark, at, 0.08f, -1.9f, 0.46f, 0.16f, 0.46f, 0.03f);
            m.Bar(Coats.Slate, new(at, y - 1.1f, -1.9f), new(at, y - 0.2f, -0.9f), 0.06f, -1, 4, 0);
        }
        m.Pop();
    }

    /// <summary>Brick house of the pumps: a wheel on its front, pipes that leave through the roof.</summary>
    public static void PumpHouse(this MeshBuilder m, float x, float z, float yaw, Paint wall, string number)
    {
        const float width = 4.6f, depth = 3.6f, height = 3.1f;
        m.Push(x, 0, z, yaw).CollisionBox(Concrete, 0, height / 2, 0, width, height, depth);
        m.Box(wall, 0, height / 2, 0, width - 0.1f, height, depth - 0.1f, 0.06f).Box(wall.Lit(-0.2f), 0, 0.4f, 0, width + 0.02f, 0.8f, depth + 0.02f, 0.05f).Box(Coats.Cream, 0, height, 0, width + 0.36f, 0.26f, depth + 0.36f, 0.06f);
        for (int i = -1; i <= 1; i += 2) for (int j = -1; j <= 1; j += 2) m.Box(Coats.Cream.Lit(-0.04f), i * (width / 2 - 0.2f), height / 2, j * (depth / 2 - 0.2f), 0.5f, height - 0.1f, 0.5f, 0.05f);
        for (int side = 0; side < 2; side++)
        {
            // Both long fronts get the same door, louvres and number, so the house looks alike
            // after a half turn.
            m.Push(0, 0, 0, side * 180).Push(0, 0, -depth / 2 + 0.02f).Door(1.1f, Coats.Petrol);
            m.Box(Coats.Dark, -0.95f, 1.75f, -0.04f, 1.5f, 0.8f, 0.12f, 0.02f);
            for (int i = 0; i < 5; i++) m.Push(-0.95f, 1.45f + i * 0.15f, -0.12f, 0, 30).Box(Coats.Steel, 0, 0, 0, 1.36f, 0.13f, 0.03f, 0).Pop();
            m.Push(-1.68f, 2.32f, -0.06f).Sign(Coats.Line, number, 0.31f).Pop().Pop().Pop();
        }
        // The pipes end at a fixed 6.4 whatever the house's height, and a line made by Pipes has
        // to start at that height to meet them.
        for (int side = -1; side <= 1; side += 2) m.CollisionBox(Metal, side * 0.42f, height + 1.5f, 0, 0.5f, 3, 0.5f).Bar(side < 0 ? Coats.Slate : Coats.Sage, new(side * 0.42f, height, 0), new(side * 0.42f, 6.4f, 0), side < 0 ? 0.24f : 0.17f, -1, 10, 0).Bar(Coats.Ochre, new(side * 0.42f, height + 0.1f, 0), new(side * 0.42f, height + 0.4f, 0), 0.32f, -1, 10, 0);
        m.Box(Coats.Steel, 1.4f, height + 0.45f, 0.5f, 1, 0.7f, 0.9f, 0.05f).Box(Coats.Dark, 1.4f, height + 0.45f, 0.03f, 0.8f, 0.5f, 0.04f, 0).Pop();
    }

    /// <summary>A shipping container along x: 6 m long, 2.5 high. Open ones can be walked through.</summary>
    public static void Container(this MeshBuilder m, float x, float z, float yaw, Paint paint, string number, bool open = false, float y = 0)
    {
        const float length = 6, height = 2.5f, width = 2.4f;
        m.Push(x, y, z, yaw);
        // An open container gets four thin boxes, two sides, roof and floor, with both ends left
        // free; the passage is 2.16 wide and 2.24 high. A closed one is a single solid block,
        // which also gives a flat top to stack on.
        if (open)
            m.CollisionBox(Metal, 0, height / 2, -width / 2 + 0.06f, length, height, 0.12f).CollisionBox(Metal, 0, height / 2, width / 2 - 0.06f, length, height, 0.12f)
                .CollisionBox(Metal, 0, height - 0.08f, 0, length, 0.16f, width).CollisionBox(Metal, 0, 0.05f, 0, length, 0.1f, width);
        else m.CollisionBox(Metal, 0, height / 2, 0, length, height, width);
        Paint frame = paint.Lit(-0.14f);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Box(paint, 0, height / 2, side * (width / 2 - 0.08f), length - 0.2f, height - 0.2f, 0.06f, 0);
            for (int i = 0; i < 12; i++) m.Box(paint.Lit(0.05f), -2.6f + i * 0.473f, height / 2, side * (width / 2 - 0.045f), 0.22f, height - 0.36f, 0.05f, 0);
            m.Box(frame, 0, height - 0.08f, side * (width / 2 - 0.07f), length, 0.16f, 0.14f, 0.03f).Box(frame, 0, 0.08f, side * (width / 2 - 0.07f), length, 0.16f, 0.14f, 0.03f);
            for (int end = -1; end <= 1; end += 2) m.Box(frame, end * (length / 2 - 0.08f), height / 2, side * (width / 2 - 0.08f), 0.16f, height, 0.16f, 0.03f);
            // From here on side picks an end of the container along x, where above it picked a
            // long wall along z. One loop can serve both because there are two of each.
            m.Box(frame, side * (length / 2 - 0.07f), height - 0.08f, 0, 0.14f, 0.16f, width, 0.03f);
            // Open containers skip the door leaves and their bars, which would otherwise be drawn
            // across the way through.
            if (open) continue;
            for (int leaf = -1; leaf <= 1; leaf += 2)
            {
                m.Box(paint.Lit(-0.05f), side * (length / 2 - 0.06f), height / 2, leaf * 0.53f, 0.06f, height - 0.34f, 1.02f, 0.02f);
                m.Box(Coats.Steel, side * (length / 2 - 0.01f), height / 2, leaf * 0.2f, 0.05f, height - 0.4f, 0.05f, 0);
            }
        }
        m.Box(paint.Lit(0.06f), 0, height - 0.1f, 0, length - 0.2f, 0.1f, width - 0.2f, 0).Box(frame, 0, 0.05f, 0, length - 0.1f, 0.1f, width - 0.1f, 0);
        // The board grows with its text and keeps its left edge at -2.5. The text starts at -2.35,
        // which leaves a margin of 0.15 on either side, and lies 0.008 in front of the board so
        // that it stays visible.
        float board = MeshBuilder.Width(number, 0.38f) + 0.3f;
        for (int side = 0; side < 2; side++)
            m.Push(0, 0, 0, side * 180).Panel(Coats.Cream, board / 2 - 2.5f, 1.42f, -width / 2 - 0.024f, board, 0.7f).Push(-2.35f, 1.23f, -width / 2 - 0.032f).Sign(Coats.Dark, number, 0.38f).Pop().Pop();
        m.Pop();
    }
}
