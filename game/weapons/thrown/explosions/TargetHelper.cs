using System.Numerics;

namespace Grimwall;

/// One target within an explosion's radius.
public readonly struct TargetHelper(Collider collider)
{
    public Node GameObj => Collider.Node;
    public Collider Collider { get; } = collider;
    public RayHit Hit => new() { Point = GameObj.Position, Collider = Collider };
}
