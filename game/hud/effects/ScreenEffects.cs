using System.Collections;
using System.Numerics;

namespace Grimwall;

/// Base of a full-screen overlay effect, which shows while its node is active.
public abstract class ScreenEffectBase : Component
{
    protected const string FXAlpha = "_FXAlpha";

    protected Effect? _effect;
    protected ScreenEffectsManager _screenEffects;

    public bool IsStarted { get; private set; }

    public virtual void Init(ScreenEffectsManager manager) => _screenEffects = manager;
    public virtual void StartEffect(Effect effect)
    {
        _effect = effect;
        Node.Active = true;
        IsStarted = true;
    }
    public virtual void StartEffect(Effect effect, object data) => StartEffect(effect);
    public virtual void StopEffect()
    {
        if (_effect is not null) _screenEffects.RemoveEffect(_effect);
        IsStarted = false;
    }
}

/// A screen effect that stays until it is stopped.
public sealed class ActivateScreenEffect : ScreenEffectBase
{
    public override void StopEffect()
    {
        base.StopEffect();
        Node.Active = false;
    }
}

/// A screen effect that fades out by itself.
public class FaderScreenEffect : ScreenEffectBase
{
    protected Renderer _renderer;
    private float _startAlpha = 1, _stepLength = 0.1f;
    private int _stepsCount = 50;
    private WaitSeconds _waiter;
    private bool _isWorking;

    public override void Init(ScreenEffectsManager manager)
    {
        base.Init(manager);
        _waiter = Yielders.WaitForSeconds(_stepLength);
    }
    public override void StartEffect(Effect effect)
    {
        base.StartEffect(effect);
        if (_isWorking) StopAllRoutines();
        _renderer.Material.SetFloat(FXAlpha, _startAlpha);
        StartRoutine(Working());
    }
    private IEnumerator Working()
    {
        _isWorking = true;
        for (int step = 1; step <= _stepsCount; step++)
        {
            yield return _waiter;
            if (!_renderer.IsAlive())
            {
                Log.Error("FaderScreenEffect Working. renderer is null");
                yield break;
            }
            _renderer.Material.SetFloat(FXAlpha, _startAlpha * (1 - (float)step / _stepsCount));
        }
        StopEffect();
    }
    public override void StopEffect()
    {
        _isWorking = false;
        Node.Active = false;
        base.StopEffect();
    }
}

/// The tiling and offset of the damage mask for one of the eight hit directions.
public struct DamageAnglesData { public Vector2 Tilling, Offset; }

/// A flash on the side from which a hit came.
public sealed class GetDamageScreenEffect : FaderScreenEffect
{
    private const string MaskTex = "_MaskTex";

    private DamageAnglesData[] _anglesData = [];
    private Node? _enemy;

    public override void StartEffect(Effect effect, object data)
    {
        StartEffect(effect);
        _enemy = (Node)data;
        if (GlobalVariables.myPlayer is not { } player) return;
        DamageAnglesData side = _anglesData[Math.Clamp((int)(Bearing.Of(_enemy.Position, player) / 45), 0, 7)];
        _renderer.Material.SetTextureScale(MaskTex, side.Tilling);
        _renderer.Material.SetTextureOffset(MaskTex, side.Offset);
    }
}

/// The bearing of a point in degrees: 0 behind the player, 90 to his right, 180 ahead, 270 to his left.
internal static class Bearing
{
    public static float Of(Vector3 point, Node player)
    {
        Vector3 way = (player.Position - point) with { Y = 0 };
        float angle = way == Vector3.Zero ? 0 : Space.Angle(way, player.Forward);
        return way == Vector3.Zero || Space.Angle(way, player.Right) < 90 ? 360 - angle : angle;
    }
}

/// A screen effect that grows stronger as the player's health falls.
public sealed class LowHealthScreenEffect : ScreenEffectBase
{
    private Renderer _renderer;
    /// The fraction of full health below which the effect shows.
    private float _baseHPPercent = 0.3f;
    private HealthPoint? _health;

    protected override void OnEnable()
    {
        _health = GlobalVariables.MyPlayerController?.Health;
        if (_health is null) return;
        _health.ValueChanged += OnHealth;
        Show();
    }
    protected override void OnDisable() { if (_health is not null) _health.ValueChanged -= OnHealth; }
    private void OnHealth(object? sender, Parameter.ValueChange change) => Show();
    private void Show() => _renderer.Material.SetFloat(FXAlpha, Math.Clamp(1 - _health!.HealthPointPercent / 100 / _baseHPPercent, 0, 1));

    public override void StopEffect()
    {
        base.StopEffect();
        Node.Active = false;
    }
}

/// The death effect: darkens the screen and fades in a caption.
[Dormant("The battle display has no overlay for death.")]
public sealed class DeadScreenEffect : ScreenEffectBase
{
    private const string MaskInvisible = "_MaskInvisible";
    private const float MASK = 0.125f, TIME = 0.5f;

    private Renderer _renderer;
    private Label _text;

    public override void Init(ScreenEffectsManager manager)
    {
        base.Init(manager);
        _text.Node.LocalScale = new(1 / (Node.Parent?.LocalScale.X ?? 1), 1, 1);
    }
    public override void StartEffect(Effect effect)
    {
        base.StartEffect(effect);
        Tween.Run(this, "mask", TIME, t => _renderer.Material.SetFloat(MaskInvisible, MASK * t));
        Tween.Run(_text, "alpha", TIME, t => _text.Alpha = t);
    }
    public override void StopEffect()
    {
        base.StopEffect();
        Node.Active = false;
    }
}

/// Generates the mask texture of a screen effect: a vignette, or a soft spot that can be moved to one side.
public sealed class VeilMask : Component
{
    public enum Shape { Rim, Spot }

    private const int WIDTH = 64, HEIGHT = 64;
    private static readonly Texture?[] _made = new Texture?[2];

    private Shape _shape;

    protected override void OnWake() => Get<Renderer>()!.Material.SetTexture("_MaskTex", _made[(int)_shape] ??= Draw(_shape));

    private static Texture Draw(Shape shape)
    {
        byte[] pixels = new byte[WIDTH * HEIGHT * 4];
        for (int i = 0; i < WIDTH * HEIGHT; i++)
        {
            float x = (i % WIDTH + 0.5f) / WIDTH * 2 - 1, y = (i / WIDTH + 0.5f) / HEIGHT * 2 - 1;
            float part = shape == Shape.Rim ? Smooth((MathF.Pow(MathF.Pow(MathF.Abs(x), 3) + MathF.Pow(MathF.Abs(y), 3), 1 / 3f) - 0.55f) / 0.6f) : Smooth(1 - MathF.Sqrt(x * x + y * y));
            pixels.AsSpan(i * 4, 3).Fill(255);
            pixels[i * 4 + 3] = (byte)(part * 255);
        }
        return new(WIDTH, HEIGHT, pixels);
        static float Smooth(float t) { t = Math.Clamp(t, 0, 1); return t * t * (3 - 2 * t); }
    }
}

/// Fades out the overlay of a map's battle conditions once, at the start.
[Dormant("No map opens under a veil.")]
public sealed class BattleConditionsFader : Component
{
    private const string FXAlpha = "_FXAlpha";

    private int _stepsCount = 50;
    private float _stepLength = 0.1f;
    private Renderer _renderer;

    protected override void OnWake() => _renderer = Get<Renderer>()!;
    protected override void OnStart() => StartRoutine(Fade());
    private IEnumerator Fade()
    {
        float start = _renderer.Material.GetFloat(FXAlpha);
        for (int step = 1; step <= _stepsCount; step++)
        {
            yield return new WaitSeconds(_stepLength);
            _renderer.Material.SetFloat(FXAlpha, start * (1 - (float)step / _stepsCount));
        }
    }
}

/// A brief glitch effect (displacement and colour shift) on a UI material.
public sealed class InterfaceGlitch
{
    public Material? TargetMaterial;
    public float MinTimeBetween, Duration = 0.2f;
    private Routine? _routine;

    public void StartGlitch() => _routine ??= CoroutineContainer.Start(Glitch());
    public void UpdateUI() { }
    private IEnumerator Glitch()
    {
        yield return null;      // its handle is kept by then
        if (TargetMaterial is null) yield break;
        Switch(1);
        yield return Yielders.WaitForSeconds(Duration);
        Switch(0);
        yield return Yielders.WaitForSeconds(MinTimeBetween - Duration);
        _routine = null;
    }
    private void Switch(int on)
    {
        TargetMaterial!.SetInt("_DispGlitchOn", on);
        TargetMaterial.SetInt("_ColorGlitchOn", on);
    }
}
