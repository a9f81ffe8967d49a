using System.Collections;

namespace Grimwall;

/// A part of a crosshair: a group of strokes, and the routines that move them.
public abstract class ReticleGUI
{
    protected Node entity;
    protected Image[] sides = [];
    protected Component host { get; private set; }
    private readonly List<Routine> _routines = [];

    protected ReticleGUI() { }
    protected ReticleGUI(ReticleGUI other) => (entity, sides) = (other.entity, other.sides);

    public Node Entity => entity;
    public Image[] Sides => sides;

    public virtual void Init(Component host) => this.host = host;
    public virtual void OnDisable() { }
    public virtual void OnDestroy() { }
    public virtual void SetPosition(float value) { }

    public void SetActive(bool active) => entity.Active = active;
    protected void Stop()
    {
        foreach (Routine routine in _routines) routine.Stop();
        _routines.Clear();
    }
    protected Routine? Start(IEnumerator steps)
    {
        if (host.StartRoutine(steps) is not { } routine) return null;
        _routines.Add(routine);
        return routine;
    }
    protected void Hide()
    {
        Stop();
        SetActive(false);
    }
    protected void Show(Color color)
    {
        foreach (Image side in sides) side.Color = color;
        SetActive(true);
    }
    protected IEnumerator Fade(float speed)
    {
        for (float t = 1; t > 0;)
        {
            t -= Clock.Delta * speed;
            foreach (Image side in sides) side.Alpha = Math.Max(t, 0);
            if (t > 0) yield return null;
        }
        SetActive(false);
    }
    /// Places the strokes diagonally, in the order upper left, upper right, lower right, lower left.
    protected void ToCorners(float v)
    {
        for (int i = 0; i < sides.Length; i++) sides[i].AnchoredPosition = new(i is 0 or 3 ? -v : v, i < 2 ? v : -v);
    }
}

/// The main crosshair: widens with the spread and changes colour over an enemy.
public class ReticleMainGUI : ReticleGUI
{
    private Image _point;
    private Color _aimingColour;
    private bool _active = true, _onAim;

    public ReticleMainGUI() { }
    protected ReticleMainGUI(ReticleMainGUI other) : base(other) => (_point, _aimingColour) = (other._point, other._aimingColour);

    public Image Point => _point;
    public Color AimingColour => _aimingColour;

    public override void Init(Component host)
    {
        base.Init(host);
        Events.OnPlayerMoveStateChange += MoveStateChange;
    }
    public override void OnDestroy() => Events.OnPlayerMoveStateChange -= MoveStateChange;

    /// Places the strokes at this distance from the centre, in the order left, right, top, bottom.
    public override void SetPosition(float v)
    {
        for (int i = 0; i < sides.Length; i++) sides[i].AnchoredPosition = i switch { 0 => new(-v, 0), 1 => new(v, 0), 2 => new(0, v), _ => new(0, -v) };
    }
    public void PaintOnAiming(bool state)
    {
        if (_onAim == state) return;
        _onAim = state;
        _point.Color = state ? _aimingColour : Color.White;
        foreach (Image side in sides) side.Color = _point.Color;
    }
    public void MoveStateChange(MoveState state) => SetActiveOnRun(state != MoveState.Run);
    public void SetActiveOnRun(bool active)
    {
        if (_active == active) return;
        _active = active;
        foreach (Image side in sides) side.Node.Active = active;
    }
}
public sealed class ReticleMainAutomaticGUI : ReticleMainGUI;
public sealed class ReticleMainShotgunGUI : ReticleMainGUI;

/// The pistol's crosshair: three strokes, with none above the centre.
public sealed class ReticleMainPistolGUI : ReticleMainGUI
{
    public ReticleMainPistolGUI() { }
    public ReticleMainPistolGUI(ReticleMainGUI other) : base(other) { }

    public override void SetPosition(float v)
    {
        for (int i = 0; i < sides.Length; i++) sides[i].AnchoredPosition = i switch { 0 => new(-v, 0), 1 => new(v, 0), _ => new(0, -v) };
    }
}

/// The hit marker.
public sealed class ReticleHitGUI : ReticleGUI
{
    private Routine? _movement, _colouring;

    public float StartPos { get; set; } = 4;
    public float MaxPos { get; set; } = 20;
    public float MoveSpeedCoeff { get; set; } = 200;
    public float DisableSpeedCoeff { get; set; } = 2;

    public override void OnDisable() => Hide();
    public override void OnDestroy() => Stop();

    public void Enable()
    {
        Stop();
        Show(Color.White);
        _movement = Start(Move());
    }
    private IEnumerator Move()
    {
        for (float offset = MaxPos; offset > StartPos; offset -= Clock.Delta * MoveSpeedCoeff)
        {
            SetPos(offset);
            yield return null;
        }
        SetPos(StartPos);
        _colouring = Start(Fade(DisableSpeedCoeff));
    }
    public void SetPos(float v) => ToCorners(v);
}

/// The kill marker, which flies outward and grows.
public sealed class ReticleKillGUI : ReticleGUI
{
    private Routine? _movement, _sizeChanging, _colouring;
    private float _startPos = 10, _startScale = 0.5f, _moveDelay = 0.12f, _sizeDelay = 0.12f, _disableDelay = 0.12f;

    public float MaxPos { get; set; } = 80;
    public float MoveSpeedCoeff { get; set; } = 360;
    public float SizeSpeedCoeff { get; set; } = 2;
    public float DisableSpeedCoeff { get; set; } = 1.75f;
    public float StartPos { get => _startPos; set { _startPos = value; Reset(); } }
    // in milliseconds
    public float MoveDelay { get => _moveDelay * 1000; set => _moveDelay = value / 1000; }
    public float SizeDelay { get => _sizeDelay * 1000; set => _sizeDelay = value / 1000; }
    public float DisableDelay { get => _disableDelay * 1000; set => _disableDelay = value / 1000; }

    public override void Init(Component host)
    {
        base.Init(host);
        Reset();
    }
    public override void OnDisable() => Hide();
    public override void OnDestroy() => Stop();

    public void Reset()
    {
        SetPosition(_startPos);
        SetScale(_startScale);
    }
    public override void SetPosition(float value) => ToCorners(value);
    public void SetScale(float scale) { foreach (Image side in sides) side.Node.LocalScale = new(scale, scale, 1); }

    public void Enable()
    {
        Stop();
        Show(Color.White);
        _movement = Start(Move());
        _sizeChanging = Start(Grow());
        _colouring = Start(Disable());
    }
    private IEnumerator Move()
    {
        yield return Yielders.WaitForSeconds(_moveDelay);
        for (float offset = _startPos; offset < MaxPos;)
        {
            SetPosition(offset += Clock.Delta * MoveSpeedCoeff);
            yield return null;
        }
    }
    private IEnumerator Grow()
    {
        yield return Yielders.WaitForSeconds(_sizeDelay);
        for (float size = 0.5f; size < 1;)
        {
            SetScale(size += Clock.Delta * SizeSpeedCoeff);
            yield return null;
        }
    }
    private IEnumerator Disable()
    {
        yield return Yielders.WaitForSeconds(_disableDelay);
        yield return Fade(DisableSpeedCoeff);
        Reset();
    }
}

/// The marker for a hit that broke an enemy's armour.
public sealed class ReticleArmorGUI : ReticleGUI
{
    private float _disableDelay = 0.3f, _disableSpeed = 3;
    private Routine? _disabling;

    public override void OnDisable() => Hide();
    public override void OnDestroy() => Stop();

    public void Enable()
    {
        Stop();
        foreach (Image side in sides) side.Alpha = 1;
        SetActive(true);
        if (host.Node.ActiveInScene) _disabling = Start(Disable());
    }
    private IEnumerator Disable()
    {
        yield return Yielders.WaitForSeconds(_disableDelay);
        yield return Fade(_disableSpeed);
    }
}

/// A point that takes a colour for a moment when a shot has hit.
public sealed class ReticlePoint
{
    private const float TIME = 0.4f;

    public Image point;
    public Color hitColour;
    private Routine? _paintRoutine;

    public void OnStart() => point.Color = Color.White;
    public void PaintOnHit() => Paint(hitColour);
    public void PaintOnCritical() => Paint(new(1, 0, 0));
    private void Paint(Color colour)
    {
        CoroutineContainer.Stop(_paintRoutine);
        point.Color = colour;
        _paintRoutine = CoroutineContainer.DelayAction(TIME, () => { if (point.IsAlive()) OnStart(); });
    }
}
