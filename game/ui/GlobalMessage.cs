namespace Grimwall;

/// The banner for short messages.
public sealed class GlobalMessage
{
    public static readonly GlobalMessage instance = new();
    public void ShowMessage(string text, float seconds) => Log.Info(text);
}
