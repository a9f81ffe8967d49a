using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// Geometry ready to draw. Can be built on any thread and without a window; uploaded when first drawn.
public sealed class Mesh : IParsable<Mesh>
{
    public string Name = "";
    public required Vertex[] Vertices { get; init; }
    public required int[] Indices { get; init; }
    /// The next level of detail (no bevels, fewer sides), or null. Its own `Coarse` also lacks the small parts.
    public Mesh? Coarse;
    internal Mesh Coarsest => Coarse?.Coarsest ?? this;
    /// Names of the nodes that move the mesh's parts; empty for a rigid mesh.
    public string[] Bones = [];
    /// Names of the blend shapes. A vertex belongs to at most one.
    public string[] Shapes = [];
    /// For each vertex, its blend shape's offset (xyz) and number (w). Null without blend shapes.
    public Vector4[]? Moves;
    public Vector3 Min { get; private set; }
    public Vector3 Max { get; private set; }

    /// Whether this is the placeholder for a recipe that failed.
    internal bool IsBroken { get; init; }
    internal int Handle;

    public Mesh Measure()
    {
        Min = new(float.MaxValue); Max = new(float.MinValue);
        foreach (ref readonly Vertex vertex in Vertices.AsSpan()) { Min = Vector3.Min(Min, vertex.Position); Max = Vector3.Max(Max, vertex.Position); }
        if (Vertices.Length == 0) { Min = default; Max = default; }
        return this;
    }

    /// Gets a mesh by the name of its recipe, which is how content refers to it.
    public static Mesh Parse(string text, IFormatProvider? format = null) => Recipe.Mesh(text);
    public static bool TryParse(string? text, IFormatProvider? format, out Mesh result)
    {
        result = null!;
        try { result = Parse(text ?? ""); return true; }
        catch (FormatException) { return false; }
    }

    ~Mesh() { if (Handle != 0) GraphicsDevice.Release(Handle); }
}
