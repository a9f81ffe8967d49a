namespace Engine;

/// <summary>
/// Shows or hides an element and its children. While the canvas is disabled they are not drawn and get no pointer
/// input, but their components keep running.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>The sort order among root elements: higher ones are drawn on top.</summary>
    public int Order
    {
        get;
        set
        {
            field = value;
            UiSystem.RootsMoved = true;
        }
    }

    internal override void OnAttach()
    {
        if (Node.Rect is { } rect)
            rect.Canvas = this;
        else
            Log.Error($"{Node}: a canvas needs an element");
    }
}
