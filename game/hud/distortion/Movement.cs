namespace Grimwall;

/// <summary>Moves its node at a constant velocity.</summary>
[Dormant("For scenes that try out effects.")]
public sealed class Movement : Component
{
    /// <summary>Metres a second, in world space.</summary>
    public Vector3 movementVector;

    protected override void OnFrame() => Node.Position += movementVector * Clock.Delta;
}
