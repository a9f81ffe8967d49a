namespace Grimwall;

/// <summary>Asks for the player's consent to personalised adverts.</summary>
public sealed class PopupAdConsent : WindowBase
{
    /// <summary>Whether the player has answered since the game started.</summary>
    public static bool Ready { get; private set; }
    public override WindowType Type => WindowType.AdConsent;

    public void OnClick(bool consent)
    {
        Ready = true;
        AdvertisingViewer.Instance.SetConsent(consent);
        WindowsController.Close(this);
    }

    /// <summary>Ignores the back key: the player must answer.</summary>
    public override void BackBehaviour() { }
}
