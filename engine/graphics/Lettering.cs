/*
 * Turns text into filled four-cornered bands in the plane z = 0. For each letter, Edges flattens
 * the outline into straight segments, then Bands slices these at the heights where segments end
 * and pairs up the segments that cross each slice. Both work in the units of a font of size 100,
 * and sizes are scaled only on the way out. Width uses the same scale, so it can measure text
 * without building its bands.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Turns text into flat polygons.</summary>
internal static class Lettering
{
    /// <summary>
    /// Lets one call of Bands run at a time.
    /// </summary>
    private static readonly Lock Gate = new();

    /// <summary>
    /// Cuts each glyph's outline into horizontal trapezoids, which handles holes without triangulation.
    /// </summary>
    public static IEnumerable<Vector3[]> Bands(string text, float height)
    {
        lock (Gate)
        {
            using var font = new SKFont(Fonts.Bold, 100);
            float scale = height / 72.7f,
                x = 0;
            var bands = new List<Vector3[]>();
            foreach (char letter in text)
            {
                using SKPath outline = font.GetTextPath(letter.ToString());
                List<(Vector2 A, Vector2 B)> edges = Edges(outline);
                // Heights snap to quarters of a font unit, so that ends that nearly agree don't
                // make sliver bands: 10.1 becomes 10 and 10.2 becomes 10.25. A blank letter has no
                // heights and so gets no bands, but still moves x along.
                float[] heights =
                [
                    .. edges
                        .SelectMany(e => new[] { e.A.Y, e.B.Y })
                        .Select(y => MathF.Round(y * 4) / 4)
                        .Distinct()
                        .Order(),
                ];
                for (int i = 0; i + 1 < heights.Length; i++)
                {
                    float low = heights[i];
                    float high = heights[i + 1];
                    // No snapped end lies inside a slice, so the segments found at its middle
                    // serve for the whole slice, from low to high.
                    float middle = (low + high) / 2;
                    // Edges drops nearly level segments, which keeps this division away from zero.
                    float At((Vector2 A, Vector2 B) e, float y) =>
                        e.A.X + (e.B.X - e.A.X) * (y - e.A.Y) / (e.B.Y - e.A.Y);
                    (Vector2 A, Vector2 B)[] crossed =
                    [
                        .. edges.Where(e => (e.A.Y - middle) * (e.B.Y - middle) < 0).OrderBy(e => At(e, middle)),
                    ];
                    Vector3 P((Vector2, Vector2) edge, float y) => new Vector3(At(edge, y) + x, y, 0) * scale;
                    // outlines may overlap: inside is where those upwards and downwards don't balance
                    for (int j = 0, first = 0, turns = 0; j < crossed.Length; j++)
                    {
                        if (turns == 0)
                            first = j;
                        // In a ring the turns run 1, 0, 1, 0, which gives two bands with the hole
                        // between them. Where two strokes overlap they run 1, 2, 1, 0, which gives
                        // one band from the first edge to the fourth.
                        turns += crossed[j].B.Y > crossed[j].A.Y ? 1 : -1;
                        if (turns == 0)
                            bands.Add([
                                P(crossed[first], low),
                                P(crossed[j], low),
                                P(crossed[j], high),
                                P(crossed[first], high),
                            ]);
                    }
                }
                x += font.MeasureText(letter.ToString());
            }
            // The list is complete before the lock is released, so callers walk it without holding
            // the lock.
            return bands;
        }
    }

    public static float Width(string text, float height)
    {
        using var font = new SKFont(Fonts.Bold, 100);
        return font.MeasureText(text) * height / 72.7f;
    }

    private static List<(Vector2 A, Vector2 B)> Edges(SKPath outline)
    {
        var edges = new List<(Vector2, Vector2)>();
        using SKPath.RawIterator steps = outline.CreateRawIterator();
        var points = new SKPoint[4];
        Vector2 first = default,
            last = default;
        void To(Vector2 next)
        {
            // Level segments never cross the middle of a slice, so they are left out, but last
            // still moves on so that the next segment starts in the right place.
            if (MathF.Abs(next.Y - last.Y) > 0.01f)
                edges.Add((last, next));
            last = next;
        }
        for (SKPathVerb verb; (verb = steps.Next(points)) != SKPathVerb.Done; )
        {
            // Skia's y points down; the minus makes it point up.
            Vector2 P(int i) => new(points[i].X, -points[i].Y);
            if (verb == SKPathVerb.Move)
                first = last = P(0);
            else if (verb == SKPathVerb.Line)
                To(P(1));
            else if (verb == SKPathVerb.Quad)
                for (int i = 1; i <= 4; i++)
                {
                    // At i = 4, t is 1 and the point is exactly P(2), so the curve joins the next
                    // step without a gap.
                    float t = i / 4f,
                        u = 1 - t;
                    To(u * u * P(0) + 2 * u * t * P(1) + t * t * P(2));
                }
            else if (verb == SKPathVerb.Cubic)
                for (int i = 1; i <= 5; i++)
                {
                    float t = i / 5f,
                        u = 1 - t;
                    To(u * u * u * P(0) + 3 * u * u * t * P(1) + 3 * u * t * t * P(2) + t * t * t * P(3));
                }
            else if (verb == SKPathVerb.Close)
                To(first);
        }
        return edges;
    }
}
