/*
 * Packs four floats and a uint colour into 20 bytes, in declaration order.
 */
namespace Engine;

internal struct UiVertex
{
    public float X;
    public float Y;
    public float U;
    public float V;
    public uint Color;
}
