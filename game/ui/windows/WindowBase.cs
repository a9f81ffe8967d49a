namespace Grimwall;

/// Something that opens over the scene. <see cref="WindowsController"/> makes it from its template and opens and closes it.
public abstract class WindowBase : Rect
{
    /// Each showing and hiding, also when nothing changes.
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
        if (CanvasGroup.IsAlive()) (CanvasGroup.Blocks, CanvasGroup.Interactable) = (visible, visible);
        OnChangedVisible(visible);
    }
    /// What the back key and the header's back button do.
    public virtual void BackBehaviour() => WindowsController.Close(this);
}

public abstract class WindowBaseWithParameters<T> : WindowBase
{
    public virtual void ShowWithParameters(T parameters) => Show();
}
