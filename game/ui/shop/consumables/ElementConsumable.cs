/*
 * Fills the shop row of a consumable: the generic base reads ownership and the held amount from
 * the Catalog that a subclass names, and the subclass adds title, icon and equipped state.
 */
namespace Grimwall;

/// <summary>The row of a grenade or medkit, with the amount that the player holds.</summary>
public abstract class ElementConsumable<T> : Element<T>
    where T : Consumable
{
    [FromTemplate]
    private Label _amount;

    protected abstract Consumables<T> Catalog { get; }

    protected override bool Owned() => Catalog.IsUserHaveItem(Item);

    protected override void SetParameters()
    {
        base.SetParameters();
        _amount.Text = $"{Catalog.GetAmount(Item.Id)}";
    }
}

public sealed class ElementMedkit : ElementConsumable<MedKit>
{
    protected override Consumables<MedKit> Catalog => DB.MedKits;

    /// <summary>
    /// The key is built from the icon name, so an icon "Kit" would read the text "KitTitle".
    /// Grenades carry a complete key instead, and renaming a medkit's icon therefore changes its
    /// title lookup too.
    /// </summary>
    protected override string GetTitle() => Texts.Get(Item.Icon + "Title");

    protected override Sprite? GetIcon() => PrefabLoader.GetMedkitIcon(Item.Icon);

    protected override bool Equipped() => Equipments.MedKit.IsEquiped(Item.Id);
}

public sealed class ElementGrenade : ElementConsumable<Grenade>
{
    protected override Consumables<Grenade> Catalog => DB.Grenades;

    protected override string GetTitle() => Texts.Get(Item.TitleLocalizationKey);

    protected override Sprite? GetIcon() => PrefabLoader.GetGrenadeIcon(Item.Icon);

    protected override bool Equipped() => Equipments.Grenade.IsEquiped(Item.Id);
}
