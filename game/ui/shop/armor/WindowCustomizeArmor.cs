/*
 * Lists all armours for selection and passes the chosen one on to the icon, the info panel and the
 * shop models. The equipped armour is the one reported as selected.
 */
namespace Grimwall;

public sealed class WindowCustomizeArmor : SubWindowCustomize<ElementArmor, Armor, EmptyParams>
{
    [FromTemplate]
    private Image _armorIcon;

    [FromTemplate]
    private ArmorInfoPanel _armorInfo;

    public override WindowType Type => WindowType.CustomizeArmor;

    public override void ShowWithParameters(EmptyParams parameters)
    {
        base.ShowWithParameters(parameters);
        LoadList(parameters);
    }

    protected override List<Armor> GetItemList(EmptyParams parameters) => DB.Armors.AllItems;

    protected override bool IsSelected(Armor item, List<Armor> items) => Equipments.Armor.IsEquiped(item.Id);

    public override void OnItemSelect(ElementArmor element)
    {
        // The base handles the selection first; the lines below add what is particular to armour.
        base.OnItemSelect(element);
        _armorIcon.Sprite = PrefabLoader.GetArmorIcon(element.Item.Prefab);
        _armorInfo.SetArmor(element.Item);
        ShopModels.ShowRarity(element.Item.Rarity);
    }
}
