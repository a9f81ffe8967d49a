/*
 * Holds the live values that screens watch and that UserData copies back into the profile. Init
 * fills them from a loaded profile, and ServerActions then adds gains to them.
 */
namespace Logic;

/// <summary>The profile's current values (currencies, level, name), observable by the UI.</summary>
public static class GameParams
{
    public static readonly ReactiveParameter<int> SoftCurrency = new(0);
    public static readonly ReactiveParameter<int> HardCurrency = new(0);
    /// <summary>
    /// A plain list, so changes to it notify nobody. Init does not fill it; a start-up step loads
    /// it.
    /// </summary>
    public static readonly List<UserShard> ShardsCurrency = [];
    public static readonly ReactiveParameter<int> Level = new(0);
    public static readonly ReactiveParameter<int> Exp = new(0);
    public static readonly ReactiveParameter<int> MatchMakingPoints = new(0);
    public static readonly ReactiveParameter<int> Division = new(0);
    public static readonly ReactiveParameter<string?> Name = new(null);

    /// <summary>Battles played.</summary>
    public static readonly ReactiveParameter<int> MatchValue = new(0);

    public static void Init(User user)
    {
        Name.Value = user.Name;
        SoftCurrency.Value = user.SoftCurrencyCount;
        HardCurrency.Value = user.HardCurrencyCount;
        Level.Value = user.Level;
        Exp.Value = user.Exp;
        MatchMakingPoints.Value = user.MatchPoints;
        MatchValue.Value = user.TotalBattlesCount;
        // Has to follow the match points, because the division is computed from them.
        UpdateDivision();
    }

    public static void UpdateDivision() => Division.Value = DB.Divisions.GetMaxNumberDivision(MatchMakingPoints.Value);

    /// <summary>
    /// Both fields must match, since a weapon and a device can share an id. No row counts as 0
    /// shards.
    /// </summary>
    public static int GetShardsCount(ItemType itemType, short itemId) =>
        ShardsCurrency.Find(row => row.ItemId == itemId && row.ItemType == itemType)?.Count ?? 0;
}
