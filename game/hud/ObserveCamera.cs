namespace Grimwall;

/// Follows its target from a fixed offset.
public class TargetFollower : Component
{
    public Node? Target { get; protected set; }
    public virtual void SetTarget(Node? target) => Target = target;
    public void Show() => Node.Active = true;
    public void Hide() => Node.Active = false;
}

/// What a dead player sees: another player, or the map from above.
public sealed class ObserveCamera : TargetFollower
{
    public static ObserveCamera? Instance { get; private set; }
    public void BecomeStatic() { }
}
