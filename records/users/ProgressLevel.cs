namespace Halcyon.Users;

/// <summary>One player level, and how hard the bots are for a player of it.</summary>
public class ProgressLevel : CatalogModel, IEntity
{
    public byte Number { get; set; }

    /// <summary>How far a room's level may be from the player's.</summary>
    public byte RoomLevelThreshold { get; set; }

    /// <summary>Total experience at which the level begins.</summary>
    public int Experience { get; set; }
    public int Hp { get; set; }
    public short RewardId { get; set; }
    public float BotToPlayerDamageMod { get; set; }
    public float BotRunMod { get; set; }
    public float SpreadMissReduce { get; set; }
    public float BotTimeToMiss { get; set; }
}
