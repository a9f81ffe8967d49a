/*
 * Fills the row of one weapon in the shop list, taking its text, icon and state from the weapon's
 * prefab name, its current level and the player's loadout.
 */
namespace Grimwall;

public sealed class ElementWeapon : Element<Weapon>
{
    /// <summary>The graphics that keep their colour when the row is selected.</summary>
    private static readonly List<int> _unchanged = [2, 3, 4];

    [FromTemplate]
    private Label _power;

    [FromTemplate]
    private Image _canBeModified;

    [FromTemplate]
    private List<RarityElement> _rarityObjects = [];

    protected override string GetTitle() => Texts.Get(Item.Prefab + "Title");

    protected override Sprite? GetIcon() => PrefabLoader.GetWeaponIcon(Item.Prefab);

    protected override bool Equipped() => Equipments.Weapons.IsWeaponEquipped(Item.Id);

    protected override bool Owned() => DB.Weapons.IsUserHaveItem(Item);

    protected override void SetParameters()
    {
        base.SetParameters();
        _canBeModified.Node.Active = DB.Weapons.IsUpgradeAvailable(Item.Id);
        // Power belongs to the current level and not to the weapon, so the row has to be set up
        // again after an upgrade to show the new figure.
        _power.Text = $"<sprite name=\"power\"> {Item.GetCurrentLevel().Power}";
        foreach (RarityElement rarity in _rarityObjects)
            rarity.SetRarity((int)Item.Rarity);
    }

    public override void SetSelected(bool selected) => ShowFrame(selected);

    protected override string GetPrice()
    {
        WeaponLevel level = Item.GetCurrentLevel();
        // A level without a price value is shown with a price of 0.
        return Price.GetPriceString(level.PriceValue ?? 0, level.Price, new GameItems.Weapon(Item.Id));
    }

    /// <summary>
    /// A locked row has a selected colour of its own; the indexes in _unchanged are spared in both
    /// cases.
    /// </summary>
    protected override void HandleSelected() => ColorChanger.Change(IsLocked ? SELECTED_LOCKED : SELECTED, _unchanged);
}
