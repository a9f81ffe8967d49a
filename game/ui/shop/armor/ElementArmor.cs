/*
 * One armour in the selection list, with its rank, capacity and a mark for an available upgrade.
 * It supplies the answers its base class asks for and redraws itself whenever an armour is
 * upgraded.
 */
namespace Grimwall;

public sealed class ElementArmor : Element<Armor>
{
    [FromTemplate]
    private Label _rank;

    [FromTemplate]
    private Label _capacity;

    [FromTemplate]
    private Image _upgradeAvailable;

    protected override void OnWake()
    {
        base.OnWake();
        Events.OnArmorUpgraded += UpdateView;
    }

    protected override void OnDestroy()
    {
        Events.OnArmorUpgraded = (Events.OnArmorUpgraded - UpdateView)!;
        base.OnDestroy();
    }

    protected override string GetTitle() => Texts.Get(Item.Prefab + "Title");

    protected override Sprite? GetIcon() => PrefabLoader.GetArmorIcon(Item.Prefab);

    protected override bool Equipped() => Equipments.Armor.IsEquiped(Item.Id);

    protected override bool Owned() => DB.Armors.IsUserHaveItem(Item);

    protected override void UpdateView()
    {
        // The upgrade event can arrive before an item is assigned. Without an item or a user level
        // for it, the labels and the mark stay as they are.
        if (Item is null || !DB.Armors.TryGetUserItemLevel(Item.Id, out ArmorLevel? level))
            return;
        _upgradeAvailable.Node.Active = DB.Armors.IsUpgradeAvailable(Item.Id);
        _rank.Text = $"{Texts.Get("1210")} {level.Number}";
        _capacity.Text = $"<sprite name=\"armor\"> {level.ArmorCapacity}";
    }
}
