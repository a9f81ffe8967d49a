namespace Grimwall;

public static class GameObjectExtensions
{
    /// <summary>Whether the node and all its ancestors are active.</summary>
    public static bool GetActive(this Node node) => node.ActiveInScene;

    /// <summary>
    /// Whether the node is within the looker's field of view (degrees) and, if walls count, in his line of sight.
    /// </summary>
    public static bool IsInFrontOf(this Node? me, Node? looker, bool walls, float fov, float dist = 0)
    {
        if (!me.IsAlive() || !looker.IsAlive())
            return false;
        Vector3 way = me.Position - looker.Position;
        if (way != Vector3.Zero && Space.Angle(looker.Forward, way) > fov / 2)
            return false;
        return !walls || Physics.Ray(looker.Position, way, out RayHit hit) && (hit.Node == me || hit.Node.IsBelow(me));
    }

    public static bool InLayerMask(this int mask, Node node) => (mask & 1 << node.Layer) > 0;
}
