/*
 * Leads through unlocked items page by page. ShowWithParameters copies the lists and shows the
 * first page; each call of ShowNextPage shows the page at _index and moves the index on, until
 * nothing is left and the window closes. Weapons come first, then armours, then one page of small
 * rows copied from a template. GoToShop works out from the same index which page is on view.
 */
namespace Grimwall;

/// <summary>Shows newly unlocked items: a page for each weapon and armour, and the rest together on the last.</summary>
public sealed class WindowUnlocks : WindowBaseWithParameters<WindowUnlocksParameters>
{
    [FromTemplate]
    private Node _wideItemGO;

    [FromTemplate]
    private Node _tallItemGO;

    [FromTemplate]
    private Node _minorItemsGO;

    [FromTemplate]
    private WindowUnlocksMainItem _wideItem;

    [FromTemplate]
    private WindowUnlocksMainItem _tallItem;

    [FromTemplate]
    private WindowUnlockMinorTemplate _minorItemTemplate;

    [FromTemplate]
    private Rect _gridTransform;
    private WindowUnlocksParameters _unlocks;
    /// <summary>
    /// The page to show next, so the visible one is _index - 1.
    /// </summary>
    private int _index;

    public override WindowType Type => WindowType.WindowUnlocks;

    public override void ShowWithParameters(WindowUnlocksParameters unlocks)
    {
        base.ShowWithParameters(unlocks);
        // Copies the lists, so that changes the caller makes to his own can't shift the pages
        // while the window is open.
        _unlocks = new(
            [.. unlocks.Weapons],
            [.. unlocks.Armors],
            [.. unlocks.Devices],
            [.. unlocks.WeaponUpgrades],
            [.. unlocks.ArmorUpgrades]
        );
        // A reused window may still have the page it ended on.
        _wideItemGO.Active = _tallItemGO.Active = _minorItemsGO.Active = false;
        _index = 0;
        ShowNextPage();
    }

    public void ShowNextPage()
    {
        // With 2 weapons, 1 armour and some devices, mains is 3: indexes 0 and 1 are weapons, 2 is
        // armour 2 - 2 = 0, 3 is the page of small rows, and 4 closes the window.
        int weapons = _unlocks.Weapons.Count,
            mains = weapons + _unlocks.Armors.Count;
        if (_index < weapons)
        {
            _wideItemGO.Active = true;
            Weapon weapon = _unlocks.Weapons[_index];
            _wideItem.Init(Texts.Get("0955"), TitleOf(weapon.Prefab), PrefabLoader.GetWeaponIcon(weapon.Prefab));
        }
        else if (_index < mains)
        {
            _wideItemGO.Active = false;
            _tallItemGO.Active = true;
            Armor armor = _unlocks.Armors[_index - weapons];
            _tallItem.Init(Texts.Get("0587"), TitleOf(armor.Prefab), PrefabLoader.GetArmorIcon(armor.Prefab));
        }
        else if (_index == mains && _unlocks.MinorCount > 0)
        {
            // Both are switched off because either kind, or none, may have come before this page.
            _wideItemGO.Active = _tallItemGO.Active = false;
            _minorItemsGO.Active = true;
            ShowMinorItems();
        }
        else
        {
            // Also reached on the first call if there is nothing at all to show. The return leaves
            // _index where it is.
            WindowsController.Close(this);
            return;
        }
        _index++;
    }

    private void ShowMinorItems()
    {
        // The template serves only as a source for copies and must not appear as a row itself.
        _minorItemTemplate.Node.Active = false;
        // Removes the rows of an earlier showing but spares the template, which Add still needs.
        // ToArray keeps the loop independent of the child list while nodes are destroyed.
        foreach (Node old in _gridTransform.Node.Children.ToArray())
            if (old != _minorItemTemplate.Node)
                old.Destroy();
        foreach (Device device in _unlocks.Devices)
            Add("label_device", device.Prefab, PrefabLoader.GetDeviceIcon(device), device.UnlockLevel, wide: true);
        // An upgrade whose weapon isn't in the database is left out; the armours below do the
        // same.
        foreach (WeaponLevel level in _unlocks.WeaponUpgrades)
            if (DB.Weapons.GetItem(level.WeaponId) is { } weapon)
                Add("0052", weapon.Prefab, PrefabLoader.GetWeaponIconSimple(weapon.Prefab), level.Number, wide: true);
        foreach (ArmorLevel level in _unlocks.ArmorUpgrades)
            if (DB.Armors.GetItem(level.ArmorId) is { } armor)
                Add("0052", armor.Prefab, PrefabLoader.GetArmorIconSimple(armor.Prefab), level.Number, wide: false);

        void Add(string type, string prefab, Sprite? icon, int level, bool wide)
        {
            Node row = _minorItemTemplate.Node.Copy(_gridTransform.Node);
            row.Get<WindowUnlockMinorTemplate>()!.Init(Texts.Get(type), TitleOf(prefab), icon, level, wide);
            // The copy is taken from a node that was switched off, so it has to be switched on.
            row.Active = true;
        }
    }

    private static string TitleOf(string prefab) => Texts.Get(prefab + "Title");

    /// <summary>Opens the weapons at the one on this page, the armours for an armour, or else the equipped weapon.</summary>
    public void GoToShop()
    {
        // ShowNextPage has already moved on. With 2 weapons and 1 armour, an _index of 3 means
        // that page 2 is visible: not below 2 but below 3, hence the armour.
        int shown = _index - 1;
        if (shown < _unlocks.Weapons.Count)
            WindowsController.Show(WindowType.CustomizeWeapon, ParametersCustomizeWeapon.Of(_unlocks.Weapons[shown]));
        else if (shown < _unlocks.Weapons.Count + _unlocks.Armors.Count)
            WindowCustomize.Open(SlotType.Armor);
        else
            WindowCustomize.Open(SlotType.WeaponPrimary);
    }
}

/// <summary>The large view of one unlocked weapon or armour.</summary>
public sealed class WindowUnlocksMainItem : Component
{
    [FromTemplate]
    private Label _type;

    [FromTemplate]
    private Label _name;

    [FromTemplate]
    private Image _icon;

    [FromTemplate]
    private string _namePrefix = "";

    public void Init(string type, string name, Sprite? icon)
    {
        _type.Text = type;
        _name.Text = _namePrefix + name;
        _icon.Sprite = icon;
        // Without an icon the image is made fully transparent rather than drawn with no sprite.
        _icon.Alpha = icon is null ? 0 : 1;
    }
}

/// <summary>One of the small rows of the last page.</summary>
public sealed class WindowUnlockMinorTemplate : Component
{
    [FromTemplate]
    private Label _typeText;

    [FromTemplate]
    private Label _nameText;

    [FromTemplate]
    private Label _levelText;

    [FromTemplate]
    private Image _iconTall;

    [FromTemplate]
    private Image _iconWide;

    [FromTemplate]
    private string _namePrefix = "";

    [FromTemplate]
    private string _levelPrefix = "";

    /// <summary>
    /// Fills a row that has one image for tall and one for wide icons. Both get the sprite, but
    /// only the one matching the wide flag is switched on, and neither if the icon is null.
    /// </summary>
    public void Init(string type, string name, Sprite? icon, int level, bool wide)
    {
        _typeText.Text = type;
        _nameText.Text = _namePrefix + name;
        _iconTall.Sprite = _iconWide.Sprite = icon;
        _iconWide.Node.Active = wide && icon is not null;
        _iconTall.Node.Active = !wide && icon is not null;
        // The number follows the translated word after a space, and the template's prefix comes
        // before both.
        _levelText.Text = $"{_levelPrefix}{Texts.Get("0103")} {level}";
    }
}
