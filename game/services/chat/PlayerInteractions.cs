namespace Grimwall;

/// <summary>Not built yet: reporting a player. A complaint only shows its confirmation.</summary>
public static class PlayerInteractions
{
    public static void Complain() => GlobalMessage.instance.Alive()?.ShowMessage(Texts.Get("1157"), 4);
}
