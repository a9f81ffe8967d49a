/*
 * Serves the device list of the weapon window. Show stores weapon and slot and loads the rows,
 * OnItemSelect makes one row current, and UpdateButtons offers to equip or buy it or shows its
 * lock. Requests go out through Checkout, and their replies end in ShowMounted, which redraws rows
 * and buttons and reports the slot through _onEquip. The click handlers work on _currentDevice, so
 * a row must have been selected before them.
 */
namespace Grimwall;

public delegate void DeviceSlotEvent(WeaponDeviceSlot slot);

/// <summary>Lists the devices for one slot of a weapon, and buys, mounts and unmounts them.</summary>
public sealed class CustomizeDevice : Component
{
    [FromTemplate]
    private Scroll _elementScroll;

    [FromTemplate]
    private ElementDevice _template;

    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Label _description;

    [FromTemplate]
    private RankElement _rank;

    [FromTemplate]
    private RarityElement _rarityText;

    [FromTemplate]
    private EquipButton _equip;

    [FromTemplate]
    private ButtonWithPrice _buy;

    [FromTemplate]
    private UnavailableFrame _unavailable;

    [FromTemplate]
    private DeviceSlotEvent _onEquip;

    [FromTemplate]
    private WeaponInfoPanel _weaponInfo;
    private readonly List<ElementDevice> _loadedElements = [];
    /// <summary>
    /// Null until a row is first selected. Hide does not clear it, so Showing, not this field,
    /// tells whether the panel is open.
    /// </summary>
    private Device? _currentDevice;
    private short _weaponId;

    public ElementDevice? SelectedItem { get; private set; }
    public WeaponDeviceSlot CurrentSlot { get; private set; }
    public bool Showing { get; private set; }

    protected override void OnWake()
    {
        _template.Node.Active = false;
        Events.OnShopSlotUpdated += OnSlotUpdate;
    }

    protected override void OnDestroy() => Events.OnShopSlotUpdated -= OnSlotUpdate;

    private void OnSlotUpdate(short itemId)
    {
        // Slot events of other weapons, or those that arrive while the panel is closed, are
        // ignored.
        if (!Showing || itemId != _weaponId)
            return;
        UpdateButtons();
        _onEquip(CurrentSlot);
    }

    public void Show(WeaponDeviceSlot slot, short weaponId)
    {
        Node.Active = true;
        Showing = true;
        _weaponId = weaponId;
        CurrentSlot = slot;
        LoadList(DB.Devices.GetWeaponDevices(weaponId, slot, withEmpty: true));
    }

    /// <summary>
    /// With instant set, onComplete is not run. Otherwise it runs before Hide returns, after
    /// Showing has become false.
    /// </summary>
    public void Hide(bool instant, Action? onComplete = null)
    {
        Showing = false;
        Node.Active = false;
        if (!instant)
            onComplete?.Invoke();
    }

    /// <summary>
    /// Hide calls Show within the same call, so on return the new slot is loaded and SelectedItem
    /// belongs to it. The weapon window reads SelectedItem straight after this.
    /// </summary>
    public void Switch(WeaponDeviceSlot slot, short weaponId) => Hide(instant: false, () => Show(slot, weaponId));

    private void LoadList(List<Device> devices)
    {
        // True sorts above false, so the empty entry leads. The sort is stable, and the other
        // devices keep their order.
        List<Device> emptyFirst = [.. devices.OrderByDescending(device => device.IsEmpty())];
        List<ElementDevice> rows = _loadedElements.ShowRows(emptyFirst, _template, _elementScroll);
        foreach ((ElementDevice row, Device device) in rows.Zip(emptyFirst))
            row.SetItem(_weaponId, device);
        // The empty entry always counts as current and stands first, so Last prefers a mounted
        // device: of empty, A and mounted B it takes B, and with nothing mounted it falls back to
        // the empty entry. Last throws when no row matches, which is why the list is requested
        // with the empty entry.
        OnItemSelect(rows.Last(row => IsCurrent(row.Item)));
    }

    private bool IsCurrent(Device device) => device.IsEmpty() || DB.Devices.IsEquipped(_weaponId, device.Id);

    public void OnItemSelect(ElementDevice element)
    {
        // The old row is released before the new one is marked. In the other order, a second click
        // on the same row would leave it unmarked.
        SelectedItem?.SetSelected(false);
        _currentDevice = element.Item;
        _title.Key = ElementDevice.TitleKey(_currentDevice);
        // All skins share one title, so the skin's own name goes into the description:
        // "Weapon_7_Skin_3" gives the key "Weapon_7_Skin_3Title".
        _description.Key = _currentDevice.Prefab + (CurrentSlot == WeaponDeviceSlot.Skin ? "Title" : "Description");
        _rank.SetActive(false);
        _rarityText.SetRarity((int)RarityType.Common);
        // Reads _currentDevice, so it has to follow the assignment above.
        UpdateButtons();
        SelectedItem = element;
        element.SetSelected(true);
        element.TakeKeys();
    }

    private void DisableButtons()
    {
        _equip.Node.Active = false;
        _buy.Node.Active = false;
    }

    private void UpdateButtons()
    {
        if (_currentDevice is not { } device)
            return;
        DisableButtons();
        // The empty entry counts as owned and so gets the equip button, which for it means
        // unmounting.
        bool isOwned = device.IsEmpty() || DB.Devices.IsUserHaveItem(_weaponId, device.Id);
        // The level matters only for a device that is not owned yet; an owned one can be equipped
        // at any level.
        _unavailable.Node.Active = !isOwned && GameParams.Level.Value < device.UnlockLevel;
        if (_unavailable.Node.Active)
            _unavailable.Setup(device.UnlockLevel);
        else if (isOwned)
        {
            _equip.Node.Active = true;
            _equip.SetupDevice(_weaponId, device);
        }
        else
        {
            _buy.Node.Active = true;
            _buy.Setup(
                device.PriceValue ?? 0,
                device.Price,
                new GameItems.WeaponDevice(device.Id),
                DB.Weapons.IsUserHaveItem(_weaponId)
            );
        }
    }

    public void OnEquipClick()
    {
        if (_currentDevice!.IsEmpty())
            Unmount(_weaponId, _currentDevice.Slot);
        else
            Mount(_weaponId, _currentDevice);
        if (_currentDevice.Prefab == "Laser_1")
            AnalyticsManager.LogOneTimeEvent("Player_Laser_1");
        else if (_currentDevice.Prefab == "Weapon_7_Skin_3")
            AnalyticsManager.LogOneTimeEvent("Player_W7_Skin3");
    }

    private void Mount(short weaponId, Device device) =>
        Checkout.ChangeLoadout(
            () => DevicesApi.Equip(weaponId, device.Id),
            error =>
            {
                // The error is handed on to EquipDevice, whereas Unmount tests it before it
                // changes the loadout. Both redraw the panel whatever the result.
                Equipments.Devices.EquipDevice(error, weaponId, device.Id, device.Slot);
                ShowMounted(device.Slot);
            }
        );

    private void Unmount(short weaponId, WeaponDeviceSlot slot) =>
        Checkout.ChangeLoadout(
            () => DevicesApi.UnEquip(weaponId, DB.Devices.GetEquippedModel(weaponId, slot).Id),
            error =>
            {
                if (error == ErrorCode.NotError)
                    Equipments.Devices.UnEquipDevice(weaponId, slot);
                ShowMounted(slot);
            }
        );

    public void OnBuyClick()
    {
        // Both values are kept in locals, so the reply is applied to the device and weapon that
        // were bought, even if the selection has moved on.
        Device device = _currentDevice!;
        short weaponId = _weaponId;
        Checkout.Buy(_buy.Price!, new GameItems.WeaponDevice(device.Id), Send, OnReply);

        IResponseHandler<ChangesProfileResponse> Send()
        {
            // Hides the buttons while the request runs. ShowMounted brings them back after success
            // and failure alike.
            DisableButtons();
            AnalyticsManager.СustomizEvent(
                device.Price.ToString(),
                device.Name,
                device.Id,
                weaponId,
                _buy.Price!.Currency
            );
            return DevicesApi.Buy(weaponId, device.Id);
        }

        void OnReply(bool isBought)
        {
            // A bought device is mounted at once, with no equip request from here.
            if (isBought)
                Equipments.Devices.EquipDevice(weaponId, device.Id, device.Slot);
            ShowMounted(device.Slot);
        }
    }

    /// <summary>By the time of a reply the player may look at another device, or be gone.</summary>
    private void ShowMounted(WeaponDeviceSlot slot)
    {
        if (!this.IsAlive())
            return;
        foreach (ElementDevice element in _loadedElements)
            element.Refresh();
        UpdateButtons();
        _onEquip(slot);
        // The base figures must take in the new loadout first, because the impact below is drawn
        // as a difference from them.
        _weaponInfo.ResetOnEquip();
        if (Showing)
            _weaponInfo.ShowDeviceImpact(_currentDevice!);
    }
}

/// <summary>Marks the part of the weapon window that the examination view hides.</summary>
public sealed class CustomizeWeapon : Component;
