/*
 * Narrows the rooms in Network.Client.RoomList to those the player can enter, testing each by
 * visibility, free places, mode and level in that order. The first test that refuses a room ends
 * its check and logs the reason through Skip, so a refused room leaves one such line in the log.
 * CheatWindow.FastConnect turns off the visibility and level tests only.
 */
namespace Grimwall;

/// <summary>Selects the lobby's rooms that the player may join.</summary>
public static class RoomFilter
{
    public static int LevelThreshold => DB.ProgressLevels.GetCurrentLevelModel().RoomLevelThreshold;

    public static List<RoomInfo> FilterRooms(BattleModeType mode)
    {
        Log.Info($"Filter rooms. All rooms: {Network.Client.RoomList.Count}");
        return [.. Network.Client.RoomList.Where(room => IsOpen(room) && SuitsPlayer(room))];

        static bool IsOpen(RoomInfo room) => !SkipRoomByVisibility(room) && !SkipRoomByMaxPlayers(room);
        bool SuitsPlayer(RoomInfo room) => !SkipRoomByMode(room, mode) && !SkipRoomByLevel(room);
    }

    public static bool SkipRoomByVisibility(RoomInfo room) =>
        !CheatWindow.FastConnect
        && PropManager.GetRoomProp<bool>(PhotonKeys.ROOM_IS_INVISIBLE, room)
        && Skip(room, "by reason: room is invisible");

    public static bool SkipRoomByMaxPlayers(RoomInfo room) =>
        room.PlayerCount >= room.MaxPlayers && Skip(room, "by reason: max players count reached");

    public static bool SkipRoomByMode(RoomInfo room, BattleModeType mode)
    {
        // Undefined accepts rooms of whatever mode, even Test and Insanity; with a definite mode
        // those two are refused even if they match it.
        if (mode == BattleModeType.Undefined)
        {
            Log.Info("RoomFilter: dont need ModeFilter");
            return false;
        }
        var roomMode = PropManager.GetRoomProp<BattleModeType>(PhotonKeys.ROOM_MODE, room);
        if (roomMode is BattleModeType.Test or BattleModeType.Insanity)
            return Skip(room, $"by reason: single user mode {roomMode}");
        return roomMode != mode && Skip(room, $"by reason: modes don't match. My mode {mode} room mode {roomMode}");
    }

    public static bool SkipRoomByLevel(RoomInfo room)
    {
        if (CheatWindow.FastConnect)
            return false;
        int mine = UserData.PlayerProfile.Level,
            level = PropManager.GetRoomProp<byte>(PhotonKeys.ROOM_LEVEL, room);
        // A difference equal to the threshold still passes: with a threshold of 5, a player of
        // level 10 gets rooms of levels 5 to 15.
        return Math.Abs(mine - level) > LevelThreshold && Skip(room, $"by level: My level {mine} room level {level}");
    }

    /// <summary>
    /// Returns true in every case, so it can stand last behind &amp;&amp; and log only once the
    /// condition holds.
    /// </summary>
    private static bool Skip(RoomInfo room, string why)
    {
        Log.Info($"Room {room.Name} was skipped {why}");
        return true;
    }
}
