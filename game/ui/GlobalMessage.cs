namespace Grimwall;

/// The one banner for short messages.
public class GlobalMessage : Component
{
    public static GlobalMessage? instance;

    protected override void OnWake() => instance = this;

    public void ShowMessage(string text, float time) => Log.Info(text);
}
