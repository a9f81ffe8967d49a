using System.Numerics;
using Jitter2;

namespace Engine;

/// <summary>
/// Pathfinding on a mesh built from the map's colliders at scene load. The largest connected region counts as the
/// playing field, so no walkable region outside the walls may be larger.
/// </summary>
public static class Navigation
{
    private static Task<NavMesh?> _mesh = Task.FromResult<NavMesh?>(null);

    /// <summary>The navigation mesh, or null without a map. Blocks until the background build has finished.</summary>
    internal static NavMesh? Mesh => _mesh.GetAwaiter().GetResult();

    /// <summary>Rebuilds the mesh in the background. Call it after the map has changed.</summary>
    public static void Build()
    {
        World? map = Physics.CopyMap();
        if (map is null)
        {
            _mesh = Task.FromResult<NavMesh?>(null);
            return;
        }
        _mesh = Task.Run<NavMesh?>(() =>
        {
            map.DynamicTree.Optimize();
            try
            {
                return new NavMesh(map);
            }
            finally
            {
                map.Dispose();
            }
        });
        Tasks.Outside(_mesh).Forget();
    }

    /// <summary>
    /// Finds the nearest walkable point of the playing field. False if there is none within <c>distance</c>.
    /// </summary>
    public static bool NearestPoint(Vector3 from, float distance, out Vector3 point)
    {
        int cell = Mesh?.Nearest(from, distance, Mesh.Mainland) ?? -1;
        point = cell < 0 ? default : Mesh!.Within(cell, from);
        return cell >= 0;
    }

    /// <summary>Fills <c>corners</c> with a path, both ends included. False if there is no path.</summary>
    public static bool Path(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        if (Mesh is not { } mesh)
            return false;
        int start = mesh.Nearest(from, 2, -1),
            goal = mesh.Nearest(to, 2, -1);
        if (start < 0 || goal < 0 || mesh.IslandOf(start) != mesh.IslandOf(goal))
            return false;
        mesh.FindPath(start, goal, mesh.Within(start, from), mesh.Within(goal, to), corners);
        return true;
    }
}
