/*
 * Bundles the game's fixed data into one object that can be sent or packed as a whole. Records
 * refer to one another by short ids, so a reader follows a link by looking the id up in the
 * matching dictionary: a Purchase's RewardId, for example, leads into RewardInfo and into the item
 * arrays by reward id.
 */
namespace Halcyon.Catalogs;

/// <summary>All catalogs of the game. Each dictionary is keyed by the id of its records.</summary>
public class CatalogsAllResponse
{
    public Dictionary<short, AdsRule> AdsRules { get; set; }
    public Dictionary<short, AdsLang> AdsLangs { get; set; }
    public Dictionary<short, Armor> Armors { get; set; }
    public Dictionary<short, BattleMap> BattleMaps { get; set; }
    public Dictionary<short, BattleMode> BattleModes { get; set; }
    public Dictionary<short, BotArmor> BotArmors { get; set; }
    public Dictionary<short, BotCharacter> BotCharacters { get; set; }
    public Dictionary<short, BotRule> BotRules { get; set; }
    public Dictionary<short, Character> Characters { get; set; }
    public Dictionary<short, Device> Devices { get; set; }
    public Dictionary<short, Division> Divisions { get; set; }
    public Dictionary<short, Quest> Quests { get; set; }
    public Dictionary<short, QuestBlock> QuestBlocks { get; set; }
    public Dictionary<short, ContractProgress> ContractProgresses { get; set; }
    /// <summary>
    /// The key is the row's id, not its setting name, so finding a setting by name means searching
    /// the values.
    /// </summary>
    public Dictionary<short, KeyValueRow> KeyValueRows { get; set; }
    public Dictionary<short, MedKit> MedKits { get; set; }
    public Dictionary<short, Weapon> Weapons { get; set; }
    public Dictionary<short, ProgressLevel> ProgressLevels { get; set; }
    public Dictionary<short, BattlePlayersCount> BattlePlayersCounts { get; set; }
    public Dictionary<short, Grenade> Grenades { get; set; }
    public Dictionary<short, PreviewWeapon> PreviewWeapons { get; set; }
    public Dictionary<short, CharacterSkin> CharacterSkins { get; set; }
    public Dictionary<short, Offer> Offers { get; set; }
    public Dictionary<short, InsanityReward> InsanityRewards { get; set; }
    public Dictionary<short, InsanityWaveData> InsanityWaveData { get; set; }
    /// <summary>
    /// Keyed by the pair's own id; to find the maps of a mode, filter the values by ModeId.
    /// </summary>
    public Dictionary<short, BattleModeMap> BattleModeMaps { get; set; }
    public Dictionary<short, Purchase> Purchases { get; set; }
    public Dictionary<short, BillingPurchase> BillingPurchases { get; set; }
    /// <summary>
    /// Holds the reward records with their type; the two dictionaries below hold arrays of items
    /// under the same kind of id.
    /// </summary>
    public Dictionary<short, Reward> RewardInfo { get; set; }

    /// <summary>By reward id.</summary>
    public Dictionary<short, RewardItem[]> LootBoxRewards { get; set; }

    /// <summary>By reward id.</summary>
    public Dictionary<short, RewardItem[]> Rewards { get; set; }
    public Dictionary<short, Medal> Medals { get; set; }
    public Dictionary<short, BattlePassStage> BattlePassStages { get; set; }
    public Dictionary<short, SenseFactor> SenseFactors { get; set; }
    public Dictionary<short, Nick> Nicks { get; set; }
    /// <summary>
    /// Starts empty, so it can be enumerated even when the data has no such entry; the other
    /// dictionaries stay null until set.
    /// </summary>
    public Dictionary<short, Notification> Notifications { get; set; } = [];
}
