namespace Grimwall;

public static class PlayerInteractions
{
    public static void Complain() => GlobalMessage.instance.Alive()?.ShowMessage(Texts.Get("1157"), 4);
}
