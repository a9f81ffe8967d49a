/*
 * Joins a bar with a label that spells out its value, with or without the maximum. SetValues sets
 * the bar and refreshes the text, and the action added in OnStart calls UpdateText when the bar
 * reports a change. A template may add a node that replaces the full bar and a label for that
 * state. The coloured variant overrides the text and prepares its colours when enabled.
 */
using System.Globalization;

namespace Grimwall;

public class ProgressBarWithText : Component
{
    [FromTemplate]
    protected SimpleProgressBar _bar;

    /// <summary>Shown in place of the bar when it is full.</summary>
    [FromTemplate]
    private Node? _fullBar;

    [FromTemplate]
    protected Label _value;

    [FromTemplate]
    private Label? _fullValue;

    [FromTemplate]
    protected ValueFormat _format;

    public float Value => _bar.Value;

    protected override void OnStart() => _bar.AddOnChangeAction(UpdateText);

    public virtual void SetValues(float value, float min, float max)
    {
        if (_fullBar.IsAlive())
            _fullBar.Active = value >= max;
        // The bar gives way only to a live full node; without one it stays visible even at its
        // maximum.
        _bar.Node.Active = !(_fullBar.IsAlive() && value >= max);
        _bar.SetValues(value, min, max);
        UpdateText();
    }

    public void SetValuesRounded(float value, float min, float max) =>
        SetValues(MathF.Round(value), MathF.Round(min), MathF.Round(max));

    public virtual void UpdateText()
    {
        bool full = _bar.Value >= _bar.MaxValue;
        if (_fullBar.IsAlive() && _fullValue.IsAlive())
            _fullValue.Node.Active = full;
        // The usual label is hidden at full only if another label is there to take over.
        _value.Node.Active = !(full && _fullValue.IsAlive());
        string text =
            _format == ValueFormat.WithMaxValue ? $"{Number(_bar.Value)}/{Number(_bar.MaxValue)}" : Number(_bar.Value);
        if (_value.Text == text)
            return;
        _value.Text = text;
        if (_fullValue.IsAlive())
            _fullValue.Text = text;
    }

    /// <summary>
    /// The invariant culture keeps the decimal point, so 2.5 doesn't become 2,5 in some regions.
    /// </summary>
    protected static string Number(float value) => value.ToString(CultureInfo.InvariantCulture);
}

public sealed class ProgressBarWithTextColored : ProgressBarWithText
{
    [FromTemplate]
    private Color _currentValueColor;

    [FromTemplate]
    private Color _maxValueColor;
    private string _currentColor = "";
    private string _maxColor = "";

    protected override void OnEnable()
    {
        // The hex strings are made once per enabling, so a later change of the label's colour
        // shows only after the next one.
        _currentColor = Or(_currentValueColor).Hex;
        _maxColor = Or(_maxValueColor).Hex;
    }

    /// <summary>
    /// A colour left at its default counts as not chosen, and the label's own colour takes its
    /// place.
    /// </summary>
    private Color Or(Color color) => color == default ? _value.Color : color;

    /// <summary>
    /// The second tag takes over at the slash: in 30/50 the 30 has the current colour and "/50" the
    /// maximum's.
    /// </summary>
    public override void UpdateText() =>
        _value.Text =
            _format == ValueFormat.WithMaxValue
                ? $"<color=#{_currentColor}>{Number(_bar.Value)}<color=#{_maxColor}>/{Number(_bar.MaxValue)}"
                : Number(_bar.Value);
}
