namespace Grimwall;

/// <summary>Shows the player a page of the web.</summary>
public static class WebPage
{
    private const float MESSAGE_TIME = 6;

    /// <summary>On a machine without a browser the player is told the address instead, and the answer is false.</summary>
    public static bool Open(string? address)
    {
        if (string.IsNullOrEmpty(address))
            return false;
        if (Machine.OpenLink(address))
            return true;
        GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Format("no_browser", Texts.Plain(address)), MESSAGE_TIME);
        return false;
    }
}
