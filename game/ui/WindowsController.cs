/*
 * Names the window type and logs each request to show one.
 */
namespace Grimwall;

public enum WindowType { Market = 15 }

/// Opens and closes windows.
public static class WindowsController
{
    public static void Show(WindowType type, object? parameters) => Log.Info($"Window {type}");
}
