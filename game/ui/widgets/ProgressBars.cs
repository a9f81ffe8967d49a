using System.Collections;
using System.Globalization;

namespace Grimwall;

/// Base of a progress bar: a value clamped between a minimum and a maximum.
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
    protected void Limit(float value) => _value = value < MinValue ? MinValue : value > MaxValue ? MaxValue : value;

    public virtual void SetValues(float value, float min, float max)
    {
        (MinValue, MaxValue) = (min, max);
        Value = value;
    }
    protected abstract void FillBar();
    public float GetRatio() => MaxValue == 0 ? 0 : (_value - MinValue) / (MaxValue - MinValue);
}

public class SimpleProgressBar : BaseProgressBar
{
    protected Slider _bar;

    protected override void FillBar() { if (_bar.Value != GetRatio()) _bar.Value = GetRatio(); }
    public void AddOnChangeAction(Action action) => _bar.Changed += _ => action();
    public float Width => _bar.FillSize.X;
    public float Height => _bar.FillSize.Y;
}

/// A progress bar that highlights the amount lost or gained for a moment, then catches up.
public sealed class ProgressBarWithChangeVisualization : SimpleProgressBar
{
    private Slider _changeBar;
    private float _changeTime = 1, _showTime = 1;
    private Routine? _animation;

    public override float Value
    {
        get => _value;
        set { Limit(value); OnProgressBarUpdated(); }
    }
    public override void SetValues(float value, float min, float max)
    {
        StopRoutine(_animation);        // it leads to where the bar stood before
        base.SetValues(value, min, max);
        Settle();
    }
    private void Settle()
    {
        Tween.Stop(_bar, "value");
        Tween.Stop(_changeBar, "value");
        _bar.Value = GetRatio();
        _changeBar.Value = _bar.Value;
    }

    public void SetBar(float value)
    {
        if (!Node.ActiveInScene) { Value = value; Settle(); return; }
        StopRoutine(_animation);
        _animation = StartRoutine(value < _value ? Decrease(value) : Increase(value));
    }
    private IEnumerator Decrease(float value)
    {
        Value = value;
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
        if (_animation is null) return;
        StopRoutine(_animation);
        Settle();
    }
}

public enum ValueFormat { OnlyValue = 0, WithMaxValue = 1 }

public class ProgressBarWithText : Component
{
    protected SimpleProgressBar _bar;
    /// Shown in place of the bar when it is full.
    private Node? _fullBar;
    protected Label _value;
    private Label? _fullValue;
    protected ValueFormat _format;

    public float Value => _bar.Value;

    protected override void OnStart() => _bar.AddOnChangeAction(UpdateText);

    public virtual void SetValues(float value, float min, float max)
    {
        if (_fullBar.IsAlive()) _fullBar.Active = value >= max;
        _bar.Node.Active = !(_fullBar.IsAlive() && value >= max);
        _bar.SetValues(value, min, max);
        UpdateText();
    }
    public void SetValuesRounded(float value, float min, float max) => SetValues(MathF.Round(value), MathF.Round(min), MathF.Round(max));

    public virtual void UpdateText()
    {
        bool full = _bar.Value >= _bar.MaxValue;
        if (_fullBar.IsAlive() && _fullValue.IsAlive()) _fullValue.Node.Active = full;
        _value.Node.Active = !(full && _fullValue.IsAlive());
        string text = _format == ValueFormat.WithMaxValue ? $"{Number(_bar.Value)}/{Number(_bar.MaxValue)}" : Number(_bar.Value);
        if (_value.Text == text) return;
        _value.Text = text;
        if (_fullValue.IsAlive()) _fullValue.Text = text;
    }
    protected static string Number(float value) => value.ToString(CultureInfo.InvariantCulture);
}

/// A progress bar that compares its value with another, such as the one after an upgrade.
public sealed class ProgressBarChangeWithText : ProgressBarWithText
{
    private SimpleProgressBar _changeBar;

    public override void SetValues(float value, float min, float max)
    {
        _changeBar.SetValues(value, min, max);
        base.SetValues(value, min, max);
    }
    public void SetChangeValue(float value)
    {
        _changeBar.Value = value;
        UpdateText();
    }
    public void SetChangeValueRounded(float value) => SetChangeValue(MathF.Round(value));

    public override void UpdateText()
    {
        float main = _bar.Value, change = _changeBar.Value;
        if (MathF.Abs(main - change) < 0.001f) { base.UpdateText(); return; }
        string arrow = change <= main ? "down" : _format == ValueFormat.WithMaxValue ? "up" : "right";
        _value.Text = _format == ValueFormat.WithMaxValue
            ? $"<sprite name=\"{arrow}\">{Number(change)}/{Number(_changeBar.MaxValue)}"
            : $"{Number(main)} <sprite name=\"{arrow}\">{Number(change)}";
    }
}

public sealed class ProgressBarWithTextColored : ProgressBarWithText
{
    private Color _currentValueColor, _maxValueColor;
    private string _currentColor = "", _maxColor = "";

    protected override void OnEnable()
    {
        _currentColor = Or(_currentValueColor).Hex;
        _maxColor = Or(_maxValueColor).Hex;
    }
    private Color Or(Color color) => color == default ? _value.Color : color;

    public override void UpdateText() =>
        _value.Text = _format == ValueFormat.WithMaxValue ? $"<color=#{_currentColor}>{Number(_bar.Value)}<color=#{_maxColor}>/{Number(_bar.MaxValue)}" : Number(_bar.Value);
}

[Dormant("No progress bar has a label of this kind.")]
public sealed class ProgressBarAbsoluteLabel : Component
{
    private BaseProgressBar _progressBar;
    private Label _value;

    protected override void OnWake() => _progressBar.OnProgressBarUpdated = Show;
    private void Show() => _value.Text = string.Create(CultureInfo.InvariantCulture, $"{_progressBar.Value}/{_progressBar.MaxValue}");
}
