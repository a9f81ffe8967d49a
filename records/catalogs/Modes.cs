namespace Halcyon.Catalogs
{
    /// <summary>One playable map; its name is that of its scene.</summary>
    public class BattleMap : CatalogModel, IEntity
    {
        public string TitleLocalizationKey { get; set; }
        public int MinLevel { get; set; }
        public int MaxPlayers { get; set; }

        /// <summary>A greater weight is drawn more often.</summary>
        public int Weight { get; set; }
    }

    public class BattleModeMap : CatalogModel, IEntity
    {
        public short ModeId { get; set; }
        public short MapId { get; set; }

        [JsonIgnore]
        public override string Name => $"{ModeId}_{MapId}";
    }
}

namespace Cobalt.Catalogs
{
    /// <summary>How many real players meet in a player's n-th battle.</summary>
    public class BattlePlayersCount : CatalogModel, IEntity
    {
        /// <summary>Battles already played.</summary>
        public int BattleNumber { get; set; }
        public byte RealPlayersAlly { get; set; }
        public byte RealPlayersEnemy { get; set; }
    }
}
