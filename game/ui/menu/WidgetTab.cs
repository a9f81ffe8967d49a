namespace Grimwall;

/// <summary>The mark of one page under the carousel.</summary>
public sealed class WidgetTab : Component
{
    [FromTemplate]
    private Image _fill;

    public void Fill(float amount, FillFrom origin, float seconds)
    {
        _fill.FillFrom = origin;
        _fill.FillTo(amount, seconds);
    }
}
