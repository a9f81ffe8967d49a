namespace Grimwall;

public static class PropManager
{
    /// Shows a text in the banner for so many seconds.
    public static void SendGlobalMessage(string text, float time) => GlobalMessage.instance.ShowMessage(text, time);
}
