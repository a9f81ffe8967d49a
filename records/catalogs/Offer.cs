namespace Halcyon.Catalogs
{
    /// <summary>
    /// A time-limited purchase. Its name is both its product id in the app store and the key of its title.
    /// </summary>
    public class Offer : CatalogModel, IEntity
    {
        public short PurchaseId { get; set; }
        public int ExpirationMinutesCount { get; set; }
        public int BattlesCount { get; set; }
        public OpeningWindowType OpeningWindowType { get; set; }
    }
}

namespace Halcyon.Offers
{
    public enum OpeningWindowType : byte
    {
        SeparateWindow = 0,
        Market = 1,
    }
}
