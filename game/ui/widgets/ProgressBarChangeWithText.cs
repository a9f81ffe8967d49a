namespace Grimwall;

/// <summary>A progress bar that compares its value with another, such as the one after an upgrade.</summary>
public sealed class ProgressBarChangeWithText : ProgressBarWithText
{
    [FromTemplate]
    private SimpleProgressBar _changeBar;

    /// <summary>Covers what both values have, so that only the gain or the loss shows in its colour.</summary>
    [FromTemplate]
    private SimpleProgressBar? _commonBar;

    public override void SetValues(float value, float min, float max)
    {
        _changeBar.SetValues(value, min, max);
        _commonBar?.SetValues(value, min, max);
        base.SetValues(value, min, max);
    }

    public void SetChangeValue(float value)
    {
        _changeBar.Value = value;
        _commonBar?.Value = Math.Min(value, _bar.Value);
        UpdateText();
    }

    public void SetChangeValueRounded(float value) => SetChangeValue(MathF.Round(value));

    public override void UpdateText()
    {
        float main = _bar.Value,
            change = _changeBar.Value;
        if (MathF.Abs(main - change) < 0.001f)
        {
            base.UpdateText();
            return;
        }
        string arrow =
            change <= main ? "down"
            : _format == ValueFormat.WithMaxValue ? "up"
            : "right";
        _value.Text =
            _format == ValueFormat.WithMaxValue
                ? $"<sprite name=\"{arrow}\">{Number(change)}/{Number(_changeBar.MaxValue)}"
                : $"{Number(main)} <sprite name=\"{arrow}\">{Number(change)}";
    }
}
