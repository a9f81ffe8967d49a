/*
 * Clamps a value between two limits and passes its share of the range to a display. Setting Value
 * limits it, calls FillBar and then runs the update action, even if nothing changed.
 * SimpleProgressBar draws the ratio on a slider, at once or by a glide.
 */
namespace Grimwall;

/// <summary>Base of a progress bar: a value clamped between a minimum and a maximum.</summary>
public abstract class BaseProgressBar : Component
{
    public Action OnProgressBarUpdated = delegate { };
    public float MinValue;
    public float MaxValue = 1;
    protected float _value;

    public virtual float Value
    {
        get => _value;
        set
        {
            Limit(value);
            FillBar();
            OnProgressBarUpdated();
        }
    }

    protected void Limit(float value) =>
        _value =
            value < MinValue ? MinValue
            : value > MaxValue ? MaxValue
            : value;

    public virtual void SetValues(float value, float min, float max)
    {
        // The limits go first, because setting Value clamps against them.
        MinValue = min;
        MaxValue = max;
        Value = value;
    }

    protected abstract void FillBar();

    /// <summary>
    /// A value of 150 between 100 and 300 gives 50 / 200 = 0.25.
    /// </summary>
    public float GetRatio() => MaxValue == 0 ? 0 : (_value - MinValue) / (MaxValue - MinValue);
}

public class SimpleProgressBar : BaseProgressBar
{
    [FromTemplate]
    protected Slider _bar;

    /// <summary>Seconds that the bar takes to reach a new value.</summary>
    [FromTemplate]
    private float _glideTime;

    protected override void FillBar()
    {
        if (_glideTime > 0)
            _bar.ValueTo(GetRatio(), _glideTime, realTime: true);
        else if (_bar.Value != GetRatio())
            _bar.Value = GetRatio();
    }

    public void AddOnChangeAction(Action action) => _bar.Changed += _ => action();

    public float Width => _bar.FillSize.X;
    public float Height => _bar.FillSize.Y;
}
