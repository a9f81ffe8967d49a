namespace Grimwall;

/// <summary>The badge of a section, on the button or tab that leads to it.</summary>
public sealed class CommonNotificationGUI : NotificationGUI
{
    /// <summary>The window whose opening refreshes the badge.</summary>
    [FromTemplate]
    private WindowType _windowType;

    protected override void OnStart()
    {
        Events.OnWindowOpen += OnWindowOpen;
        NotificationManager.Attach(this);
        Setup();
    }

    protected override void OnDestroy()
    {
        Events.OnWindowOpen -= OnWindowOpen;
        NotificationManager.Detach(this);
    }

    public override void UpdateState() => Setup();

    private void OnWindowOpen(WindowBase window)
    {
        if (window.Type == _windowType)
            Setup();
    }

    private void Setup() => image.Enabled = NotificationManager.NeedShow(type);
}
