namespace Grimwall;

/// <summary>One figure of a survival run's result, with its title.</summary>
public sealed class WindowInsanityRewardStatistic : Component
{
    [FromTemplate]
    private Label _titleLabel;

    [FromTemplate]
    private Label _valueLabel;

    [FromTemplate]
    private Color _specialColor;

    public void Init(string key, int value)
    {
        _titleLabel.Key = key;
        _valueLabel.Text = value.ToString();
    }

    public void SetSpecialColor() => _valueLabel.Color = _specialColor;
}
