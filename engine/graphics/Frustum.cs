/*
 * Tells whether a sphere or a box may be visible to a camera. The planes come from sums and
 * differences of the matrix's columns, as a point is multiplied as a row and is inside where -w <
 * x < w, and likewise for y and z. A shape beyond a corner may still pass, but one that reaches
 * into the view isn't rejected.
 */
using System.Numerics;

namespace Engine;

/// <summary>A camera's view frustum, as six planes that face inwards.</summary>
internal readonly struct Frustum(Matrix4x4 m)
{
    private readonly Vector4 _left = Plane(m.M14 + m.M11, m.M24 + m.M21, m.M34 + m.M31, m.M44 + m.M41);
    private readonly Vector4 _right = Plane(m.M14 - m.M11, m.M24 - m.M21, m.M34 - m.M31, m.M44 - m.M41);
    private readonly Vector4 _low = Plane(m.M14 + m.M12, m.M24 + m.M22, m.M34 + m.M32, m.M44 + m.M42);
    private readonly Vector4 _high = Plane(m.M14 - m.M12, m.M24 - m.M22, m.M34 - m.M32, m.M44 - m.M42);
    private readonly Vector4 _near = Plane(m.M14 + m.M13, m.M24 + m.M23, m.M34 + m.M33, m.M44 + m.M43);
    private readonly Vector4 _far = Plane(m.M14 - m.M13, m.M24 - m.M23, m.M34 - m.M33, m.M44 - m.M43);

    /// <summary>
    /// Dividing by the normal's length makes the dot product a distance, which can be compared with
    /// a radius.
    /// </summary>
    private static Vector4 Plane(float x, float y, float z, float w) =>
        new Vector4(x, y, z, w) / new Vector3(x, y, z).Length();

    public bool Sees(Vector3 middle, float radius)
    {
        Vector4 point = new(middle, 1);
        bool Reaches(Vector4 plane) => Vector4.Dot(plane, point) > -radius;
        return Reaches(_left) && Reaches(_right) && Reaches(_low) && Reaches(_high) && Reaches(_near) && Reaches(_far);
    }

    public bool Sees(Vector3 min, Vector3 max)
    {
        Vector3 middle = (min + max) / 2,
            half = (max - min) / 2;
        bool Reaches(Vector4 plane) => Inside(plane, middle, half);
        return Reaches(_left) && Reaches(_right) && Reaches(_low) && Reaches(_high) && Reaches(_near) && Reaches(_far);
    }

    private static bool Inside(Vector4 plane, Vector3 middle, Vector3 half)
    {
        Vector3 normal = new(plane.X, plane.Y, plane.Z);
        // The right side is the box's reach along the normal. With normal (1, 0, 0), W 5, middle x
        // -6 and half x 2, -1 > -2 holds, so the box reaches inside.
        return Vector3.Dot(normal, middle) + plane.W > -Vector3.Dot(Vector3.Abs(normal), half);
    }
}
