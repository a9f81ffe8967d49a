using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// One vertex, in the layout that is uploaded to the GPU.
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex
{
    public Vector3 Position;
    public sbyte NormalX, NormalY, NormalZ;
    private sbyte _unused;
    /// The vertex colour. `Shade` is the baked ambient occlusion: 255 is unoccluded.
    public byte Red, Green, Blue, Shade;
    /// Surface values. `Slot` is the index of the renderer's material that tints the vertex.
    public byte Gloss, Glow, Bone, Slot;

    public readonly Vector3 Normal => new Vector3(NormalX, NormalY, NormalZ) / 127;
}
