/*
 * Shows an offer's weapon icon and any gold that comes with it, and opens the market at that offer
 * when tapped.
 */
namespace Grimwall;

/// <summary>The card of an offer that holds a weapon. It leads to the market.</summary>
public class OfferWidgetWeapon : OfferWidget
{
    [FromTemplate]
    private Node _extraObject;

    [FromTemplate]
    private Label _extraHard;

    /// <summary>
    /// Takes the first weapon among the rewards and looks it up on each read. The offer must hold a
    /// weapon with a known item id, or this throws.
    /// </summary>
    protected Weapon OfferedWeapon =>
        DB.Weapons.GetItem(data.GetRewards().Find(item => item.Type == ItemType.Weapon)!.ItemId!.Value)!;

    public override void Init(UserOffer offer)
    {
        base.Init(offer);
        image.Sprite = PrefabLoader.GetWeaponIcon(OfferedWeapon.Prefab);
        SetExtra(offer.GetRewardCount(ItemType.HardCurrency));
    }

    private void SetExtra(int gold)
    {
        // The extra is hidden when the offer brings no gold.
        _extraObject.Active = gold > 0;
        _extraHard.Text = $"{gold}";
    }

    public override void OnPointerClick(Pointer pointer)
    {
        PlayClick();
        WindowsController.Show(WindowType.Market, new ParametersMarket(CategoryMarket.Offers, data.OfferId));
    }
}
