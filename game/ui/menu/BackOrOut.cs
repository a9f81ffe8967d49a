namespace Grimwall;

/// <summary>Switches the back button's icon to "exit" while a base window is on top.</summary>
public sealed class BackOrOut : Component
{
    [FromTemplate]
    private Sprite _back;

    [FromTemplate]
    private Sprite _out;

    protected override void OnEnable()
    {
        Events.OnWindowActive += Show;
        Show(WindowsController.ActiveWindow);
    }

    protected override void OnDisable() => Events.OnWindowActive -= Show;

    private void Show(WindowBase? window)
    {
        Sprite icon = window is { Settings.IsBase: true } ? _out : _back;
        if (Get<Button>() is { } button && button.Icon != icon)
            button.Icon = icon;
    }
}
