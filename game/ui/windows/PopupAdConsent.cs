namespace Grimwall;

/// Asks whether adverts may follow the player's taste.
public sealed class PopupAdConsent : WindowBase
{
    /// He has answered, in this run.
    public static bool Ready { get; private set; }
    public override WindowType Type => WindowType.AdConsent;

    public void OnClick(bool consent)
    {
        Ready = true;
        AdvertisingViewer.Instance.SetConsent(consent);
        WindowsController.Close(this);
    }
    public override void BackBehaviour() { }
}
