namespace Grimwall;

/// <summary>A button that opens a window.</summary>
public sealed class WindowOpener : Component
{
    [FromTemplate]
    private WindowType _windowType;

    public void Open() => WindowsController.Show(_windowType);
}
