using System.Numerics;

namespace Engine;

/// Where one can walk: made from the colliders of the map when a scene is loaded.
public static class Navigation
{
    /// The nearest point on which one can walk, within a distance.
    public static bool NearestPoint(Vector3 from, float distance, out Vector3 point) { point = from; return false; }
    /// The corners of the way, both ends included. False when none leads there.
    public static bool Path(Vector3 from, Vector3 to, List<Vector3> corners) => false;
}
