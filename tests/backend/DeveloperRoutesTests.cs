/*
 * Exercises the developer-only routes, the daily quest update and the profile reset against a
 * server started for each test. InitializeAsync writes user id 1 into developers.txt and then
 * signs in the first player of the fresh store, who gets that id and so counts as a developer. The
 * tests act through Set or raw posts and compare the replies with Stored, which reads the player
 * from the server's own database. A reply such as "11" or "0" is a bare result code.
 */
using Microsoft.Data.Sqlite;
using Xunit;

namespace Tests.Services;

public sealed class DeveloperRoutesTests : IAsyncLifetime
{
    private Served _served = null!;
    private Caller _caller = null!;

    private CatalogsAllResponse All => _served.Service<Backend.Catalogs>().All;
    private Backend.Player Stored => _served.Service<Backend.Database>().Player(_caller.UserId)!;
    /// <summary>
    /// Id of the first catalogue reward that has a loot type, which is what TakeLootBox accepts as
    /// a case.
    /// </summary>
    private short Case => All.RewardInfo.Values.First(reward => reward.LootType != null).Id;

    public async ValueTask InitializeAsync()
    {
        _served = await Served.Start();
        NameDevelopers("1");
        _caller = await new Caller(_served).SignIn("developer");
    }

    public ValueTask DisposeAsync() => _served.DisposeAsync();

    private void NameDevelopers(string ids) => File.WriteAllText(Path.Combine(_served.Data, "developers.txt"), ids);

    private Task<ChangesProfileResponse> Set(string name, int value) =>
        _caller.Ask<ChangesProfileResponse>(RoutePath.Admins.SetUserFieldInt, ("name", name), ("value", value));

    [Fact]
    public async Task EveryRouteRefusesWhoIsNotListedOrNoLongerIs()
    {
        Caller stranger = await new Caller(_served).SignIn("stranger");
        await AllAreRefused(stranger);
        // The new list still contains the digit 1, so matching ids by substring would let the
        // caller through. It is rewritten while the server runs, so the right has to end without a
        // restart or a new sign-in.
        NameDevelopers("11\n");
        await AllAreRefused(_caller);
    }

    private async Task AllAreRefused(Caller caller)
    {
        // The whole player is serialised, so a refused request that changed any stored field would
        // show.
        string State() => Json.Write(_served.Service<Backend.Database>().Player(caller.UserId));
        string before = State();
        string[] routes =
        [
            RoutePath.Admins.SetUserFieldInt,
            RoutePath.Admins.TakeQuest,
            RoutePath.Admins.TakeLootBox,
            RoutePath.Admins.TakeDailyQuests,
            RoutePath.Quests.UpdateDaily,
            RoutePath.Auth.CreateNew,
        ];
        short quest = All.Quests.Keys.First();
        // All routes get the same set of fields, so a refusal can't be put down to a missing quest
        // or reward id.
        foreach (string route in routes)
            Assert.Equal(
                "11",
                await caller.Post(route, ("name", "Exp"), ("value", 900), ("questId", quest), ("rewardId", Case))
            );
        Assert.Equal(before, State());
    }

    [Fact]
    public async Task AFieldIsSetAndTheLevelFollowsTheExperienceBothWays()
    {
        // Going up to 500 first makes the next call a decrease: 100 - 500 = -400, reported as a
        // difference and not as the new balance.
        await Set("SoftCurrencyCount", 500);
        CurrencyChanged change = Assert.Single((await Set("SoftCurrencyCount", 100)).CurrencyChanges);
        Assert.Equal((-400, PropertySource.Cheat), (change.SoftcurrencyCount, change.Source));

        // Setting a level also sets the experience it begins at, here 2150 for level 5. Coming
        // from level 1, the progress rows add up to 4 levels.
        ChangesProfileResponse raised = await Set("Level", 5);
        Assert.Equal((5, 2150), (raised.User.Level, raised.User.Exp));
        Assert.Equal(4, raised.ProgressChanges.Sum(row => row.Level));
        Assert.True(raised.User.SoftCurrencyCount > 100, "the levels pay their rewards");
        // 2149 is one point short of level 5, so the level drops to 4. Setting level 4 next keeps
        // the 2149, which already lies within that level; going to level 1 takes all of it away.
        Assert.Equal(4, (await Set("Exp", 2149)).User.Level);
        Assert.Equal(2149, (await Set("Level", 4)).User.Exp);
        Assert.Equal(-2149, (await Set("Level", 1)).ProgressChanges.Sum(row => row.Exp));
        // Level 40 is the top, however large the experience; that is why 41 is refused below.
        Assert.Equal(40, (await Set("Exp", int.MaxValue)).User.Level);

        string before = Json.Write(Stored);
        // A field that can't be set, a negative balance and the levels just outside 1 to 40 are
        // refused alike and leave the player as he was.
        foreach (var (name, value) in new[] { ("Role", 1), ("HardCurrencyCount", -1), ("Level", 0), ("Level", 41) })
            Assert.Equal("4", await _caller.Post(RoutePath.Admins.SetUserFieldInt, ("name", name), ("value", value)));
        Assert.Equal(before, Json.Write(Stored));
    }

    [Fact]
    public async Task QuestsAndCasesAreGrantedOnlyFromTheCatalog()
    {
        short quest = All.Quests.Values.Last(row => row.Type == QuestType.Main).Id;
        short plainReward = All.RewardInfo.Values.First(reward => reward.LootType == null).Id;
        // 30000 fits into a short, so the refusal concerns the catalogue and not the size of the
        // number.
        Assert.Equal("7002", await _caller.Post(RoutePath.Admins.TakeQuest, ("questId", 30000)));
        Assert.Equal("8100", await _caller.Post(RoutePath.Admins.TakeLootBox, ("rewardId", plainReward)));
        Assert.Equal("0", await _caller.Post(RoutePath.Admins.TakeQuest, ("questId", quest)));
        Assert.Equal("0", await _caller.Post(RoutePath.Admins.TakeLootBox, ("rewardId", Case)));
        Assert.Equal(QuestState.Start, Stored.Quests.Single(row => row.QuestId == quest).State);
        Assert.Equal(1, Stored.LootBoxes.Single(row => row.RewardId == Case).Count);

        await Set("Level", 10);
        // Read after the level change, so quests which that change may have started count as old.
        short[] old = Dailies(Stored.Quests, QuestState.Start);
        List<UserQuest> dealt = (
            await _caller.Ask<ChangesProfileResponse>(RoutePath.Admins.TakeDailyQuests)
        ).QuestRelations;
        // The reply holds both sides of the deal: daily quests that were not running before, and
        // earlier ones now put to sleep.
        Assert.NotEmpty(Dailies(dealt, QuestState.Start).Except(old));
        Assert.NotEmpty(Dailies(dealt, QuestState.Sleep).Intersect(old));
    }

    private short[] Dailies(List<UserQuest> rows, QuestState state) =>
        [
            .. rows.Where(row => row.State == state && All.Quests[row.QuestId].Type == QuestType.Daily)
                .Select(row => row.QuestId),
        ];

    [Fact]
    public async Task AResetKeepsIdAndRoleAndSetsTheOldStateAside()
    {
        // Level 9 marks the old state, so it can be told from the new level 1 in former_players.
        await Set("Level", 9);
        Assert.Equal("0", await _caller.Post(RoutePath.Auth.CreateNew));
        await _caller.SignIn("developer");
        Assert.Equal((1L, 1, 1), (_caller.UserId, (int)Stored.Profile.Level, (int)Stored.Role));

        // Without pooling, disposing the connection really closes the file, before DisposeAsync
        // stops the server.
        using var store = new SqliteConnection($"Data Source={Path.Combine(_served.Data, "players.db")};Pooling=false");
        store.Open();
        using var former = new SqliteCommand("SELECT state FROM former_players WHERE player = 1", store);
        Assert.Equal(9, Json.Read<Backend.Player>((string)former.ExecuteScalar()!)!.Profile.Level);
    }
}
