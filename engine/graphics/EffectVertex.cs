/*
 * Lays out an effect quad's corner in 24 bytes, as GraphicsDevice.MakeRoomForQuads declares its
 * attributes.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct EffectVertex
{
    public Vector3 Position;
    public Vector2 Picture;
    public byte Red;
    public byte Green;
    public byte Blue;
    public byte Alpha;
}
