namespace Grimwall;

/// Not built yet: reporting a player. A complaint only shows its confirmation.
public static class PlayerInteractions
{
    public static void Complain() => GlobalMessage.instance.Alive()?.ShowMessage(Texts.Get("1157"), 4);
}
