using System.Numerics;

namespace Engine;

/// <summary>
/// Geometry ready to draw. Can be built on any thread and without a window; uploaded when first drawn.
/// </summary>
public sealed class Mesh : IParsable<Mesh>
{
    public string Name = "";
    public required Vertex[] Vertices { get; set; }
    public required int[] Indices { get; init; }

    /// <summary>
    /// The next level of detail (no bevels, fewer sides), or null. Its own <c>Coarse</c> also lacks the small parts.
    /// </summary>
    public Mesh? Coarse;
    internal Mesh Coarsest => Coarse?.Coarsest ?? this;

    /// <summary>Names of the nodes that move the mesh's parts; empty for a rigid mesh.</summary>
    public string[] Bones = [];

    /// <summary>Names of the blend shapes. A vertex belongs to at most one.</summary>
    public string[] Shapes = [];

    /// <summary>For each vertex, its blend shape's offset (xyz) and number (w). Null without blend shapes.</summary>
    public Vector4[]? Moves;
    public Vector3 Min { get; private set; }
    public Vector3 Max { get; private set; }

    /// <summary>Whether this is the placeholder for a recipe that failed.</summary>
    internal bool IsBroken { get; init; }
    internal int Handle;

    /// <summary>Whether nobody reads the vertices once they are uploaded, so that they are let go then.</summary>
    internal bool IsOnlyDrawn;

    /// <summary>Whether it is drawn so seldom that a culler would only take memory.</summary>
    internal bool IsSeldomDrawn;

    /// <summary>Made with the upload where the renderer is software; otherwise null.</summary>
    internal TriangleCuller? Culler;

    public Mesh Measure()
    {
        Min = new(float.MaxValue);
        Max = new(float.MinValue);
        foreach (ref readonly Vertex vertex in Vertices.AsSpan())
        {
            Min = Vector3.Min(Min, vertex.Position);
            Max = Vector3.Max(Max, vertex.Position);
        }
        if (Vertices.Length == 0)
        {
            Min = default;
            Max = default;
        }
        return this;
    }

    /// <summary>Gets a mesh by the name of its recipe, which is how content refers to it.</summary>
    public static Mesh Parse(string text, IFormatProvider? format = null) => Recipe.Mesh(text);

    public static bool TryParse(string? text, IFormatProvider? format, out Mesh result)
    {
        result = null!;
        try
        {
            result = Parse(text ?? "");
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    ~Mesh()
    {
        if (Handle != 0)
            GraphicsDevice.Release(Handle);
    }
}
