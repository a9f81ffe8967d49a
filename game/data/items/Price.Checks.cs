/*
 * Decides whether the player can afford a price by comparing it with the balances in GameParams,
 * and formats prices for display. TryBuy runs the purchase callback only after CheckCanBuy agrees;
 * neither of them deducts anything.
 */
using GameItems;

namespace Logic.DataStructure;

public partial class Price
{
    /// <summary>Whether the player can pay. If not, it can show what is missing and open the market.</summary>
    public static bool CheckCanBuy(Price price, bool openShopIfNot, GameItem? itemToBuy)
    {
        // A currency case whose guard fails matches nothing else and drops out of the switch to
        // the refusal below. With a price of 500, a balance of 500 passes and 499 does not.
        switch (price.Currency)
        {
            case ItemType.None:
                return true;
            case ItemType.SoftCurrency when GameParams.SoftCurrency.Value >= price.Value:
                return true;
            case ItemType.HardCurrency when GameParams.HardCurrency.Value >= price.Value:
                return true;
            // Shards return from here in both outcomes, so openShopIfNot has no effect on them:
            // the refusal is shown and the market is not opened.
            case ItemType.Shards:
                return HasShards(price, itemToBuy);
        }
        if (!openShopIfNot)
            return false;
        GlobalMessage.instance?.ShowRefusal(
            Texts.Get(price.Currency == ItemType.HardCurrency ? "not_enough_gold" : "not_enough_cash")
        );
        WindowsController.Show(
            WindowType.Market,
            new ParametersMarket(
                price.Currency == ItemType.SoftCurrency ? CategoryMarket.Credits : CategoryMarket.Gold,
                null
            )
        );
        return false;
    }

    private static bool HasShards(Price price, GameItem? item)
    {
        if (item is null)
        {
            Log.Error("Price CheckCanBuy can't buy without itemToBuy");
            return false;
        }
        // Shards belong to one item, so the balance is looked up by its type and id together.
        if (GameParams.GetShardsCount(item.Type, item.DatabaseId) >= price.Value)
            return true;
        GlobalMessage.instance?.ShowRefusal(Texts.Get("1052"));
        return false;
    }

    public static void TryBuy(Price price, Action onSuccess, GameItem? itemToBuy)
    {
        if (CheckCanBuy(price, true, itemToBuy))
            onSuccess();
    }

    /// <summary>
    /// The item matters only for shards, shown as owned/needed: 12 owned at a price of 50 gives
    /// "12/50".
    /// </summary>
    public static string GetPriceString(int value, ItemType currency, GameItem gameItem) =>
        currency switch
        {
            ItemType.Shards =>
                $"<sprite name=\"currency_parts\"> {GameParams.GetShardsCount(gameItem.Type, gameItem.DatabaseId)}/{value}",
            ItemType.HardCurrency or ItemType.SoftCurrency => $"<sprite name=\"{SpriteOf(currency)}\"> {value}",
            _ => $"{value}",
        };
}
