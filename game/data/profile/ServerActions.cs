/*
 * Takes the changes in a server reply and spreads them over the profile, the catalogs' owned
 * items, the loadout, quests, offers and shards. Currency, progress and match points arrive as
 * gains and are added to GameParams, whose change events carry them into the profile. Battle
 * counters are totals and are written to the profile directly. UpdateProfile runs all the steps
 * and saves at the end; it needs a loaded profile.
 */
namespace Logic;

/// <summary>
/// Applies a server reply to the local profile. Apply each reply once: its shard totals are rewritten to gains.
/// </summary>
public static class ServerActions
{
    public static void UpdateProfile(ChangesProfileResponse reply)
    {
        // Runs before the loot boxes are refreshed below, while the list still shows the state
        // before this reply.
        DB.RewardInfo.SaveLootboxHistory();
        UserData.PlayerProfile.TotalBattlesCount = reply.User.TotalBattlesCount;
        UserData.PlayerProfile.WinBattlesCount = reply.User.WinBattlesCount;
        UserData.PlayerProfile.FailBattlesCount = reply.User.FailBattlesCount;
        UserData.PlayerProfile.RecordForInsanity = reply.User.RecordForInsanity;
        ChangeGuidelineStep(reply.User.GuidelineStep);
        ChangeLastEventTime(reply.User.LastEventTime);
        ChangeCurrency(reply.CurrencyChanges);
        ChangeProgress(reply.ProgressChanges);
        ChangeMatchPoints(reply.MatchPointsChanges);
        // An empty list is passed on here, so the player's last box can disappear. The other item
        // kinds treat empty as no change.
        ChangePossiblyEmptyItems(reply.LootBoxes, DB.RewardInfo.RefreshUserItems);
        ChangeItems(reply.CharacterRelations, DB.Characters.RefreshUserItems);
        ChangeItems(reply.WeaponRelations, DB.Weapons.RefreshUserItems);
        ChangeItems(reply.DeviceRelations, DB.Devices.RefreshUserItems);
        // Medkits and grenades arrive in one list and are split by type. If the reply has none of
        // a type, its filtered list is empty and the owned items stay as they are.
        ChangeItems(
            reply.ConsumableRelations.FindAll(row => row.Type == ConsumableType.MedKit),
            DB.MedKits.RefreshUserItems
        );
        ChangeItems(
            reply.ConsumableRelations.FindAll(row => row.Type == ConsumableType.Grenade),
            DB.Grenades.RefreshUserItems
        );
        ChangeItems(reply.ArmorRelations, DB.Armors.RefreshUserItems);
        ChangeEquipment(reply.EquipmentRelations);
        ChangeStatistic(reply.CharacterStatistics);
        ChangeQuestsRelations(reply.QuestRelations);
        ChangeOffers(reply.OffersChanged);
        ChangeShards(reply.UserShards);
        // The counters, guideline step and event time are set without a change event, so this save
        // is what gets them into the cache.
        CacheData.SaveData(UserData.PlayerProfile);
    }

    public static void ChangeGuidelineStep(byte step) => UserData.PlayerProfile.GuidelineStep = step;

    public static void ChangeLastEventTime(DateTime time) => UserData.PlayerProfile.LastEventTime = time;

    public static void ChangeCurrency(List<CurrencyChanged> changes)
    {
        foreach (CurrencyChanged change in changes)
        {
            if (change.SoftcurrencyCount != 0)
            {
                GameParams.SoftCurrency.Value += change.SoftcurrencyCount;
                LogCurrency(change.Source);
            }
            if (change.HardCurrencyCount != 0)
            {
                GameParams.HardCurrency.Value += change.HardCurrencyCount;
                LogCurrency(change.Source);
            }
        }
    }

    public static void LogCurrency(PropertySource source)
    {
        if (source == PropertySource.Ads)
            AnalyticsManager.AdWatch("free currency");
    }

    public static void ChangeProgress(List<ProgressChanged> changes)
    {
        foreach (ProgressChanged change in changes)
        {
            GameParams.Exp.Value += change.Exp;
            // Level is the number of levels gained: at level 4 a change of 1 gives 5. A change of
            // 0 brings only experience and skips the level-up effects.
            GameParams.Level.Value += change.Level;
            if (change.Level == 0)
                continue;
            AchievementsManager.LevelUpReceived();
            AnalyticsManager.LvlUp();
            GlobalVariables.ShowLevelUpWindow = true;
        }
    }

    public static void ChangeMatchPoints(List<MatchPointsChanged> changes)
    {
        foreach (MatchPointsChanged change in changes)
            GameParams.MatchMakingPoints.Value += change.Value;
        // Runs once after the sum, so the division does not jump through intermediate values: 90
        // points with changes of +15 and -5 are judged at 100.
        GameParams.UpdateDivision();
    }

    public static void ChangeItems<T>(List<T>? rows, Action<List<T>> refresh)
    {
        if (rows is { Count: > 0 })
            refresh(rows);
    }

    public static void ChangePossiblyEmptyItems<T>(List<T>? rows, Action<List<T>> refresh)
    {
        if (rows is not null)
            refresh(rows);
    }

    public static void ChangeEquipment(UserEquipment? equipment) => Equipments.UpdateEquipment(equipment);

    /// <summary>
    /// The method group binds to the overload that takes one row, not to the one that reloads from
    /// the server.
    /// </summary>
    public static void ChangeStatistic(List<UserCharacterStatistic> rows) => rows.ForEach(Statistics.UpdateStatistic);

    public static void ChangeQuestsRelations(List<UserQuest>? rows)
    {
        if (rows is null or { Count: 0 })
            return;
        foreach (UserQuest row in rows)
        {
            // Known quests are updated in place, so references to them stay valid, and new ones
            // are added. Owned quests that the reply does not mention are left alone.
            if (DB.Quests.UserItems.Find(quest => quest.QuestId == row.QuestId) is { } owned)
            {
                owned.State = row.State;
                owned.Progress = row.Progress;
                owned.StartTime = row.StartTime;
            }
            else
                DB.Quests.UserItems.Add(row);
        }
        // Raised after the whole merge, so listeners do not see a half-updated list.
        Quests.RaiseChanged();
        if (DB.Quests.TryGetQuest(QuestType.Daily, QuestState.Finish, out _))
            ProgressContracts.LoadData();
    }

    public static void ChangeOffers(List<UserOffer> offers) => OfferController.SetUserOffers(offers);

    /// <summary>Stores each row's new total, then rewrites the row to hold only the gain.</summary>
    public static void ChangeShards(List<UserShard> rows)
    {
        foreach (UserShard row in rows)
        {
            // Both right-hand values are read before either is assigned. With 30 owned and a new
            // total of 45, owned becomes 45 and the row becomes 15. Applying the same row again
            // would set owned to 15. A first-time row is added as it is, since its total is also
            // its gain.
            if (
                GameParams.ShardsCurrency.Find(shard => shard.ItemId == row.ItemId && shard.ItemType == row.ItemType) is
                { } owned
            )
                (owned.Count, row.Count) = (row.Count, (short)(row.Count - owned.Count));
            else
                GameParams.ShardsCurrency.Add(row);
        }
    }
}
