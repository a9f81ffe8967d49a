namespace Grimwall;

public static class GameUpdate
{
    /// <summary>False when no browser could be opened.</summary>
    public static bool OpenStore() => WebPage.Open(Config.Instance?.ShopLink);
}
