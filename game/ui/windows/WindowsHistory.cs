namespace Grimwall;

/// <summary>The stack of open windows, with the top one last.</summary>
public sealed class WindowsHistory
{
    private readonly List<WindowBase> _windowsHistory = [];

    public WindowBase? ActiveWindow { get; private set; }

    /// <summary>The topmost window that isn't a pop-up. The menu's room is seen behind it.</summary>
    public WindowBase? FullWindow => _windowsHistory.FindLast(window => !window.Settings.Popup);
    public int WindowsCount => _windowsHistory.Count;

    public bool IsWindowExist(WindowType type) =>
        _windowsHistory.Exists(window => window.IsAlive() && window.Type == type);

    public bool Has(WindowBase window) => _windowsHistory.Contains(window);

    public void AddWindowToHistory(WindowBase window)
    {
        if (_windowsHistory is [.., var top] && Replaces(window, top))
        {
            top.Close();
            _windowsHistory.Remove(window);
            _windowsHistory.Remove(top);
        }
        else
            _windowsHistory.Remove(window);
        _windowsHistory.Add(window);
    }

    private static bool Replaces(WindowBase window, WindowBase top)
    {
        if (!top.IsAlive() || top == window)
            return false;
        int group = window.Settings.LayerGroup;
        return group != -1 && group == top.Settings.LayerGroup;
    }

    public void RemoveFromHistory(WindowBase window)
    {
        _windowsHistory.RemoveAll(other => other == window);
        ActivateWindowsInHistory();
    }

    /// <summary>
    /// Shows the top window, the one below it when the top is a pop-up, and the full window behind them; hides the rest.
    /// </summary>
    public void ActivateWindowsInHistory()
    {
        _windowsHistory.RemoveAll(window => !window.IsAlive());
        WindowBase[] windows = [.. _windowsHistory]; // they may open or close others
        WindowBase? full = FullWindow;
        for (int i = 0; i < windows.Length; i++)
        {
            bool isTop = i == windows.Length - 1;
            bool isUnderPopup = i == windows.Length - 2 && windows[^1].Settings.Popup;
            windows[i].SetVisible(isTop || isUnderPopup || windows[i] == full);
        }
        ActiveWindow = windows.Length > 0 ? windows[^1] : null;
    }
}
