/*
 * Shows the selected weapon's title and figures with the buttons that fit its state. SetWeapon
 * stores the weapon and refreshes, and the slot and character events refresh the same weapon
 * again. SetCustomizeDevice has to be called before that, because ResetWeaponInfo asks the device
 * panel whether it is showing. The weapon window and CustomizeDevice call in as well, to preview a
 * device or to restore the base figures.
 */
namespace Grimwall;

/// <summary>The selected weapon's name and figures, and what the player can do with it.</summary>
public sealed class WeaponInfoPanel : Component
{
    [FromTemplate]
    private WindowCustomizeWeapon _windowCustomizeWeapon;

    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Label _description;

    [FromTemplate]
    private RankElement _rank;

    [FromTemplate]
    private RarityElement _rarityText;

    [FromTemplate]
    private WeaponParameters _weaponParameters;

    [FromTemplate]
    private Node _devicesIcons;

    [FromTemplate]
    private EquipButton _equip;

    [FromTemplate]
    private UpgradeWeaponButton _upgrade;

    [FromTemplate]
    private ButtonWithPrice _buy;

    [FromTemplate]
    private UnavailableFrame _unavailable;
    private Weapon? _currentWeapon;
    /// <summary>
    /// Does not follow the weapon while devices are listed, since ResetWeaponInfo then returns
    /// early. ResetOnEquip and ShowDeviceImpact calculate from this level.
    /// </summary>
    private WeaponLevel _currentLevel;
    private CustomizeDevice _customizeDevice;

    protected override void OnWake()
    {
        Events.OnShopSlotUpdated += OnSlotUpdate;
        Events.OnCurrentCharacterChange += Refresh;
    }

    protected override void OnDestroy()
    {
        Events.OnShopSlotUpdated -= OnSlotUpdate;
        Events.OnCurrentCharacterChange -= Refresh;
    }

    private void OnSlotUpdate(short itemId)
    {
        // With no weapon selected the comparison with null is false, so the event is ignored.
        if (itemId == _currentWeapon?.Id)
            Refresh();
    }

    private void Refresh()
    {
        ResetWeaponInfo();
        UpdateButtons();
    }

    public void SetCustomizeDevice(CustomizeDevice panel) => _customizeDevice = panel;

    public void SetWeapon(Weapon weapon)
    {
        _currentWeapon = weapon;
        // Set here as well as in ResetWeaponInfo, which may return early and would then leave the
        // title of the previous weapon.
        SetWeaponTitle(weapon);
        Refresh();
    }

    private void SetWeaponTitle(Weapon weapon)
    {
        // A text for the weapon's own name wins over the one for its prefab. The description goes
        // by the prefab alone.
        _title.Key = Texts.Has(weapon.Name + "Title") ? weapon.Name + "Title" : weapon.Prefab + "Title";
        // Debug mode adds the short name after the title: "Weapon_12" appends "(12)".
        if (GameSettings.Settings.isDebug)
            _title.Text += $"({weapon.Name.Replace("Weapon_", "")})";
        _description.Key = weapon.Prefab + "Description";
    }

    /// <summary>Does nothing while the devices are listed, so that a preview stays.</summary>
    public void ResetWeaponInfo()
    {
        if (_currentWeapon is null || _customizeDevice.Showing)
            return;
        _currentLevel = _currentWeapon.GetCurrentLevel();
        SetWeaponTitle(_currentWeapon);
        ResetOnEquip();
        _rank.SetRank(_currentLevel.Number);
        _rank.SetActive(true);
        _rarityText.SetRarity((int)_currentWeapon.Rarity);
    }

    /// <summary>
    /// Redraws the bars' base values without the check for listed devices, so it also works while
    /// the device panel is open.
    /// </summary>
    public void ResetOnEquip() => _weaponParameters.ResetWeaponInfo(WeaponDPS.GetWeaponParameters(_currentLevel));

    public void ShowNextLevel() =>
        _weaponParameters.ShowDifferences(
            WeaponDPS.GetWeaponParameters(DB.Weapons.GetNextUserLevel(_currentLevel.WeaponId))
        );

    /// <summary>
    /// Changes the compared values and leaves the bars' base as the last reset drew it.
    /// </summary>
    public void ShowDeviceImpact(Device device) =>
        _weaponParameters.ShowDifferences(WeaponDPS.GetParamsWithNewDevice(_currentLevel, device));

    private void DisableButtons()
    {
        _unavailable.Node.Active = false;
        _upgrade.Node.Active = false;
        _equip.Node.Active = false;
        _buy.Node.Active = false;
        _devicesIcons.Active = false;
    }

    private void UpdateButtons()
    {
        if (_currentWeapon is not { } weapon)
            return;
        DisableButtons();
        // Ownership is tested before the level, so a weapon that the player already has stays
        // usable below its unlock level.
        if (DB.Weapons.IsUserHaveItem(weapon))
        {
            _upgrade.Setup(weapon.Id);
            _equip.Node.Active = true;
            _equip.SetupWeapon(weapon.Id);
            _devicesIcons.Active = true;
        }
        else if (GameParams.Level.Value < weapon.UnlockLevel)
        {
            _unavailable.Node.Active = true;
            _unavailable.Setup(weapon.UnlockLevel);
        }
        else
        {
            _buy.Node.Active = true;
            _buy.Setup(DB.Weapons.GetPrice(weapon.Id)!, new GameItems.Weapon(weapon.Id), interactable: true);
        }
    }

    /// <summary>Buying a weapon is upgrading it to its first level.</summary>
    public void OnBuyClick()
    {
        Weapon weapon = _currentWeapon!;
        Checkout.Buy(_buy.Price!, new GameItems.Weapon(weapon.Id), Send, OnReply);

        IResponseHandler<ChangesProfileResponse> Send()
        {
            // Keeps the buttons away until the reply, where UpdateButtons restores them even if
            // the purchase failed.
            DisableButtons();
            return WeaponsApi.Upgrade(DB.Weapons.GetItemFirstLevel(weapon).Id);
        }

        void OnReply(bool isBought)
        {
            if (!this.IsAlive())
                return;
            // Draws the weapon that is selected by now, which need not be the one that was bought.
            UpdateButtons();
            _windowCustomizeWeapon.UpdateAllDevicesButton(_currentWeapon!.Id);
        }
    }

    public void OnEquipClick()
    {
        // A slot other than the primary one is handled as secondary.
        if (_currentWeapon!.Slot == SlotType.WeaponPrimary)
            Checkout.Equip(Equipments.Weapons.Primary, CacheChanges.PrimaryEquip, _currentWeapon.Id);
        else
            Checkout.Equip(Equipments.Weapons.Secondary, CacheChanges.SecondaryEquip, _currentWeapon.Id);
    }
}
