namespace Records;

/// <summary>The shared properties that a room and its players may have. The room server refuses all others.</summary>
public static class RoomProperties
{
    public static readonly IReadOnlyDictionary<string, Type> Room = new Dictionary<string, Type>
    {
        ["RoomID"] = typeof(long),
        ["Map"] = typeof(string),
        ["Mode"] = typeof(short),
        ["Invis"] = typeof(bool),
        ["Password"] = typeof(string),
        ["RoomCreatorBattlesCount"] = typeof(int),
        ["RoomLevel"] = typeof(byte),
        ["KillCount"] = typeof(int),
        ["TeamPoints_1"] = typeof(int),
        ["TeamPoints_2"] = typeof(int),
        ["RoomStartTime"] = typeof(double),
    };

    public static readonly IReadOnlyDictionary<string, Type> Player = new Dictionary<string, Type>
    {
        ["Kills"] = typeof(int),
        ["Deaths"] = typeof(int),
        ["Score"] = typeof(int),
        ["OneLifeScore"] = typeof(int),
        ["Team"] = typeof(int),
        ["Defeated"] = typeof(bool),
        ["Character"] = typeof(short),
        ["Armor_Level"] = typeof(short),
        ["Level"] = typeof(int),
        ["Character_Head"] = typeof(short),
        ["Character_Body"] = typeof(short),
        ["LastVictimId"] = typeof(int),
        ["LastKillTimeTicks"] = typeof(long),
        ["LastDamageDealtTimeTicks"] = typeof(long),
        ["LastDamagedId"] = typeof(int),
    };
}
