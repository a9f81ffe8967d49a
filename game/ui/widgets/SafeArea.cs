/*
 * Turns the screen's safe area into anchors for its Rect. Fit runs on wake, and OnFrame repeats it
 * when the screen turns between upright and wide.
 */
namespace Grimwall;

/// <summary>
/// Fits a full-screen element into the screen's safe area, by default with equal insets on opposite sides.
/// </summary>
[Dormant("Desktop screens have no cut-outs.")]
public sealed class SafeArea : Component
{
    [FromTemplate]
    private bool _verticalSymmetry = true;

    [FromTemplate]
    private bool _horizontalSymmetry = true;
    private bool? _lastOritentation;

    /// <summary>
    /// A square screen counts as wide.
    /// </summary>
    private static bool IsUpright => Screen.Height > Screen.Width;

    protected override void OnWake() => Fit();

    protected override void OnFrame()
    {
        if (IsUpright != _lastOritentation)
            Fit();
    }

    private void Fit()
    {
        _lastOritentation = IsUpright;
        Box safe = Screen.SafeArea;
        Vector2 screen = new(Screen.Width, Screen.Height),
            min = safe.Min,
            max = safe.Max;
        if (_horizontalSymmetry)
            (min.X, max.X) = Even(min.X, max.X, screen.X);
        if (_verticalSymmetry)
            (min.Y, max.Y) = Even(min.Y, max.Y, screen.Y);
        Rect rect = Get<Rect>()!;
        // Dividing by the screen size turns pixels into the fractions that anchors use.
        rect.AnchorMin = min / screen;
        rect.AnchorMax = max / screen;
    }

    private static (float, float) Even(float low, float high, float whole)
    {
        // The larger inset is used on both sides: low 40 and high 980 of 1000 give insets of 40
        // and 20, so the result is 40 and 960.
        float inset = Math.Max(low, whole - high);
        return (inset, whole - inset);
    }
}
