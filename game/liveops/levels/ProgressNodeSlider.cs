/*
 * Shows the experience a level needs and animates the gain towards it. Fill either runs Grow,
 * which blinks the preview and then moves the main bar, or sets the value at once when the bar
 * isn't active. Both ways end in Finish, which detaches the value listener and calls the callback.
 * Slider changes reach OnValueChanged through the handler added in OnWake.
 */
namespace Grimwall;

/// <summary>The experience bar between the previous level and this one.</summary>
public sealed class ProgressNodeSlider : Component
{
    private const float GROWTH = 0.5f;
    private const float TICK = 0.05f;
    private const float FADED = 0.3f;

    [FromTemplate]
    private Graphic _back;

    [FromTemplate]
    private Slider _mainSlider;

    [FromTemplate]
    private Slider _previewSlider;

    [FromTemplate]
    private Label _priceText;

    [FromTemplate]
    private float TimeForOneBlinking = 0.25f;

    [FromTemplate]
    private float BlinkingCount = 2;
    private float _value;
    private Action? _onFinish;

    /// <summary>
    /// The empty delegate saves a null check. Finish puts it back, so a listener has to be set anew
    /// for each fill.
    /// </summary>
    public Action<float> OnValueChanged = delegate { };
    public float Value
    {
        get => _mainSlider.Value;
        set => _mainSlider.Value = value;
    }

    /// <summary>Where the filled part ends, measured from the left edge of the level's node.</summary>
    public float End => _mainSlider.X + _mainSlider.FillSize.X;

    /// <summary>
    /// The lambda looks up OnValueChanged at each change, so a listener assigned later is heard
    /// too.
    /// </summary>
    protected override void OnWake() => _mainSlider.Changed += value => OnValueChanged(value);

    public void Init(ProgressLevel? level)
    {
        if (level is null)
        {
            Log.Error("ProgressNodeSlider Init data is null");
            return;
        }
        _priceText.Text = level.Experience.ToString();
        _previewSlider.Value = 0;
    }

    public void Hide() =>
        _back.Node.Active = _mainSlider.Node.Active = _previewSlider.Node.Active = _priceText.Node.Active = false;

    /// <summary>Blinks a preview of the gain, then fills the bar up to it.</summary>
    public void Fill(float value, Action? onFinish)
    {
        // The fields are replaced before the running routine is stopped, so an earlier fill that
        // is cut short doesn't report its end.
        _value = value;
        _onFinish = onFinish;
        StopAllRoutines();
        // A bar hidden by Hide can't show the animation, but the value and the callback still have
        // to arrive.
        if (_mainSlider.Node.ActiveInScene)
            StartRoutine(Grow());
        else
        {
            _mainSlider.Value = value;
            Finish();
        }
    }

    private IEnumerator Grow()
    {
        _previewSlider.Value = _value;
        _previewSlider.Alpha = 0;
        // With the template defaults, 2 blinks of 0.25 s in and 0.25 s out take 1 second. The
        // preview is left faded at 0.3, not hidden.
        for (int i = 0; i < BlinkingCount; i++)
        {
            _previewSlider.FadeTo(1, TimeForOneBlinking);
            yield return Yielders.WaitForSecondsRealtime(TimeForOneBlinking);
            _previewSlider.FadeTo(FADED, TimeForOneBlinking);
            yield return Yielders.WaitForSecondsRealtime(TimeForOneBlinking);
        }
        // Grows by 0.5 a second, so from 0.2 to 0.7 takes one second. A target at or below the
        // present value skips the loop, and the bar doesn't shrink.
        for (float heard = _mainSlider.Value; _mainSlider.Value < _value; )
        {
            // Min stops the bar exactly at the target, which also ends the loop.
            _mainSlider.Value = Math.Min(_value, _mainSlider.Value + GROWTH * Clock.Delta);
            // Sounds are at least 0.05 of the bar apart, about ten a second at this speed, however
            // high the frame rate.
            if (_mainSlider.Value >= heard + TICK)
            {
                heard = _mainSlider.Value;
                UiSystem.PlaySound("Count");
            }
            yield return null;
        }
        Finish();
    }

    private void Finish()
    {
        // Detached before the callback, so that a listener which the callback sets for the next
        // fill isn't wiped.
        OnValueChanged = delegate { };
        _onFinish?.Invoke();
    }
}
