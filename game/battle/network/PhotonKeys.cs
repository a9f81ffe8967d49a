/*
 * Holds the keys under which room and player properties are stored, and picks the score key that
 * belongs to a team. The keys work only while all clients use the same strings.
 */
namespace Grimwall;

/// <summary>Names of the properties that a room and its players share.</summary>
public static class PhotonKeys
{
    /// <summary>
    /// The stored string can differ from the constant's name, as with PLAYER_IS_DEAD and
    /// "Defeated", so search for both when tracing a property.
    /// </summary>
    public const string PLAYER_KILLS = "Kills";
    public const string PLAYER_DEATHS = "Deaths";
    public const string PLAYER_SCORE = "Score";
    public const string PLAYER_ONE_LIFE_SCORE = "OneLifeScore";
    public const string PLAYER_TEAM = "Team";
    public const string PLAYER_IS_DEAD = "Defeated";
    public const string PLAYER_CHARACTER = "Character";
    public const string PLAYER_ARMOR_LEVEL = "Armor_Level";
    public const string PLAYER_LEVEL = "Level";
    public const string PLAYER_HEAD = "Character_Head";
    public const string PLAYER_BODY = "Character_Body";
    public const string LAST_VICTIM_ID = "LastVictimId";
    public const string LAST_KILL_TIME_TICKS = "LastKillTimeTicks";
    public const string LAST_DAMAGE_DEALT_TIME_TICKS = "LastDamageDealtTimeTicks";
    public const string LAST_DAMAGED_ID = "LastDamagedId";

    public const string ROOM_ID = "RoomID";
    public const string ROOM_MAP = "Map";
    public const string ROOM_MODE = "Mode";
    public const string ROOM_IS_INVISIBLE = "Invis";
    public const string ROOM_PASSWORD = "Password";
    public const string ROOM_CREATOR_BATTLES_COUNT = "RoomCreatorBattlesCount";
    public const string ROOM_LEVEL = "RoomLevel";
    public const string KILL_COUNT = "KillCount";
    public const string ROOM_POINTS_1 = "TeamPoints_1";
    public const string ROOM_POINTS_2 = "TeamPoints_2";

    /// <summary>
    /// Computed at each access, so it follows a change of myTeam; don't keep the result across a
    /// team change.
    /// </summary>
    public static string MyTeamPointsKey => TeammatePointsKey(GlobalVariables.myTeam);
    /// <summary>
    /// The mirror of TeammatePointsKey: team 1 gets TeamPoints_2, and any other number gets
    /// TeamPoints_1.
    /// </summary>
    public static string EnemyTeamPointsKey => GlobalVariables.myTeam == 1 ? ROOM_POINTS_2 : ROOM_POINTS_1;

    /// <summary>Every team but the first counts as the second.</summary>
    public static string TeammatePointsKey(int team) => team == 1 ? ROOM_POINTS_1 : ROOM_POINTS_2;
}
