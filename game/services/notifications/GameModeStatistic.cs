namespace Grimwall;

/// <summary>Remembers which modes the player has joined, so that a notification can invite him to another.</summary>
public static class GameModeStatistic
{
    public const string GameModeStatisticKey = "GameModeStatistic";

    private static readonly BattleModeType[] modes =
    [
        BattleModeType.KillConfirm,
        BattleModeType.KingOfHill,
        BattleModeType.Mayhem,
        BattleModeType.TeamClassic,
        BattleModeType.TeamStandard,
        BattleModeType.TeamLastStand,
        BattleModeType.PointCapture,
        BattleModeType.Insanity,
    ];

    public static void OnJoinedRoom(BattleModeType mode) => SaveData([.. GetSavedBattleMode().Union([mode])]);

    /// <summary>Finds the first mode that the player has never joined and that his level allows.</summary>
    public static bool TryGetNonPlayedMode(out BattleModeType mode)
    {
        mode = modes.Except(GetSavedBattleMode()).FirstOrDefault(IsOpen);
        return mode != BattleModeType.Undefined;
    }

    private static bool IsOpen(BattleModeType mode) =>
        DB.BattleModes.GetItem((short)mode)?.UnlockLevel <= GameParams.Level.Value;

    public static List<BattleModeType> GetSavedBattleMode() =>
        Json.TryRead<List<BattleModeType>>(Preferences.Plain.GetText(GameModeStatisticKey)) ?? [];

    public static void SaveData(List<BattleModeType> joined) =>
        Preferences.Plain.Set(GameModeStatisticKey, Json.Write(joined));
}
