/*
 * Shows the header parts that a header type asks for and marks the tab of the active window. The
 * controller sets the type through its container, while the marking follows the OnWindowActive
 * event, so it is right however a window was opened. Tabs only ask the controller to show their
 * window; the marker moves when the event comes back.
 */
namespace Grimwall;

/// <summary>The menu's header: back button, currencies and tabs.</summary>
public sealed class WindowsHeader : Component
{
    [FromTemplate]
    private Rect _marker;

    /// <summary>The tab whose window opens at start.</summary>
    [FromTemplate]
    private HeaderTab? _defaultTab;

    [FromTemplate]
    private float _markerMoveTime = 1;

    [FromTemplate]
    private Node _blocker;

    [FromTemplate]
    private Node _backButton;

    [FromTemplate]
    private Node _currency;

    [FromTemplate]
    private Node _tabsObject;
    private HeaderTab? _currentTab;
    private List<HeaderTab>? _tabs;

    protected override void OnEnable() => Events.OnWindowActive += OnWindowActive;

    protected override void OnDisable() => Events.OnWindowActive -= OnWindowActive;

    protected override void OnStart()
    {
        // Inactive tabs are included because the tabs' parent is switched off for header types
        // other than FULL. The list must be filled before the default tab opens its window, or
        // that tab could not be found and marked.
        _tabs = Node.GetAllBelow<HeaderTab>(inactive: true);
        if (_defaultTab.IsAlive())
            _defaultTab.ShowWindow();
    }

    private void OnWindowActive(WindowBase? window)
    {
        // Null means that no window is active; the last marking then stays.
        if (window is not null)
            OnTabClick(window.Type);
    }

    /// <summary>
    /// An undefined value leaves the header as it is. BACK_AND_CURRENCY, for example, shows the
    /// back button and the currencies but hides the tabs.
    /// </summary>
    public void SetHeaderType(HeaderType type)
    {
        if (!Enum.IsDefined(type))
            return;
        _backButton.Active = type != HeaderType.NO_HEADER;
        _currency.Active = type is HeaderType.FULL or HeaderType.BACK_AND_CURRENCY;
        _tabsObject.Active = type == HeaderType.FULL;
    }

    public void SetBlockHeader(bool blocked) => _blocker.Active = blocked;

    /// <summary>Marks the tab of that window, if it has one.</summary>
    public void OnTabClick(WindowType type)
    {
        // Windows without a tab, and calls before OnStart, leave the marking unchanged.
        if (_tabs?.Find(tab => tab.Window == type) is not { } tab)
            return;
        Rect place = tab.Get<Rect>()!;
        // The layout is rebuilt first, so that the position and size read below are current.
        place.RebuildLayout();
        _marker.MoveTo(_marker.AnchoredPosition + place.PositionIn(_marker), _markerMoveTime);
        _marker.ResizeTo(place.Size, _markerMoveTime);
        // Deselecting comes before selecting, so that choosing the current tab again leaves it
        // selected.
        _currentTab.Alive()?.Select(false);
        _currentTab = tab;
        tab.Select(true);
    }

    public void OnOptionsClick() =>
        WindowsController.Show(WindowType.Options, new ParametersOptions(CategoryOptions.Common));
}

public sealed class HeaderTab : Component
{
    [FromTemplate]
    private WindowType _windowType;

    [FromTemplate]
    private IChanger _colorChanger;

    public WindowType Window => _windowType;

    public void Select(bool selected) => _colorChanger.Change(selected ? 1 : 0);

    public void ShowWindow()
    {
        // the lobby lies under all windows: lifting it above them would leave them open
        if (_windowType == WindowType.Lobby && WindowsController.IsWindowOpened(_windowType))
            WindowsController.CloseAll();
        WindowsController.Show(_windowType);
    }
}
