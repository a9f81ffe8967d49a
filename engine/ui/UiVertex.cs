using System.Numerics;

namespace Engine;

internal struct UiVertex
{
    public float X, Y, U, V;
    public uint Color;
}
