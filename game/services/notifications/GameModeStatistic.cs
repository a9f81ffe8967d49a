namespace Grimwall;

/// <summary>Not built yet: recording which modes the player has tried.</summary>
public static class GameModeStatistic
{
    public static void OnJoinedRoom(BattleModeType mode) { }
}
