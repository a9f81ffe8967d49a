using System.Numerics;
using static System.MathF;

namespace Engine;

/// <summary>
/// Secondary motion for a figure's loose parts: they stream back at a run, lag behind and sway in the wind.
/// </summary>
public sealed class Flutter : Component
{
    /// <summary>
    /// In degrees: how far the part streams back at a full run (<c>Lift</c>), and how far it sways (<c>Wind</c>).
    /// </summary>
    public float Lift = 40;
    public float Wind = 3;

    /// <summary>Delay of the sway in seconds, so that the segments of one tail follow each other.</summary>
    public float Late;

    private Animator? _animator;
    private Quaternion _rest;
    private Quaternion _stream;
    private Vector3 _now;

    protected override void OnWake()
    {
        _animator = Node.GetAbove<Animator>();
        _rest = Node.LocalRotation;
        _stream = Space.Rotation(Lift, 0, 0);
    }

    protected override void OnLateFrame()
    {
        if (!_animator.IsAlive())
            return;
        Vector3 way = _animator.Velocity;
        float speed = Math.Min(new Vector2(way.X, way.Z).Length() / 5.5f, 1.2f),
            time = (float)(Clock.Time % 1000) - Late;
        float waves = Sin(time * 2.1f) * Wind + Sin(time * 13) * Wind * speed;
        Vector3 goal = new(
            waves - way.Y * 3,
            way.X * 3 + Cos(time * 1.3f) * Wind * 0.6f,
            Math.Clamp(way.Z / 5.5f, 0, 0.9f)
        );
        _now += (goal - _now) * (1 - Exp(-7 * Clock.Delta));
        Node.LocalRotation = Space.Rotation(_now.X, 0, -_now.Y) * Quaternion.Slerp(_rest, _stream, _now.Z);
    }
}
