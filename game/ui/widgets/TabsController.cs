/*
 * Runs a bar of tabs found below its node. On waking it initialises them, wires their clicks,
 * shows them unselected and may then select the default. By default a press goes through
 * SelectCategory, which moves the focus and calls OnCategoryChange; that tells the window first
 * and then swaps the buttons. The sealed types fix the tab and category for each window.
 */
namespace Grimwall;

/// <summary>Base of a tab bar: keeps one tab selected and notifies its window of each change.</summary>
public abstract class TabsController<TTab, TCategory> : Component
    where TTab : TabBase<TCategory>
    where TCategory : struct
{
    [FromTemplate]
    private TTab _defaultCategory;

    [FromTemplate]
    private bool selectDefaultOnAwake = true;

    /// <summary>
    /// Independent of the flag for waking: with both set, the default is selected twice and the
    /// callback runs twice.
    /// </summary>
    [FromTemplate]
    private bool selectDefaultOnStart = false;
    private TTab? _currentTab;

    public List<TTab> Tabs { get; private set; } = [];
    public TTab DefaultCategory => _defaultCategory;

    /// <summary>The window's callback for a change of tab.</summary>
    public Action<TTab>? Action { get; set; }

    protected override void OnWake()
    {
        Tabs = Node.GetAllBelow<TTab>();
        foreach (TTab tab in Tabs)
        {
            // Init comes first, because the click handler and Show both need the button that it
            // finds.
            tab.Init();
            tab.Button.Click += () => OnPress(tab);
            tab.Show(false);
        }
        if (selectDefaultOnAwake)
            SelectDefault();
    }

    protected override void OnStart()
    {
        if (selectDefaultOnStart)
            SelectDefault();
    }

    /// <summary>
    /// The point to override when a press should do something else first, as the options bar does
    /// by scrolling to a section.
    /// </summary>
    protected virtual void OnPress(TTab tab) => SelectCategory(tab);

    public void SelectDefault() => SelectCategory(_defaultCategory);

    public void SelectCategory(TTab? tab)
    {
        if (!tab.IsAlive())
        {
            ZQDebug.LogWarning("Trying to select null tab", LogContext.General);
            return;
        }
        UiSystem.Focus(tab.Button, shown: false);
        OnCategoryChange(tab);
    }

    protected void SelectTab(TCategory category)
    {
        // The comparer is needed because a bare struct type parameter has no == operator. If no
        // tab has the category, the selection stays as it was.
        if (Tabs.Find(tab => EqualityComparer<TCategory>.Default.Equals(tab.Category, category)) is { } found)
            SelectCategory(found);
    }

    /// <summary>Calls the window's callback, then updates the tab buttons.</summary>
    public virtual void OnCategoryChange(TTab tab)
    {
        Action?.Invoke(tab);
        // Read after the callback, so a tab selected from within it is turned off too. Turning off
        // comes before turning on, so selecting the current tab again leaves it shown.
        _currentTab.Alive()?.Show(false);
        _currentTab = tab;
        tab.Show(true);
    }
}

[Dormant("The chat has one channel, and so no tabs.")]
public sealed class TabsControllerChat : TabsController<TabChat, CategoryChat>;

public sealed class TabsControllerContracts : TabsController<TabContracts, CategoryContracts>;

public sealed class TabsControllerMarket : TabsController<TabMarket, CategoryMarket>;

public sealed class TabsControllerFriends : TabsController<TabFriends, CategoryFriends>;

public sealed class TabsControllerGameModeSelect : TabsController<TabGameModeSelect, CategoryMods>;

public sealed class TabsControllerCustomizeWeapon : TabsController<TabCustomizeWeapon, WeaponType>
{
    /// <summary>
    /// Opens the protected lookup to callers that know the weapon type but not the tab.
    /// </summary>
    public new void SelectTab(WeaponType type) => base.SelectTab(type);
}

[Dormant("The arsenal's lists of this kind are too short for tabs.")]
public sealed class TabsControllerCustomizeDevices : TabsController<TabCustomizeDevices, WeaponDeviceSlot>
{
    public new void SelectTab(WeaponDeviceSlot slot) => base.SelectTab(slot);
}

[Dormant("The arsenal's lists of this kind are too short for tabs.")]
public sealed class TabsControllerCustomizeGrenades : TabsController<TabCustomizeGrenade, GrenadeType>
{
    public new void SelectTab(GrenadeType type) => base.SelectTab(type);
}
