/*
 * Describes one selected armour and switches its buttons between three states: owned, for sale and
 * locked by player level. SetArmor stores the selection and redraws everything, while events
 * redraw parts of it when a shop slot, the current character or an armour level changes. Handlers
 * that an event can call before any selection check for null; the other methods need SetArmor to
 * have run.
 */
namespace Grimwall;

/// <summary>The selected armour's name and figures, and what the player can do with it.</summary>
public sealed class ArmorInfoPanel : ArmorBars
{
    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Label _description;

    [FromTemplate]
    private Label _capacity;

    [FromTemplate]
    private RankElement _rank;

    [FromTemplate]
    private RarityElement _rarity;

    [FromTemplate]
    private EquipButton _equip;

    [FromTemplate]
    private UpgradeArmorButton _upgrade;

    [FromTemplate]
    private ButtonWithPrice _buy;

    [FromTemplate]
    private UnavailableFrame _unavailable;
    private Armor? _currentArmor;

    protected override void OnWake()
    {
        Events.OnShopSlotUpdated += OnSlotUpdate;
        Events.OnCurrentCharacterChange += UpdateButtons;
        Events.OnArmorUpgraded += RefreshCurentInfo;
    }

    protected override void OnDestroy()
    {
        Events.OnShopSlotUpdated -= OnSlotUpdate;
        Events.OnCurrentCharacterChange -= UpdateButtons;
        // Removing the last handler from a delegate leaves null, which the null-forgiving mark
        // accepts.
        Events.OnArmorUpgraded = (Events.OnArmorUpgraded - RefreshCurentInfo)!;
    }

    private void OnSlotUpdate(short itemId)
    {
        // With nothing selected the right side is null, which equals no id, so the update is
        // ignored.
        if (itemId == _currentArmor?.Id)
            UpdateButtons();
    }

    private void RefreshCurentInfo()
    {
        if (_currentArmor is not null)
            SetArmor(_currentArmor);
    }

    public void SetArmor(Armor armor)
    {
        // Stored first because UpdateArmor and UpdateButtons read the selection from the field.
        _currentArmor = armor;
        _title.Key = armor.Prefab + "Title";
        _description.Key = armor.Prefab + "Description";
        _rarity.SetRarity((int)armor.Rarity);
        UpdateArmor();
        UpdateButtons();
    }

    public void UpdateArmor()
    {
        ArmorLevel level = DB.Armors.GetUserItemLevel(_currentArmor!.Id);
        _capacity.Text = $"<sprite name=\"armor\"> {level.ArmorCapacity}";
        _rank.SetRank(level.Number);
        SetBars(level);
    }

    public void ShowNextLevel() => SetChangeBars(DB.Armors.GetNextUserLevel(_currentArmor!.Id));

    private void SetActiveButtons(bool upgrade, bool equip, bool buy)
    {
        _upgrade.Node.Active = upgrade;
        _equip.Node.Active = equip;
        _buy.Node.Active = buy;
    }

    private void UpdateButtons()
    {
        if (_currentArmor is not { } armor)
            return;
        bool isOwned = DB.Armors.IsUserHaveItem(armor);
        // Ownership outranks level. With an unlock level of 8, a player at 7 who does not own the
        // armour is locked out, and at 8 can buy it.
        bool isLocked = !isOwned && GameParams.Level.Value < armor.UnlockLevel;
        _unavailable.Node.Active = isLocked;
        SetActiveButtons(upgrade: isOwned, equip: isOwned, buy: !isOwned && !isLocked);
        if (isLocked)
            _unavailable.Setup(armor.UnlockLevel);
        else if (isOwned)
        {
            _upgrade.Setup(armor.Id);
            _equip.Setup(Equipments.Armor.IsEquiped(armor.Id));
        }
        else
            _buy.Setup(DB.Armors.GetPrice(armor.Id)!, new GameItems.Armor(armor.Id), interactable: true);
    }

    public void OnEquipClick() => Checkout.Equip(Equipments.Armor, CacheChanges.ArmorEquip, _currentArmor!.Id);

    /// <summary>Buying an armour is upgrading it to its first level.</summary>
    public void OnBuyClick()
    {
        // Held in a local so that price, item and request concern the same armour even if the
        // selection changes meanwhile.
        Armor armor = _currentArmor!;
        // The result is ignored: whether or not the purchase went through, the buttons hidden by
        // Send are set again from the actual ownership.
        Checkout.Buy(_buy.Price!, new GameItems.Armor(armor.Id), Send, _ => this.Alive()?.UpdateButtons());

        IResponseHandler<ChangesProfileResponse> Send()
        {
            SetActiveButtons(upgrade: false, equip: false, buy: false);
            return ArmorsApi.Upgrade(DB.Armors.GetItemFirstLevel(armor).Id);
        }
    }
}
