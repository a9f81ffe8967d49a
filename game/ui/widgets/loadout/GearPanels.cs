/*
 * Paints the loadout's gear cards. The base class switches title and background between filled and
 * empty colours; ArmorPanel adds a rank and an upgrade mark, while grenades and medkits share
 * SetConsumable and differ only in where their amount and icon come from. Each setter repaints a
 * card that may have shown something else before.
 */
namespace Grimwall;

/// <summary>
/// Base of the loadout's cards for armour, grenades and medkits, which grow pale when their slot is empty.
/// </summary>
public abstract class GearPanel : Component
{
    [FromTemplate]
    protected Label _title;

    [FromTemplate]
    protected Image _icon;

    [FromTemplate]
    protected RarityElement _rarity;

    [FromTemplate]
    private Graphic _background;
    private readonly Color _emptySlotColor = "#A9B4B3";
    private readonly Color _emptySlotColorSecond = "#FFFFFF99";
    private readonly Color _normalSlotColor = "#F6EFE0";
    private readonly Color _normalSlotColorSecond = "#FFFFFF";

    protected void SetFilled(bool filled)
    {
        _title.Color = filled ? _normalSlotColor : _emptySlotColor;
        _background.Color = filled ? _normalSlotColorSecond : _emptySlotColorSecond;
    }
}

public sealed class ArmorPanel : GearPanel
{
    [FromTemplate]
    private RankElement _rank;

    [FromTemplate]
    private Image _upgradeAvailableIcon;

    public void SetArmor(Armor? armor)
    {
        SetFilled(armor is not null);
        // Has to follow SetFilled, which has just coloured the title, so that the icon takes the
        // same tint.
        _icon.Color = _title.Color;
        _rank.SetActive(armor is not null);
        if (armor is null)
        {
            SetEmpty();
            return;
        }
        _title.Key = armor.Prefab + "Title";
        _rank.SetRank(DB.Armors.GetUserItemLevelNum(armor.Id));
        _icon.Sprite = PrefabLoader.GetArmorIcon(armor.Prefab);
        _rarity.SetRarity((int)armor.Rarity);
        // Looks through all owned armours, so the mark can show for one other than the armour on
        // this card.
        _upgradeAvailableIcon.Node.Active = DB.Armors.UserItems.Exists(owned =>
            DB.Armors.IsUpgradeAvailable(owned.ArmorId)
        );
    }

    /// <summary>
    /// Replaces what the last armour left on the card; the rank needs no reset, as the caller has
    /// hidden it.
    /// </summary>
    private void SetEmpty()
    {
        _title.Key = "0587";
        _icon.Sprite = PrefabLoader.GetArmorIconSimple("armor_1");
        _rarity.SetRarity((int)RarityType.Common);
        _upgradeAvailableIcon.Node.Active = false;
    }
}

public abstract class ConsumablePanel : GearPanel
{
    [FromTemplate]
    private Label _amount;

    protected void SetConsumable(Consumable item, int amount, Sprite? icon)
    {
        _title.Key = item.Icon + "Title";
        _amount.Text = $"{amount}";
        _icon.Sprite = icon;
        // An amount of 0 counts as empty: the card keeps its title and icon and shows 0, but in
        // the paler colours.
        SetFilled(amount > 0);
        _rarity.SetRarity((int)RarityType.Common);
    }
}

public sealed class GrenadePanel : ConsumablePanel
{
    public void SetGrenade(Grenade grenade) =>
        SetConsumable(grenade, DB.Grenades.GetAmount(grenade.Id), PrefabLoader.GetGrenadeIcon(grenade.Icon));
}

public sealed class MedkitPanel : ConsumablePanel
{
    public void SetMedkit(MedKit medkit) =>
        SetConsumable(medkit, DB.MedKits.GetAmount(medkit.Id), PrefabLoader.GetMedkitIcon(medkit.Icon));
}
