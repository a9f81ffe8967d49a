using System.Numerics;

namespace Engine;

/// What a camera can see, as six planes that look inwards.
internal readonly struct Frustum(Matrix4x4 m)
{
    private readonly Vector4 _left = Plane(m.M14 + m.M11, m.M24 + m.M21, m.M34 + m.M31, m.M44 + m.M41), _right = Plane(m.M14 - m.M11, m.M24 - m.M21, m.M34 - m.M31, m.M44 - m.M41);
    private readonly Vector4 _low = Plane(m.M14 + m.M12, m.M24 + m.M22, m.M34 + m.M32, m.M44 + m.M42), _high = Plane(m.M14 - m.M12, m.M24 - m.M22, m.M34 - m.M32, m.M44 - m.M42);
    private readonly Vector4 _near = Plane(m.M14 + m.M13, m.M24 + m.M23, m.M34 + m.M33, m.M44 + m.M43), _far = Plane(m.M14 - m.M13, m.M24 - m.M23, m.M34 - m.M33, m.M44 - m.M43);

    private static Vector4 Plane(float x, float y, float z, float w) => new Vector4(x, y, z, w) / new Vector3(x, y, z).Length();

    public bool Sees(Vector3 middle, float radius)
    {
        Vector4 point = new(middle, 1);
        return Vector4.Dot(_left, point) > -radius && Vector4.Dot(_right, point) > -radius && Vector4.Dot(_low, point) > -radius
            && Vector4.Dot(_high, point) > -radius && Vector4.Dot(_near, point) > -radius && Vector4.Dot(_far, point) > -radius;
    }
    public bool Sees(Vector3 min, Vector3 max)
    {
        Vector3 middle = (min + max) / 2, half = (max - min) / 2;
        return Inside(_left, middle, half) && Inside(_right, middle, half) && Inside(_low, middle, half) && Inside(_high, middle, half) && Inside(_near, middle, half) && Inside(_far, middle, half);
    }
    private static bool Inside(Vector4 plane, Vector3 middle, Vector3 half)
    {
        Vector3 normal = new(plane.X, plane.Y, plane.Z);
        return Vector3.Dot(normal, middle) + plane.W > -Vector3.Dot(Vector3.Abs(normal), half);
    }
}
