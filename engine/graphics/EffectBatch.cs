using System.Numerics;

namespace Engine;

/// <summary>
/// Batches a camera's effect quads; consecutive quads with the same texture and blending share a draw call.
/// </summary>
internal sealed class EffectBatch
{
    private EffectVertex[] _vertices = new EffectVertex[4096];
    private int _count;
    private readonly List<(Texture Texture, Blending Blending, int Until)> _runs = [];

    public Vector3 Eye { get; private set; }
    public Vector3 Right { get; private set; }
    public Vector3 Up { get; private set; }
    public bool IsEmpty => _count == 0;

    public void Begin(Camera camera)
    {
        Eye = camera.Node.Position;
        Right = camera.Node.Right;
        Up = camera.Node.Up;
        _count = 0;
        _runs.Clear();
    }

    /// <summary>Adds a quad by its corners: upper left, upper right, lower right, lower left.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, EffectShape shape, Color color, bool adds = false) =>
        Quad(a, b, c, d, EffectShapes.Sheet, EffectShapes.Part(shape), color, color, adds);

    /// <summary>
    /// Adds a textured quad that fades from <c>color</c> on its left side to <c>right</c> on its right.
    /// </summary>
    public void Quad(
        Vector3 a,
        Vector3 b,
        Vector3 c,
        Vector3 d,
        Texture texture,
        Vector4 part,
        Color color,
        Color right,
        bool adds = false
    )
    {
        if (_count + 4 > _vertices.Length)
            Array.Resize(ref _vertices, _count * 2);
        Blending blending = adds ? Blending.Add : Blending.Alpha;
        if (_runs.Count == 0 || _runs[^1].Texture != texture || _runs[^1].Blending != blending)
            _runs.Add((texture, blending, 0));
        AddVertex(a, part.X, part.Y, color);
        AddVertex(b, part.X + part.Z, part.Y, right);
        AddVertex(c, part.X + part.Z, part.Y + part.W, right);
        AddVertex(d, part.X, part.Y + part.W, color);
        _runs[^1] = _runs[^1] with { Until = _count };
    }

    private void AddVertex(Vector3 position, float x, float y, Color color)
    {
        ref EffectVertex vertex = ref _vertices[_count++];
        vertex.Position = position;
        vertex.Picture = new(x, y);
        vertex.Red = Byte(color.R);
        vertex.Green = Byte(color.G);
        vertex.Blue = Byte(color.B);
        vertex.Alpha = Byte(color.A);
        static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
    }

    /// <summary>Adds a billboard: a square that faces the camera.</summary>
    public void Facing(Vector3 at, float size, float angle, EffectShape shape, Color color, bool adds)
    {
        (float sin, float cos) = MathF.SinCos(angle);
        Vector3 x = (Right * cos + Up * sin) * (size / 2),
            y = (Up * cos - Right * sin) * (size / 2);
        Quad(at - x + y, at + x + y, at + x - y, at - x - y, shape, color, adds);
    }

    /// <summary>Adds a ribbon from <c>a</c> to <c>b</c> that faces the camera.</summary>
    public void Streak(
        Vector3 a,
        Vector3 b,
        float widthA,
        float widthB,
        Color colorA,
        Color colorB,
        EffectShape shape,
        bool adds = false
    )
    {
        Vector3 side = Space.Normal(Vector3.Cross(b - a, Eye - (a + b) / 2)) / 2;
        Vector4 part = EffectShapes.Part(shape);
        // A square's clear margin would show as a gap between the pieces of a line, so only its middle is stretched.
        if (shape == EffectShape.Square)
            part = part with { X = part.X + part.Z / 2, Z = 0 };
        Quad(
            a - side * widthA,
            b - side * widthB,
            b + side * widthB,
            a + side * widthA,
            EffectShapes.Sheet,
            part,
            colorA,
            colorB,
            adds
        );
    }

    public void Draw(GraphicsDevice.Program program)
    {
        GraphicsDevice.UploadQuads(_vertices.AsSpan(0, _count));
        int from = 0;
        foreach ((Texture texture, Blending blending, int until) in _runs)
        {
            program.SetTexture("sheet", 0, texture);
            GraphicsDevice.Blend(blending);
            GraphicsDevice.DrawQuads(from / 4, (until - from) / 4);
            from = until;
        }
    }
}
