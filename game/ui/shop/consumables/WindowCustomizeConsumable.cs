/*
 * Runs the two shop windows in which a medkit or grenade is picked from a list. Init ties the
 * rotator to the showroom's object, ShowWithParameters fills the list, and a selection goes
 * through OnItemSelect, where the subclass's HandleModel puts the item on the model. The
 * subclasses also name the catalog and the test for the equipped item. The model steps are skipped
 * when ShopModels does not exist.
 */
namespace Grimwall;

/// <summary>Base of the twin windows of medkits and grenades.</summary>
public abstract class WindowCustomizeConsumable<TElement, TItem> : SubWindowCustomize<TElement, TItem, EmptyParams>
    where TElement : Element<TItem>
    where TItem : Consumable
{
    [FromTemplate]
    private Rotator _rotator;

    protected abstract void HandleModel(TItem item);

    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        if (ShopModels.IsExist)
            _rotator.SetObject(ShopModels.Other.RotationObject);
    }

    public override void ShowWithParameters(EmptyParams parameters)
    {
        base.ShowWithParameters(parameters);
        LoadList(parameters);
    }

    public override void OnItemSelect(TElement element)
    {
        base.OnItemSelect(element);
        if (!ShopModels.IsExist)
            return;
        HandleModel(element.Item);
        ShopModels.ShowRarity(element.Item.Rarity);
        // The angle to which the player turned the previous item is not carried over to this one.
        _rotator.ResetToDefault();
    }
}

public sealed class WindowCustomizeMedkit : WindowCustomizeConsumable<ElementMedkit, MedKit>
{
    [FromTemplate]
    private MedkitInfoPanel _medkitInfo;

    public override WindowType Type => WindowType.CustomizeMedkit;

    protected override List<MedKit> GetItemList(EmptyParams parameters) => DB.MedKits.AllItems;

    /// <summary>
    /// The equipped item is the one to select. With none equipped, this is false for the whole
    /// list.
    /// </summary>
    protected override bool IsSelected(MedKit item, List<MedKit> items) => Equipments.MedKit.IsEquiped(item.Id);

    protected override void HandleModel(MedKit item) => ShopModels.Other.SetMedkit(item);

    public override void OnItemSelect(ElementMedkit element)
    {
        base.OnItemSelect(element);
        // Stands outside the base method, whose early return without a showroom would otherwise
        // leave the panel on the previous item.
        _medkitInfo.SetMedkit(element.Item);
    }
}

public sealed class WindowCustomizeGrenade : WindowCustomizeConsumable<ElementGrenade, Grenade>
{
    [FromTemplate]
    private GrenadeInfoPanel _grenadeInfo;

    public override WindowType Type => WindowType.CustomizeGrenade;

    protected override List<Grenade> GetItemList(EmptyParams parameters) => DB.Grenades.AllItems;

    protected override bool IsSelected(Grenade item, List<Grenade> items) => Equipments.Grenade.IsEquiped(item.Id);

    protected override void HandleModel(Grenade item) => ShopModels.Other.SetGrenade(item);

    public override void OnItemSelect(ElementGrenade element)
    {
        base.OnItemSelect(element);
        _grenadeInfo.SetGrenade(element.Item);
    }
}
