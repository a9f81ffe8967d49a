namespace Halcyon.Users;

/// <summary>The profile after a change, and what changed.</summary>
public class ChangesProfileResponse
{
    public User User { get; set; }
    public int Total { get; set; }

    /// <summary>All current offers, changed or not.</summary>
    public List<UserOffer> OffersChanged { get; set; } = [];
    public List<CurrencyChanged> CurrencyChanges { get; set; } = [];
    public List<ProgressChanged> ProgressChanges { get; set; } = [];
    public List<MatchPointsChanged> MatchPointsChanges { get; set; } = [];
    public List<UserArmor> ArmorRelations { get; set; } = [];
    public List<UserDevice> DeviceRelations { get; set; } = [];

    /// <summary>Counts to add.</summary>
    public List<UserConsumable> ConsumableRelations { get; set; } = [];
    public List<UserWeapon> WeaponRelations { get; set; } = [];
    public List<UserCharacter> CharacterRelations { get; set; } = [];
    public List<UserCharacterStatistic> CharacterStatistics { get; set; } = [];
    public UserEquipment? EquipmentRelations { get; set; }
    public List<UserQuest> QuestRelations { get; set; } = [];
    public UserContractInfo? ContractInfo { get; set; }

    /// <summary>New counts.</summary>
    public List<UserLootBox> LootBoxes { get; set; } = [];

    /// <summary>New counts.</summary>
    public List<UserShard> UserShards { get; set; } = [];
    public List<UserUniversalShard> UserUniversalShards { get; set; } = [];
}
