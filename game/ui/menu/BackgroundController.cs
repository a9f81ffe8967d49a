namespace Grimwall;

/// <summary>The background objects that are shown behind one window.</summary>
public sealed class BackgroundState
{
    public WindowType WindowType;
    public List<Node> ObjectsForActivate = [];
}

/// <summary>Switches the menu's background with the full window; windows without their own use the default.</summary>
public sealed class BackgroundController : Component
{
    [FromTemplate]
    private List<Node> _default = [];

    [FromTemplate]
    private List<BackgroundState> _states = [];

    protected override void OnEnable() => Events.OnWindowActive += OnWindowActive;

    protected override void OnDisable() => Events.OnWindowActive -= OnWindowActive;

    private void OnWindowActive(WindowBase? active)
    {
        if (WindowsController.FullWindow is not { } window)
            return;
        BackgroundState? state = _states.Find(state => state.WindowType == window.Type);
        foreach (BackgroundState other in _states)
        foreach (Node thing in other.ObjectsForActivate)
            thing.Active = false;
        foreach (Node thing in _default)
            thing.Active = state is null;
        if (state is not null)
            foreach (Node thing in state.ObjectsForActivate)
                thing.Active = true;
    }
}
