using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// One corner as the graphics library gets it.
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex
{
    public Vector3 Position;
    public sbyte NormalX, NormalY, NormalZ;
    private sbyte _unused;
    /// The last one is the baked shade: 255 in the open.
    public byte Red, Green, Blue, Shade;
    /// Slot: which of the renderer's materials tints it.
    public byte Gloss, Glow, Bone, Slot;

    public readonly Vector3 Normal => new Vector3(NormalX, NormalY, NormalZ) / 127;
}

/// Solids ready to draw. Can be made on any thread and without a window; the graphics library gets it when it is first drawn.
public sealed class Mesh : IParsable<Mesh>
{
    public string Name = "";
    public required Vertex[] Vertices { get; init; }
    public required int[] Indices { get; init; }
    /// From afar: no bevels, fewer sides. Has a coarser one itself, without small parts, for shadows and from further away.
    public Mesh? Coarse;
    internal Mesh Coarsest => Coarse?.Coarsest ?? this;
    /// Names of the nodes that carry its parts; empty when it is all of one piece.
    public string[] Bones = [];
    /// Names of its blend shapes. A corner belongs to one at most.
    public string[] Shapes = [];
    /// Per corner: how far its shape moves it, and which one. None without shapes.
    public Vector4[]? Moves;
    public Vector3 Min { get; private set; }
    public Vector3 Max { get; private set; }

    /// A stand-in for what couldn't be made.
    internal bool IsBroken { get; init; }
    internal int Handle;

    public Mesh Measure()
    {
        (Min, Max) = (new(float.MaxValue), new(float.MinValue));
        foreach (ref readonly Vertex vertex in Vertices.AsSpan()) (Min, Max) = (Vector3.Min(Min, vertex.Position), Vector3.Max(Max, vertex.Position));
        if (Vertices.Length == 0) (Min, Max) = (default, default);
        return this;
    }

    /// In content a mesh is the name of its recipe.
    public static Mesh Parse(string text, IFormatProvider? format = null) => Recipe.Mesh(text);
    public static bool TryParse(string? text, IFormatProvider? format, out Mesh result)
    {
        result = null!;
        try { result = Parse(text ?? ""); return true; }
        catch (FormatException) { return false; }
    }

    ~Mesh() { if (Handle != 0) Device.Release(Handle); }
}
