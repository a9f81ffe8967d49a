namespace Grimwall;

/// <summary>Base of the windows in the test range's panel.</summary>
public abstract class TestRangeWindow : Component
{
    /// <summary>The button that selects this window; the panel creates it when the template names none.</summary>
    public Button? Button;

    public Rect RectTransform => Get<Rect>()!;

    public virtual void Init() { }

    public virtual void Hide() { }
}
