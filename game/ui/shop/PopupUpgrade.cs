/*
 * Shows an item's present level beside the next and runs the caller's upgrade on confirmation.
 * ShowWithParameters picks the weapon or the armour panel and fills it from the database. A click
 * hides the upgrade button and hands OnCloseClick to the upgrade as its success action;
 * Checkout.Failed brings the button back for another try. The button's visibility is thus also the
 * guard against a second click.
 */
using GameItem = GameItems.GameItem;

namespace Grimwall;

/// <summary>
/// <c>Upgrade</c> is the caller's upgrade; it runs the action that it is given when it has succeeded.
/// </summary>
public readonly record struct ParametersUpgrade(
    short ItemId,
    ItemType Type,
    Action<Action> Upgrade,
    Price UpgradePrice
);

/// <summary>Shows a weapon's or an armour's level beside the next one, and asks whether to upgrade.</summary>
public sealed class PopupUpgrade : WindowBaseWithParameters<ParametersUpgrade>
{
    [FromTemplate]
    private GameItemUI _gameItemUI;

    [FromTemplate]
    private RankElement _currentRank;

    [FromTemplate]
    private RankElement _nextRank;

    [FromTemplate]
    private Node _upgradeButton;

    [FromTemplate]
    private WeaponParameters _weaponParameters;

    [FromTemplate]
    private ArmorParameters _armorParameters;

    [FromTemplate]
    private Node _itemIcon;

    [FromTemplate]
    private RarityElement _rarity;

    [FromTemplate]
    private Label _upgradePrice;
    /// <summary>
    /// The icon's scale is set at each showing, because the same node serves weapons and armour.
    /// </summary>
    private readonly Vector3 _bigIconSize = new(1.1f);
    private readonly Vector3 _smallIconSize = new(0.6f);
    private ParametersUpgrade _parameters;

    public override WindowType Type => WindowType.UpgradeEquipment;

    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        // Subscribed for the window's whole life, not for one showing; OnDestroy undoes it.
        Checkout.Failed += OfferUpgrade;
    }

    protected override void OnDestroy()
    {
        Checkout.Failed -= OfferUpgrade;
        base.OnDestroy();
    }

    /// <summary>
    /// Runs for a failure of any purchase in Checkout, and before each showing, as a successful
    /// upgrade leaves the button hidden.
    /// </summary>
    private void OfferUpgrade() => _upgradeButton.Active = true;

    public override void ShowWithParameters(ParametersUpgrade parameters)
    {
        // Kept for the click, which needs the caller's upgrade action.
        _parameters = parameters;
        OfferUpgrade();
        GameItem item = GameItem.Get(parameters.Type, parameters.ItemId, 1)!;
        _weaponParameters.Node.Active = item.Type == ItemType.Weapon;
        _armorParameters.Node.Active = item.Type == ItemType.Armor;
        base.ShowWithParameters(parameters);
        _gameItemUI.Setup(item);
        _upgradePrice.Text = Price.GetPriceString(
            parameters.UpgradePrice.Value,
            parameters.UpgradePrice.Currency,
            item
        );
        // An item of another type gets its name and price, but neither panel and no ranks.
        if (item.Type == ItemType.Armor)
            SetupArmor(parameters);
        else if (item.Type == ItemType.Weapon)
            SetupWeapon(parameters);
    }

    private void SetupWeapon(ParametersUpgrade parameters)
    {
        _itemIcon.LocalScale = _bigIconSize;
        Weapon weapon = DB.Weapons.GetItem(parameters.ItemId)!;
        WeaponLevel current = DB.Weapons.GetUserItemLevel(weapon.Id);
        WeaponLevel next = DB.Weapons.GetNextUserLevel(weapon.Id);
        // The present figures are set first, together with the power of the weapon's highest level
        // as the upper end; ShowDifferences then adds the next level's figures.
        _weaponParameters.ResetWeaponInfo(
            WeaponDPS.GetWeaponParameters(current),
            weapon.Levels.MaxBy(level => level.Number)!.Power
        );
        _weaponParameters.ShowDifferences(WeaponDPS.GetWeaponParameters(next));
        SetRanks(current.Number, next.Number);
        _rarity.SetRarity((int)weapon.Rarity);
    }

    private void SetupArmor(ParametersUpgrade parameters)
    {
        _itemIcon.LocalScale = _smallIconSize;
        Armor armor = DB.Armors.GetItem(parameters.ItemId)!;
        ArmorLevel current = DB.Armors.GetUserItemLevel(armor.Id);
        ArmorLevel next = DB.Armors.GetNextUserLevel(armor.Id);
        // The highest level is found by its number, so the order of the list doesn't matter.
        _armorParameters.SetInfo(current, armor.Levels.MaxBy(level => level.Number)!.ArmorCapacity);
        _armorParameters.ShowNextLevel(next);
        SetRanks(current.Number, next.Number);
        _rarity.SetRarity((int)armor.Rarity);
    }

    private void SetRanks(int current, int next)
    {
        _currentRank.SetRank(current);
        _nextRank.SetRank(next);
    }

    public void OnUpgradeClick()
    {
        // A purchase is already under way, or has just succeeded.
        if (!_upgradeButton.Active)
            return;
        // Must come before the call: Checkout may raise Failed at once, when nothing can be sent
        // or paid, and hiding the button afterwards would leave it hidden for good.
        _upgradeButton.Active = false;
        _parameters.Upgrade(OnCloseClick);
    }

    /// <summary>Also the end of an upgrade, by which time the player may have left.</summary>
    public void OnCloseClick()
    {
        // The success action can arrive when the window is already destroyed or closed, and
        // closing it twice is avoided here.
        if (this.IsAlive() && WindowsController.IsWindowOpened(Type))
            WindowsController.Close(this);
    }
}
