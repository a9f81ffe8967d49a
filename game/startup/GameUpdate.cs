namespace Grimwall;

public static class GameUpdate
{
    public static void OpenStore() => Machine.OpenLink(Config.Instance?.ShopLink ?? "");
}
