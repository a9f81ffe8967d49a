/*
 * Draws the recipe's meshes into two depth pictures, one from the eye and one from the sun, then
 * colours each pixel from them and keeps the result on disk. Paint looks for a kept file first and
 * calls PaintAnew if there is no usable one. PaintAnew fills _seen, _sunlit, _mesh and _lamps
 * before PaintRow runs in parallel; from then on the shading methods only read them. As these
 * fields belong to the instance, one painter can paint just one picture at a time.
 */
using System.Numerics;
using System.Security.Cryptography;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Paints a view of a map in software, straight from its recipe, so that it can be shown while the map is still being
/// baked. The light is that of the renderer, with shade guessed from depth.
/// </summary>
public sealed class SceneryPainter(Action<MeshBuilder> recipe, Light sun, Atmosphere air, Vector3 eye, Vector3 target)
{
    private const int Width = 1920;
    private const int Height = 1080;
    private const float Focus = Height * 1.05f;
    private const int ShadowSize = 1536;
    private const float ShadowTexelsInAMetre = 16;

    private static readonly SKImageInfo Finished = new(1280, 720, SKColorType.Rgba8888, SKAlphaType.Premul);

    private readonly Vector3 _toSun = -sun.Node.Forward;
    private readonly Quaternion _look = Space.LookRotation(target - eye);
    private readonly Matrix4x4 _sunView = View(-200 * sun.Node.Forward, sun.Node.Rotation);
    private DepthPicture _seen = null!;
    private DepthPicture _sunlit = null!;
    private Mesh _mesh = null!;
    private Lamp[] _lamps = [];

    /// <summary>The picture, which is kept in the data folder under that name until the code or the view changes.</summary>
    public SKBitmap Paint(string name)
    {
        string file = Path.Combine(App.DataFolder, "cache", "pictures", name);
        byte[] key = System.Text.Encoding.UTF8.GetBytes(
            $"{recipe.Method.Module.ModuleVersionId} {GetType().Module.ModuleVersionId} {eye} {target} {_toSun}"
        );
        try
        {
            if (File.Exists(file) && Read(File.ReadAllBytes(file), key) is { } known)
                return known;
            SKBitmap picture = PaintAnew(name);
            using SKData packed = picture.Encode(SKEncodedImageFormat.Jpeg, 92);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            byte[] entry = [.. key, .. packed.AsSpan()];
            // The file holds the key, the JPEG and a SHA-256 of both. It is written under another
            // name and then moved, so an interrupted write doesn't leave half a file under the
            // real name.
            File.WriteAllBytes(file + ".new", [.. entry, .. SHA256.HashData(entry)]);
            File.Move(file + ".new", file, overwrite: true);
            return picture;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture \"{name}\" can't be kept: {failure.Message}");
            return PaintAnew(name);
        }
    }

    /// <summary>Null if the entry has another key or the checksum at its end is wrong.</summary>
    private static SKBitmap? Read(ReadOnlySpan<byte> kept, ReadOnlySpan<byte> key)
    {
        int end = kept.Length - SHA256.HashSizeInBytes;
        // The length test must come first: for a short file, end may be negative and the slices
        // would throw.
        bool isWhole = end > key.Length && kept[end..].SequenceEqual(SHA256.HashData(kept[..end]));
        return isWhole && kept.StartsWith(key) ? SKBitmap.Decode(kept[key.Length..end]) : null;
    }

    private static Matrix4x4 View(Vector3 from, Quaternion look) =>
        Matrix4x4.CreateTranslation(-from) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(look));

    /// <summary>
    /// The third value is the inverse depth, which is linear across the screen and larger for
    /// nearer points. With Focus at 1134, (1, 0, 10) lands at x = 1073.4, y = 540 with nearness
    /// 0.1.
    /// </summary>
    private static Vector3 OnScreen(Vector3 point) =>
        new(Width / 2 + point.X / point.Z * Focus, Height / 2 - point.Y / point.Z * Focus, 1 / point.Z);

    /// <summary>
    /// Parallel projection: the map spans 1536 / 16 = 96 metres, and nearness falls by one per
    /// metre, so differences in it are metres.
    /// </summary>
    private static Vector3 InShadowMap(Vector3 point) =>
        new(
            ShadowSize / 2 + point.X * ShadowTexelsInAMetre,
            ShadowSize / 2 - point.Y * ShadowTexelsInAMetre,
            1000 - point.Z
        );

    private SKBitmap PaintAnew(string name)
    {
        _seen = new(Width, Height);
        _sunlit = new(ShadowSize, ShadowSize);
        Parallel.Invoke(
            () =>
            {
                MeshBuilder solids = new MeshBuilder { LeastBevel = 0.05f }.Cook(name, recipe);
                _lamps = [.. solids.Lamps];
                _mesh = solids.Build();
                _seen.Draw(_mesh, View(eye, _look), 0.2f, OnScreen);
            },
            () =>
                _sunlit.Draw(
                    new MeshBuilder { Coarse = true }
                        .Cook(name, recipe)
                        .Build(),
                    _sunView,
                    0,
                    InShadowMap
                )
        );
        // Painting at 1.5 times the final size and shrinking smooths the edges.
        using var large = new SKBitmap(Finished.WithSize(Width, Height));
        Parallel.For(0, Height, y => PaintRow(y, large.GetPixelSpan().Slice(y * Width * 4, Width * 4)));
        return large.Resize(Finished, new SKSamplingOptions(SKFilterMode.Linear));
    }

    private void PaintRow(int y, Span<byte> row)
    {
        // light and shade change slowly along a face, so a few pixels share them
        const int Shared = 4;
        int triangle = -1;
        Vector3 color = default;
        for (int x = 0; x < Width; x++)
        {
            float nearness = _seen.Nearness[y * Width + x];
            int here = nearness > 0 ? _seen.Triangle[y * Width + x] : -1;
            // Colour is renewed on a new triangle and at every fourth pixel, staggered by row: row
            // 1 renews at 0, 3, 7. Without the test for x == 0, a row that starts with sky would
            // begin black.
            if (here != triangle || (x + y) % Shared == 0 || x == 0)
            {
                // Inverse of OnScreen. The depth part is 1 before rotation, so dividing by
                // nearness gives the exact offset from the eye; normalizing it first would
                // misplace the surface.
                Vector3 way = Vector3.Transform(new((x - Width / 2) / Focus, (Height / 2 - y) / Focus, 1), _look);
                color = here < 0 ? Sky(Vector3.Normalize(way)) : Surface(here, eye + way / nearness, Shade(x, y));
                float grey = Vector3.Dot(color, new(0.3f, 0.59f, 0.11f));
                // A factor above 1 pushes colours away from grey. Pure red gives 1.14 and -0.06,
                // hence the clamp before the cast to bytes.
                color = Vector3.Clamp(Vector3.Lerp(new(grey), color, 1.2f), default, Vector3.One) * 255;
            }
            triangle = here;
            row[x * 4] = (byte)color.X;
            row[x * 4 + 1] = (byte)color.Y;
            row[x * 4 + 2] = (byte)color.Z;
            row[x * 4 + 3] = 255;
        }
    }

    /// <summary>
    /// Light from zero upwards is squeezed into 0 to 1, and the root encodes it for display: 1
    /// becomes about 0.81.
    /// </summary>
    private static Vector3 Exposed(Vector3 light) => Vector3.SquareRoot(Vector3.One - Vector3.Exp(light * -1.05f));

    private Vector3 Sky(Vector3 way) =>
        Exposed(
            Vector3.Lerp(air.Zenith, air.Horizon, MathF.Exp(-MathF.Max(way.Y, 0) * 3.4f))
                + air.Halo * MathF.Pow(MathF.Max(Vector3.Dot(way, _toSun), 0), 6)
        );

    /// <summary>
    /// One normal and the first corner's paint serve the whole triangle, whose number is the
    /// position of its first corner in Indices.
    /// </summary>
    private Vector3 Surface(int triangle, Vector3 place, float shade)
    {
        ref Vertex corner = ref _mesh.Vertices[_mesh.Indices[triangle]];
        Vector3 normal = Vector3.Normalize(
            corner.Normal
                + _mesh.Vertices[_mesh.Indices[triangle + 1]].Normal
                + _mesh.Vertices[_mesh.Indices[triangle + 2]].Normal
        );
        Vector3 paint = new Vector3(corner.Red, corner.Green, corner.Blue) / 255;
        Vector3 light =
            Vector3.Lerp(air.GroundLight, air.SkyLight, normal.Y * 0.5f + 0.5f)
            + air.BounceLight * (1 - MathF.Abs(normal.Y));
        foreach (Lamp lamp in _lamps)
            light += lamp.On(place, normal) * 0.8f;
        // Applied before the sun is added, so nooks darken only ambient light and lamplight.
        light *= shade;
        float facing = Vector3.Dot(normal, _toSun);
        if (facing > 0)
            light += sun.Color * facing * SunSeen(place + normal * 0.12f);
        float haze = (1 - MathF.Exp(-Vector3.Distance(place, eye) * air.Fog));
        haze *= MathF.Exp(-MathF.Max(place.Y - 4, 0) * 0.012f);
        // Paint is squared to undo the display encoding that Exposed applies at the end. Glow
        // blends towards the plain paint, so at 255 neither light nor haze changes it.
        return Vector3.Lerp(Exposed(Vector3.Lerp(paint * paint * light, air.Horizon, haze)), paint, corner.Glow / 255f);
    }

    /// <summary>How much of the sun a point sees, mixed from the four nearest texels.</summary>
    private float SunSeen(Vector3 place)
    {
        Vector3 at = InShadowMap(Vector3.Transform(place, _sunView));
        // Beyond the map everything counts as lit. The limit is one texel short because the right
        // and lower neighbours are read too.
        if (at.X is < 0 or >= ShadowSize - 1 || at.Y is < 0 or >= ShadowSize - 1)
            return 1;
        // Only something more than 0.12 metres nearer to the sun shades the point, which keeps
        // faces from shading themselves.
        float Lit(int offset) => _sunlit.Nearness[(int)at.Y * ShadowSize + (int)at.X + offset] < at.Z + 0.12f ? 1 : 0;
        float upper = float.Lerp(Lit(0), Lit(1), at.X % 1);
        return float.Lerp(upper, float.Lerp(Lit(ShadowSize), Lit(ShadowSize + 1), at.X % 1), at.Y % 1);
    }

    /// <summary>A pixel lies in a nook if its neighbours on opposite sides are on average nearer than itself.</summary>
    private float Shade(int x, int y)
    {
        const int Pairs = 6;
        float own = _seen.Nearness[y * Width + x];
        float shade = 0.95f;
        for (int i = 1; i <= Pairs; i++)
        {
            float metres = i * 0.16f;
            (float sin, float cos) = MathF.SinCos(i * 2.4f);
            // Converts metres to pixels at this depth: 0.16 metres seen from 10 metres is 18
            // pixels.
            int dx = (int)(cos * metres * own * Focus);
            int dy = (int)(sin * metres * own * Focus);
            if (Math.Abs(dx) >= Math.Min(x, Width - x) || Math.Abs(dy) >= Math.Min(y, Height - y))
                continue;
            float mean = (_seen.Nearness[(y + dy) * Width + x + dx] + _seen.Nearness[(y - dy) * Width + x - dx]) / 2;
            // Turns a difference of inverse depths into rough metres: at 0.1, a mean of 0.102
            // gives 0.2. On a flat slanted face the opposite neighbours cancel out, so it gets no
            // shade.
            float sunk = (mean - own) / (own * own);
            // The divisor fades the effect for big gaps, so a distant wall isn't darkened around
            // an object in front: 0.2 metres takes up to 0.10, 3 metres under 0.01.
            if (sunk > 0)
                shade -= 0.11f * MathF.Min(sunk / metres * 2, 1) / (1 + sunk * sunk * 2);
        }
        return shade;
    }
}
