namespace Grimwall;

public static class PlayerInteractions
{
    /// <summary>Acknowledges a complaint about a player. It is sent nowhere.</summary>
    public static void Complain() => GlobalMessage.instance.Alive()?.ShowMessage(Texts.Get("1157"));
}
