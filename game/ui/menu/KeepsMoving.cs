namespace Grimwall;

/// <summary>Rotates or swings its node continuously.</summary>
public sealed class KeepsMoving : Component
{
    /// <summary>Degrees a second, and degrees to each side within the period.</summary>
    [FromTemplate]
    private Vector3 _turn;

    [FromTemplate]
    private Vector3 _swing;

    [FromTemplate]
    private float _period = 6;
    private Vector3 _start;

    protected override void OnWake() => _start = Node.LocalEuler;

    protected override void OnFrame() =>
        Node.LocalEuler =
            _start
            + _turn * (float)(Clock.Time % 3600)
            + _swing * MathF.Sin((float)(Clock.Time % _period) / _period * MathF.Tau);
}
