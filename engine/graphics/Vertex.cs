using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One vertex, in the layout that is uploaded to the GPU.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex
{
    public Vector3 Position;
    public sbyte NormalX;
    public sbyte NormalY;
    public sbyte NormalZ;
    private sbyte _unused;

    /// <summary>The vertex colour. <c>Shade</c> is the baked ambient occlusion: 255 is unoccluded.</summary>
    public byte Red;
    public byte Green;
    public byte Blue;
    public byte Shade;

    /// <summary>Surface values. <c>Slot</c> is the index of the renderer's material that tints the vertex.</summary>
    public byte Gloss;
    public byte Glow;
    public byte Bone;
    public byte Slot;

    /// <summary>The baked light of a map's lamps, as the square root of its share of the brightest.</summary>
    public byte LampRed;
    public byte LampGreen;
    public byte LampBlue;
    private byte _padding;

    public readonly Vector3 Normal => new Vector3(NormalX, NormalY, NormalZ) / 127;
}
