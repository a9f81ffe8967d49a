using System.Numerics;

namespace Engine;

/// <summary>
/// A particle emitter that fires along its node's forward axis. Vector2 settings are ranges: lowest, highest.
/// </summary>
public sealed class Particles : EffectRenderer
{
    private struct Grain
    {
        public Vector3 Position;
        public Vector3 Velocity;
        public float Age;
        public float Life;
        public float Size;
        public float Angle;
        public float Spin;
        public int Born;
    }

    public EffectShape Shape = EffectShape.Puff;

    /// <summary>
    /// The number of particles emitted at the start. <c>Rate</c> is the number per second after that.
    /// </summary>
    public int Burst;
    public float Rate;

    /// <summary>How long the emitter plays, in seconds. An <c>Endless</c> one then starts again.</summary>
    public float Duration = 1;
    public bool Endless;
    public bool PlaysAtOnce = true;

    public Vector2 Life = Vector2.One;
    public Vector2 Speed = Vector2.Zero;
    public Vector2 Size = new(0.1f);
    public Vector2 Spin = Vector2.Zero;

    /// <summary>A particle's final size as a multiple of its initial size.</summary>
    public float Growth = 1;

    /// <summary>The half angle of the emission cone in degrees; 180 emits in all directions.</summary>
    public float Spread = 25;

    /// <summary>The radius in metres of the sphere in which particles spawn.</summary>
    public float Radius;

    /// <summary>
    /// <c>Gravity</c> is a multiple of normal gravity; <c>Drag</c> is the rate per second at which speed decays.
    /// </summary>
    public float Gravity;
    public float Drag;

    /// <summary>Stretches a particle over the distance that it flies in so many seconds; 0 draws a billboard.</summary>
    public float Streak;

    /// <summary>Whether the particles are simulated in local space, and so move with the node.</summary>
    public bool Follows;

    /// <summary>Whether to blend additively.</summary>
    public bool Adds;

    /// <summary>A particle's colour over its lifetime, multiplied by <c>StartColor</c>.</summary>
    public Gradient Colors = Color.White;
    public Color StartColor = Color.White;

    /// <summary>
    /// Particles fade out between these distances from the camera, so that they don't block the view.
    /// </summary>
    private const float Clear = 0.3f;
    private const float Full = 1.5f;

    private Grain[] _grains = [];
    private int _count;
    private float _time;
    private float _due;
    public bool IsPlaying { get; private set; }
    public bool IsAlive => IsPlaying || _count > 0;

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlaysAtOnce)
            Restart();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        IsPlaying = false;
        _count = 0;
    }

    public void Play()
    {
        if (IsPlaying)
            return;
        IsPlaying = true;
        _time = 0;
        _due = 0;
        if (!App.IsHeadless)
            for (int i = 0; i < Burst; i++)
                Throw();
    }

    /// <summary>Stops emitting; existing particles live on.</summary>
    public void Stop() => IsPlaying = false;

    public void Restart()
    {
        Stop();
        _count = 0;
        Play();
    }

    private void Throw()
    {
        if (_count == _grains.Length)
            Array.Resize(ref _grains, Math.Max(Burst + (int)(Rate * Life.Y) + 1, _count + 8));
        Vector3 way = Dice.Shared.NextSingle() * Spread >= 179 ? Vector3.UnitZ : Way(Spread),
            start = Radius > 0 ? Way(180) * Radius * MathF.Cbrt(Dice.Shared.NextSingle()) : default;
        if (!Follows)
        {
            way = Vector3.Transform(way, Node.Rotation);
            start = Node.Position + Vector3.Transform(start, Node.Rotation);
        }
        float scale = Follows ? 1 : Node.Scale.X;
        _grains[_count++] = new()
        {
            Position = start,
            Velocity = way * Between(Speed) * scale,
            Life = Between(Life),
            Born = Clock.Frames,
            Size = Between(Size) * scale,
            Angle = Dice.Shared.NextSingle() * MathF.Tau,
            Spin = Between(Spin) * Space.Radians,
        };
    }

    private static float Between(Vector2 range) => range.X + (range.Y - range.X) * Dice.Shared.NextSingle();

    private static Vector3 Way(float spread)
    {
        float z = 1 - Dice.Shared.NextSingle() * (1 - MathF.Cos(spread * Space.Radians)),
            r = MathF.Sqrt(Math.Max(1 - z * z, 0));
        (float sin, float cos) = MathF.SinCos(Dice.Shared.NextSingle() * MathF.Tau);
        return new(r * cos, r * sin, z);
    }

    /// <summary>Jumps ahead, as if the emitter had been started so many seconds earlier.</summary>
    public void Skip(float seconds)
    {
        const float Step = 0.05f;
        for (; seconds > 0; seconds -= Step)
            Advance(Math.Min(seconds, Step), sparesNewborn: false);
    }

    protected override void OnFrame() => Advance(Clock.Delta, sparesNewborn: true);

    private void Advance(float seconds, bool sparesNewborn)
    {
        if (IsPlaying)
        {
            _time += seconds;
            if (!App.IsHeadless)
                for (_due += Rate * seconds; _due >= 1; _due--)
                    Throw();
            if (_time >= Duration)
            {
                IsPlaying = false;
                if (Endless)
                    Play();
            }
        }
        Vector3 fall = new(0, -9.81f * Gravity * seconds, 0);
        if (Follows)
            fall = Vector3.Transform(fall, Quaternion.Inverse(Node.Rotation));
        float kept = MathF.Exp(-Drag * seconds);
        for (int i = 0; i < _count; i++)
        {
            ref Grain grain = ref _grains[i];
            if (sparesNewborn && grain.Born == Clock.Frames)
                continue; // however short its life, it is seen once
            grain.Age += seconds;
            if (grain.Age >= grain.Life)
            {
                grain = _grains[--_count];
                i--;
                continue;
            }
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
            float part = grain.Age / grain.Life,
                size = grain.Size * (1 + (Growth - 1) * part) * (Follows ? Node.Scale.X : 1);
            Color color = Colors[part] * StartColor;
            Vector3 at = Follows ? Node.ToWorld(grain.Position) : grain.Position;
            if (!Follows)
                color = color.WithAlpha(
                    color.A * Math.Clamp((Vector3.Distance(at, batch.Eye) - Clear) / (Full - Clear), 0, 1)
                );
            if (Streak <= 0)
            {
                batch.Facing(at, size, grain.Angle, Shape, color, Adds);
                continue;
            }
            Vector3 way = (Follows ? Vector3.Transform(grain.Velocity, Node.Rotation) : grain.Velocity) * Streak;
            batch.Streak(at - way / 2, at + way / 2, size, size, color, color, Shape, Adds);
        }
    }
}
