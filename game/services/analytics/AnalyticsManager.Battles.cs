/*
 * Reports battles to analytics and keeps the running figures that the reports need. The remaining
 * time, kills and deaths are pushed in through small setters, and events read the latest values,
 * so a setter has to run before the event that uses it. StartBattle clears the kills and deaths,
 * FinishBattle moves the win and loss streaks on, and both number their events by the battles
 * played plus one. LeaveTime and FirstMatchTime go straight to AnalyticsLog, past the gates of
 * LogEvent.
 */
namespace Grimwall;

public static partial class AnalyticsManager
{
    /// <summary>
    /// The match length in seconds, from which the elapsed time is derived; RoundingTime also uses
    /// it as its upper limit.
    /// </summary>
    private const long _matcTime = 300;
    private const long TIME_BUCKET = 30;

    /// <summary>Whether a battle has been finished since the game was started.</summary>
    public static bool FirstBattlePlayed { get; set; }
    public static int WinStreak { get; private set; }
    public static int LoseStreak { get; private set; }

    /// <summary>The seconds left in the match, for reporting a player who leaves early.</summary>
    public static long RemainingMatchTime { get; private set; }

    /// <summary>The local player's kills in this battle.</summary>
    public static int Kill { get; private set; }

    /// <summary>The local player's deaths in this battle.</summary>
    public static int Death { get; private set; }

    /// <summary>
    /// The config value is a number of battles: 3 gives start and end events to the first three,
    /// and a missing value gives them to none.
    /// </summary>
    private static bool IsEventableMatch => IsAmongFirstBattles("AnalEventableMatchesCount");
    private static (string, object) MapName => ("Map", BattleController.currentMap?.Name ?? "");
    private static (string, object) ModeName => ("PlayMode", BattleController.BattleMode?.Name ?? "");
    private static (string, object) ExactTime => ("ExactTime", Text(_matcTime - RemainingMatchTime));
    /// <summary>
    /// Rounding the remaining time down rounds the elapsed time up: 250 seconds left gives 240, so
    /// 60 is reported where ExactTime says 50. Exactly 270 left also gives 240, not 270.
    /// </summary>
    private static (string, object) RoundedTime => ("RoundedTime", Text(_matcTime - RoundingTime(RemainingMatchTime)));

    public static void MatchTime(long remainingMatchTime) => RemainingMatchTime = remainingMatchTime;

    public static void KillPlayer(int killPlayer) => Kill = killPlayer;

    public static void DeathPlayer(int death) => Death = death;

    /// <summary>The largest multiple of 30 below the time, from 0 to 300.</summary>
    public static long RoundingTime(long time) => Math.Clamp((time - 1) / TIME_BUCKET * TIME_BUCKET, 0, _matcTime);

    /// <summary>
    /// Zero and anything above five become "other".
    /// </summary>
    public static string GetTextValue(int number) =>
        number switch
        {
            1 => "one",
            2 => "two",
            3 => "three",
            4 => "four",
            5 => "five",
            _ => "other",
        };

    public static void StartBattle(BattleModeType mode)
    {
        // Cleared ahead of the gate, so that a battle starts from zero even when no event is
        // logged for it.
        Kill = 0;
        Death = 0;
        if (IsEventableMatch)
            LogEvent("StartMatch_" + Text(Battles + 1), PlayerLevel, DayNumber, PlayingDay, PayingUser);
    }

    public static void FinishBattle(string mapName, BattleModeType mode, ComplexBattleResult matchResult)
    {
        // Each id brings its own separator, so ids 3 and 7 give ", 3, 7"; missing statistics give
        // an empty text.
        string weapons = string.Concat((matchResult.WeaponStatistics ?? []).Select(row => ", " + row.WeaponId));
        (string, object) endType = ("EndType", matchResult.Result.ToString());
        FirstBattlePlayed = true;
        LogFirstMatches("BattleFinishPanel", ("EndType", mode.ToString()));
        LogEvent(
            "PlayMatch",
            ("Map", mapName),
            ("PlayMode", mode.ToString()),
            DayNumber,
            PlayingDay,
            ("WeaponID", weapons)
        );
        // A missing profile fails the pattern, so the event is skipped then.
        if (UserData.PlayerProfile is { EnterNumber: <= 1 })
            LogEvent("FirstSessionPlayMatch", endType);
        (string, object) streak = (CountStreak(matchResult.Result), Text(WinStreak != 0 ? WinStreak : LoseStreak));
        // The streak is counted before this gate, because battles past the limit must still move
        // it.
        if (IsEventableMatch)
            LogEvent(
                "EndMatch_" + Text(Battles + 1),
                endType,
                PlayerLevel,
                DayNumber,
                PlayingDay,
                PayingUser,
                streak,
                endType
            );
    }

    /// <summary>Returns the name of the streak that the result adds to; empty for a draw.</summary>
    private static string CountStreak(BattleResult result)
    {
        // A draw leaves both streaks as they are, so the next win or loss carries on from before
        // it.
        if (result is not (BattleResult.Win or BattleResult.Lose))
            return "";
        bool won = result == BattleResult.Win;
        if (Battles < 2)
            LogEvent(won ? "Match01Win" : "Match01Loss");
        // One streak clears the other, so at most one is above zero: a win after two losses leaves
        // WinStreak 1 and LoseStreak 0. FinishBattle reads them after this call and so reports the
        // new length.
        WinStreak = won ? WinStreak + 1 : 0;
        LoseStreak = won ? 0 : LoseStreak + 1;
        return won ? "WinStreak" : "LoseStreak";
    }

    public static void LeaveBattle()
    {
        LogFirstMatches("BattleExit");
        // The event without a number needs only a current battle mode, whereas the numbered one
        // above is kept to the first battles.
        if (BattleController.BattleMode is not null)
            AnalyticsLog.Write(
                "BattleExit",
                ("Kill", Text(Kill)),
                ("Death", Text(Death)),
                MapName,
                ExactTime,
                RoundedTime,
                ModeName,
                MatchNumber
            );
    }

    public static void BattleLeaveTimer(string indicator) =>
        AnalyticsLog.Write(
            "LeaveTime",
            MapName,
            ExactTime,
            RoundedTime,
            ("Collapse", indicator),
            ModeName,
            MatchNumber
        );

    public static void FirstMatchTime()
    {
        if (Battles == 0)
            AnalyticsLog.Write("FirstMatchTime", RoundedTime);
    }

    /// <summary>
    /// The counts go out as integers and the play time loses its fraction, while the two streaks
    /// are sent as words.
    /// </summary>
    public static void LogBattlePlayerActivity(float playTime, ActivityStat stats) =>
        LogFirstMatches(
            "BattlePlayerActivity",
            ("KillCount", Kill),
            ("DeathCount", Death),
            ("Heals", (int)stats.heals),
            ("Grenade", (int)stats.grenades),
            ("Killstreak", GetTextValue(stats.killingStreak)),
            ("Deathstreak", GetTextValue(stats.deathStreak)),
            ("BattlePlayTime", (long)playTime)
        );

    public static void KillsMade(int kills) => LogEvent("kills", (AnalyticsLog.ValueParameter, kills));

    public static void DeathsMade(int deaths) => LogEvent("deaths", (AnalyticsLog.ValueParameter, deaths));

    public static void BattlePlayerUltimate(string ultimateName) =>
        LogEvent("BattlePlayerUltimate", "UltimateName", ultimateName);

    /// <summary>
    /// The delay is a double, which AnalyticsLog stores as a real: 1.5 seconds gives 1500.
    /// </summary>
    public static void MasterSwitchTimeout(DateTime masterLeavesTime) =>
        LogFirstMatches("BattleTimeout", ("DelayTime", (ServerDateTime.UTCTime - masterLeavesTime).TotalMilliseconds));

    /// <summary>Also reports the use to the battle statistics, whether or not the event passes the gates.</summary>
    public static void ItemUse(string itemName, ItemType itemType, int upgradeLevel)
    {
        StatisticEvents.OnItemUse(itemName, itemType, upgradeLevel);
        LogEvent(
            "ItemUse",
            ("IDname", itemName),
            ("PlayMode", BattleController.CurrentMode.ToString()),
            ("Type", itemType.ToString()),
            ("UpgradeLVL", upgradeLevel),
            ("SessionNumber", UserData.PlayerProfile?.EnterNumber ?? 0),
            ("PlayerLVL", GameParams.Level.Value),
            ("PlayerXPCount", GameParams.Exp.Value)
        );
    }
}
