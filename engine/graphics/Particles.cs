using System.Numerics;

namespace Engine;

/// Many small things that fly from a node along its forward. All values are ranges, lowest and highest.
public sealed class Particles : EffectRenderer
{
    private struct Grain { public Vector3 Position, Velocity; public float Age, Life, Size, Angle, Spin; public int Born; }

    public EffectShape Shape = EffectShape.Puff;
    /// How many at once when it starts, and how many a second while it plays.
    public int Burst;
    public float Rate;
    /// Seconds that it plays; endless ones start anew.
    public float Duration = 1;
    public bool Endless;
    public bool PlaysAtOnce = true;

    public Vector2 Life = Vector2.One, Speed = Vector2.Zero, Size = new(0.1f), Spin = Vector2.Zero;
    /// Size at the end, as a part of that at the start.
    public float Growth = 1;
    /// Degrees between forward and the way that one flies at most; 180 is everywhere.
    public float Spread = 25;
    /// Metres around the node in which they begin.
    public float Radius;
    /// How strongly they fall (1 as a stone), and how much speed the air takes in a second.
    public float Gravity, Drag;
    /// Seconds of its way that one covers as a streak; 0 shows it round.
    public float Streak;
    /// Moves along with its node.
    public bool Follows;
    /// Adds light instead of covering.
    public bool Adds;
    /// Over the life of one; the start colour multiplies it.
    public Gradient Colors = Color.White;
    public Color StartColor = Color.White;

    /// What flies past the eye would hide everything: it thins out on its last metres.
    private const float Clear = 0.3f, Full = 1.5f;

    private Grain[] _grains = [];
    private int _count;
    private float _time, _due;
    public bool IsPlaying { get; private set; }
    public bool IsAlive => IsPlaying || _count > 0;

    protected override void OnEnable() { base.OnEnable(); if (PlaysAtOnce) Restart(); }
    protected override void OnDisable() { base.OnDisable(); (IsPlaying, _count) = (false, 0); }

    public void Play()
    {
        if (IsPlaying) return;
        (IsPlaying, _time, _due) = (true, 0, 0);
        if (!App.IsHeadless) for (int i = 0; i < Burst; i++) Throw();
    }
    /// Nothing new comes; what flies goes on.
    public void Stop() => IsPlaying = false;
    public void Restart() { Stop(); _count = 0; Play(); }

    private void Throw()
    {
        if (_count == _grains.Length) Array.Resize(ref _grains, Math.Max(Burst + (int)(Rate * Life.Y) + 1, _count + 8));
        Vector3 way = Random.Shared.NextSingle() * Spread >= 179 ? Vector3.UnitZ : Way(Spread), start = Radius > 0 ? Way(180) * Radius * MathF.Cbrt(Random.Shared.NextSingle()) : default;
        if (!Follows) (way, start) = (Vector3.Transform(way, Node.Rotation), Node.Position + Vector3.Transform(start, Node.Rotation));
        float scale = Follows ? 1 : Node.Scale.X;
        _grains[_count++] = new()
        {
            Position = start,
            Velocity = way * Between(Speed) * scale,
            Life = Between(Life),
            Born = Clock.Frames,
            Size = Between(Size) * scale,
            Angle = Random.Shared.NextSingle() * MathF.Tau,
            Spin = Between(Spin) * Space.Radians,
        };
    }
    private static float Between(Vector2 range) => range.X + (range.Y - range.X) * Random.Shared.NextSingle();
    private static Vector3 Way(float spread)
    {
        float z = 1 - Random.Shared.NextSingle() * (1 - MathF.Cos(spread * Space.Radians)), r = MathF.Sqrt(Math.Max(1 - z * z, 0));
        (float sin, float cos) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        return new(r * cos, r * sin, z);
    }

    protected override void OnFrame()
    {
        float seconds = Clock.Delta;
        if (IsPlaying)
        {
            _time += seconds;
            if (!App.IsHeadless) for (_due += Rate * seconds; _due >= 1; _due--) Throw();
            if (_time >= Duration) { IsPlaying = false; if (Endless) Play(); }
        }
        Vector3 fall = new(0, -9.81f * Gravity * seconds, 0);
        if (Follows) fall = Vector3.Transform(fall, Quaternion.Inverse(Node.Rotation));
        float kept = MathF.Exp(-Drag * seconds);
        for (int i = 0; i < _count; i++)
        {
            ref Grain grain = ref _grains[i];
            if (grain.Born == Clock.Frames) continue;      // however short its life, it is seen once
            grain.Age += seconds;
            if (grain.Age >= grain.Life) { grain = _grains[--_count]; i--; continue; }
            grain.Velocity = grain.Velocity * kept + fall;
            grain.Position += grain.Velocity * seconds;
            grain.Angle += grain.Spin * seconds;
        }
    }

    internal override void Draw(EffectBatch batch)
    {
        for (int i = 0; i < _count; i++)
        {
            ref Grain grain = ref _grains[i];
            float part = grain.Age / grain.Life, size = grain.Size * (1 + (Growth - 1) * part) * (Follows ? Node.Scale.X : 1);
            Color color = Colors[part] * StartColor;
            Vector3 at = Follows ? Node.ToWorld(grain.Position) : grain.Position;
            if (!Follows) color = color.WithAlpha(color.A * Math.Clamp((Vector3.Distance(at, batch.Eye) - Clear) / (Full - Clear), 0, 1));
            if (Streak <= 0) { batch.Facing(at, size, grain.Angle, Shape, color, Adds); continue; }
            Vector3 way = (Follows ? Vector3.Transform(grain.Velocity, Node.Rotation) : grain.Velocity) * Streak;
            batch.Streak(at - way / 2, at + way / 2, size, size, color, color, Shape, Adds);
        }
    }
}
