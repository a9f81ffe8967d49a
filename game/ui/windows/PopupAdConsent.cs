namespace Grimwall;

/// Asks for the player's consent to personalised adverts.
public sealed class PopupAdConsent : WindowBase
{
    /// Whether the player has answered since the game started.
    public static bool Ready { get; private set; }
    public override WindowType Type => WindowType.AdConsent;

    public void OnClick(bool consent)
    {
        Ready = true;
        AdvertisingViewer.Instance.SetConsent(consent);
        WindowsController.Close(this);
    }
    /// Ignores the back key: the player must answer.
    public override void BackBehaviour() { }
}
