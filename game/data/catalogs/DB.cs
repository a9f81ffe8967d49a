/*
 * Holds one instance of each catalog for the whole game and fills them from a single server reply.
 * The catalogs are created empty, and InitCatalogsAll must run once the reply is stored and before
 * anything is looked up. Catalogs also reach each other through this class, as BotArmors does with
 * Armors, so a lookup may need more than one of them filled.
 */
namespace DataTransfer.NadirDataModel;

/// <summary>All of the game's fixed data, and what the player owns of it. Filled once, at start-up.</summary>
public static class DB
{
    public static AdsRules AdsRules { get; } = new();
    public static Characters Characters { get; } = new();
    public static CharacterSkins CharacterSkins { get; } = new();
    public static Weapons Weapons { get; } = new();
    public static Armors Armors { get; } = new();
    public static Devices Devices { get; } = new();
    public static Consumables<Grenade> Grenades { get; } = new();
    public static Consumables<MedKit> MedKits { get; } = new();
    public static KeyValueRowStorage Config { get; } = new();
    public static BotRules BotRules { get; } = new();
    public static BotArmors BotArmors { get; } = new();
    /// <summary>
    /// A plain BaseCatalog is enough where lookups by id or name and the full list will do.
    /// </summary>
    public static BaseCatalog<ContractProgress> ContractProgresses { get; } = new();
    public static Quests Quests { get; } = new();
    public static BaseCatalog<InsanityReward> InsanityRewards { get; } = new();
    public static BaseCatalog<InsanityWaveData> InsanityWaveData { get; } = new();
    public static Maps Maps { get; } = new();
    public static BaseCatalog<BattleModeMap> BattleModeMaps { get; } = new();
    public static BaseCatalog<BattleMode> BattleModes { get; } = new();
    public static ProgressLevels ProgressLevels { get; } = new();
    public static Divisions Divisions { get; } = new();
    public static BaseCatalog<Purchase> Purchases { get; } = new();
    public static BaseCatalog<BillingPurchase> BillingPurchases { get; } = new();
    public static BaseCatalog<Offer> Offers { get; } = new();
    public static BaseCatalog<AdsLang> AdsLanguages { get; } = new();
    public static BaseCatalog<Medal> Medals { get; } = new();

    /// <summary>By reward id.</summary>
    public static Dictionary<short, RewardItem[]> RewardItems { get; private set; } = null!;
    /// <summary>
    /// RewardItems is null until InitCatalogsAll has run, unlike the catalogs, which are merely
    /// empty.
    /// </summary>
    public static RewardInfo RewardInfo { get; } = new();
    public static SenseFactors SenseFactors { get; } = new();
    public static BaseCatalog<BattlePlayersCount> MaxPlayersInRoom { get; } = new();
    public static BotNickname BotNickname { get; } = new();

    /// <summary>Fills every catalog from the server's reply, then releases the reply.</summary>
    public static Task InitCatalogsAll()
    {
        // The reply must have arrived by now; a null one fails at the first use below.
        CatalogsAllResponse reply = CatalogsResponseStorage.Instance.Response!;
        // The Init of BaseCatalog adds to its table without clearing it, so filling such a catalog
        // twice would run into repeated ids.
        Weapons.Init(reply.Weapons);
        RewardItems = reply.Rewards;
        AdsRules.Init(reply.AdsRules);
        AdsLanguages.Init(reply.AdsLangs);
        Characters.Init(reply.Characters);
        Config.Init(reply.KeyValueRows);
        Devices.Init(reply.Devices);
        Grenades.Init(reply.Grenades);
        MedKits.Init(reply.MedKits);
        Armors.Init(reply.Armors);
        Maps.Init(reply.BattleMaps);
        BattleModeMaps.Init(reply.BattleModeMaps);
        CharacterSkins.Init(reply.CharacterSkins);
        InsanityRewards.Init(reply.InsanityRewards);
        InsanityWaveData.Init(reply.InsanityWaveData);
        ProgressLevels.Init(reply.ProgressLevels);
        Divisions.Init(reply.Divisions);
        BattleModes.Init(reply.BattleModes);
        BotRules.Init(reply.BotRules);
        BotArmors.Init(reply.BotArmors);
        Quests.Init(reply.Quests);
        // A catalog lists its rows in the order they were added, so sorting here makes AllItems
        // run by Number: rows 3, 1, 2 come out as 1, 2, 3.
        ContractProgresses.Init([.. reply.ContractProgresses.Values.OrderBy(row => row.Number)]);
        Purchases.Init(reply.Purchases);
        Offers.Init(reply.Offers);
        // Only the rows of this build's store are kept, so a billing id of another store is not
        // found later.
        BillingPurchases.Init([
            .. reply.BillingPurchases.Values.Where(row => row.Store == GameSettings.Settings.store),
        ]);
        Medals.Init(reply.Medals);
        RewardInfo.Init(reply.RewardInfo);
        SenseFactors.Init(reply.SenseFactors);
        // Sorted for the same reason, here by BattleNumber.
        MaxPlayersInRoom.Init([.. reply.BattlePlayersCounts.Values.OrderBy(row => row.BattleNumber)]);
        // The notifications go to their controller and not to a catalog, so they too must be taken
        // before the reply is released.
        ServerMessageController.Notifications = [.. reply.Notifications.Values];
        BotNickname.Init([.. reply.Nicks.Values]);
        // Comes last, since the steps above read from the reply.
        CatalogsResponseStorage.Instance.Destroy();
        // The work is done synchronously on the caller's thread; the task is already complete when
        // it is returned.
        return Task.CompletedTask;
    }
}
