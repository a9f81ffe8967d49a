namespace Halcyon.Ammo;

/// <summary>Totals of one character; in a report, the counts of one battle.</summary>
public class UserCharacterStatistic : UserEntity, IEntity, IPropertySourceResponse
{
    public short CharacterId { get; set; }
    public int Kills { get; set; }
    public int Deaths { get; set; }
    public int MatchWins { get; set; }
    public int MatchLoses { get; set; }
    public int MatchTotal { get; set; }
    public int SecondsPlayed { get; set; }

    [NotMapped]
    public PropertySource Source { get; set; }
}
