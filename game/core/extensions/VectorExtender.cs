using System.Numerics;

namespace Grimwall;

public static class VectorExtender
{
    public static Vector3 SetMagnitude(this Vector3 vector, float length) => Space.Normal(vector) * length;
    /// Somewhere from x to y.
    public static float RandomBetween(this Vector2 fromTo) => fromTo.X + (fromTo.Y - fromTo.X) * Random.Shared.NextSingle();
}
