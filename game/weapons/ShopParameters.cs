namespace Grimwall;

/// <summary>The placement of a model in the shop.</summary>
public sealed class ShopParameters
{
    public Vector3 Position;
    public Vector3 Rotation;
    public float Scale = 1;
}
