/*
 * Plays the kill marker with three routines that run side by side from Enable: one moves the
 * strokes outward, one enlarges them and one fades them. Each waits for its own delay first. With
 * the default values the fade lasts longest, about 0.57 seconds against 0.19 for the movement and
 * 0.25 for the growth, and it ends by restoring the starting layout for the next kill.
 */
namespace Grimwall;

/// <summary>The kill marker, which flies outward and grows.</summary>
public sealed class ReticleKillGUI : ReticleGUI
{
    private Routine? _movement;
    private Routine? _sizeChanging;
    private Routine? _colouring;
    private float _startPos = 10;
    private float _startScale = 0.5f;
    private float _moveDelay = 0.12f;
    private float _sizeDelay = 0.12f;
    private float _disableDelay = 0.12f;

    public float MaxPos { get; set; } = 80;
    public float MoveSpeedCoeff { get; set; } = 360;
    public float SizeSpeedCoeff { get; set; } = 2;
    public float DisableSpeedCoeff { get; set; } = 1.75f;
    public float StartPos
    {
        get => _startPos;
        set
        {
            _startPos = value;
            // Applies the new start at once, so the strokes must already be present when this is
            // set.
            Reset();
        }
    }

    /// <summary>In milliseconds.</summary>
    public float MoveDelay
    {
        // Stored in seconds, as the wait needs, but exposed in milliseconds: 0.12 reads as 120,
        // and setting 250 stores 0.25.
        get => _moveDelay * 1000;
        set => _moveDelay = value / 1000;
    }
    public float SizeDelay
    {
        get => _sizeDelay * 1000;
        set => _sizeDelay = value / 1000;
    }
    public float DisableDelay
    {
        get => _disableDelay * 1000;
        set => _disableDelay = value / 1000;
    }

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

    public void SetScale(float scale)
    {
        foreach (Image side in sides)
            side.Node.LocalScale = new(scale, scale, 1);
    }

    public void Enable()
    {
        // A second kill during the animation ends the earlier routines, which would otherwise
        // move, scale and fade the same strokes.
        Stop();
        Show(Color.White);
        _movement = Start(Move());
        _sizeChanging = Start(Grow());
        _colouring = Start(Disable());
    }

    private IEnumerator Move()
    {
        yield return Yielders.WaitForSeconds(_moveDelay);
        for (float offset = _startPos; offset < MaxPos; )
        {
            // Advances before placing, so the last step may pass MaxPos by less than one frame's
            // travel. At 60 frames per second a step is 6 units, and the strokes go 16, 22 and so
            // on up to 76, then 82.
            SetPosition(offset += Clock.Delta * MoveSpeedCoeff);
            yield return null;
        }
    }

    private IEnumerator Grow()
    {
        yield return Yielders.WaitForSeconds(_sizeDelay);
        // Starts from the same 0.5 that Reset applies through _startScale, so the growth begins
        // without a jump; change both together.
        for (float size = 0.5f; size < 1; )
        {
            SetScale(size += Clock.Delta * SizeSpeedCoeff);
            yield return null;
        }
    }

    private IEnumerator Disable()
    {
        yield return Yielders.WaitForSeconds(_disableDelay);
        yield return Fade(DisableSpeedCoeff);
        // Fade has already hidden the node, so the jump back to the start is not seen.
        Reset();
    }
}
