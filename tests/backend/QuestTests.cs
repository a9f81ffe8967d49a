/*
 * Checks quests, the daily deal, the contract and the offers by playing as one player, ann, on a
 * fresh server for each test. Hold and _served.Edit set up her stored state directly, so a test
 * can skip days, levels or battles. Fight then sends a believable result, and Take or Change
 * claims what came of it. Refusals are compared as bare codes, successes as parsed profile
 * changes.
 */
using Xunit;

namespace Tests.Services;

public sealed class QuestTests : IAsyncLifetime
{
    private const string Refused = "8100";
    private Served _served = null!;
    private Caller _ann = null!;

    private CatalogsAllResponse All => _served.Service<Backend.Catalogs>().All;

    public async ValueTask InitializeAsync()
    {
        _served = await Served.Start();
        _ann = await new Caller(_served).SignIn("ann");
        // Asking once here gets the day's quests dealt before Hold replaces them, so a later
        // request doesn't deal over its rows.
        await Rows();
    }

    public ValueTask DisposeAsync() => _served.DisposeAsync();

    private Task<List<UserQuest>> Rows() => _ann.Ask<List<UserQuest>>(RoutePath.Quests.GetAll);

    /// <summary>
    /// Throws when the player has no row, or more than one, for the quest.
    /// </summary>
    private async Task<UserQuest> Row(int id) => (await Rows()).Single(row => row.QuestId == id);

    private Task<ChangesProfileResponse> Change(string route, string field, int value) =>
        _ann.Ask<ChangesProfileResponse>(route, (field, value));

    private Task<ChangesProfileResponse> Take(int id) => Change(RoutePath.Quests.TakeQuestReward, "questId", id);

    /// <summary>
    /// Keeps the opening quests 1 and 2 and replaces the others with fresh rows in the order given,
    /// on which the test of plausible results relies.
    /// </summary>
    private void Hold(params short[] ids) =>
        _served.Edit(
            _ann,
            player =>
            {
                player.Quests.RemoveAll(row => row.QuestId > 2);
                player.Quests.AddRange(ids.Select(id => new UserQuest { QuestId = id }));
            }
        );

    /// <summary>
    /// The total is made of the weapon's kills, one by grenade, two in melee and one by poison: 4 +
    /// 4 = 8 by default. Math.Min keeps it within the limit, so 500 weapon kills are still
    /// accepted.
    /// </summary>
    private static ComplexBattleResult Result(short weapon = 1, int kills = 4, int damage = 3000) =>
        new()
        {
            Result = BattleResult.Win,
            Place = 1,
            Part = 0.3f,
            WeaponStatistics =
            [
                new()
                {
                    WeaponId = weapon,
                    Kills = kills,
                    Damage = damage,
                },
            ],
            GrenadeStatistics = new() { Kills = 1 },
            Medals = [MedalType.MeleeTag, MedalType.MeleeTag],
            Kills = Math.Min(kills + 4, ComplexBattleResult.MostKills), // the last one by poison
        };

    /// <summary>
    /// The caller's Fight returns the raw reply, which may be a refusal code; this one expects
    /// success and parses it.
    /// </summary>
    private async Task<ChangesProfileResponse> Fight(int kills = 4) =>
        Json.Read<FinishBattleResponse>(await _ann.Fight(Result(kills: kills)))!.ChangesProfile;

    [Fact]
    public async Task ThreeBattlesFinishTheFirstQuestWhichPaysOnce()
    {
        // Ids below 20 leave out the daily quests.
        Assert.Equal([1, 2], (await Rows()).Select(row => (int)row.QuestId).Where(id => id < 20));
        await Fight();
        await Fight();
        // Two battles of three are not enough, so the reward can't be had yet.
        Assert.Equal(Refused, await _ann.Post(RoutePath.Quests.TakeQuestReward, ("questId", 1)));
        Assert.Equal(QuestState.Finish, (await Fight()).QuestRelations.Single(row => row.QuestId == 1).State);

        // The same request id on both calls marks the second as a repetition. It must get the
        // first reply again, even after a restart, and not a refusal.
        _ann.Headers[DefaultParamsWeb.CapRequestId] = "taken once";
        int cash = (await Take(1)).User.SoftCurrencyCount;
        await _served.Restart();
        ChangesProfileResponse repeated = await Take(1);
        // Without the header the next attempt counts as a new request and is refused.
        _ann.Headers.Remove(DefaultParamsWeb.CapRequestId);

        Assert.Equal(400, repeated.CurrencyChanges.Single().SoftcurrencyCount);
        Assert.Equal(QuestState.Start, repeated.QuestRelations.Single(row => row.QuestId == 5).State);
        Assert.Equal(Refused, await _ann.Post(RoutePath.Quests.TakeQuestReward, ("questId", 1)));
        // The repeated reply still shows 400, but the balance is that of the first payment.
        Assert.Equal(cash, (await _ann.Ask<User>(RoutePath.Users.GetUserProfile)).SoftCurrencyCount);
    }

    [Fact]
    public async Task OnlyAPlausibleResultIsCounted()
    {
        // Four quests that count different things: for one default result kills give 8, melee
        // medals 2, grenade kills 1 and damage 3000.
        Hold(21, 23, 24, 26);
        // Each result breaks one limit. With 501 weapon kills the total is still capped by Result,
        // so only the weapon's row is at fault; the last one has the total alone too high.
        foreach (
            var fake in new[]
            {
                Result(weapon: 999),
                Result(kills: -5),
                Result(kills: 501),
                Result(damage: 2_000_000_000),
                Result() with
                {
                    Kills = 501,
                },
            }
        )
            Assert.Equal("4113", await _ann.Fight(fake));
        // Missing lists are accepted and add nothing to the progress.
        await _ann.Fight(
            Result() with
            {
                WeaponStatistics = null!,
                Medals = null!,
                GrenadeStatistics = default,
                Kills = 0,
            }
        );

        ChangesProfileResponse reply = await Fight();
        // Skips quests 1 and 2, which Hold keeps in front. The rest show exactly one battle, so
        // neither the fakes nor the empty result counted.
        Assert.Equal([8, 2, 1, 3000], reply.QuestRelations.Skip(2).Select(row => row.Progress));
    }

    [Fact]
    public async Task EveryQuestOfTheCatalogCanBeFinishedByPlaying()
    {
        short[] daily = [.. All.Quests.Values.Where(quest => quest.Type == QuestType.Daily).Select(quest => quest.Id)];
        // All daily quests are held at once, so that one player can finish them within a few
        // battles.
        Hold(daily);
        // Enough of both currencies that no later purchase fails for want of money.
        _served.Edit(_ann, player => player.Profile.SoftCurrencyCount = player.Profile.HardCurrencyCount = 100_000);
        foreach (int simple in new[] { 2, 3 })
            await Change(RoutePath.Quests.SimpleAction, "questId", simple);
        // Fights until level 10; the bound of 100 ends the loop if experience stops coming.
        for (int battles = 0; battles < 100 && (await Fight()).User.Level < 10; battles++) { }
        foreach (int level in new[] { 201, 301, 401, 501, 701, 102, 103, 202 })
            await Change(RoutePath.Ammo.Weapon.Upgrade, "levelId", level);
        // A character with a price that is open to someone who owns just one.
        Character hired = All.Characters.Values.First(row =>
            row is { Playable: true, PriceValue: > 0, CharactersToUnlock: <= 1 }
        );
        await Change(RoutePath.Ammo.Character.Buy, "characterId", hired.Id);

        // what he has already finishes each of these as soon as it starts
        foreach (int id in new[] { 1, 2, 5, 6, 7, 8, 9 })
            await Take(id);
        // The highest accepted number of kills lets two battles fill up the counted quests that
        // are left.
        await Fight(kills: 500);
        await Fight(kills: 500);
        foreach (short id in daily.Append((short)10))
            await Take(id);

        // Rewarded quests keep their rows, so the list can be compared with the whole catalogue;
        // loot quests are left out.
        Assert.Equal(
            All.Quests.Values.Where(quest => quest.Type != QuestType.Loot).Select(quest => quest.Id).Order(),
            (await Rows()).Where(row => row.State == QuestState.Rewarded).Select(row => row.QuestId).Order()
        );
    }

    [Fact]
    public async Task ASimpleActionFinishesNoCountedQuest()
    {
        string before = Json.Write(await Rows());
        // Tries a running counted quest, one not started yet, a daily one and an unknown id. None
        // is an error, and none may change a row.
        foreach (int id in new[] { 1, 5, 21, 999 })
            await Change(RoutePath.Quests.SimpleAction, "questId", id);
        Assert.Equal(before, Json.Write(await Rows()));
    }

    [Fact]
    public async Task MidnightDealsFiveQuestsOnceAndKeepsAnUntakenReward()
    {
        Hold(21, 22, 24);
        // Twenty kills finish quest 21, whose reward is left untaken, while 22 stays unfinished.
        await Fight(kills: 20);
        _served.Edit(
            _ann,
            player =>
            {
                // Moving the day of the last deal back makes the next request behave as the first
                // one after midnight.
                player.DailyQuestsDealtOn = player.DailyQuestsDealtOn.AddDays(-1);
                player.Profile.Level = 5;
            }
        );
        // Dealing quests is no deed of the player, so this time must be the same afterwards.
        DateTime lastDeed = (await _ann.Ask<User>(RoutePath.Users.GetUserProfile)).LastEventTime;

        List<UserQuest> dealt = await Rows();
        await _served.Restart();

        // A second reading on the same day, even after a restart, must not deal again.
        Assert.Equal(Json.Write(dealt), Json.Write(await Rows()));
        Assert.Equal(5, dealt.Count(row => row is { QuestId: > 20, State: QuestState.Start, Progress: 0 }));
        // The unfinished quest goes to sleep, whereas the finished 21 can still be cashed in
        // below.
        Assert.Equal(QuestState.Sleep, (await Row(22)).State);
        Assert.Equal(lastDeed, (await _ann.Ask<User>(RoutePath.Users.GetUserProfile)).LastEventTime);
        Assert.Equal(250, (await Take(21)).CurrencyChanges.Single().SoftcurrencyCount);
    }

    [Fact]
    public async Task FinishedDailyQuestsWalkTheContractAndWaitAtAPrize()
    {
        // The player's row holds only an id, so the place on the contract is looked up in the
        // catalogue.
        async Task Expect(int number, ContractState state)
        {
            var info = await _ann.Ask<UserContractInfo>(RoutePath.Quests.ContractInfo.GetInfo);
            Assert.Equal((number, state), (All.ContractProgresses[info.ContractProgressId].Number, info.State));
        }
        const string take = RoutePath.Quests.ContractInfo.TakeReward;

        Hold(21, 23, 39);
        await Fight(kills: 20);
        await Expect(2, ContractState.WaitQuest);
        // At place 2 the prize can't be taken while the contract still waits for quests.
        Assert.Equal(Refused, await _ann.Post(take, ("contractNumber", 2)));
        await Fight();
        await Change(RoutePath.Quests.SimpleAction, "questId", 3);
        await Expect(2, ContractState.WaitForTap);
        // A prize is waiting, but at place 2, so a claim for place 4 is refused.
        Assert.Equal(Refused, await _ann.Post(take, ("contractNumber", 4)));
        Assert.Equal(300, (await Change(take, "contractNumber", 2)).CurrencyChanges.Single().SoftcurrencyCount);
        Assert.Equal(Refused, await _ann.Post(take, ("contractNumber", 2)));
        await Expect(4, ContractState.WaitQuest);

        // Puts the player straight at the last place. Its prize is a loot box, and taking it
        // starts the contract over at 1.
        _served.Edit(
            _ann,
            player => player.Contract = new() { ContractProgressId = 10, State = ContractState.WaitForTap }
        );
        Assert.Single((await Change(take, "contractNumber", 10)).LootBoxes);
        await Expect(1, ContractState.WaitQuest);
    }

    [Fact]
    public async Task AnOfferComesOnceAndNotForAnOwnedWeapon()
    {
        await Fight();
        // The first offer comes with the third battle, not before.
        Assert.Empty((await Fight()).OffersChanged);
        UserOffer offer = (await Fight()).OffersChanged.Single();
        Assert.Equal("novice_pack_1", All.Offers[offer.OfferId].Name);
        // An offer lasts 48 hours, or 2880 minutes; the range allows a minute for the test's own
        // running time.
        Assert.InRange((offer.CancellationTime - ServerClock.Now).TotalMinutes, 2879, 2880);

        _served.Edit(
            _ann,
            player =>
            {
                // The offer runs out now, and twelve battles would otherwise bring offers, as the
                // next test shows. With the first already given and weapon 7 owned, none may come.
                player.Offers[0].CancellationTime = ServerClock.Now;
                player.Profile.TotalBattlesCount = 12;
                player.Weapons.Add(new() { WeaponId = 7, Level = 1 });
            }
        );
        Assert.Empty(await _ann.Ask<List<UserOffer>>(RoutePath.Offers.GetUserOffers));
        Assert.Empty((await Fight()).OffersChanged);
    }

    [Fact]
    public async Task TheOfferOfAWeaponEndsWhenTheWeaponIsBoughtInTheArsenal()
    {
        Weapon offered = All.Weapons[7];
        _served.Edit(
            _ann,
            player =>
            {
                // Twelve battles make two offers due, while the level and the money let the
                // purchase go through.
                player.Profile.TotalBattlesCount = 12;
                player.Profile.Level = offered.UnlockLevel;
                player.Profile.SoftCurrencyCount = 100_000;
                player.Profile.HardCurrencyCount = 100_000;
            }
        );
        // Both offers have to be open before the purchase, or there would be nothing for it to
        // end.
        Assert.Equal(2, (await _ann.Ask<List<UserOffer>>(RoutePath.Offers.GetUserOffers)).Count);

        var reply = await _ann.Ask<ChangesProfileResponse>(
            RoutePath.Ammo.Weapon.Upgrade,
            ("levelId", offered.Levels[0].Id)
        );
        // Only the offer of the bought weapon is reported as changed; the other one stays as it
        // is.
        Assert.Equal("novice_pack_1", All.Offers[reply.OffersChanged.Single().OfferId].Name);
    }
}
