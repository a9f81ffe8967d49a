/*
 * Draws one ring of distant houses, without collision boxes. Town turns to each house's bearing,
 * moves outwards, draws body, roof and windows in that local frame, then pops back; Top picks one
 * of three roof shapes from the house number. One generator, seeded with the count, feeds it all,
 * so equal arguments give an equal ring, and an added draw changes everything after it.
 */
namespace Grimwall;

/// <summary>The town round a map: plain houses with rows of windows, which the haze softens.</summary>
public static class Skyline
{
    /// <summary>One ring of houses. They stand on <c>ground</c>; their roofs lie between <c>low</c> and <c>high</c>.</summary>
    public static void Town(this MeshBuilder m, float radius, int count, float ground, float low, float high, Paint[] walls, Paint window, float windowShare)
    {
        if (m.Coarse || m.Touches is not null) return;
        var random = new Random(count);
        for (int i = 0; i < count; i++)
        {
            // A house fills 60 to 90 percent of its share of the ring: radius 52 and 15 houses
            // give 21.8 m each, so widths of 13.1 to 19.6 m. Multiplying two draws pulls roofs
            // towards low.
            float width = MathF.Tau * radius / count * (0.6f + random.NextSingle() * 0.3f), top = low + (high - low) * random.NextSingle() * MathF.Sqrt(random.NextSingle());
            Paint wall = walls[random.Next(walls.Length)];
            m.Push(0, 0, 0, i * 360f / count).Push(0, 0, radius * (1 + random.NextSingle() * 0.2f), random.Next(-22, 22));
            m.Box(wall, 0, (ground + top) / 2, width / 2, width, top - ground, width, 0).Box(wall.Lit(0.15f), 0, top, width / 2, width + 0.6f, 0.6f, width + 0.6f, 0);
            Top(m.Push(0, top, width / 2), wall, width, i);
            m.Pop();
            int columns = (int)(width / 2.6f);
            for (float y = top - 2.6f; y > MathF.Max(ground + 4, top - 30); y -= 3.2f)
                for (int column = 0; column < columns; column++)
                    if (random.NextSingle() < windowShare) m.Panel(window.Lit(random.NextSingle() * -0.25f), (column + 0.5f - columns / 2f) * 2.6f, y, -0.15f, 1.2f, 1.7f);
            m.Pop().Pop();
        }
    }

    private static void Top(MeshBuilder m, Paint wall, float width, int number)
    {
        if (number % 3 == 0) m.Plate(wall.Lit(-0.25f), width, 0, 0, (-width / 2, 0), (width / 2, 0), (0, width * 0.3f)).Box(wall, width * 0.3f, width * 0.25f, 0, 1.2f, width * 0.4f, 1.2f, 0);
        else if (number % 3 == 1) m.Box(wall, 0, 2, 0, width * 0.6f, 4, width * 0.6f, 0).Loft(wall.Lit(-0.2f), 4, 0, new(4, width * 0.4f, width * 0.4f), new(4 + number % 4 * 2.5f + 1, 0.2f, 0.2f));
        else m.Box(wall.Lit(-0.1f), -width * 0.2f, 1.2f, 0, width * 0.3f, 2.4f, width * 0.3f, 0);
    }
}
