/*
 * Redraws a number and its colour whenever the main bar or the optional surplus bar reports a
 * change. The handler is added to both on wake and removed on destroy, and the text is rewritten
 * only when the rounded sum differs from the last one shown.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>Shows a bar's value as a number, in red when it is low.</summary>
public sealed class BarFigure : Component
{
    private const float LOW = 0.25f;

    [FromTemplate]
    private BaseProgressBar _bar;

    /// <summary>Holds what lies above the bar's maximum, which counts into the number.</summary>
    [FromTemplate]
    private BaseProgressBar? _surplusBar;

    [FromTemplate]
    private Label _figure;

    [FromTemplate]
    private Color _color = "#F6EFE0";
    private Color _lowColor = "#FF5454";
    private Color _surplusColor = "#25C2A0";
    /// <summary>
    /// No value from zero up matches -1, so the first Show writes its text.
    /// </summary>
    private int _shown = -1;

    protected override void OnWake()
    {
        _bar.OnProgressBarUpdated += Show;
        _surplusBar?.OnProgressBarUpdated += Show;
        Show();
    }

    protected override void OnDestroy()
    {
        // Removing the last handler yields null; the empty delegate keeps the field callable.
        _bar.OnProgressBarUpdated = _bar.OnProgressBarUpdated - Show ?? delegate { };
        _surplusBar?.OnProgressBarUpdated = _surplusBar.OnProgressBarUpdated - Show ?? delegate { };
    }

    private void Show()
    {
        float surplus = _surplusBar?.Value ?? 0;
        // Rounded up, so 0.2 still shows as 1 and not 0.
        int value = (int)MathF.Ceiling(_bar.Value + surplus);
        // Surplus wins over low. With a maximum of 100, 24 is low and 25 isn't. Set before the
        // early return, since the colour can change while the number stays.
        _figure.Color =
            surplus > 0 ? _surplusColor
            : value < _bar.MaxValue * LOW ? _lowColor
            : _color;
        if (_shown == value)
            return;
        _shown = value;
        _figure.Text = value.ToString(CultureInfo.InvariantCulture);
    }
}
