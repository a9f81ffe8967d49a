namespace Grimwall;

/// <summary>Shows the player a page of the web.</summary>
public static class WebPage
{
    private const float MESSAGE_TIME = 6;

    /// <summary>On a machine without a browser the player is told the address instead.</summary>
    public static void Open(string? address)
    {
        if (string.IsNullOrEmpty(address) || Machine.OpenLink(address))
            return;
        GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Format("no_browser", Texts.Plain(address)), MESSAGE_TIME);
    }
}
