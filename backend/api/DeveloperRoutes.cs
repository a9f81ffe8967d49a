/*
 * These routes let a profile be set to a wanted state: a number, a quest, a loot box, new daily
 * quests or a fresh start. Values are reached through Changes and QuestBook, the same classes that
 * battles use, with Cheat as the recorded source where one is passed. CreateNew instead replaces
 * the player on the Call.
 */
namespace Backend;

/// <summary>The routes by which a developer changes his own profile.</summary>
public static class DeveloperRoutes
{
    private const int LongestName = 32;

    public static object SetUserFieldInt(Call call)
    {
        User profile = call.Player.Profile;
        int value = call.Int("value");
        if (value < 0)
            throw new Refusal(ErrorCode.NotCorrectParams);
        // The names are those of the User properties, so renaming a property changes what clients
        // must send.
        switch (call.Text("name", LongestName))
        {
            case nameof(User.SoftCurrencyCount):
                // Changes takes a difference: with 500 held, a value of 200 passes -300.
                call.Changes.ChangeCurrency(value - profile.SoftCurrencyCount, 0, PropertySource.Cheat);
                break;
            case nameof(User.HardCurrencyCount):
                call.Changes.ChangeCurrency(0, value - profile.HardCurrencyCount, PropertySource.Cheat);
                break;
            case nameof(User.MatchPoints):
                call.Changes.AddMatchPoints(value - profile.MatchPoints, PropertySource.Cheat);
                break;
            case nameof(User.Exp):
                SetExperience(call, value);
                break;
            // A level outside the catalog doesn't match this case and falls through to the
            // refusal.
            case nameof(User.Level) when value >= 1 && value <= call.Catalogs.Levels.Count:
                // Setting the current level again must not throw away the experience gained within
                // it.
                if (value != profile.Level)
                    SetExperience(call, call.Catalogs.Levels[value - 1].Experience);
                break;
            default:
                throw new Refusal(ErrorCode.NotCorrectParams);
        }
        return call.Changes.Reply;
    }

    /// <summary>The level follows: upwards with its rewards, downwards without taking them back.</summary>
    private static void SetExperience(Call call, int experience)
    {
        User profile = call.Player.Profile;
        call.Changes.AddExperience(experience - profile.Exp, PropertySource.Cheat);
        // Handles only the way down. If level 3 begins at 500 and the experience is now 450, the
        // level drops to 2; level 1 is the floor.
        while (profile.Level > 1 && profile.Exp < call.Catalogs.Levels[profile.Level - 1].Experience)
        {
            profile.Level--;
            call.Player.LevelToDouble = null;
        }
    }

    public static object TakeQuest(Call call)
    {
        if (!call.Catalogs.All.Quests.TryGetValue(call.Short("questId"), out Quest? quest))
            throw new Refusal(ErrorCode.ItemNotFound);
        call.Quests.Start(quest);
        return ErrorCode.NotError;
    }

    public static object TakeLootBox(Call call)
    {
        short rewardId = call.Short("rewardId");
        // Null both for an unknown id and for a reward that isn't a loot box, so both are refused.
        if (call.Catalogs.All.RewardInfo.GetValueOrDefault(rewardId)?.LootType == null)
            throw new Refusal(ErrorCode.RewardNotFound);
        call.Changes.AddLootBox(rewardId, 1, PropertySource.Cheat);
        return ErrorCode.NotError;
    }

    public static object TakeDailyQuests(Call call)
    {
        call.Quests.DealDaily();
        return call.Changes.Reply;
    }

    /// <summary>
    /// Deals the quests just as TakeDailyQuests does, but answers without the changes.
    /// </summary>
    public static object UpdateDaily(Call call)
    {
        call.Quests.DealDaily();
        return ErrorCode.NotError;
    }

    /// <summary>A starter profile under the same id, so that role, device and account still lead to it.</summary>
    public static object CreateNew(Call call)
    {
        Player former = call.Player;
        Player fresh = Starter.Profile(call.Catalogs, call.Now);
        fresh.Id = former.Id;
        fresh.Role = former.Role;
        fresh.HasAccount = former.HasAccount;
        // The former player must be taken before this point, because the next line replaces him.
        // That assignment also discards the Changes built for him, so later ones belong to the new
        // profile.
        call.FormerPlayer = former;
        call.Player = fresh;
        return ErrorCode.NotError;
    }
}
