using System.Numerics;

namespace Engine;

/// Walks its node along the ground to where it is sent, round walls and round other agents.
public sealed class NavAgent : Component
{
    public float Speed = 3.5f;
    public bool IsStopped;
    /// Faces the way it goes. Off while something else turns its node.
    public bool TurnsAlongPath = true;
    /// How it moves now. Written, it is the speed from which it goes on.
    public Vector3 Velocity { get; set; }

    /// False when no way leads there; the old destination then stays.
    public bool SetDestination(Vector3 point) => false;
    public void Warp(Vector3 point) => Node.Position = point;
}
