using System.Numerics;
using Jitter2;

namespace Engine;

/// Where one can walk: made from the map's colliders when a scene is loaded. Ways lead over what hangs together; the largest
/// such part is where the game takes place, so nothing outside the walls may be larger.
public static class Navigation
{
    private static Task<NavMesh?> _mesh = Task.FromResult<NavMesh?>(null);

    /// Ready a little after a scene was loaded; who asks earlier, waits.
    internal static NavMesh? Mesh => _mesh.GetAwaiter().GetResult();

    /// Once more, after the map has changed.
    public static void Build()
    {
        World? map = Physics.CopyMap();
        if (map is null) { _mesh = Task.FromResult<NavMesh?>(null); return; }
        _mesh = Task.Run<NavMesh?>(() =>
        {
            map.DynamicTree.Optimize();
            try { return new NavMesh(map); }
            finally { map.Dispose(); }
        });
        Tasks.Outside(_mesh).Forget();
    }

    /// The nearest point on which one can walk, within a distance.
    public static bool NearestPoint(Vector3 from, float distance, out Vector3 point)
    {
        int cell = Mesh?.Nearest(from, distance, Mesh.Mainland) ?? -1;
        point = cell < 0 ? default : Mesh!.Within(cell, from);
        return cell >= 0;
    }

    /// The corners of the way, both ends included. False when none leads there.
    public static bool Path(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        if (Mesh is not { } mesh) return false;
        int start = mesh.Nearest(from, 2, -1), goal = mesh.Nearest(to, 2, -1);
        if (start < 0 || goal < 0 || mesh.IslandOf(start) != mesh.IslandOf(goal)) return false;
        mesh.FindPath(start, goal, mesh.Within(start, from), mesh.Within(goal, to), corners);
        return true;
    }
}
