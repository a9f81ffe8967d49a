/*
 * A battle starts with Create, which stores it as Starting and enters its creator; others enter
 * through Join. Start moves the battle to InProgress, and only then does Finish accept a player's
 * result, pay him and mark his part Complete. DoubleReward later pays from the amounts kept in
 * that part. The battle itself is shared and comes from the database, while each player's part
 * lies in his own Battles list. UpdateStatistic and DoubleLevelReward work on the player alone and
 * need no battle.
 */
namespace Backend;

/// <summary>
/// The routes that register battles and pay their rewards, once each. The fighting runs in the clients.
/// </summary>
public static class BattleRoutes
{
    /// <summary>
    /// Limits the kills, and separately the deaths, in one row of UpdateStatistic. Battle results
    /// are held to the limits in ComplexBattleResult instead.
    /// </summary>
    private const int MostKills = 5000;
    /// <summary>
    /// One row may report up to an hour of play.
    /// </summary>
    private const int MostSeconds = 3600;
    private const int MostRows = 16;

    /// <summary>The battle being fought, and a few whose results may still be on their way.</summary>
    private const int MostOpenBattles = 3;

    /// <summary>After that nobody can still be on his way into the room.</summary>
    private static readonly TimeSpan _open = TimeSpan.FromHours(2);

    /// <summary>The catalog says which maps a mode is played on. The test range isn't in it and takes any.</summary>
    public static object Create(Call call)
    {
        short mode = call.Short("battleModeId"),
            map = call.Short("mapId");
        bool isPlayable =
            mode == (short)BattleModeType.Test
            || call.Catalogs.All.BattleModeMaps.Values.Any(pair => pair.ModeId == mode && pair.MapId == map);
        if (!isPlayable)
            throw new Refusal(ErrorCode.NotCorrectParams);
        // Setting ChangedBattle is what gets the new battle written; Enter touches only the
        // player.
        call.ChangedBattle = new()
        {
            Id = call.Database.NextBattle(),
            State = BattleState.Starting,
            BattleModeId = mode,
            MapId = map,
            DateCreate = call.Now,
        };
        // The creator gets his part here and needs no Join.
        Enter(call, call.ChangedBattle.Id);
        return call.ChangedBattle.Id;
    }

    public static object Join(Call call)
    {
        long id = call.Long("battleId");
        BattleInfo battle = call.Database.Battle(id) ?? throw new Refusal(ErrorCode.BattleNotFound);
        // Battles for one player are answered as if they didn't exist, whoever asks.
        bool isForOne = (BattleModeType)battle.BattleModeId is BattleModeType.Insanity or BattleModeType.Test;
        if (isForOne)
            throw new Refusal(ErrorCode.BattleNotFound);
        UserBattleInfo? part = call.Player.Battle(id);
        // Joining again while the part is pending succeeds without adding a second row, and does
        // so even after the time limit.
        if (part?.State == PlayerBattleState.Pending)
            return ErrorCode.NotError;
        // A part found here is no longer pending, so it was finished or canceled. Enter drops old
        // rows, so a missing part doesn't prove that he was never in the battle, and HasForgotten
        // is asked too.
        bool isClosedToHim = part != null || call.Player.HasForgotten(id);
        if (isClosedToHim || call.Now - battle.DateCreate > _open)
            throw new Refusal(ErrorCode.BattleFinished);
        Enter(call, id);
        return ErrorCode.NotError;
    }

    /// <summary>
    /// Adds a pending part and then applies two limits: how many rows are kept and how many may be
    /// pending. Callers must have ruled out an existing part, since nothing here looks for one.
    /// </summary>
    private static void Enter(Call call, long id)
    {
        List<UserBattleInfo> battles = call.Player.Battles;
        battles.Add(new() { BattleId = id, State = PlayerBattleState.Pending });
        // One row is added per call, so removing one is enough. The lowest battle id goes,
        // whatever its place in the list.
        if (battles.Count > Player.BattlesKept)
            battles.Remove(battles.MinBy(part => part.BattleId)!);
        // The list runs in the order of entering, so the latest three stay pending. With four
        // pending, the first becomes Canceled, and neither Finish nor Join accepts it any more.
        List<UserBattleInfo> open = battles.FindAll(part => part.State == PlayerBattleState.Pending);
        foreach (UserBattleInfo abandoned in open.SkipLast(MostOpenBattles))
            abandoned.State = PlayerBattleState.Canceled;
    }

    /// <summary>Every player of the battle reports its start; the first one counts.</summary>
    public static object Start(Call call)
    {
        var (battle, _) = Taken(call, call.Long("battleId"));
        // Later reports end here, so DateStart keeps the time of the first.
        if (battle.State != BattleState.Starting)
            return ErrorCode.NotError;
        battle.State = BattleState.InProgress;
        battle.DateStart = call.Now;
        call.ChangedBattle = battle;
        return ErrorCode.NotError;
    }

    /// <summary>Pays the player and closes his own part. The battle stays open to the others.</summary>
    public static object Finish(Call call)
    {
        FinishBattleRequest request = call.Data<FinishBattleRequest>();
        ComplexBattleResult result = request.BattleResult;
        var (battle, part) = Taken(call, request.BattleId);
        // Together with the change to Complete below, this keeps a repeated report from being paid
        // again.
        if (part.State != PlayerBattleState.Pending)
            throw new Refusal(ErrorCode.BattleFinished);
        bool hasStarted = battle.State != BattleState.Starting;
        // The mode lookup must stay in this condition: it sets mode, and passing the condition
        // guarantees that it isn't null.
        if (
            !hasStarted
            || !IsPlausible(result, call.Catalogs.All)
            || !call.Catalogs.All.BattleModes.TryGetValue(battle.BattleModeId, out BattleMode? mode)
        )
            throw new Refusal(ErrorCode.FakeBattleResult);

        User profile = call.Player.Profile;
        // Must be read before Count raises the total, or no battle would be the first.
        bool first = profile.TotalBattlesCount == 0;
        BattleRewardResponse reward = mode.IsCommandMode
            ? BattleRewardHelper.GetExpectedRewardForTeamMode(result, profile.MatchPoints, first)
            : BattleRewardHelper.GetExpectedRewardForSoloMode(result, profile.MatchPoints, first);

        Count(call, result.Result);
        call.Changes.ChangeCurrency(reward.SoftCurrencyCount, reward.HardCurrencyCount, PropertySource.FinishBattle);
        call.Changes.AddMatchPoints(reward.MatchPointsChanges, PropertySource.FinishBattle);
        call.Changes.AddExperience(reward.Exp, PropertySource.FinishBattle);
        call.Quests.Count(result, reward.SoftCurrencyCount);

        // The amounts are kept because DoubleReward pays from them and takes only the battle id
        // from the client.
        part.State = PlayerBattleState.Complete;
        part.Result = result.Result;
        part.Place = result.Place;
        part.Part = result.Part;
        part.SoftCurrencyReward = reward.SoftCurrencyCount;
        part.HardCurrencyReward = reward.HardCurrencyCount;
        part.Exp = reward.Exp;
        // Reads the part, so its soft currency has to be set first.
        reward.IsCanActivateAdsButton = IsDoubleOffered(part);
        // The totals are read after the changes above and so include this reward.
        reward.ExpTotal = profile.Exp;
        reward.SoftCurrencyTotal = profile.SoftCurrencyCount;
        reward.HardCurrencyTotal = profile.HardCurrencyCount;
        reward.MatchPointsTotal = profile.MatchPoints;
        reward.RequestTime = call.Now;
        return new FinishBattleResponse { ChangesProfile = call.Changes.Reply, BattleReward = reward };
    }

    private static bool IsPlausible(ComplexBattleResult result, CatalogsAllResponse all)
    {
        // A missing list counts as empty. Each weapon may have only one row, so its kills can't be
        // split over several rows to pass the limit. The null check in All runs before DistinctBy
        // reads the rows.
        List<WeaponBattleStatistic> weapons = result.WeaponStatistics ?? [];
        GrenadeBattleStatistic grenades = result.GrenadeStatistics;
        return result is { Place: <= ComplexBattleResult.MostPlaces, Part: >= 0 and <= 1, PickUpWeaponCount: >= 0 }
            && Enum.IsDefined(result.Result)
            && weapons.All(row => row != null && all.Weapons.ContainsKey(row.WeaponId) && Fits(row.Kills, row.Damage))
            && weapons.DistinctBy(row => row.WeaponId).Count() == weapons.Count
            && grenades.Count >= 0
            && Fits(grenades.Kills, grenades.Damage)
            && Fits(result.Kills, 0)
            && Fits(result.Medals?.Count(medal => medal == MedalType.MeleeTag) ?? 0, 0);

        // Both bounds are inclusive. Callers that have only kills to check pass 0 as damage.
        static bool Fits(int kills, int damage) =>
            kills is >= 0 and <= ComplexBattleResult.MostKills && damage is >= 0 and <= ComplexBattleResult.MostDamage;
    }

    /// <summary>
    /// Used both for the button in Finish and for the check in DoubleReward, so the two agree. A
    /// reward of hard currency alone isn't offered.
    /// </summary>
    private static bool IsDoubleOffered(UserBattleInfo part) => part.SoftCurrencyReward > 0;

    private static void Count(Call call, BattleResult result)
    {
        User profile = call.Player.Profile;
        // The battle counts for the character in the loadout at the moment of finishing.
        UserCharacterStatistic statistic = call.Player.Statistic(call.Player.Loadout.CharacterId);
        profile.TotalBattlesCount++;
        statistic.MatchTotal++;
        if (result == BattleResult.Win)
        {
            profile.WinBattlesCount++;
            statistic.MatchWins++;
        }
        if (result == BattleResult.Lose)
        {
            profile.FailBattlesCount++;
            statistic.MatchLoses++;
        }
        // The new result is added and the oldest dropped before the wins are counted, so the
        // figure covers this battle. Win, Lose, Win gives 2.
        call.Player.LastResults.Add(result);
        if (call.Player.LastResults.Count > Player.ResultsKept)
            call.Player.LastResults.RemoveAt(0);
        profile.WinIn10Matches = call.Player.LastResults.Count(last => last == BattleResult.Win);
        call.Changes.RecordStatistic(statistic);
    }

    /// <summary>What a character did since the last report. Wins and losses are counted where battles end.</summary>
    public static object UpdateStatistic(Call call)
    {
        List<UserCharacterStatistic?> rows = call.Data<List<UserCharacterStatistic?>>();
        if (rows.Count > MostRows)
            throw new Refusal(ErrorCode.NotCorrectData);
        foreach (UserCharacterStatistic? row in rows)
        {
            // The pattern fails for a null row as well, so row can be used below.
            if (
                row
                is not {
                    Kills: >= 0 and <= MostKills,
                    Deaths: >= 0 and <= MostKills,
                    SecondsPlayed: >= 0 and <= MostSeconds
                }
            )
                throw new Refusal(ErrorCode.NotCorrectData);
            if (!call.Player.Characters.Exists(own => own.CharacterId == row.CharacterId))
                throw new Refusal(ErrorCode.NotOwnCharacterEquip);
            // The rows carry increases, not totals: 10 stored kills and a row with 3 make 13.
            UserCharacterStatistic total = call.Player.Statistic(row.CharacterId);
            total.Kills = total.Kills + row.Kills;
            total.Deaths = total.Deaths + row.Deaths;
            total.SecondsPlayed = total.SecondsPlayed + row.SecondsPlayed;
        }
        return ErrorCode.NotError;
    }

    /// <summary>The battle's money once more; its experience stays.</summary>
    public static object DoubleReward(Call call)
    {
        var (_, part) = Taken(call, call.Long("battleId"));
        if (part.State != PlayerBattleState.Complete)
            throw new Refusal(ErrorCode.BattleNotFound);
        if (!IsDoubleOffered(part))
            throw new Refusal(ErrorCode.RewardNotFound);
        if (part.IsDoubleReward)
            throw new Refusal(ErrorCode.BattleRewardAlwaysMultiplied);
        // This mark makes a second request fail the check above.
        part.IsDoubleReward = part.IsRewardMultiplied = true;
        call.Changes.ChangeCurrency(part.SoftCurrencyReward, part.HardCurrencyReward, PropertySource.Ads);
        return call.Changes.Reply;
    }

    public static object DoubleLevelReward(Call call)
    {
        if (call.Player.LevelToDouble is not byte level)
            throw new Refusal(ErrorCode.RewardNotFound);
        // Clearing the level uses up the offer, so it is paid once.
        call.Player.LevelToDouble = null;
        // Levels start at 1 and the list at 0, so level 5 is at index 4.
        call.Changes.GiveReward(call.Catalogs.Levels[level - 1].RewardId, PropertySource.Ads);
        return call.Changes.Reply;
    }

    /// <summary>A battle that exists and the player's own part in it.</summary>
    private static (BattleInfo Battle, UserBattleInfo Part) Taken(Call call, long id) =>
        (
            call.Database.Battle(id) ?? throw new Refusal(ErrorCode.BattleNotFound),
            call.Player.Battle(id) ?? throw new Refusal(ErrorCode.UserBattleNotFound)
        );
}
