/*
 * Ties a button to a category value, so that one generic tab bar can serve different windows. Init
 * finds the button and the changer and must run before Show, which uses both. The sealed types
 * only fix the category type, and the enums list the values for some of them.
 */
namespace Grimwall;

/// <summary>Base of one tab button, with the category that it selects.</summary>
public abstract class TabBase<T> : Component
    where T : struct
{
    [FromTemplate]
    private T _category;

    public T Category => _category;
    public Button Button { get; private set; }
    public IChanger Changer { get; private set; }

    /// <summary>
    /// Called by the tab bar as it wakes, so the tab is ready whichever of the two wakes first.
    /// </summary>
    public void Init()
    {
        Button = Get<Button>()!;
        Changer = Get<IChanger>()!;
    }

    internal void Show(bool selected)
    {
        // The chosen tab has its button disabled, and choosing another tab enables it again
        // through Show(false).
        Button.Enabled = !selected;
        Changer.Change(selected);
    }
}

public enum CategoryChat
{
    Global = 0,
    Party = 1,
}

[Dormant("The chat has one channel, and so no tabs.")]
public sealed class TabChat : TabBase<CategoryChat>;

public enum CategoryContracts
{
    Undefined = 0,
    Leagues = 1,
    MainMissions = 2,
    DailyMissions = 3,
    Storage = 4,
}

public sealed class TabContracts : TabBase<CategoryContracts>;

public sealed class TabMarket : TabBase<CategoryMarket>;

public enum CategoryFriends
{
    Friends = 0,
    Invites = 1,
    Find = 2,
}

public sealed class TabFriends : TabBase<CategoryFriends>;

public enum CategoryMods
{
    TeamMods = 0,
    SoloMods = 1,
}

public sealed class TabGameModeSelect : TabBase<CategoryMods>;

public sealed class TabCustomizeWeapon : TabBase<WeaponType>;

[Dormant("The arsenal's lists of this kind are too short for tabs.")]
public sealed class TabCustomizeDevices : TabBase<WeaponDeviceSlot>;

public enum GrenadeType
{
    BASE = 0,
}

[Dormant("The arsenal's lists of this kind are too short for tabs.")]
public sealed class TabCustomizeGrenade : TabBase<GrenadeType>;

public enum MedkitType
{
    BASE = 0,
}

[Dormant("The arsenal's lists of this kind are too short for tabs.")]
public sealed class TabCustomizeMedkit : TabBase<MedkitType>;
