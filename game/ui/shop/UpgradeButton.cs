/*
 * Offers an item's next level at its price. Setup reads the levels and must run before a click;
 * the click checks the money and opens the upgrade window, which gets DoItemUpgrade as its action.
 * When the player confirms there, the subclass for weapons or armour sends the request through
 * Checkout and reports success back to the window. The item, the next level's id and the price
 * stay in fields between these steps.
 */
using GameItem = GameItems.GameItem;

namespace Grimwall;

/// <summary>Prices an item's next level, asks in the upgrade window, and upgrades when that confirms.</summary>
public abstract class UpgradeButton<T> : Component
    where T : IUpgradeForItem
{
    [FromTemplate]
    private ButtonWithPrice _buttonWithPrice;
    /// <summary>
    /// What the request sends: the id of the level to reach, not of the item.
    /// </summary>
    protected short nextUserLevelId;
    private short _itemId;

    public Price UpgradePrice { get; private set; }

    protected virtual ItemType GetItemType => ItemType.None;
    protected GameItem? Item => GameItem.Get(GetItemType, _itemId, 1);

    protected abstract void DoItemUpgrade(Action? onSuccess);

    protected abstract T GetUserCurrentLevel(short itemId);

    protected abstract T GetNextLevel(short itemId);

    protected abstract int GetMaxLevel(short itemId);

    public void Setup(short itemId)
    {
        // Read before the check for the top level, so GetNextLevel must return a level there too.
        T next = GetNextLevel(itemId);
        nextUserLevelId = next.Id;
        _itemId = itemId;
        // At the top level the whole button disappears, and the price keeps its earlier value.
        Node.Active = GetUserCurrentLevel(itemId).Number != GetMaxLevel(itemId);
        if (!Node.Active)
            return;
        bool isUnlocked = GameParams.Level.Value >= next.UnlockLevel;
        // A level without a price value counts as costing 0.
        UpgradePrice = new(next.Price, next.PriceValue ?? 0);
        _buttonWithPrice.Setup(UpgradePrice, Item, isUnlocked);
        // The text replaces the price after Setup has written it, so the order matters.
        if (!isUnlocked)
            _buttonWithPrice.CustomPriceText($"{Texts.Get("label_lvl_to_unlock")} {next.UnlockLevel}");
    }

    public void OnUpgradeClick()
    {
        // Checked here so that the window doesn't open for a player who can't pay; Checkout checks
        // again when he confirms.
        if (Price.CheckCanBuy(UpgradePrice, openShopIfNot: true, Item))
            WindowsController.Show(
                WindowType.UpgradeEquipment,
                new ParametersUpgrade(_itemId, GetItemType, DoItemUpgrade, UpgradePrice)
            );
    }
}

/// <summary>
/// Supplies the weapon catalog's levels and sends weapon upgrades.
/// </summary>
public sealed class UpgradeWeaponButton : UpgradeButton<WeaponLevel>
{
    protected override ItemType GetItemType => ItemType.Weapon;

    protected override WeaponLevel GetUserCurrentLevel(short itemId) => DB.Weapons.GetUserItemLevel(itemId);

    protected override WeaponLevel GetNextLevel(short itemId) => DB.Weapons.GetNextUserLevel(itemId);

    protected override int GetMaxLevel(short itemId) => DB.Weapons.GetMaxItemLevel(itemId);

    protected override void DoItemUpgrade(Action? onSuccess) =>
        Checkout.Buy(
            UpgradePrice,
            Item,
            Send,
            isUpgraded =>
            {
                // A failure needs no step here, as Checkout shows the refusal and raises Failed,
                // which the window hears.
                if (isUpgraded)
                    onSuccess?.Invoke();
            }
        );

    private IResponseHandler<ChangesProfileResponse> Send() =>
        // subscribed first, because the profile update that follows logs the upgrade
        WeaponsApi.Upgrade(nextUserLevelId).Subscribe(_ => AnalyticsManager.SetIsUpgrade(true));
}

/// <summary>
/// Supplies the armour catalog's levels and sends armour upgrades.
/// </summary>
public sealed class UpgradeArmorButton : UpgradeButton<ArmorLevel>
{
    protected override ItemType GetItemType => ItemType.Armor;

    protected override ArmorLevel GetUserCurrentLevel(short itemId) => DB.Armors.GetUserItemLevel(itemId);

    protected override ArmorLevel GetNextLevel(short itemId) => DB.Armors.GetNextUserLevel(itemId);

    protected override int GetMaxLevel(short itemId) => DB.Armors.GetMaxItemLevel(itemId);

    protected override void DoItemUpgrade(Action? onSuccess) =>
        Checkout.Buy(
            UpgradePrice,
            Item,
            () => ArmorsApi.Upgrade(nextUserLevelId),
            isUpgraded =>
            {
                if (!isUpgraded)
                    return;
                // By now Checkout has updated the profile, so listeners to the event find the new
                // level. The window's action runs first.
                onSuccess?.Invoke();
                Events.OnArmorUpgraded();
            }
        );
}
