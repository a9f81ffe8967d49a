namespace Grimwall;

public static class VectorExtender
{
    public static Vector3 SetMagnitude(this Vector3 vector, float length) => Space.Normal(vector) * length;

    /// <summary>A random value between the vector's X and Y.</summary>
    public static float RandomBetween(this Vector2 fromTo) =>
        fromTo.X + (fromTo.Y - fromTo.X) * Dice.Shared.NextSingle();
}
