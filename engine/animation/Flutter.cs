using System.Numerics;
using static System.MathF;

namespace Engine;

/// Cloth that hangs from a figure: it lags behind, streams back at a run and is never quite still.
public sealed class Flutter : Component
{
    /// Degrees that it swings out at a full run, and that a light wind moves it.
    public float Lift = 40, Wind = 3;
    /// Parts of one tail follow each other: seconds that this one is behind.
    public float Late;

    private Animator? _animator;
    private Quaternion _rest;
    private Vector2 _swing;

    protected override void OnWake() => (_animator, _rest) = (Node.GetAbove<Animator>(), Node.LocalRotation);
    protected override void OnLateFrame()
    {
        if (!_animator.IsAlive()) return;
        Vector3 way = _animator.Velocity;
        float speed = Math.Min(new Vector2(way.X, way.Z).Length() / 5.5f, 1.2f), time = (float)(Clock.Time % 1000) - Late;
        float waves = Sin(time * (2.1f + speed * 0.4f)) * Wind + Sin(time * 13) * Wind * speed;
        Vector2 goal = new(Math.Max(way.Z, -1.5f) / 5.5f * Lift - way.Y * 3 + waves, way.X / 5.5f * Lift * 0.5f + Cos(time * 1.3f) * Wind * 0.6f);
        _swing += (goal - _swing) * (1 - Exp(-7 * Clock.Delta));
        Node.LocalRotation = Space.Rotation(_swing.X, 0, -_swing.Y) * _rest;
    }
}
