/*
 * Owns the player's profile and loads it together with the inventory. LoadUserAsync fetches the
 * profile and passes it to SetPlayerProfile, which fills GameParams; from then on each change
 * there is written back into the profile and cached. LoadPropsAsync runs the steps that load owned
 * items, equipment, quests, purchases and shards.
 */
namespace Logic;

/// <summary>The signed-in player's profile. Its level, money and name follow <see cref="GameParams"/>.</summary>
public static class UserData
{
    /// <summary>The profile; null until the first load.</summary>
    public static User PlayerProfile { get; private set; } = null!;
    public static List<UserBillingPurchase> Purchases { get; } = [];
    public static bool FirstTime { get; set; }

    /// <summary>The player's id. Before sign-in it is the cached id of the last session, or 0.</summary>
    public static long UserId =>
        Dal.Settings.IsAuthorized ? Dal.Settings.UserId
        : long.TryParse(CacheData.LoadDataFromPrefs("UserId"), out long id) ? id
        : 0;

    /// <summary>
    /// Runs before the first use of this class, so the subscriptions are in place before any
    /// profile is set. Division is not followed, since it can be computed from the match points.
    /// </summary>
    static UserData()
    {
        // The profile stores the level as a byte, so its range is 0 to 255.
        Follow(GameParams.Level, (profile, level) => profile.Level = (byte)level);
        Follow(GameParams.Exp, (profile, exp) => profile.Exp = exp);
        Follow(GameParams.SoftCurrency, (profile, count) => profile.SoftCurrencyCount = count);
        Follow(GameParams.HardCurrency, (profile, count) => profile.HardCurrencyCount = count);
        Follow(GameParams.MatchMakingPoints, (profile, points) => profile.MatchPoints = points);
        Follow(GameParams.Name, (profile, name) => profile.Name = name!);
    }

    /// <summary>Keeps the profile, and its copy for offline starts, in step with one of the current values.</summary>
    private static void Follow<T>(ReactiveParameter<T> current, Action<User, T> write) =>
        current.OnValueChange += (_, value) =>
        {
            // The values can change before the first load, when there is no profile to write to.
            if (PlayerProfile is null)
                return;
            write(PlayerProfile, value);
            CacheData.SaveData(PlayerProfile);
        };

    public static void SetPlayerProfile(User profile)
    {
        // Must come before Init: the changes Init raises are written into PlayerProfile, and in
        // the other order they would overwrite the previous profile with the new player's values.
        PlayerProfile = profile;
        GameParams.Init(profile);
    }

    public static bool IsTutorComplete() => true;

    /// <summary>
    /// Counts whole elapsed days by server time, so 47 hours give 1. Needs a loaded profile.
    /// </summary>
    public static int GetDaysAfterProfileCreated() => (ServerDateTime.UTCTime - PlayerProfile.CreationDate).Days;

    /// <summary>Loads the profile from the server; returns false when none came.</summary>
    public static async Task<bool> LoadUserAsync()
    {
        IResponseHandler<User> request = UserApi
            .GetUserProfile()
            .Subscribe(user =>
            {
                // Comes before the save, so that anything it changes in the user also reaches the
                // cache and the live profile.
                CacheChanges.DeviceEquip.TakeOverOldQueue(user);
                CacheData.SaveData(user);
                SetPlayerProfile(user);
            })
            .Catch(failure => ZQDebug.LogError(failure.Message, LogContext.General));
        // Also stops waiting when the connection is lost, since the request might then not finish.
        // The check below returns false in that case, because IsDone is not set.
        await Tasks.Until(() => request.IsDone || !Connection.IsExist);
        return request is { IsDone: true, Exception: null, Error: ErrorCode.NotError, Result: not null };
    }

    public static async Task LoadPropsAsync()
    {
        Log.Info("<color=teal>LoadPropsAsync() <b>Start</b></color>");
        // Starts all the steps and waits for them together, so no step may rely on another having
        // finished.
        await Task.WhenAll(PropertiesSteps().Select(StartupHelper.Execute).ToList());
        Log.Info("<color=teal>LoadPropsAsync() <b>End</b></color>");
    }

    /// <summary>The start-up steps that load the player's inventory, one for each kind of item.</summary>
    public static IEnumerable<IStartupStep> PropertiesSteps()
    {
        // This is an iterator: the line is logged when enumeration begins, not when the method is
        // called.
        Log.Info("<color=teal>PropertiesSteps() <b>START</b></color>");
        yield return new StepDataLoad<UserCharacter>(23, CharactersApi.GetProperties, DB.Characters.UserItems);
        // The loadout is one object, not a list of rows, so it goes to a handler that spreads it
        // over the slots.
        yield return new StepDataLoadHandler<UserEquipment>(
            24,
            EquipmentsApi.GetProperties,
            Equipments.UpdateEquipment
        );
        yield return new StepDataLoad<UserWeapon>(25, WeaponsApi.GetProperties, DB.Weapons.UserItems);
        yield return new StepDataLoad<UserDevice>(26, DevicesApi.GetProperties, DB.Devices.UserItems);
        yield return new StepDataLoad<UserOffer>(27, OfferApi.GetProfileOffers, OfferController.AvailableOffers);
        // Grenades and medkits share the row type UserConsumable, so each of the two steps passes
        // its own cache key to keep them apart.
        yield return new StepDataLoad<UserConsumable>(
            28,
            ConsumableApi.GetGrenades,
            DB.Grenades.UserItems,
            DB.Grenades.CacheKey
        );
        yield return new StepDataLoad<UserConsumable>(
            29,
            ConsumableApi.GetMedKits,
            DB.MedKits.UserItems,
            DB.MedKits.CacheKey
        );
        yield return new StepDataLoad<UserLootBox>(30, LootBoxApi.GetAll, DB.RewardInfo.UserItems);
        yield return new StepDataLoad<UserArmor>(31, ArmorsApi.GetProperties, DB.Armors.UserItems);
        // Passes the list that Characters holds at this moment; Statistics.Update later replaces
        // that list, so steps should not be kept for reuse.
        yield return new StepDataLoad<UserCharacterStatistic>(
            32,
            BattlesApi.Statistics.GetStatistic,
            Statistics.Characters
        );
        yield return new StepDataLoad<UserQuest>(33, QuestsApi.GetAll, DB.Quests.UserItems);
        yield return new StepDataLoad<UserBillingPurchase>(34, PurchaseApi.GetPurchases, Purchases);
        yield return new StepDataLoad<UserShard>(35, ShardsApi.GetProperties, GameParams.ShardsCurrency);
        Log.Info("<color=teal>PropertiesSteps() <b>End</b></color>");
    }
}
