namespace Logic.DataStructure;

/// <summary>An amount in one currency: soft, hard, or the shards of the item that is bought.</summary>
public partial class Price(ItemType currency, int value)
{
    public ItemType Currency { get; } = currency;
    public int Value { get; set; } = value;

    public static Price GetPrice(int value, ItemType currency) => new(currency, value);

    public override string ToString() => $"<sprite name=\"{SpriteOf(Currency)}\"> {Value}";

    public static string GetMarkedPriceString(int value, ItemType currency, Engine.Color color) =>
        $"<mark=#{color.Hex}{(byte)MathF.Round(color.A * 255):X2}>{value}</mark> <sprite name=\"{SpriteOf(currency)}\">";

    private static string SpriteOf(ItemType currency) =>
        currency == ItemType.SoftCurrency ? "currency_soft" : "currency_hard";
}
