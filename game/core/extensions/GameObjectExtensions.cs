using System.Numerics;

namespace Grimwall;

public static class GameObjectExtensions
{
    /// It and all above it.
    public static bool GetActive(this Node node) => node.ActiveInScene;

    /// Within the looker's field of view of so many degrees and, where walls count, the first thing on the way there.
    public static bool IsInFrontOf(this Node? me, Node? looker, bool walls, float fov, float dist = 0)
    {
        if (!me.IsAlive() || !looker.IsAlive()) return false;
        Vector3 way = me.Position - looker.Position;
        if (way != Vector3.Zero && Space.Angle(looker.Forward, way) > fov / 2) return false;
        return !walls || Physics.Ray(looker.Position, way, out RayHit hit) && (hit.Node == me || hit.Node.IsBelow(me));
    }

    public static bool InLayerMask(this int mask, Node node) => (mask & 1 << node.Layer) > 0;
}
