/*
 * Bridges the engine's vectors to Jitter's and gives mesh triangles a raycast of their own. The
 * casts reinterpret the same bits, so both types must keep equal size and component order. Facet
 * reads its corners from the shared mesh on each call, and its distance counts in lengths of the
 * direction.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

internal static class JitterVectors
{
    public static JVector J(this Vector3 v) => Unsafe.BitCast<Vector3, JVector>(v);

    public static Vector3 V(this JVector v) => Unsafe.BitCast<JVector, Vector3>(v);

    public static JQuaternion J(this Quaternion q) => Unsafe.BitCast<Quaternion, JQuaternion>(q);

    public static Quaternion Q(this JQuaternion q) => Unsafe.BitCast<JQuaternion, Quaternion>(q);
}

/// <summary>
/// One triangle of a mesh collider. Raycasts include its edges, so that none slips between two triangles.
/// </summary>
internal sealed class Facet(Collider owner, TriangleMesh mesh, int index) : TriangleShape(mesh, index)
{
    public readonly Collider Owner = owner;

    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float distance)
    {
        normal = default;
        distance = 0;
        ref readonly TriangleMesh.Triangle triangle = ref Mesh.Indices[Index];
        JVector a = Mesh.Vertices[triangle.IndexA],
            ab = Mesh.Vertices[triangle.IndexB] - a,
            ac = Mesh.Vertices[triangle.IndexC] - a;
        JVector p = JVector.Cross(direction, ac);
        // Positive only when the ray runs against ab × ac, the front. u and v stay scaled by it,
        // so the slack is too: at size 2, u may fall to -0.00002.
        float size = JVector.Dot(ab, p),
            slack = 1e-5f * size;
        if (size <= 1e-12f)
            return false; // from behind
        JVector s = origin - a,
            q = JVector.Cross(s, ab);
        float u = JVector.Dot(s, p),
            v = JVector.Dot(direction, q);
        if (u < -slack || v < -slack || u + v > size + slack)
            return false;
        distance = JVector.Dot(ac, q) / size;
        normal = triangle.Normal;
        return distance >= 0;
    }
}
