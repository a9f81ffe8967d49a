using System.Numerics;

namespace Grimwall;

/// A button that opens a window.
public sealed class WindowOpener : Component
{
    [FromTemplate] private WindowType _windowType;
    public void Open() => WindowsController.Show(_windowType);
}
