namespace Backend;

/// <summary>
/// One player's saved state. It is stored as one JSON document, so new data only needs a new property.
/// </summary>
public sealed class Player
{
    public const int BattlesKept = 50;
    public const int ResultsKept = 10;

    public long Id { get; set; }
    public User Profile { get; set; } = new();
    public byte Role { get; set; }
    public bool IsBanned { get; set; }
    public Halcyon.Auth.BanReason BanReason { get; set; }
    public DateTime BanEnd { get; set; }
    public bool IsRogue { get; set; }

    /// <summary>Whether an account of the game services is bound to this profile.</summary>
    public bool HasAccount { get; set; }

    public List<UserCharacter> Characters { get; set; } = [];
    public List<UserWeapon> Weapons { get; set; } = [];
    public List<UserDevice> Devices { get; set; } = [];
    public List<UserArmor> Armors { get; set; } = [];
    public List<UserConsumable> Consumables { get; set; } = [];
    public List<UserLootBox> LootBoxes { get; set; } = [];
    public List<UserShard> Shards { get; set; } = [];
    public List<string> UsedPromoCodes { get; set; } = [];
    public UserEquipment Loadout { get; set; } = new();

    public List<UserCharacterStatistic> Statistics { get; set; } = [];
    public List<UserQuest> Quests { get; set; } = [];
    public DateTime DailyQuestsDealtOn { get; set; }
    public UserContractInfo Contract { get; set; } = new();

    /// <summary>Finished daily quests that have not moved the contract yet.</summary>
    public int ContractSteps { get; set; }
    public List<UserOffer> Offers { get; set; } = [];

    /// <summary>The ids of all offers that the player ever had.</summary>
    public List<short> OffersGranted { get; set; } = [];
    public List<UserBillingPurchase> Purchases { get; set; } = [];

    /// <summary>The play money that the store takes.</summary>
    public int Vouchers { get; set; }

    /// <summary>The last day on which vouchers were handed out; null before the first.</summary>
    public DateTime? VouchersPaidOn { get; set; }
    public Dictionary<AdsEvent, UserAds> Adverts { get; set; } = [];
    public List<OfferwallGoal> OfferwallPaid { get; set; } = [];

    /// <summary>The newest battles that he has entered, in the order in which he did.</summary>
    public List<UserBattleInfo> Battles { get; set; } = [];
    public List<BattleResult> LastResults { get; set; } = [];

    /// <summary>The day of the last survival run, and that day's best score.</summary>
    public DateTime SurvivalDay { get; set; }
    public int SurvivalDayBest { get; set; }

    /// <summary>The ids of the last survival runs that were counted, the newest at the end.</summary>
    public List<Guid> SurvivalRuns { get; set; } = [];

    /// <summary>The level whose reward can still be doubled.</summary>
    public byte? LevelToDouble { get; set; }

    public UserWeapon? Weapon(short id) => Weapons.Find(row => row.WeaponId == id);

    public bool Owns(short weaponId, short deviceId) =>
        Devices.Exists(row => row.WeaponId == weaponId && row.DeviceId == deviceId);

    public UserConsumable? Consumable(short id) => Consumables.Find(row => row.ConsumableId == id);

    public UserBattleInfo? Battle(long id) => Battles.Find(row => row.BattleId == id);

    /// <summary>
    /// Whether he may have been in that battle and been paid for it. Only battles older than all in the list are dropped
    /// from it.
    /// </summary>
    public bool HasForgotten(long battleId) =>
        Battles.Count == BattlesKept && battleId < Battles.Min(row => row.BattleId);

    public UserCharacterStatistic Statistic(short characterId)
    {
        UserCharacterStatistic? row = Statistics.Find(row => row.CharacterId == characterId);
        if (row == null)
            Statistics.Add(row = new() { CharacterId = characterId });
        return row;
    }
}
