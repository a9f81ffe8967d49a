using Rooms;

namespace Records;

/// <summary>
/// The shared properties that a room and its players may have, and who may write them. The room server refuses all else.
/// </summary>
public static class RoomProperties
{
    public static readonly IReadOnlyDictionary<string, SharedProperty> Room = new Dictionary<string, SharedProperty>
    {
        ["RoomID"] = new(typeof(long), Writer.Creator),
        ["Map"] = new(typeof(string), Writer.Creator),
        ["Mode"] = new(typeof(short), Writer.Creator),
        ["Invis"] = new(typeof(bool), Writer.Anybody),
        ["Password"] = new(typeof(string), Writer.Creator),
        ["RoomCreatorBattlesCount"] = new(typeof(int), Writer.Creator),
        ["RoomLevel"] = new(typeof(byte), Writer.Creator),
        ["KillCount"] = new(typeof(int), Writer.Anybody),
        ["TeamPoints_1"] = new(typeof(int), Writer.Anybody),
        ["TeamPoints_2"] = new(typeof(int), Writer.Anybody),
        ["RoomStartTime"] = new(typeof(double), Writer.Master),
    };

    public static readonly IReadOnlyDictionary<string, SharedProperty> Player = new Dictionary<string, SharedProperty>
    {
        ["Kills"] = new(typeof(int), Writer.Owner),
        ["Deaths"] = new(typeof(int), Writer.Anybody),
        ["Score"] = new(typeof(int), Writer.Owner),
        ["OneLifeScore"] = new(typeof(int), Writer.Owner),
        ["Team"] = new(typeof(int), Writer.OwnerOrMaster),
        ["Defeated"] = new(typeof(bool), Writer.Owner),
        ["Character"] = new(typeof(short), Writer.Owner),
        ["Armor_Level"] = new(typeof(short), Writer.Owner),
        ["Level"] = new(typeof(int), Writer.Owner),
        ["Character_Head"] = new(typeof(short), Writer.Owner),
        ["Character_Body"] = new(typeof(short), Writer.Owner),
        ["LastVictimId"] = new(typeof(int), Writer.Owner),
        ["LastKillTimeTicks"] = new(typeof(long), Writer.Owner),
        ["LastDamageDealtTimeTicks"] = new(typeof(long), Writer.Owner),
        ["LastDamagedId"] = new(typeof(int), Writer.Owner),
    };
}
