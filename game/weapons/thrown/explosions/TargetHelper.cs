namespace Grimwall;

/// <summary>One target within an explosion's radius.</summary>
public readonly struct TargetHelper(Collider collider)
{
    public Node GameObj => Collider.Node;
    public Collider Collider { get; } = collider;
    public RayHit Hit => new() { Point = GameObj.Position, Collider = Collider };
}
