using System.Numerics;

namespace Grimwall;

/// Where the shop puts a model.
public sealed class ShopParameters
{
    public Vector3 Position, Rotation;
    public float Scale = 1;
}
