namespace Halcyon.Catalogs;

/// <summary>A medal or point event of a battle; its id is the <see cref="MedalType"/>.</summary>
public class Medal : CatalogModel, IEntity
{
    public string TitleLocalizationKey { get; set; }
    public string Icon { get; set; }
    public int PointsCount { get; set; }

    [JsonIgnore, NotMapped]
    public MedalType Type => (MedalType)Id;
    public int Multiplier { get; set; }
}
