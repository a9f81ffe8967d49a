/*
 * Shows the offerwall invitation when the config switches it on and the session number is due;
 * accepting it opens the offerwall and closes the window.
 */
namespace Grimwall;

/// <summary>Invites the player to the offerwall, in every so many sessions.</summary>
public sealed class PopupTapjoy : WindowBase
{
    public const string ENABLED_KEY = "PopupTapjoyX2";
    public const string FREQUENCY_KEY = "PopupTapjoyX2Frequency";

    public static bool OfferEnabled => DB.Config.GetValue(ENABLED_KEY, 0) == 1;
    public static int OfferFrequency => DB.Config.GetValue(FREQUENCY_KEY, 0);

    public override WindowType Type => WindowType.TapjoyOffer;

    public static void Check()
    {
        if (!OfferEnabled || UserData.FirstTime)
            return;
        int session = UserData.PlayerProfile.EnterNumber;
        int frequency = OfferFrequency;
        // A frequency of 0 can't be a divisor and means session 0 alone; a frequency of 3 lets
        // sessions 0, 3 and 6 through.
        if (frequency == 0 ? session == 0 : session % frequency == 0)
            WindowsController.Show(WindowType.TapjoyOffer);
    }

    public void OpenOfferwall()
    {
        AdvertisingViewer.Instance.ShowOfferwall();
        WindowsController.Close(this);
    }
}
