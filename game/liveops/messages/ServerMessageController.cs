/*
 * Filters the server's announcements by the player's age and by how often each may appear. Two
 * numbers are saved for a message id: the session and the battle count at its last showing.
 * CheckNotifications asks MustShow, which compares them with the present numbers and, on a yes,
 * overwrites them through ShowNotification. Asking again in the same session with no new battle
 * therefore gives no. The window later calls DoAction when its first button is pressed.
 */
namespace Grimwall;

/// <summary>Decides which of the server's announcements the menu shows, and remembers when each was shown.</summary>
public static class ServerMessageController
{
    private const string PREFS_SAVE = "ServerMessageSave_";
    private const string SESSIONS = "S";
    private const string BATTLES = "B";
    /// <summary>
    /// Stands for a message with no saved number; it differs from any real session or battle count,
    /// so the first check finds both new.
    /// </summary>
    private const int NEVER = -1;

    public static List<Halcyon.Catalogs.Notification> Notifications { get; set; } = [];

    public static void CheckNotifications()
    {
        foreach (Halcyon.Catalogs.Notification message in Notifications)
            if (IsForThisPlayer(message) && MustShow(message))
                ServerMessageWindow.Show(message);
    }

    /// <summary>
    /// A profile made after the message sees it only if the message is marked for new profiles.
    /// </summary>
    private static bool IsForThisPlayer(Halcyon.Catalogs.Notification message) =>
        message.IsApplyToNewProfiles || UserData.PlayerProfile.CreationDate < message.CreationDate;

    /// <summary>A yes counts as a showing.</summary>
    public static bool MustShow(Halcyon.Catalogs.Notification message)
    {
        int session = UserData.PlayerProfile.EnterNumber;
        int battles = Statistics.TotalBattlesPlayed;
        bool isNewSession = Preferences.Protected.GetInt(PREFS_SAVE + message.Id + SESSIONS, NEVER) != session;
        bool isNewBattle = Preferences.Protected.GetInt(PREFS_SAVE + message.Id + BATTLES, NEVER) != battles;
        // Either saved number can decide, depending on the type. With 7 battles saved, AfterBattle
        // says yes again at 8, while AfterBattlePerSession waits for another session and a first
        // battle. Unknown types are not shown.
        bool mustShow = message.FrequencyType switch
        {
            NotificationFrequencyType.AfterStart => isNewSession,
            NotificationFrequencyType.AfterBattlePerSession => isNewSession && AnalyticsManager.FirstBattlePlayed,
            NotificationFrequencyType.AfterBattle => isNewBattle && AnalyticsManager.FirstBattlePlayed,
            _ => false,
        };
        if (mustShow)
            ShowNotification(message, session, battles);
        return mustShow;
    }

    /// <summary>Records a showing.</summary>
    public static void ShowNotification(Halcyon.Catalogs.Notification message, int session, int battles)
    {
        Preferences.Protected.Set(PREFS_SAVE + message.Id + SESSIONS, session);
        Preferences.Protected.Set(PREFS_SAVE + message.Id + BATTLES, battles);
    }

    /// <summary>
    /// Action types other than OpenBank do nothing here, so the button then merely closes the
    /// window.
    /// </summary>
    public static void DoAction(Halcyon.Catalogs.Notification message)
    {
        if (message.ActionType == NotificationActionType.OpenBank)
            WindowsController.Show(WindowType.Market, new ParametersMarket(CategoryMarket.Gold, null));
    }
}
