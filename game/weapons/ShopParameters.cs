using System.Numerics;

namespace Grimwall;

/// The placement of a model in the shop.
public sealed class ShopParameters
{
    public Vector3 Position;
    public Vector3 Rotation;
    public float Scale = 1;
}
