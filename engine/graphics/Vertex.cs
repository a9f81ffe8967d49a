using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// One vertex, in the layout that is uploaded to the GPU.
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex
{
    public Vector3 Position;
    public sbyte NormalX;
    public sbyte NormalY;
    public sbyte NormalZ;
    private sbyte _unused;
    /// The vertex colour. `Shade` is the baked ambient occlusion: 255 is unoccluded.
    public byte Red;
    public byte Green;
    public byte Blue;
    public byte Shade;
    /// Surface values. `Slot` is the index of the renderer's material that tints the vertex.
    public byte Gloss;
    public byte Glow;
    public byte Bone;
    public byte Slot;

    public readonly Vector3 Normal => new Vector3(NormalX, NormalY, NormalZ) / 127;
}
