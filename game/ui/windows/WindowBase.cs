namespace Grimwall;

/// <summary>
/// Base of all windows. <see cref="WindowsController"/> creates them from templates, and opens and closes them.
/// </summary>
public abstract class WindowBase : Rect
{
    /// <summary>Called whenever the visibility is set, even when it doesn't change.</summary>
    public Action<bool> OnChangedVisible = delegate { };

    public SingleWindowSettings Settings { get; private set; }
    public Canvas Canvas { get; private set; }
    public Group? CanvasGroup { get; private set; }

    public abstract WindowType Type { get; }

    public virtual void Init(SingleWindowSettings settings)
    {
        Settings = settings;
        Canvas = Get<Canvas>()!;
        CanvasGroup = Get<Group>();
    }

    public virtual void Show() => SetVisible(true);

    public virtual void Close() => SetVisible(false);

    public virtual void SetVisible(bool visible)
    {
        Canvas.Enabled = visible;
        if (CanvasGroup.IsAlive())
        {
            CanvasGroup.Blocks = visible;
            CanvasGroup.Interactable = visible;
        }
        OnChangedVisible(visible);
    }

    /// <summary>What the back key and the header's back button do.</summary>
    public virtual void BackBehaviour() => WindowsController.Close(this);
}

public abstract class WindowBaseWithParameters<T> : WindowBase
{
    public virtual void ShowWithParameters(T parameters) => Show();
}
