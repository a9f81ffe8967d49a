/*
 * Shows one value on two sliders, so that the gap between them marks a change. SetBar starts a
 * routine in which one slider jumps to the new ratio, while the other waits for _showTime and then
 * slides there over _changeTime. On a loss _bar jumps first, on a gain _changeBar does. SetValues
 * and OnDisable stop the routine and bring both sliders together through Settle.
 */
namespace Grimwall;

/// <summary>A progress bar that highlights the amount lost or gained for a moment, then catches up.</summary>
public sealed class ProgressBarWithChangeVisualization : SimpleProgressBar
{
    [FromTemplate]
    private Slider _changeBar;

    [FromTemplate]
    private float _changeTime = 1;

    [FromTemplate]
    private float _showTime = 1;

    /// <summary>The colour of an amount gained; null for that of an amount lost.</summary>
    [FromTemplate]
    private Color? _gainColor;
    private Color? _lossColor;
    private Routine? _animation;

    public override float Value
    {
        get => _value;
        set
        {
            Limit(value);
            OnProgressBarUpdated();
        }
    }

    public override void SetValues(float value, float min, float max)
    {
        StopRoutine(_animation); // it leads to where the bar stood before
        base.SetValues(value, min, max);
        Settle();
    }

    private void Settle()
    {
        // The tweens stop first, or they would go on moving the sliders away from the ratio set
        // below.
        Tween.Stop(_bar, "value");
        Tween.Stop(_changeBar, "value");
        _bar.Value = GetRatio();
        _changeBar.Value = _bar.Value;
    }

    public void SetBar(float value)
    {
        if (!Node.ActiveInScene)
        {
            Value = value;
            Settle();
            return;
        }
        StopRoutine(_animation);
        // Compared before the routine starts, because the routine sets Value. An equal value
        // counts as a gain.
        bool isLoss = value < _value;
        // Remembered once, before the first recolouring; afterwards the slider may already carry
        // the gain colour.
        _lossColor ??= _changeBar.Color;
        _changeBar.Color = isLoss ? _lossColor.Value : _gainColor ?? _lossColor.Value;
        _animation = StartRoutine(isLoss ? Decrease(value) : Increase(value));
    }

    private IEnumerator Decrease(float value)
    {
        Value = value;
        // A slide left over from an earlier gain would fight the jump.
        Tween.Stop(_bar, "value");
        _bar.Value = GetRatio();
        yield return Yielders.WaitForSeconds(_showTime);
        _changeBar.ValueTo(_bar.Value, _changeTime);
    }

    private IEnumerator Increase(float value)
    {
        Value = value;
        float ratio = GetRatio();
        Tween.Stop(_changeBar, "value");
        _changeBar.Value = ratio;
        yield return Yielders.WaitForSeconds(_showTime);
        _bar.ValueTo(ratio, _changeTime);
    }

    protected override void OnDisable()
    {
        // A routine stopped midway would leave the sliders apart, so they are settled here.
        if (_animation is null)
            return;
        StopRoutine(_animation);
        Settle();
    }
}
