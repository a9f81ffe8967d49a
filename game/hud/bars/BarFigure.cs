using System.Globalization;

namespace Grimwall;

/// <summary>Shows a bar's value as a number, in red when it is low.</summary>
public sealed class BarFigure : Component
{
    private const float LOW = 0.25f;

    [FromTemplate]
    private BaseProgressBar _bar;

    [FromTemplate]
    private Label _figure;

    [FromTemplate]
    private Color _color = "#F6EFE0";
    private Color _lowColor = "#FF5454";
    private int _shown = -1;

    protected override void OnWake()
    {
        _bar.OnProgressBarUpdated += Show;
        Show();
    }

    protected override void OnDestroy() => _bar.OnProgressBarUpdated = _bar.OnProgressBarUpdated - Show ?? delegate { };

    private void Show()
    {
        int value = (int)MathF.Ceiling(_bar.Value);
        _figure.Color = value < _bar.MaxValue * LOW ? _lowColor : _color;
        if (_shown == value)
            return;
        _shown = value;
        _figure.Text = value.ToString(CultureInfo.InvariantCulture);
    }
}
