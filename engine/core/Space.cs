using System.Numerics;

namespace Engine;

/// <summary>
/// Vector and rotation helpers for the game's space: left-handed, y up, +z forward, +x right, metres, degrees.
/// </summary>
public static class Space
{
    public const float Degrees = 180 / MathF.PI;
    public const float Radians = MathF.PI / 180;

    /// <summary>
    /// A rotation from Euler angles: about z, then x, then y. Positive pitch looks down, positive yaw turns right.
    /// </summary>
    public static Quaternion Rotation(Vector3 euler) =>
        Quaternion.CreateFromYawPitchRoll(euler.Y * Radians, euler.X * Radians, euler.Z * Radians);

    public static Quaternion Rotation(float x, float y, float z) => Rotation(new Vector3(x, y, z));

    /// <summary>The Euler angles of a rotation, each from 0 to below 360.</summary>
    public static Vector3 Euler(Quaternion q)
    {
        float sin = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sin) > 0.99999f)
            return new(Turn(MathF.CopySign(90, sin)), Turn(2 * MathF.Atan2(q.Y, q.W) * Degrees), 0);
        return new(
            Turn(MathF.Asin(sin) * Degrees),
            Turn(MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)) * Degrees),
            Turn(MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)) * Degrees)
        );
    }

    private static float Turn(float angle) => angle < 0 ? (angle + 360 >= 360 ? 0 : angle + 360) : angle;

    public static Quaternion LookRotation(Vector3 forward, Vector3? up = null)
    {
        Vector3 z = Normal(forward);
        if (z == Vector3.Zero)
            return Quaternion.Identity;
        Vector3 x = Normal(Vector3.Cross(up ?? Vector3.UnitY, z));
        if (x == Vector3.Zero)
            x = Normal(Vector3.Cross(Vector3.UnitX, z));
        Vector3 y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(
            new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)
        );
    }

    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        from = Normal(from);
        to = Normal(to);
        float dot = Vector3.Dot(from, to);
        if (dot > 0.99999f)
            return Quaternion.Identity;
        if (dot < -0.99999f)
            return Quaternion.CreateFromAxisAngle(
                Normal(Vector3.Cross(MathF.Abs(from.X) < 0.9f ? Vector3.UnitX : Vector3.UnitZ, from)),
                MathF.PI
            );
        Vector3 axis = Vector3.Cross(from, to);
        return Quaternion.Normalize(new(axis, 1 + dot));
    }

    /// <summary>Degrees between two rotations.</summary>
    public static float Angle(Quaternion a, Quaternion b) =>
        2 * MathF.Acos(Math.Min(MathF.Abs(Quaternion.Dot(a, b)), 1)) * Degrees;

    /// <summary>Rotates <c>from</c> towards <c>to</c> by at most so many degrees.</summary>
    public static Quaternion Towards(Quaternion from, Quaternion to, float degrees) =>
        Angle(from, to) is var angle && angle <= degrees ? to : Quaternion.Slerp(from, to, degrees / angle);

    public static float Angle(Vector3 a, Vector3 b) =>
        MathF.Acos(Math.Clamp(Vector3.Dot(Normal(a), Normal(b)), -1, 1)) * Degrees;

    /// <summary>Blends two vectors by turning one's direction towards the other's; the length blends evenly.</summary>
    public static Vector3 Slerp(Vector3 from, Vector3 to, float part)
    {
        part = Math.Clamp(part, 0, 1);
        if (Same(from, Vector3.Zero) || Same(to, Vector3.Zero))
            return Vector3.Lerp(from, to, part);
        Quaternion turn = Quaternion.Slerp(Quaternion.Identity, FromTo(from, to), part);
        return Vector3.Transform(Normal(from), turn) * float.Lerp(from.Length(), to.Length(), part);
    }

    /// <summary>The normalised vector, or zero if it is shorter than 1e-5.</summary>
    public static Vector3 Normal(Vector3 v)
    {
        float length = v.Length();
        return length < 1e-5f ? Vector3.Zero : v / length;
    }

    /// <summary>Whether two vectors are approximately equal: their squared distance is below 1e-10.</summary>
    public static bool Same(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;

    /// <summary>A uniformly random point inside the unit sphere.</summary>
    public static Vector3 RandomInBall()
    {
        while (true)
        {
            var point =
                new Vector3(Dice.Shared.NextSingle(), Dice.Shared.NextSingle(), Dice.Shared.NextSingle()) * 2
                - Vector3.One;
            if (point.LengthSquared() <= 1)
                return point;
        }
    }

    public static bool Near(float a, float b) =>
        MathF.Abs(a - b) < Math.Max(1e-6f * Math.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);
}
