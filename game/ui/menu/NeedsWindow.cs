namespace Grimwall;

/// <summary>Hides its node when the window that it opens doesn't exist.</summary>
public sealed class NeedsWindow : Component
{
    [FromTemplate]
    private WindowType _windowType;

    protected override void OnWake() => Node.Active = WindowsController.Exists(_windowType);
}
