namespace Grimwall;

/// Not built yet: recording which modes the player has tried.
public static class GameModeStatistic { public static void OnJoinedRoom(BattleModeType mode) { } }
