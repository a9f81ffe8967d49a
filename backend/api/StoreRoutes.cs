/*
 * Sells catalog packs for vouchers and pays out the voucher allowance. Both routes call
 * PayAllowance first or before comparing the price, so a balance includes the current day's sum. A
 * purchase may also use up a held offer, which EndOffer removes.
 */
namespace Backend;

/// <summary>
/// The routes of the store. It takes vouchers: play money, of which a player gets a sum at the start and an allowance
/// on each later day on which he comes.
/// </summary>
public static class StoreRoutes
{
    private const int LongestProduct = 64;

    public static object GetBalance(Call call)
    {
        PayAllowance(call);
        return call.Player.Vouchers;
    }

    public static object Buy(Call call)
    {
        Player player = call.Player;
        string name = call.Text("product", LongestProduct);
        BillingPurchase product =
            call.Catalogs.All.BillingPurchases.Values.FirstOrDefault(row => row.Name == name)
            ?? throw new Refusal(ErrorCode.ShopNotFound);
        Purchase pack = call.Catalogs.All.Purchases[product.PurchaseId];
        int price = pack.PriceValue ?? throw new Refusal(ErrorCode.ShopNotFound);
        // The offer goes before the balance is checked. If the vouchers then fall short, the
        // Refusal keeps the removal from being saved.
        if (pack.Shop == ShopType.Offer)
            EndOffer(call, pack);

        PayAllowance(call);
        if (player.Vouchers < price)
            throw new Refusal(ErrorCode.NotEnoughResource);
        player.Vouchers -= price;
        call.Changes.GiveReward(pack.RewardId, PropertySource.BankPay);
        player.Purchases.Add(
            new()
            {
                Id = player.Purchases.Count + 1,
                Create = call.Now,
                PurchaseId = product.Id,
            }
        );
        return new StoreReceipt { Balance = player.Vouchers, ChangesProfile = call.Changes.Reply };
    }

    private static void EndOffer(Call call, Purchase pack)
    {
        // The offer must still run at this moment and lead to this very pack. An unknown OfferId
        // gives null, which equals no pack id.
        bool SellsPack(UserOffer held) =>
            held.CancellationTime > call.Now
            && call.Catalogs.All.Offers.GetValueOrDefault(held.OfferId)?.PurchaseId == pack.Id;

        if (call.Player.Offers.RemoveAll(SellsPack) == 0)
            throw new Refusal(ErrorCode.UserOfferNotFound);
    }

    private static void PayAllowance(Call call)
    {
        Player player = call.Player;
        // A player who was never paid has null here; the comparison is then false and he goes on
        // to get the starting sum. A second call on the same day returns without paying.
        if (player.VouchersPaidOn >= call.Now.Date)
            return;
        player.Vouchers += call.Catalogs.Number(player.VouchersPaidOn == null ? "VouchersAtStart" : "VouchersPerDay");
        player.VouchersPaidOn = call.Now.Date;
    }
}
