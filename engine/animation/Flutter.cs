using System.Numerics;
using static System.MathF;

namespace Engine;

/// What hangs loose from a figure: it streams back at a run, lags behind and is never quite still.
public sealed class Flutter : Component
{
    /// Degrees that it stands out behind at a full run, and that a light wind moves it.
    public float Lift = 40, Wind = 3;
    /// Parts of one tail follow each other: seconds that this one is behind.
    public float Late;

    private Animator? _animator;
    private Quaternion _rest, _stream;
    private Vector3 _now;

    protected override void OnWake() => (_animator, _rest, _stream) = (Node.GetAbove<Animator>(), Node.LocalRotation, Space.Rotation(Lift, 0, 0));
    protected override void OnLateFrame()
    {
        if (!_animator.IsAlive()) return;
        Vector3 way = _animator.Velocity;
        float speed = Math.Min(new Vector2(way.X, way.Z).Length() / 5.5f, 1.2f), time = (float)(Clock.Time % 1000) - Late;
        float waves = Sin(time * 2.1f) * Wind + Sin(time * 13) * Wind * speed;
        Vector3 goal = new(waves - way.Y * 3, way.X * 3 + Cos(time * 1.3f) * Wind * 0.6f, Math.Clamp(way.Z / 5.5f, 0, 0.9f));
        _now += (goal - _now) * (1 - Exp(-7 * Clock.Delta));
        Node.LocalRotation = Space.Rotation(_now.X, 0, -_now.Y) * Quaternion.Slerp(_rest, _stream, _now.Z);
    }
}
