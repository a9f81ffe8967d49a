/*
 * Names the two ways to write a bar's value and keeps a label in step with a bar.
 */
using System.Globalization;

namespace Grimwall;

public enum ValueFormat
{
    OnlyValue = 0,
    WithMaxValue = 1,
}

[Dormant("No progress bar has a label of this kind.")]
public sealed class ProgressBarAbsoluteLabel : Component
{
    [FromTemplate]
    private BaseProgressBar _progressBar;

    [FromTemplate]
    private Label _value;

    /// <summary>
    /// Assigned and not added, so it replaces the callback set before.
    /// </summary>
    protected override void OnWake() => _progressBar.OnProgressBarUpdated = Show;

    private void Show() =>
        _value.Text = string.Create(CultureInfo.InvariantCulture, $"{_progressBar.Value}/{_progressBar.MaxValue}");
}
