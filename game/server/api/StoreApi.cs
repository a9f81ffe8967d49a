using static Dal.Transport.Requests;

namespace Dal.Api;

public static class StoreApi
{
    /// <summary>The player's vouchers, with the day's allowance added.</summary>
    public static IResponseHandler<int> GetBalance() => Signed<int>(RoutePath.Store.GetBalance);

    public static IResponseHandler<StoreReceipt> Buy(string product) =>
        Signed<StoreReceipt>(RoutePath.Store.Buy, ("product", product));
}
