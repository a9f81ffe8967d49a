/*
 * Runs the weapon window, which switches between a weapon list and a device list. A tab loads its
 * weapons through OnChangeTab, and selecting one updates the model, the info panel and the slot
 * buttons. A slot button sets _openSlot and slides the weapons out, after which ShowDeviceList
 * opens the device panel; HideDeviceList goes the other way. _openSlot changes at the click and
 * the panel's Showing at the end of the slide, so the two disagree while a slide is under way.
 * Init must run before the window is shown.
 */
namespace Grimwall;

/// <summary>
/// The weapons of one slot by type. In device mode the list gives way to the devices of one of their slots.
/// </summary>
public sealed class WindowCustomizeWeapon : SubWindowCustomize<ElementWeapon, Weapon, ParametersCustomizeWeapon>
{
    private const float RARITY_FADE = 0.5f;

    private static readonly Dictionary<WeaponType, Vector3> _previewPositions = new()
    {
        [WeaponType.Pistol] = new(0.114f, 1.396f, -1.784f),
        [WeaponType.Shotgun] = new(0.277f, 1.397f, -1.081f),
        [WeaponType.SniperRifle] = new(0.277f, 1.397f, -1.081f),
        [WeaponType.SMG] = new(0.24f, 1.38f, -1.26f),
        [WeaponType.AssaultRifle] = new(0.238f, 1.37f, -1.27f),
    };

    [FromTemplate]
    private WeaponInfoPanel _weaponInfo;

    [FromTemplate]
    private CustomizeDevice _customizeDevice;

    [FromTemplate]
    private List<DeviceTypeButton> _deviceTypeButtons = [];

    [FromTemplate]
    private List<Rotator> _rotators = [];

    [FromTemplate]
    private Node _weaponButtons;

    [FromTemplate]
    private Node _deviceButtons;

    [FromTemplate]
    private Node _weaponExamination;

    [FromTemplate]
    private Node _customizeWeapon;

    [FromTemplate]
    private Node _weaponsList;

    [FromTemplate]
    private TabsControllerCustomizeWeapon _primaryTabs;

    [FromTemplate]
    private TabsControllerCustomizeWeapon _secondaryTabs;

    [FromTemplate]
    private TweenerBase _weaponsListTweener;

    [FromTemplate]
    private TweenerBase _devicesListTweener;

    [FromTemplate]
    private Image _rarityLight;

    /// <summary>After a battle there is no showroom: a backdrop and the weapon's picture stand in for it.</summary>
    [FromTemplate]
    private Node _withoutShowroom;

    [FromTemplate]
    private Image _picture;
    /// <summary>
    /// Lasts for one list load: OnChangeTab clears it, so later tabs select by loadout again.
    /// </summary>
    private short? _openWithSelectId;
    private SlotType _slot;
    private WeaponType _type;

    /// <summary>The slot whose devices are listed or on their way in; undefined in weapon mode.</summary>
    private WeaponDeviceSlot _openSlot;

    public override WindowType Type => WindowType.CustomizeWeapon;

    /// <summary>
    /// Null without a showroom, so callers must allow for it.
    /// </summary>
    private static ShopWeapon? Model => ShopModels.IsExist ? ShopModels.Weapon : null;
    /// <summary>
    /// Needs a selected row and throws without one.
    /// </summary>
    private Weapon SelectedWeapon => SelectedItem!.Item;
    /// <summary>
    /// Compared with the panel's Showing this gives four states: both false for weapons, only this
    /// one true while devices slide in, both true for devices, only Showing true while they slide
    /// out.
    /// </summary>
    private bool IsDeviceMode => _openSlot != WeaponDeviceSlot.Undefined;

    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        _withoutShowroom.Active = Model is null;
        if (Model is { } model)
            foreach (Rotator rotator in _rotators)
                rotator.SetObject(model.RotationObject);
        _weaponInfo.SetCustomizeDevice(_customizeDevice);
        _primaryTabs.Action = OnChangeTab;
        _secondaryTabs.Action = OnChangeTab;
    }

    public override void ShowWithParameters(ParametersCustomizeWeapon parameters)
    {
        Weapon? asked = DB.Weapons.GetItem(parameters.SelectedId);
        // Stays null when the id matches no weapon, and the selection then falls back to the
        // equipped weapon or the first in the list.
        _openWithSelectId = asked?.Id;
        _slot = parameters.Slot;
        base.ShowWithParameters(parameters);
        MarkOpenSlot(WeaponDeviceSlot.Undefined);
        ShowWeaponList();
        _primaryTabs.Node.Active = _slot == SlotType.WeaponPrimary;
        _secondaryTabs.Node.Active = _slot == SlotType.WeaponSecondary;
        TabsControllerCustomizeWeapon tabs = _slot == SlotType.WeaponPrimary ? _primaryTabs : _secondaryTabs;
        // For a slot that is neither primary nor secondary both groups are hidden, and no tab is
        // selected.
        if (!tabs.Node.Active)
            return;
        bool hasType = parameters.WeaponType != WeaponType.Undefined;
        // The type in the parameters comes first, then the type of the requested weapon, then the
        // default tab. An empty slot passes no type and id 0, and so ends at the default.
        tabs.SelectTab(hasType ? parameters.WeaponType : asked?.Type ?? tabs.DefaultCategory.Category);
    }

    public override void Close()
    {
        base.Close();
        // Leaves the examination view, so that the window does not reopen in it.
        ShowWeapon(false);
    }

    /// <summary>
    /// Goes back one layer at a time: from the examination view, then from the device list, and
    /// then out through the base window.
    /// </summary>
    public override void BackBehaviour()
    {
        if (_weaponExamination.Active)
            ShowWeapon(false);
        else if (IsDeviceMode)
            HideDeviceList();
        else
            base.BackBehaviour();
    }

    /// <summary>Shows the weapon alone, or everything around it again.</summary>
    public void ShowWeapon(bool active)
    {
        // a slide under way would end with its node, half done
        if (active && _customizeDevice.Showing != IsDeviceMode)
            return;
        _weaponExamination.Active = active;
        _customizeWeapon.Active = !active;
    }

    // ---- weapons

    private void OnChangeTab(TabCustomizeWeapon tab)
    {
        _type = tab.Category;
        // The tab decides the slot: pistols are secondary, and the other types count as primary.
        _slot = _type == WeaponType.Pistol ? SlotType.WeaponSecondary : SlotType.WeaponPrimary;
        // The id is 0 because IsSelected reads the requested weapon from _openWithSelectId. That
        // field must therefore be cleared after the load and not before it.
        LoadList(new(_slot, _type, 0));
        _openWithSelectId = null;
    }

    /// <summary>
    /// An undefined type lets the whole slot through. Weapons with the same unlock level are
    /// ordered by the power of their first level.
    /// </summary>
    protected override List<Weapon> GetItemList(ParametersCustomizeWeapon parameters) =>
        [
            .. DB
                .Weapons.AllItems.Where(weapon => weapon.Slot == parameters.Slot)
                .Where(weapon => parameters.WeaponType == WeaponType.Undefined || weapon.Type == parameters.WeaponType)
                .OrderBy(weapon => weapon.UnlockLevel)
                .ThenBy(weapon => DB.Weapons.GetItemFirstLevel(weapon).Power),
        ];

    protected override bool IsSelected(Weapon item, List<Weapon> items)
    {
        if (_openWithSelectId is { } asked)
            return item.Id == asked;
        Weapon? equipped = Equipments.Weapons.GetModel(_slot);
        bool isOnThisTab = equipped?.Slot == _slot && equipped.Type == _type;
        // The equipped weapon is chosen only if it is on this tab. Otherwise the first entry is,
        // which has the lowest unlock level.
        return item == (isOnThisTab ? equipped : items[0]);
    }

    public override void OnItemSelect(ElementWeapon element)
    {
        base.OnItemSelect(element);
        // Takes the weapon from SelectedItem and not from the element, so it stays behind the base
        // call.
        HandleModel();
        _weaponInfo.SetWeapon(element.Item);
        UpdateAllDevicesButton(element.Item.Id);
        // Picking another weapon leaves device mode, as the listed devices belong to the previous
        // one.
        if (IsDeviceMode)
            HideDeviceList();
        foreach (Rotator rotator in _rotators)
            rotator.ResetToDefault();
    }

    private void HandleModel()
    {
        if (Model is not { } model)
        {
            _picture.Sprite = PrefabLoader.GetWeaponIcon(SelectedWeapon.Prefab);
            return;
        }
        HandlePreview(model);
        model.SetUserWeapon(SelectedWeapon);
        ShopModels.ShowRarity(SelectedWeapon.Rarity);
    }

    private void HandlePreview(ShopWeapon model)
    {
        // A type that is missing from the table leaves the model where it is.
        if (_previewPositions.TryGetValue(SelectedWeapon.Type, out Vector3 position))
            model.SetModelPosition(position);
    }

    public void ChangeRarityLightColor(RarityType rarity)
    {
        Color color = ColorsContainer.GetItemByRarityColor((int)rarity);
        // A common weapon gets no light. Its colour is set to zero alpha at once, so that the next
        // fade starts from transparent.
        _rarityLight.Node.Active = rarity != RarityType.Common;
        if (_rarityLight.Node.Active)
            _rarityLight.ColorTo(color, RARITY_FADE, realTime: true);
        else
            _rarityLight.Color = color.WithAlpha(0);
    }

    // ---- devices

    public void UpdateAllDevicesButton(short weaponId)
    {
        foreach (DeviceTypeButton button in _deviceTypeButtons)
            button.UpdateDeviceByWeapon(weaponId);
    }

    public void OnDeviceTypeClick(DeviceTypeButton button)
    {
        // The device panel is still open although its slot is already cleared, so it is on its way
        // out. A click now is dropped, since ShowWeaponList would soon undo what it opened.
        bool isSlidingOut = _customizeDevice.Showing && !IsDeviceMode;
        if (isSlidingOut)
            return;
        // A second click on the open slot closes it.
        if (button.Slot == _openSlot)
        {
            HideDeviceList();
            return;
        }
        MarkOpenSlot(button.Slot);
        if (_customizeDevice.Showing)
        {
            // Puts the player's own weapon back on the model, which removes a device previewed for
            // the previous slot.
            HandleModel();
            _customizeDevice.Switch(_openSlot, SelectedWeapon.Id);
            // Switch has already selected a row of the new slot, so SelectedItem is set here.
            _weaponInfo.ShowDeviceImpact(_customizeDevice.SelectedItem!.Item);
        }
        else
            _weaponsListTweener.StartForward(ShowDeviceList);
        Model?.FocusOnDevice(_openSlot);
    }

    private void MarkOpenSlot(WeaponDeviceSlot slot)
    {
        _openSlot = slot;
        foreach (DeviceTypeButton button in _deviceTypeButtons)
            button.SetSelected(button.Slot == slot);
        // Only leaving device mode moves the focus here. For a real slot OnDeviceTypeClick does
        // it, after HandleModel has placed the model.
        if (!IsDeviceMode)
            Model?.FocusOnDevice(slot);
    }

    private void ShowDeviceList()
    {
        _weaponButtons.Active = false;
        _weaponsList.Active = false;
        _deviceButtons.Active = true;
        // Reads _openSlot when the slide ends, so if another slot was clicked meanwhile, that one
        // is shown.
        _customizeDevice.Show(_openSlot, SelectedWeapon.Id);
        _devicesListTweener.StartBackward();
    }

    /// <summary>Also takes a previewed device off the model.</summary>
    private void HideDeviceList()
    {
        MarkOpenSlot(WeaponDeviceSlot.Undefined);
        Model?.SetUserWeapon(SelectedWeapon);
        // If the panel is not on screen yet there is nothing to slide out, and the weapons return
        // at once.
        if (_customizeDevice.Node.ActiveInScene)
            _devicesListTweener.StartForward(ShowWeaponList);
        else
            ShowWeaponList();
    }

    private void ShowWeaponList()
    {
        _weaponButtons.Active = true;
        _weaponsList.Active = true;
        _deviceButtons.Active = false;
        // Has to come before ResetWeaponInfo, which does nothing while the panel is showing and
        // would leave the preview figures in place.
        _customizeDevice.Hide(instant: false);
        _weaponInfo.ResetWeaponInfo();
        _weaponsListTweener.StartBackward();
        SelectedItem?.TakeKeys();
    }

    public void OnDeviceSelect(ElementDevice element)
    {
        // During the slide out the rows may still be clicked; without this check a preview would
        // go back onto the model just cleared.
        if (!IsDeviceMode)
            return;
        Device device = element.Item;
        // The empty skin is attached like any other skin. For the other slots the empty entry
        // detaches what is there.
        if (device.IsEmpty() && device.Slot != WeaponDeviceSlot.Skin)
            Model?.WeaponLogic?.DetachDevice(device.Slot);
        else
            Model?.WeaponLogic?.AttachDevice(device);
        _weaponInfo.ShowDeviceImpact(device);
        Model?.FocusOnDevice(device.Slot);
    }

    public void OnDeviceEquip(WeaponDeviceSlot slot)
    {
        // Find gives null when no button has this slot, and then there is nothing to update.
        _deviceTypeButtons.Find(button => button.Slot == slot)?.UpdateDeviceByWeapon(SelectedWeapon.Id);
        // While devices are listed the model is left alone, so that a previewed device stays on
        // it.
        if (!IsDeviceMode)
            Model?.SetUserWeapon(SelectedWeapon); // the reply came after the list was closed
    }
}
