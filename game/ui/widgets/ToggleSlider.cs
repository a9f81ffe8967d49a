/*
 * Turns a slider into a switch worked by clicks. OnWake finds the slider and the optional colour
 * changer and then marks the toggle as ready; Set waits for that, while IsOn needs it done
 * already. A click raises the event and then animates, whereas setting IsOn jumps to the state and
 * raises nothing.
 */
namespace Grimwall;

/// <summary>An on/off switch drawn as a slider; a value above 0.5 is on.</summary>
public sealed class ToggleSlider : Component, IPointerClick
{
    [FromTemplate]
    private float _changeTime = 0.12f;
    private Slider _slider;
    private ColorChanger? _colorChanger;
    private bool _initialized;
    private readonly WaitEndOfFrame _waiter = new();

    public event Action<bool> OnValueChanged = delegate { };

    protected override void OnWake()
    {
        _slider = Get<Slider>()!;
        _slider.Enabled = false; // clicked, not dragged
        _colorChanger = Get<ColorChanger>();
        _initialized = true;
    }

    public bool IsOn
    {
        get => _slider.Value > 0.5f;
        set
        {
            // A movement still running from a click would overwrite the value set here.
            Tween.Stop(_slider, "value");
            _slider.Value = value ? _slider.MaxValue : _slider.MinValue;
            _colorChanger.Alive()?.Change((int)_slider.Value);
        }
    }

    /// <summary>Sets the state, waiting if the toggle hasn't woken yet.</summary>
    public void Set(bool state) => CoroutineContainer.Start(SetWhenReady(state));

    private IEnumerator SetWhenReady(bool state)
    {
        // The routine runs on CoroutineContainer, so it has to check for itself whether the toggle
        // was destroyed during the wait.
        while (!_initialized)
        {
            yield return _waiter;
            if (!this.IsAlive())
                yield break;
        }
        IsOn = state;
    }

    void IPointerClick.OnPointerClick(Pointer pointer)
    {
        if (!_slider.Interactable)
            return;
        UiSystem.PlaySound(_slider.Sound);
        // Read before the handlers run, so the target stays the same even if one of them sets
        // IsOn.
        bool wasOn = IsOn;
        OnValueChanged(!wasOn);
        float target = wasOn ? _slider.MinValue : _slider.MaxValue;
        _slider.ValueTo(target, _changeTime);
        _colorChanger.Alive()?.ChangeOverTime((int)target, _changeTime);
    }
}
