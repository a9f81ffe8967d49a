/*
 * Adds windows, doors, signs and other trim to a house wall by chaining calls on the mesh builder.
 * Nothing here adds a collider, so the wall behind must bring its own. Depth is built up in small
 * steps towards -z: each layer lies a little further out than the one it covers, which keeps flat
 * panels from sharing a plane. A method that calls Push must end with as many Pops, or whatever is
 * built next lands in the wrong place. Coarse, LeastSize and Touches on the builder decide which
 * details are skipped.
 */
namespace Grimwall;

/// <summary>What is set into the front of a house. The wall runs along x at z = 0 and faces -z.</summary>
public static class Fronts
{
    /// <summary>
    /// x and y give the middle of the glass; frame, sill and shutters reach beyond the width and
    /// height passed in.
    /// </summary>
    public static void Window(this MeshBuilder m, float x, float y, float width, float height, bool shutters = false)
    {
        // The frame's front is at z = -0.11, so the glass at -0.12 and its lighter patch at -0.128
        // stay in front of it.
        m.Push(x, y, 0).Box(Coats.Cream, 0, 0, 0, width + 0.28f, height + 0.28f, 0.22f, 0.04f).Panel(Coats.Glass, 0, 0, -0.12f, width, height);
        m.Panel(Coats.Pane, width * 0.12f, height * 0.2f, -0.128f, width * 0.7f, height * 0.5f).Box(Coats.Cream, 0, 0, -0.13f, 0.07f, height, 0.08f, 0).Box(Coats.Cream, 0, height * 0.12f, -0.13f, width, 0.07f, 0.08f, 0);
        m.Box(Coats.Cream, 0, -height / 2 - 0.16f, -0.12f, width + 0.46f, 0.1f, 0.34f, 0.03f);
        // For a width of 1.2 the frame ends 0.74 from the middle and the shutter starts at 0.8,
        // which leaves a gap of 6 cm.
        if (shutters) for (int side = -1; side <= 1; side += 2) m.Box(Coats.Petrol, side * (width / 2 + 0.45f), 0, -0.05f, 0.5f, height + 0.1f, 0.08f, 0.03f);
        m.Pop();
    }

    /// <summary>
    /// Stands on y = 0 with x as its middle. There is no Push, so each part adds x itself.
    /// </summary>
    public static void Door(this MeshBuilder m, float x, Paint paint)
    {
        m.Box(Coats.Dark, x, 1.25f, -0.05f, 1.4f, 2.5f, 0.14f, 0.03f).Box(paint, x, 1.18f, -0.12f, 1.12f, 2.3f, 0.08f, 0.03f).Panel(Coats.Pane, x, 1.75f, -0.165f, 0.5f, 0.6f).Box(Coats.Warning, x + 0.42f, 1.1f, -0.19f, 0.06f, 0.2f, 0.06f, 0.01f);
        m.Box(Coats.Cream, x, 2.68f, -0.3f, 1.9f, 0.12f, 0.75f, 0.03f);
    }

    /// <summary>A shutter with a number that can be called out.</summary>
    public static void Gate(this MeshBuilder m, float x, Paint paint, string number)
    {
        m.Box(Coats.Dark, x, 1.8f, -0.03f, 3.9f, 3.6f, 0.2f, 0.03f);
        // Eight slats at a pitch of 0.42 and 0.38 high leave dark joints of 4 cm. The tint cycles
        // through -0.03, 0 and 0.03.
        for (int i = 0; i < 8; i++) m.Box(paint.Lit(i % 3 * 0.03f - 0.03f), x, 0.26f + i * 0.42f, -0.1f, 3.5f, 0.38f, 0.12f, 0.03f);
        m.Stripes(x, 3.72f, -0.16f, 3.9f, 0.28f);
        // Sign starts at its left edge, so the number is moved left by 0.78 for each character:
        // two digits start 1.56 left of x.
        m.Push(x - number.Length * 0.78f, 0.5f, -0.175f).Sign(Coats.Line, number, 2.5f).Pop();
    }

    /// <summary>
    /// y is the height at the wall, the line about which the cloth tilts down towards the street.
    /// </summary>
    public static void Awning(this MeshBuilder m, float x, float y, float width, Paint cloth)
    {
        // Rounds down, then the strips widen to fill the width: 3 m gives 7 strips of about 0.43
        // m. A width below 0.42 gives none.
        int count = (int)(width / 0.42f);
        for (int i = 0; i < count; i++)
        {
            Paint paint = i % 2 == 0 ? Coats.Cream : cloth;
            m.Push(x - width / 2 + (i + 0.5f) * width / count, y, 0, 0, -24).Box(paint, 0, 0, -0.85f, width / count, 0.05f, 1.8f, 0).Box(paint, 0, -0.14f, -1.74f, width / count, 0.3f, 0.04f, 0).Pop();
        }
    }

    /// <summary>A flat window of few triangles, for upper floors and long rows.</summary>
    public static void Sash(this MeshBuilder m, float x, float y, float width, float height, Paint frame, Paint glass)
    {
        // Flat trim this close to the wall is left out of coarse builds altogether.
        if (m.Coarse) return;
        m.Push(x, y, 0).Panel(frame, 0, 0, -0.03f, width + 0.2f, height + 0.2f).Panel(glass, 0, 0, -0.045f, width, height);
        m.Panel(glass.Lit(0.16f), 0, height * 0.25f, -0.055f, width, height * 0.5f).Panel(frame, 0, 0, -0.07f, 0.06f, height).Panel(frame, 0, 0, -0.07f, width, 0.07f);
        m.Box(frame, 0, -height / 2 - 0.14f, -0.07f, width + 0.36f, 0.11f, 0.22f, 0).Pop();
    }

    /// <summary>A flat shape with a round head, its foot at y: a window, a doorway or the frame behind one.</summary>
    public static void Arch(this MeshBuilder m, Paint paint, float x, float y, float z, float width, float height)
    {
        const int segments = 8;
        float radius = width / 2;
        var outline = new (float, float)[segments + 3];
        // Nine points run over the head from right to left, then two close the foot. With width
        // 1.2 and height 2.4 the curve starts at 1.8 and peaks at 2.4. The height must be at least
        // half the width, or the outline crosses itself.
        for (int i = 0; i <= segments; i++) outline[i] = (radius * MathF.Cos(i * MathF.PI / segments), height - radius + radius * MathF.Sin(i * MathF.PI / segments));
        outline[^2] = (-radius, 0);
        outline[^1] = (radius, 0);
        // it ends inside the wall: a gap behind it would darken the wall round it
        const float back = 0.02f;
        // Plate draws its outline across z and gives it thickness along x, so the quarter turn
        // lays the shape along the wall. It then fills the space from z to back, which needs z
        // below 0.02.
        m.Push(x, y, (z + back) / 2, 90).Plate(paint, back - z, 0, 0, outline).Pop();
    }

    /// <summary>Letters with their middle at (x, y).</summary>
    public static void Label(this MeshBuilder m, Paint paint, string text, float height, float x, float y, float z)
    {
        // Letters are skipped when only colliders are gathered, and when they are smaller than the
        // builder's least size.
        if (m.Coarse || m.Touches is not null || height < m.LeastSize) return;
        m.Push(x - MeshBuilder.Width(text, height) / 2, y - height / 2, z).Sign(paint, text, height).Pop();
    }

    /// <summary>A framed board as wide as its text.</summary>
    public static void Board(this MeshBuilder m, string text, float height, float x, float y, Paint board, Paint letters)
    {
        float width = MeshBuilder.Width(text, height) + height * 1.1f;
        // The frame takes the letters' colour without their glow and shows 5 cm round the board.
        m.Box(letters with { Glow = 0 }, x, y, -0.04f, width + 0.1f, height * 1.7f + 0.1f, 0.1f, 0).Panel(board, x, y, -0.1f, width, height * 1.7f);
        m.Label(letters, text, height, x, y, -0.115f);
    }

    /// <summary>A dial with its hands at ten past ten.</summary>
    public static void Clock(this MeshBuilder m, float x, float y, float size, Paint rim, Paint dial)
    {
        float radius = size / 2;
        m.Push(x, y, 0).Bar(rim, new(0, 0, 0.05f), new(0, 0, -0.16f), radius * 1.14f, -1, 20, 0.04f).Bar(dial, new(0, 0, 0), new(0, 0, -0.18f), radius, -1, 20, 0);
        for (int hour = 0; hour < 12; hour++) m.Push(0, 0, -0.2f, 0, 0, hour * 30).Panel(Coats.Dark, 0, radius * 0.8f, 0, size * (hour % 3 == 0 ? 0.055f : 0.025f), size * 0.12f).Pop();
        // This is the hour hand: 55 degrees left of twelve is 305, and at 30 degrees an hour that
        // is ten past ten. The longer minute hand follows at 60 degrees to the right.
        m.Push(0, 0, -0.22f, 0, 0, 55).Panel(Coats.Dark, 0, radius * 0.2f, 0, size * 0.06f, radius * 0.66f).Pop();
        m.Push(0, 0, -0.23f, 0, 0, -60).Panel(Coats.Dark, 0, radius * 0.3f, 0, size * 0.04f, radius * 0.95f).Pop().Pop();
    }

    /// <summary>Single bricks that show on a painted wall, in patches between the two heights.</summary>
    public static void Bricks(this MeshBuilder m, Paint wall, float length, float low, float high, Random random, float size = 0.46f)
    {
        float course = size * 0.42f;
        int patches = (int)(length * (high - low) * 0.075f / (size * size));
        // Even when the bricks are left out, the loop runs and draws its random numbers, so a
        // caller that shares the Random gets the same sequence in each build.
        bool isLeftOut = m.LeastSize > 0;
        var laid = new HashSet<(int, int)>();
        for (int i = 0; i < patches * 5; i += 5)
        {
            int column = random.Next((int)(length / size));
            int row = random.Next((int)((high - low) / course));
            for (int brick = 0; brick < 5; brick++)
            {
                (int Column, int Row) at = (column + random.Next(2), row + random.Next(3));
                Paint paint = wall.Lit(random.Next(3) == 0 ? 0.16f : -0.13f - random.NextSingle() * 0.16f);
                float x = (at.Column + at.Row % 2 * 0.5f + 0.5f) * size - length / 2;
                float y = low + (at.Row + 0.5f) * course;
                // Drops bricks too near the right end or above the top, and those whose place is
                // taken, since patches may overlap. Add comes last, so only a brick that is drawn
                // claims its place.
                if (!isLeftOut && x < length / 2 - size && y < high && laid.Add(at)) m.Panel(paint, x, y, -0.012f, size - 0.04f, course - 0.035f);
            }
        }
    }

    /// <summary>A pasted bill: a disc and lines of print.</summary>
    public static void Poster(this MeshBuilder m, float x, float y, Paint paper, Paint ink)
    {
        m.Push(x, y, -0.025f).Panel(paper, 0, 0, 0, 0.8f, 1.15f).Bar(ink, new(0, 0.18f, 0), new(0, 0.18f, -0.012f), 0.26f, -1, 10, 0);
        m.Panel(Coats.Dark, 0, -0.24f, -0.012f, 0.6f, 0.1f).Panel(ink, 0, -0.41f, -0.012f, 0.44f, 0.06f).Pop();
    }

    public static void Drainpipe(this MeshBuilder m, float x, float height) =>
        m.Bar(Coats.Slate, new(x, 0.1f, -0.1f), new(x, height, -0.1f), 0.065f, -1, 6, 0).Box(Coats.Slate, x, height, -0.12f, 0.3f, 0.26f, 0.24f, 0);
}
