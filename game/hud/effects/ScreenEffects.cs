namespace Grimwall;

/// <summary>Base of a full-screen overlay effect, which shows while its node is active.</summary>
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
        if (_effect is not null)
            _screenEffects.RemoveEffect(_effect);
        IsStarted = false;
    }
}

/// <summary>A screen effect that stays until it is stopped.</summary>
public sealed class ActivateScreenEffect : ScreenEffectBase
{
    public override void StopEffect()
    {
        base.StopEffect();
        Node.Active = false;
    }
}

/// <summary>The tiling and offset of the damage mask for one of the eight hit directions.</summary>
public struct DamageAnglesData
{
    public Vector2 Tilling;
    public Vector2 Offset;
}

/// <summary>
/// The bearing of a point in degrees: 0 behind the player, 90 to his right, 180 ahead, 270 to his left.
/// </summary>
internal static class Bearing
{
    public static float Of(Vector3 point, Node player)
    {
        Vector3 way = (player.Position - point) with { Y = 0 };
        float angle = way == Vector3.Zero ? 0 : Space.Angle(way, player.Forward);
        return way == Vector3.Zero || Space.Angle(way, player.Right) < 90 ? 360 - angle : angle;
    }
}

/// <summary>A screen effect that grows stronger as the player's health falls.</summary>
public sealed class LowHealthScreenEffect : ScreenEffectBase
{
    [FromTemplate]
    private Renderer _renderer;

    /// <summary>The fraction of full health below which the effect shows.</summary>
    [FromTemplate]
    private float _baseHPPercent = 0.3f;
    private HealthPoint? _health;

    protected override void OnEnable()
    {
        _health = GlobalVariables.MyPlayerController?.Health;
        if (_health is null)
            return;
        _health.ValueChanged += OnHealth;
        Show();
    }

    protected override void OnDisable()
    {
        if (_health is not null)
            _health.ValueChanged -= OnHealth;
    }

    private void OnHealth(object? sender, Parameter.ValueChange change) => Show();

    private void Show() =>
        _renderer.Material.SetFloat(FXAlpha, Math.Clamp(1 - _health!.HealthPointPercent / 100 / _baseHPPercent, 0, 1));

    public override void StopEffect()
    {
        base.StopEffect();
        Node.Active = false;
    }
}

/// <summary>Fades out the overlay of a map's battle conditions once, at the start.</summary>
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

/// <summary>A brief glitch effect (displacement and colour shift) on a UI material.</summary>
public sealed class InterfaceGlitch
{
    public Material? TargetMaterial;
    public float MinTimeBetween;
    public float Duration = 0.2f;
    private Routine? _routine;

    public void StartGlitch() => _routine ??= CoroutineContainer.Start(Glitch());

    public void UpdateUI() { }

    private IEnumerator Glitch()
    {
        yield return null; // its handle is kept by then
        if (TargetMaterial is null)
            yield break;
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
