using System.Numerics;

namespace Grimwall;

/// The parent of all windows of a scene.
public class WindowsContainer : Component
{
    private Rect _content;
    private float _headerHeight = 100;

    public void AddWindow(WindowBase window)
    {
        if (window.Node.Parent != _content.Node) window.Node.SetParent(_content.Node, keepWorld: false);
        bool underHeader = window.Settings.HeaderType is HeaderType.FULL or HeaderType.BACK_AND_CURRENCY;
        window.OffsetMax = new(0, underHeader ? -_headerHeight : 0);
    }
    public void OnBackClick() => WindowsController.ActiveWindow?.BackBehaviour();
}

public sealed class WindowsContainerWithHeader : WindowsContainer
{
    private WindowsHeader _header;

    protected override void OnWake() => SetHeader(HeaderType.NO_HEADER);
    public void SetHeader(HeaderType type) => _header.SetHeaderType(type);
}

/// The menu's header: back button, currencies and tabs.
public sealed class WindowsHeader : Component
{
    private Rect _marker;
    /// The tab whose window opens at start.
    private HeaderTab? _defaultTab;
    private float _markerMoveTime = 1;
    private Node _blocker, _backButton, _currency, _tabsObject;
    private HeaderTab? _currentTab;
    private List<HeaderTab>? _tabs;

    protected override void OnEnable() => Events.OnWindowOpen += OnWindowOpen;
    protected override void OnDisable() => Events.OnWindowOpen -= OnWindowOpen;
    protected override void OnStart()
    {
        _tabs = Node.GetAllBelow<HeaderTab>(inactive: true);
        if (_defaultTab.IsAlive()) _defaultTab.ShowWindow();
    }
    private void OnWindowOpen(WindowBase window) => OnTabClick(window.Type);

    public void SetHeaderType(HeaderType type)
    {
        if (!Enum.IsDefined(type)) return;
        _backButton.Active = type != HeaderType.NO_HEADER;
        _currency.Active = type is HeaderType.FULL or HeaderType.BACK_AND_CURRENCY;
        _tabsObject.Active = type == HeaderType.FULL;
    }
    public void SetBlockHeader(bool blocked) => _blocker.Active = blocked;

    /// Marks the tab of that window, if it has one.
    public void OnTabClick(WindowType type)
    {
        if (_tabs?.Find(tab => tab.Window == type) is not { } tab) return;
        Rect place = tab.Get<Rect>()!;
        place.RebuildLayout();
        _marker.MoveTo(_marker.AnchoredPosition + place.PositionIn(_marker), _markerMoveTime);
        _marker.ResizeTo(place.Size, _markerMoveTime);
        _currentTab.Alive()?.Select(false);
        _currentTab = tab;
        tab.Select(true);
    }
    public void OnOptionsClick() => WindowsController.Show(WindowType.Options, new ParametersOptions(CategoryOptions.Common));
}

public sealed class HeaderTab : Component
{
    private WindowType _windowType;
    private IChanger _colorChanger;

    public WindowType Window => _windowType;
    public void Select(bool selected) => _colorChanger.Change(selected ? 1 : 0);
    public void ShowWindow() => WindowsController.Show(_windowType);
}

/// A button that opens a window.
public sealed class WindowOpener : Component
{
    private WindowType _windowType;
    public void Open() => WindowsController.Show(_windowType);
}

/// Switches the scene's lights off and on again, so that only a window's own lights shine on its model.
public sealed class WindowLight
{
    private readonly List<Light> _sceneLight = [];
    private Vector3 _sceneAmbientColor;

    public void DisableSceneLight(Color ambient, Node except)
    {
        _sceneLight.Clear();
        foreach (Light light in Node.FindAll<Light>())
        {
            if (!light.Enabled || light.Node == except || light.Node.IsBelow(except)) continue;
            _sceneLight.Add(light);
            light.Enabled = false;
        }
        _sceneAmbientColor = Atmosphere.Current.SkyLight;
        Atmosphere.Current.SkyLight = new(ambient.R, ambient.G, ambient.B);
    }
    public void EnableSceneLight()
    {
        Atmosphere.Current.SkyLight = _sceneAmbientColor;
        foreach (Light light in _sceneLight) light.Enabled = true;
    }
}

public readonly record struct ParametersGroupInvite;
public readonly record struct ParametersSearchBattle;
/// The section that the options open with.
public readonly record struct ParametersOptions(CategoryOptions Category);

[Dormant("Not built yet: the template of this empty window.")]
public sealed class WindowTeamBattle : WindowBase { public override WindowType Type => WindowType.TeamBattle; }
[Dormant("Not built yet: the template of this empty window.")]
public sealed class WindowGroupInvite : WindowBaseWithParameters<ParametersGroupInvite> { public override WindowType Type => WindowType.GroupInvite; }
[Dormant("Not built yet: the template of this empty window.")]
public sealed class WindowSearchBattle : WindowBaseWithParameters<ParametersSearchBattle> { public override WindowType Type => WindowType.SearchBattle; }
