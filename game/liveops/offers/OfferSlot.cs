/*
 * Extends the weapon card with texts, prices, device pictures and a buy button of its own. Init
 * fills it from the offer, whose name also serves as the billing id. OnBuyClick covers the screen
 * with the loading menu until the purchase answers; success goes to OfferController.OnOfferBuy,
 * which hides the menu and removes the offer.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>The large card of an offered weapon, with the devices that come with it.</summary>
public sealed class OfferSlot : OfferWidgetWeapon
{
    private const decimal SHARE_OF_OLD_PRICE = 0.05m;

    [FromTemplate]
    private Node skinImage;

    [FromTemplate]
    private Node sightImage;

    [FromTemplate]
    private Node silencerImage;

    [FromTemplate]
    private Node laserImage;

    [FromTemplate]
    private Label _weaponType;

    [FromTemplate]
    private Label _weaponTitle;

    [FromTemplate]
    private Label _oldPrice;

    [FromTemplate]
    private Label _price;
    private string _billingId = "";

    public override void Init(UserOffer offer)
    {
        base.Init(offer);
        _weaponType.Key = OfferedWeapon.Type.ToString();
        _weaponTitle.Key = OfferedWeapon.Prefab + "Title";
        _billingId = offer.GetOfferName();
        // The old price is worked out from the present one: 4.99 / 0.05 = 99.80, shown as "99.8".
        // The invariant culture keeps the point as separator in any language.
        decimal oldPrice = Math.Round(PurchaseController.GetLocalizedPriceValue(_billingId) / SHARE_OF_OLD_PRICE, 2);
        _oldPrice.Text = oldPrice.ToString("0.##", CultureInfo.InvariantCulture);
        _price.Text = PurchaseController.GetLocalizedPrice(_billingId);
        EnableDevices();
    }

    /// <summary>
    /// Shows a picture for each of four device slots found among the rewards. A device that is not
    /// in the database gives a null slot, which matches none of them.
    /// </summary>
    private void EnableDevices()
    {
        List<WeaponDeviceSlot?> slots =
        [
            .. data.GetRewards()
                .Where(item => item.Type == ItemType.Device)
                .Select(item => DB.Devices.GetItem(item.ItemId ?? 0)?.Slot),
        ];
        skinImage.Active = slots.Contains(WeaponDeviceSlot.Skin);
        laserImage.Active = slots.Contains(WeaponDeviceSlot.TargetIndicator);
        sightImage.Active = slots.Contains(WeaponDeviceSlot.Sight);
        silencerImage.Active = slots.Contains(WeaponDeviceSlot.MuzzleBrake);
    }

    /// <summary>
    /// Left empty to switch off the inherited tap, which would open the market; buying goes through
    /// the button.
    /// </summary>
    public override void OnPointerClick(Pointer pointer) { }

    public void OnBuyClick()
    {
        LoadingMenu.Show();
        PurchaseController.Purchase(_billingId, OnBuy, OnBuyFail, OnBuyFail);
    }

    private void OnBuy(string id) => OfferController.OnOfferBuy(data);

    private static void OnBuyFail(string id) => LoadingMenu.Hide();
}
