/*
 * Renders a mesh into a sprite on the CPU, with a depth buffer and no perspective. The outer Draw
 * makes the bitmap; the inner one rotates the vertices, fits them to the picture, lights each
 * vertex, fills the triangles at twice the resolution and averages the samples into pixels. The
 * view looks along positive Z, so a smaller Z is nearer, and both the depth test and the highlight
 * in Light rely on that.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// An icon of a model for lists and menus, rendered in software into a sprite when it is first loaded.
/// </summary>
public sealed class ModelPicture : Drawing
{
    /// <summary>
    /// Must be set before the picture is drawn, as the drawing reads it without a null check.
    /// </summary>
    public Mesh Mesh = null!;

    /// <summary>The bones whose parts are left out.</summary>
    public List<string> Without = [];

    /// <summary>The model's rotation in the picture, as Euler angles.</summary>
    public Vector3 Turn = new(-7, 80, 3);

    /// <summary>The picture's size in UI units; the model is scaled to fill it.</summary>
    public Vector2 Size = new(200, 80);

    /// <summary>Frames only the part of the model above this height; the rest is cropped.</summary>
    public float Above = -100;

    /// <summary>Whether to draw a white silhouette, for tinting.</summary>
    public bool Plain;

    /// <summary>An optional material that recolours the model.</summary>
    public Material? Coat;

    /// <summary>Pixels for each unit of the picture.</summary>
    private const int Sharp = 3;

    /// <summary>Samples for each pixel, along each side.</summary>
    private const int Fine = 2;

    protected override Sprite Draw(string name)
    {
        // The size is cut to whole units first: 200 by 80 gives 600 by 240 pixels, shown at a
        // third of a unit each.
        int width = (int)Size.X * Sharp,
            height = (int)Size.Y * Sharp;
        using var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        if (!App.IsHeadless)
            Draw(MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan()), width, height);
        return new(picture, 1f / Sharp) { Name = name };
    }

    private void Draw(Span<uint> pixels, int width, int height)
    {
        Quaternion turn = Space.Rotation(Turn);
        var places = new Vector3[Mesh.Vertices.Length];
        // The extra entry at the end serves a mesh without bones, whose vertices with bone 0 would
        // otherwise index an empty array.
        bool[] gone = [.. Mesh.Bones.Select(b => Without.Contains(b)), false];
        Vector3 min = new(float.MaxValue),
            max = new(float.MinValue);
        for (int i = 0; i < places.Length; i++)
        {
            places[i] = Vector3.Transform(Mesh.Vertices[i].Position, turn);
            // Height is tested before the rotation, but the frame is measured after it. Left-out
            // parts don't widen the frame.
            if (!gone[Mesh.Vertices[i].Bone] && Mesh.Vertices[i].Position.Y >= Above)
            {
                min = Vector3.Min(min, places[i]);
                max = Vector3.Max(max, places[i]);
            }
        }
        int wide = width * Fine,
            high = height * Fine;
        // The smaller ratio lets the whole model fit. With 1200 by 480 samples, a model 4 wide and
        // 1 high gets min(300, 480) * 0.98 = 294 samples per unit.
        float scale = Math.Min(wide / (max.X - min.X), high / (max.Y - min.Y)) * 0.98f;
        // A cropped picture takes the larger ratio instead, so the part above the limit fills it
        // and the excess falls outside.
        if (Above > -100)
            scale = Math.Max(wide / (max.X - min.X) * 0.9f, high / (max.Y - min.Y) * 0.98f);
        Vector3 middle = (min + max) / 2;
        // Puts the highest point 2 samples below the upper edge, so what doesn't fit in height is
        // lost at the bottom.
        if (Above > -100)
            middle.Y = max.Y + 2 / scale - high / scale / 2;
        var colors = new Vector3[places.Length];
        for (int i = 0; i < places.Length; i++)
        {
            // Y is flipped because rows count downwards. Z stays unscaled, as it is only compared.
            places[i] = new(
                (places[i].X - middle.X) * scale + wide / 2f,
                high / 2f - (places[i].Y - middle.Y) * scale,
                places[i].Z
            );
            if (!Plain)
                colors[i] = Light(Mesh.Vertices[i], turn);
        }

        var depth = new float[wide * high];
        var samples = new Vector3[wide * high];
        Array.Fill(depth, float.MaxValue);
        for (int t = 0; t < Mesh.Indices.Length; t += 3)
        {
            int ia = Mesh.Indices[t];
            int ib = Mesh.Indices[t + 1];
            int ic = Mesh.Indices[t + 2];
            // Only the first corner is asked, which presumes that a triangle's corners share one
            // bone.
            if (gone[Mesh.Vertices[ia].Bone])
                continue;
            Vector3 a = places[ia];
            Vector3 b = places[ib];
            Vector3 c = places[ic];
            // Twice the signed area. Dividing by it, sign included, makes the weights positive
            // inside for either winding, so back faces are drawn too; slivers are skipped because
            // the division would blow up.
            float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
            if (MathF.Abs(area) < 1e-6f)
                continue;
            // A sample counts by its centre: a left edge at 3.2 starts at ceil(2.7) = 3, whose
            // centre is 3.5. The right bound may be one too far, which the weight test below
            // catches.
            int left = Math.Max((int)MathF.Ceiling(Math.Min(a.X, Math.Min(b.X, c.X)) - 0.5f), 0),
                right = Math.Min((int)(Math.Max(a.X, Math.Max(b.X, c.X)) + 0.5f), wide - 1);
            int top = Math.Max((int)MathF.Ceiling(Math.Min(a.Y, Math.Min(b.Y, c.Y)) - 0.5f), 0),
                bottom = Math.Min((int)(Math.Max(a.Y, Math.Max(b.Y, c.Y)) + 0.5f), high - 1);
            for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
            {
                float px = x + 0.5f,
                    py = y + 0.5f;
                // Each weight is 1 at its own corner and 0 on the opposite side, so depth and
                // colour blend linearly across the triangle.
                float wb = ((px - a.X) * (c.Y - a.Y) - (py - a.Y) * (c.X - a.X)) / area,
                    wc = ((b.X - a.X) * (py - a.Y) - (b.Y - a.Y) * (px - a.X)) / area,
                    wa = 1 - wb - wc;
                if (wa < 0 || wb < 0 || wc < 0)
                    continue;
                float z = a.Z * wa + b.Z * wb + c.Z * wc;
                int at = y * wide + x;
                // At equal depth the earlier triangle stays.
                if (z >= depth[at])
                    continue;
                depth[at] = z;
                samples[at] = colors[ia] * wa + colors[ib] * wb + colors[ic] * wc;
            }
        }
        for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
        {
            Vector3 sum = default;
            int there = 0;
            for (int i = 0; i < Fine * Fine; i++)
            {
                // Walks the pixel's 2 by 2 block: i = 3 is its second row and second column. For
                // pixel (5, 2) in a picture 1200 samples wide, that is 5 * 1200 + 11 = 6011.
                int at = (y * Fine + i / Fine) * wide + x * Fine + i % Fine;
                if (depth[at] == float.MaxValue)
                    continue;
                there++;
                sum += samples[at];
            }
            if (there == 0)
            {
                pixels[y * width + x] = 0;
                continue;
            }
            // Only covered samples are averaged and the coverage goes into alpha, so edges don't
            // darken. Two of four samples give an alpha of 2 * 255 / 4 = 127.
            Vector3 color = Plain ? new(255) : Vector3.Clamp(sum / there, default, Vector3.One) * 255;
            pixels[y * width + x] =
                (uint)color.X | (uint)color.Y << 8 | (uint)color.Z << 16 | (uint)(there * 255 / (Fine * Fine)) << 24;
        }
    }

    /// <summary>
    /// As on the screen: colours squared before lighting, fitted after it. The light comes from the left above.
    /// </summary>
    private Vector3 Light(in Vertex vertex, Quaternion turn)
    {
        Color coat = Coat?.Coat(vertex.Slot) ?? Color.White;
        Vector3 paint = new Vector3(vertex.Red, vertex.Green, vertex.Blue) / 255 * new Vector3(coat.R, coat.G, coat.B),
            normal = Vector3.Transform(vertex.Normal, turn),
            sun = Vector3.Normalize(new(-0.45f, 0.75f, -0.62f));
        float shade = vertex.Shade / 255f,
            direct = Math.Max(Vector3.Dot(normal, sun), 0),
            glow = vertex.Glow / 255f;
        // The vertex's shade dims only the surrounding light, which runs from warm on faces turned
        // down to cool on faces turned up; direct sun ignores it.
        Vector3 light =
            new Vector3(2.5f, 2.25f, 1.95f) * direct
            + Vector3.Lerp(new(0.55f, 0.48f, 0.42f), new(0.85f, 0.92f, 1.05f), normal.Y * 0.5f + 0.5f) * shade;
        // The highlight peaks where the normal lies halfway between the sun and the viewer, who is
        // towards negative Z.
        float shine =
            MathF.Pow(Math.Max(Vector3.Dot(normal, Vector3.Normalize(sun - Vector3.UnitZ)), 0), 24)
            * vertex.Gloss
            / 255f
            * 0.5f;
        Vector3 color = paint * paint * light + new Vector3(shine);
        Vector3 seen = new(Fit(color.X), Fit(color.Y), Fit(color.Z));
        return Vector3.Lerp(seen, paint, glow);

        // Squeezes any brightness from 0 up into 0 to 1, and the root undoes the squaring of the
        // paint. A part of 1 becomes sqrt(1 - exp(-1.05)), about 0.81.
        static float Fit(float part) => MathF.Sqrt(1 - MathF.Exp(-part * 1.05f));
    }
}
