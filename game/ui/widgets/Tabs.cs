namespace Grimwall;

/// Base of one tab button, with the category that it selects.
public abstract class TabBase<T> : Component where T : struct
{
    private T _category;

    public T Category => _category;
    public Button Button { get; private set; }
    public IChanger Changer { get; private set; }

    public void Init()
    {
        Button = Get<Button>()!;
        Changer = Get<IChanger>()!;
    }
    internal void Show(bool selected)
    {
        Button.Enabled = !selected;
        Changer.Change(selected);
    }
}

/// Base of a tab bar: keeps one tab selected and notifies its window of each change.
public abstract class TabsController<TTab, TCategory> : Component where TTab : TabBase<TCategory> where TCategory : struct
{
    private TTab _defaultCategory;
    private bool selectDefaultOnAwake = true;
    private bool selectDefaultOnStart = false;
    private TTab? _currentTab;

    public List<TTab> Tabs { get; private set; } = [];
    public TTab DefaultCategory => _defaultCategory;
    /// The window's callback for a change of tab.
    public Action<TTab>? Action { get; set; }

    protected override void OnWake()
    {
        Tabs = Node.GetAllBelow<TTab>();
        foreach (TTab tab in Tabs)
        {
            tab.Init();
            tab.Button.Click += () => OnPress(tab);
            tab.Show(false);
        }
        if (selectDefaultOnAwake) SelectDefault();
    }
    protected override void OnStart() { if (selectDefaultOnStart) SelectDefault(); }

    protected virtual void OnPress(TTab tab) => SelectCategory(tab);

    public void SelectDefault() => SelectCategory(_defaultCategory);
    public void SelectCategory(TTab? tab)
    {
        if (!tab.IsAlive()) { ZQDebug.LogWarning("Trying to select null tab", LogContext.General); return; }
        UiSystem.Focus(tab.Button, shown: false);
        OnCategoryChange(tab);
    }
    protected void SelectTab(TCategory category)
    {
        if (Tabs.Find(tab => EqualityComparer<TCategory>.Default.Equals(tab.Category, category)) is { } found) SelectCategory(found);
    }

    /// Calls the window's callback, then updates the tab buttons.
    public virtual void OnCategoryChange(TTab tab)
    {
        Action?.Invoke(tab);
        _currentTab.Alive()?.Show(false);
        _currentTab = tab;
        tab.Show(true);
    }
}

public enum CategoryChat { Global = 0, Party = 1 }
[Dormant("Not built yet: the chat window.")]
public sealed class TabChat : TabBase<CategoryChat>;
[Dormant("Not built yet: the chat window.")]
public sealed class TabsControllerChat : TabsController<TabChat, CategoryChat>;

public enum CategoryContracts { Undefined = 0, Leagues = 1, MainMissions = 2, DailyMissions = 3, Storage = 4 }
[Dormant("Not built yet: the contracts window.")]
public sealed class TabContracts : TabBase<CategoryContracts>;
[Dormant("Not built yet: the contracts window.")]
public sealed class TabsControllerContracts : TabsController<TabContracts, CategoryContracts>;

[Dormant("Not built yet: the market window.")]
public sealed class TabMarket : TabBase<CategoryMarket>;
[Dormant("Not built yet: the market window.")]
public sealed class TabsControllerMarket : TabsController<TabMarket, CategoryMarket>;

public enum CategoryFriends { Friends = 0, Invites = 1, Find = 2 }
[Dormant("Not built yet: the friends window.")]
public sealed class TabFriends : TabBase<CategoryFriends>;
[Dormant("Not built yet: the friends window.")]
public sealed class TabsControllerFriends : TabsController<TabFriends, CategoryFriends>;

public enum CategoryMods { TeamMods = 0, SoloMods = 1 }
[Dormant("Not built yet: the tabs of the mode window.")]
public sealed class TabGameModeSelect : TabBase<CategoryMods>;
[Dormant("Not built yet: the tabs of the mode window.")]
public sealed class TabsControllerGameModeSelect : TabsController<TabGameModeSelect, CategoryMods>;

[Dormant("Not built yet: the arsenal's windows.")]
public sealed class TabCustomizeWeapon : TabBase<WeaponType>;
[Dormant("Not built yet: the arsenal's windows.")]
public sealed class TabsControllerCustomizeWeapon : TabsController<TabCustomizeWeapon, WeaponType> { public new void SelectTab(WeaponType type) => base.SelectTab(type); }

[Dormant("Not built yet: the arsenal's windows.")]
public sealed class TabCustomizeDevices : TabBase<WeaponDeviceSlot>;
[Dormant("Not built yet: the arsenal's windows.")]
public sealed class TabsControllerCustomizeDevices : TabsController<TabCustomizeDevices, WeaponDeviceSlot> { public new void SelectTab(WeaponDeviceSlot slot) => base.SelectTab(slot); }

public enum GrenadeType { BASE = 0 }
[Dormant("Not built yet: the arsenal's windows.")]
public sealed class TabCustomizeGrenade : TabBase<GrenadeType>;
[Dormant("Not built yet: the arsenal's windows.")]
public sealed class TabsControllerCustomizeGrenades : TabsController<TabCustomizeGrenade, GrenadeType> { public new void SelectTab(GrenadeType type) => base.SelectTab(type); }

public enum MedkitType { BASE = 0 }
[Dormant("Not built yet: the arsenal's windows.")]
public sealed class TabCustomizeMedkit : TabBase<MedkitType>;
