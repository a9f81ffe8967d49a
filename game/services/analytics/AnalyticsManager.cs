/*
 * Decides which analytics events reach AnalyticsLog, and logs those of start-up. Init must run
 * once the player's profile is loaded: it sets the user id, opens the gate, then works out the day
 * counts that later events carry. LogEvent is the common gate; LogFirstMatches and LogOneTimeEvent
 * add their own condition and then call it. A few events are written to AnalyticsLog directly and
 * skip these checks. Dates and counts that must outlast a run are kept in the preferences.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>
/// Turns what happens in the game into analytics events. This file holds the gates and the events of start-up.
/// </summary>
public static partial class AnalyticsManager
{
    private const string PLAY_DAY_KEY = "PlayDayLastDate_1";
    private const string PLAY_DAY_FORMAT = "yyyy-MM-dd HH:mm:ss";
    private const string ONE_TIME_KEY = "OneTimeEvent_";
    private const string DAYS_PLAYED_KEY = "number_of_days_in_the_game";
    private const string LAST_GAME_KEY = "last_game_day";
    private const int DAYS_AWAY_TO_BE_NEW = 7;

    /// <summary>
    /// Init sets it and nothing clears it. Until then LogEvent drops events, and no battle counts
    /// as one of the first.
    /// </summary>
    private static bool _ready;

    /// <summary>The number of local dates on which the game was started.</summary>
    public static int GameDaysPlayingDay { get; private set; }
    /// <summary>
    /// The local date of the previous start, or today's when no stored date can be read.
    /// </summary>
    public static DateTime LastGame { get; private set; }
    /// <summary>
    /// Stays 0 until Init has worked it out, so events logged earlier in Init can't rely on it.
    /// </summary>
    public static int DaysFromRegistrationDayNumber { get; private set; }

    private static int Battles => UserData.PlayerProfile?.TotalBattlesCount ?? 0;
    private static string Paying => UserData.Purchases.Count > 0 ? "Yes" : "No";

    // the parameters that many events share
    private static (string, object) PlayerLevel => ("PlayerLVL", Text(GameParams.Level.Value));
    /// <summary>
    /// This and PlayingDay hold integers and are stored as such, while PlayerLevel and MatchNumber
    /// are sent as text.
    /// </summary>
    private static (string, object) DayNumber => ("DayNumberPlayer", DaysFromRegistrationDayNumber);
    private static (string, object) PlayingDay => ("PlayingDayPlayer", GameDaysPlayingDay);
    private static (string, object) PayingUser => ("PayingUser", Paying);
    private static (string, object) MatchNumber => ("MatchNumber", Text(Battles));

    /// <summary>
    /// The invariant culture keeps the decimal point and date order the same on each device, which
    /// ReadDate relies on; null gives an empty text.
    /// </summary>
    private static string Text(IFormattable? number) => number?.ToString(null, CultureInfo.InvariantCulture) ?? "";

    // ---- the gates

    /// <summary>Drops the event before <see cref="Init"/>, for a banned account and in offline mode.</summary>
    public static void LogEvent(string name, params ReadOnlySpan<(string, object)> parameters)
    {
        if (!_ready)
        {
            ZQDebug.Log($"Can't send event {name}. Analytics manager is not ready", LogContext.Analytics);
            return;
        }
        // A ban drops the event silently, whereas the other two gates leave a debug line.
        if (Dal.Settings.IsBan)
            return;
        if (Offline.Settings.IsOffline)
        {
            ZQDebug.Log($"Can't send event {name}. IsOffline mode now", LogContext.General);
            return;
        }
        ZQDebug.Log("Sending " + name, LogContext.Analytics);
        AnalyticsLog.Write(name, parameters);
    }

    public static void LogEvent(string name, string parameterName, string parameterValue) =>
        LogEvent(name, (parameterName, parameterValue));

    /// <summary>Logs the event with the battle's number appended, during the player's first battles only.</summary>
    public static void LogFirstMatches(string name, params ReadOnlySpan<(string, object)> parameters)
    {
        // With a limit of 3 and one battle played, "BattleExit" is logged as "BattleExit2". A
        // missing limit counts as 0 and logs nothing.
        if (IsAmongFirstBattles("AnalFirstMatchesCount"))
            LogEvent(name + Text(Battles + 1), parameters);
    }

    private static bool IsAmongFirstBattles(string limitKey) => _ready && Battles < DB.Config.GetValue(limitKey, 0);

    /// <summary>Logs the event once for each installation. An event that a gate drops is used up all the same.</summary>
    public static void LogOneTimeEvent(string name)
    {
        if (Preferences.Protected.Has(ONE_TIME_KEY + name))
            return;
        LogEvent(name, ("DayNumber", UserData.GetDaysAfterProfileCreated()));
        Preferences.Protected.Set(ONE_TIME_KEY + name, 1);
    }

    // ---- start-up

    public static void Init()
    {
        User profile = UserData.PlayerProfile;
        // Each log line carries the id held at that moment, so this comes before the first event.
        AnalyticsLog.UserId = Text(UserData.UserId);
        _ready = true;
        // Measures elapsed time, not dates: 6 days and 23 hours is too short, exactly 7 days is
        // enough.
        if ((ServerDateTime.UTCTime - profile.LastEventTime).TotalDays >= DAYS_AWAY_TO_BE_NEW)
            LogEvent("NewUser");
        if (UserData.FirstTime)
        {
            Preferences.Protected.Delete("DEV_BATTLES_COUNT");
            LogEvent("UserAcc", ("NewProgress", 1), ("NewAccount", 1));
        }
        LogEvent("GameStart");
        LogPlayDay();
        // Counts full spans of 24 hours: a profile created at 23:00 is still at day 0 at 01:00 the
        // next night.
        DaysFromRegistrationDayNumber = (ServerDateTime.LocalTime - profile.CreationDate).Days;
        AnalyticsLog.Write("DayNumber", ("DayNumberPlayer", Text(DaysFromRegistrationDayNumber)));
        CountPlayingDay();
    }

    /// <summary>Logs the first start on each date of the server's clock.</summary>
    private static void LogPlayDay()
    {
        DateTime now = ServerDateTime.UTCTime;
        bool isFirst = !Preferences.Protected.Has(PLAY_DAY_KEY);
        // Only the dates are compared: starts at 23:50 and 00:10 both log, while a clock that went
        // back a day logs nothing.
        if (!isFirst && now.Date <= ReadDate(Preferences.Protected.GetText(PLAY_DAY_KEY), now).Date)
            return;
        LogEvent(
            "PlayDay",
            ("Year", now.Year),
            ("Month", now.ToString("MMMM", CultureInfo.CurrentCulture)),
            ("Day", now.Day),
            ("FirstTime", isFirst ? "first" : "")
        );
        Preferences.Protected.Set(PLAY_DAY_KEY, now.ToString(PLAY_DAY_FORMAT, CultureInfo.InvariantCulture));
    }

    /// <summary>Counts the first start on each date of the device's clock.</summary>
    private static void CountPlayingDay()
    {
        DateTime today = Clock.Now.Date;
        GameDaysPlayingDay = Preferences.Plain.GetInt(DAYS_PLAYED_KEY);
        LastGame = ReadDate(Preferences.Plain.GetText(LAST_GAME_KEY), today);
        Preferences.Plain.Set(LAST_GAME_KEY, Text(today));
        // Without a readable date LastGame equals today, so a count of 0 is what still marks the
        // very first start. A later start on the same date ends here; one on another date turns 4
        // into 5.
        if (LastGame == today && GameDaysPlayingDay != 0)
            return;
        Preferences.Plain.Set(DAYS_PLAYED_KEY, ++GameDaysPlayingDay);
        Preferences.Save();
        AnalyticsLog.Write("PlayingDay", ("PlayingDayPlayer", Text(GameDaysPlayingDay)));
    }

    private static DateTime ReadDate(string text, DateTime otherwise) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out DateTime date) ? date : otherwise;

    public static void LogLoadingStep(int stepID) =>
        LogEvent("Loading_" + stepID, AnalyticsLog.AchievementIdParameter, ServerDateTime.UTCTime.ToShortTimeString());

    public static void SessionTime(int minutes) =>
        LogEvent(UserData.FirstTime ? "FirstSession" : "Session", ("SessionTime", minutes));

    public static void LogRateUsClick() => LogEvent("RateUsClicked", ("PlayerBattlesPlayed", Battles));
}
