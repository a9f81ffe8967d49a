namespace Halcyon.Catalogs
{
    /// <summary>A medal or point event of a battle; its id is the <see cref="MedalType"/>.</summary>
    public class Medal : CatalogModel, IEntity
    {
        public string TitleLocalizationKey { get; set; }
        public string Icon { get; set; }
        public int PointsCount { get; set; }
        [JsonIgnore, NotMapped] public MedalType Type => (MedalType)Id;
        public int Multiplier { get; set; }
    }

    /// <summary>A piece of a bot's nickname.</summary>
    public class Nick : CatalogBase, IEntity
    {
        /// <summary>A second half of a name.</summary>
        public bool Part { get; set; }
        /// <summary>A whole name.</summary>
        public bool OnlyBot { get; set; }
    }
}

namespace Cobalt.Catalogs
{
    /// <summary>The aim sensitivity at a scope's magnification.</summary>
    public class SenseFactor : CatalogBase, IEntity
    {
        public float Magnification { get; set; }
        public float Factor { get; set; }
    }
}

namespace Cobalt.Battles
{
    public class DamageSettings
    {
        public float HeadShotModificator { get; set; }
        public float KnifeDamageModificator { get; set; }
        public float UltimateModificator { get; set; }
    }
}
