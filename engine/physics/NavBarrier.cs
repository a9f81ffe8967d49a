using System.Numerics;

namespace Engine;

/// <summary>
/// A thin upright wall along its node's x axis that was put up after the navigation mesh was built. Agents plan their
/// way round it, and walk through it only where no way leads round. It must not move while it is enabled.
/// </summary>
public sealed class NavBarrier : Component
{
    /// <summary>Metres above or below its foot within which it is in an agent's way.</summary>
    private const float Height = 1.8f;

    internal static readonly List<NavBarrier> All = [];

    public float Width = 1;

    protected override void OnEnable()
    {
        All.Add(this);
        NavAgent.PlanAllAnew();
    }

    protected override void OnDisable() => All.Remove(this);

    /// <summary>
    /// The index of the first corner that is reached through the wall, or -1. The wall counts as longer by the margin
    /// at both ends.
    /// </summary>
    internal int FindCrossing(List<Vector3> way, float margin)
    {
        for (int i = 1; i < way.Count; i++)
        {
            Vector3 from = Node.ToLocal(way[i - 1]);
            Vector3 to = Node.ToLocal(way[i]);
            if (from.Z < 0 == to.Z < 0)
                continue;
            Vector3 crossing = Vector3.Lerp(from, to, from.Z / (from.Z - to.Z));
            if (MathF.Abs(crossing.X) < Width / 2 + margin && MathF.Abs(crossing.Y) < Height)
                return i;
        }
        return -1;
    }

    /// <summary>The two points by which a walker from there passes the wall's left (-1) or right (1) end.</summary>
    internal (Vector3 Before, Vector3 Behind) GetWayPast(int end, Vector3 from, float gap)
    {
        float x = end * (Width / 2 + gap);
        float z = Node.ToLocal(from).Z < 0 ? -gap : gap;
        return (Node.ToWorld(new(x, 0, z)), Node.ToWorld(new(x, 0, -z)));
    }
}
