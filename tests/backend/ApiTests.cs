/*
 * Drives the backend over HTTP, as a game client would, and judges it by the text it sends back. A
 * test starts a server with Served.Start, signs in one or more Callers and posts to routes. A
 * reply is compared as raw text, where "0" means done and another number is an error code, or is
 * read as JSON. Begin, Win and Fight carry a battle through create, start and finish in that
 * order, while Everything takes a snapshot of a player's state. Several tests restart the server
 * halfway to prove that state outlives the process.
 */
using System.Net.Http.Headers;
using Microsoft.Data.Sqlite;
using Xunit;

namespace Tests.Services;

/// <summary>
/// Device names such as "one" and "ann" return in several tests, and expected totals count from a
/// new profile. The tests therefore hold only while no data carries over from one Served.Start to
/// the next.
/// </summary>
public class ApiTests
{
    /// <summary>
    /// These routes are posted without any fields. The list serves twice: Everything joins the
    /// replies into a snapshot, and the token test expects each of these routes to turn a wrong
    /// caller away. A route added here is covered by both.
    /// </summary>
    private static readonly string[] _loads =
    [
        RoutePath.Users.GetUserProfile,
        RoutePath.Ammo.Character.GetProperties,
        RoutePath.Ammo.Equipment.GetProperties,
        RoutePath.Ammo.Weapon.GetProperties,
        RoutePath.Ammo.Device.GetProperties,
        RoutePath.Ammo.Armor.GetProperties,
        RoutePath.Ammo.Consumable.GetAll,
        RoutePath.Ammo.Shards.GetProperties,
        RoutePath.LootBoxes.GetAll,
        RoutePath.Statistic.GetItems,
        RoutePath.Quests.GetAll,
        RoutePath.Offers.GetUserOffers,
        RoutePath.Purchases.GetAllBillingsPurchases,
        RoutePath.Quests.ContractInfo.GetInfo,
    ];

    /// <summary>All that the game loads at its start, as one text.</summary>
    private static async Task<string> Everything(Caller player)
    {
        // The replies are fetched one after another in the order of the list, so two snapshots of
        // an unchanged player can be compared as plain strings.
        var texts = new List<string>();
        foreach (string route in _loads)
            texts.Add(await player.Post(route));
        // This looks for a list element that is empty, not for a substring. An empty reply would
        // otherwise make two snapshots agree without having compared anything.
        Assert.DoesNotContain("", texts);
        return string.Join('\n', texts);
    }

    /// <summary>
    /// Creates a battle on map 1 and starts it, because a result for a battle that was only created
    /// is refused as FakeBattleResult. The reply to the start isn't checked here, so a failed start
    /// shows up only in what the caller does next.
    /// </summary>
    private static async Task<long> Begin(Caller player, BattleModeType mode = BattleModeType.TeamClassic)
    {
        long id = await player.Ask<long>(RoutePath.Battle.CreateBattle, ("battleModeId", mode), ("mapId", 1));
        await player.Post(RoutePath.Battle.StartBattle, ("battleId", id));
        return id;
    }

    /// <summary>
    /// Reports a first place and returns the raw reply, so a caller can read it as a response or
    /// ignore a refusal. It doesn't check that the battle was accepted.
    /// </summary>
    private static Task<string> Win(Caller player, long battle, float part = 0.5f)
    {
        var result = new ComplexBattleResult
        {
            Place = 1,
            Part = part,
            Result = BattleResult.Win,
        };
        return player.Post(
            RoutePath.Battle.FinishBattle,
            ("data", Json.Write(new FinishBattleRequest(battle, result)))
        );
    }

    /// <summary>
    /// Begin is awaited first and its id goes straight into Win. The default mode is Mayhem, unlike
    /// the TeamClassic of Begin; tests that need money use this default. A refused result has no
    /// ChangesProfile to give, so this is only for battles that should count.
    /// </summary>
    private static async Task<ChangesProfileResponse> Fight(
        Caller player,
        BattleModeType mode = BattleModeType.Mayhem
    ) => Json.Read<FinishBattleResponse>(await Win(player, await Begin(player, mode)))!.ChangesProfile;

    /// <summary>
    /// Two limits on open battles: one player's result must not end the battle for another, and a
    /// player can't gather many battles and cash them all in later.
    /// </summary>
    [Fact]
    public async Task AResultClosesOnlyTheOwnPartAndOnlyAFewBattlesStayOpen()
    {
        await using Served served = await Served.Start();
        Caller ann = await new Caller(served).SignIn("ann");
        Caller ben = await new Caller(served).SignIn("ben");
        long shared = await Begin(ann);
        await Win(ann, shared);
        // Ann has already finished, yet Ben can still join the same battle and earns the full 400
        // experience for his own first place.
        Assert.Equal("0", await ben.Post(RoutePath.Battle.JoinBattle, ("battleId", shared)));
        Assert.Equal(400, Json.Read<FinishBattleResponse>(await Win(ben, shared))!.BattleReward.Exp);

        // Ten battles are begun before any is finished. The replies to their results are ignored,
        // since some of them must fail; the profile's count decides.
        var hoarded = new List<long>();
        for (int i = 0; i < 10; i++)
            hoarded.Add(await Begin(ann));
        foreach (long battle in hoarded)
            await Win(ann, battle);
        // One battle comes from the shared one above, and only three of the ten hoarded ones
        // count, which makes four.
        Assert.Equal(1 + 3, (await ann.Ask<User>(RoutePath.Users.GetUserProfile)).TotalBattlesCount);
    }

    /// <summary>
    /// Guards against being paid twice for one battle once newer battles have pushed it out of what
    /// the player object keeps. The loop takes its length from BattlesKept, so the test follows
    /// that limit when it changes.
    /// </summary>
    [Fact]
    public async Task APaidBattleStaysPaidHoweverManyFollowIt()
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("one");
        long paid = await Begin(player);
        await Win(player, paid);
        int experience = (await player.Ask<User>(RoutePath.Users.GetUserProfile)).Exp;
        for (int i = 0; i < Backend.Player.BattlesKept; i++)
            await Begin(player);
        // The replies to this join and to the second result don't matter. Only unchanged
        // experience proves that the battle wasn't paid again.
        await player.Post(RoutePath.Battle.JoinBattle, ("battleId", paid));
        await Win(player, paid);
        Assert.Equal(experience, (await player.Ask<User>(RoutePath.Users.GetUserProfile)).Exp);
    }

    /// <summary>
    /// In the first row %C3%BC is the UTF-8 form of ü, so the nick is accepted with "0". In the
    /// second, %FC is a lone byte that isn't valid UTF-8. The other rows have a harmless body and
    /// fail by their content type or charset alone.
    /// </summary>
    [Theory]
    [InlineData("application/x-www-form-urlencoded; charset=UTF-8", "nick=J%C3%BCrgen", "0")]
    [InlineData("application/x-www-form-urlencoded", "nick=J%FCrgen", "4")]
    [InlineData("application/x-www-form-urlencoded; charset=utf-7", "nick=Ann", "4")]
    [InlineData("multipart/form-data; boundary=x", "nick=Ann", "4")]
    [InlineData("application/json", "nick=Ann", "4")]
    public async Task OnlyAnUrlEncodedFormInUtf8IsRead(string type, string body, string reply)
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("device");
        // A plain HttpClient gives the test control over the exact content type and body. Of the
        // player's headers only the token is copied, which is enough for the first row to succeed.
        using var http = new HttpClient { BaseAddress = served.Address };
        http.DefaultRequestHeaders.Add("token", player.Headers["token"]);
        // The bodies are pure ASCII, so the percent codes reach the server untouched and decoding
        // them is left to it.
        using var content = new StringContent(body, MediaTypeHeaderValue.Parse(type));
        using HttpResponseMessage answer = await http.PostAsync(RoutePath.Core.ChangeNick, content);
        Assert.Equal(reply, await answer.Content.ReadAsStringAsync());
    }

    /// <summary>
    /// Sends many requests that must fail, each with its own expected reply, and then checks that
    /// the player's state is what it was before. The battles made first put the player into each
    /// situation that the table needs.
    /// </summary>
    [Fact]
    public async Task WhatCantBeIsRefusedAndChangesNothing()
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("one"),
            other = await new Caller(served).SignIn("two");
        // Both battles belong to the other player. The first is used for starting and finishing
        // without having joined, the second for a battle that can't be joined and is reported as
        // not found.
        long foreign = await other.Ask<long>(RoutePath.Battle.CreateBattle, ("battleModeId", 6), ("mapId", 1));
        long alone = await other.Ask<long>(RoutePath.Battle.CreateBattle, ("battleModeId", 100), ("mapId", 1));
        // The player's first battle pays no money, so a later attempt to double its reward finds
        // none.
        long paidNoCash = await Begin(player);
        await Win(player, paidNoCash);
        // This battle is finished and then has its reward doubled below, so that another result,
        // another join and another doubling all come too late.
        long fought = await Begin(player);
        await Win(player, fought, part: 0);
        // Stays started but unfinished, so the impossible places, parts and results in the table
        // are refused for their values and not for the state of the battle.
        long open = await Begin(player);
        // Created without a start, which is why this one doesn't go through Begin.
        long unstarted = await player.Ask<long>(RoutePath.Battle.CreateBattle, ("battleModeId", 6), ("mapId", 1));
        await player.Post(RoutePath.Reward.DoubleRewardForBattle, ("battleId", fought));
        // The snapshot must come after all the preparation, since battles and the doubled reward
        // change the profile themselves.
        string before = await Everything(player);

        // Only hands its arguments back. It gives the tuples in the table their type of name and
        // object, so numbers, strings and enum values can stand side by side.
        static (string, object)[] Fields(params (string, object)[] fields) => fields;
        // Writes the JSON by hand so that a row can leave out fields or send values outside an
        // enum. With battle 5 and "Place":1 the text is {"BattleId":5,"BattleResult":{"Place":1}}.
        static (string, object)[] Result(long battle, string result) =>
            [("data", $"{{\"BattleId\":{battle},\"BattleResult\":{{{result}}}}}")];
        // Sends the text as it is, so that broken JSON such as a single brace can be tried too. In
        // the table that follows, a refusal is an error code, a plain number or the literal reply.
        static (string, object)[] Data(string text) => [("data", text)];
        (string Route, (string, object)[] Fields, object Refusal)[] wrong =
        [
            ("Weapon/Sell", [], 404),
            (RoutePath.Ammo.Weapon.Upgrade, [], ErrorCode.NotCorrectParams),
            (RoutePath.Ammo.Weapon.Upgrade, Fields(("levelId", "one")), ErrorCode.NotCorrectParams),
            (RoutePath.Ammo.Weapon.Upgrade, Fields(("levelId", "99999")), ErrorCode.NotCorrectParams),
            (RoutePath.Ammo.Weapon.Upgrade, Fields(("levelId", new string('1', 300_000))), ErrorCode.NotCorrectParams),
            (RoutePath.Ammo.Weapon.Upgrade, Fields(("levelId", 999)), ErrorCode.WeaponLevelNotFound),
            (RoutePath.Ammo.Weapon.Upgrade, Fields(("levelId", 101)), ErrorCode.UpgradeAlready),
            (RoutePath.Ammo.Weapon.Upgrade, Fields(("levelId", 103)), ErrorCode.UpgradeNotAvailable),
            (RoutePath.Ammo.Weapon.Upgrade, Fields(("levelId", 1201)), ErrorCode.UpgradeNotAvailable),
            (RoutePath.Ammo.Armor.Upgrade, Fields(("levelId", 999)), ErrorCode.ItemLevelNotFound),
            (RoutePath.Ammo.Armor.Upgrade, Fields(("levelId", 201)), ErrorCode.UpgradeNotAvailable),
            (RoutePath.Ammo.Character.Buy, Fields(("characterId", 7)), ErrorCode.CharacterNotAllowed),
            (RoutePath.Ammo.Character.Buy, Fields(("characterId", 6)), ErrorCode.NotEnoughCharacters),
            (RoutePath.Ammo.Character.Buy, Fields(("characterId", 3)), ErrorCode.NotEnoughResource),
            (RoutePath.Ammo.Device.Buy, Fields(("weaponId", 2), ("deviceId", 1)), ErrorCode.ItemNotOwned),
            (RoutePath.Ammo.Device.Buy, Fields(("weaponId", 18), ("deviceId", 31)), ErrorCode.DeviceNotAllowed),
            (RoutePath.Ammo.Device.Buy, Fields(("weaponId", 1), ("deviceId", 2)), ErrorCode.UpgradeNotAvailable),
            (RoutePath.Ammo.Device.Equip, Fields(("weaponId", 1), ("deviceId", 1)), ErrorCode.ItemNotOwned),
            (
                RoutePath.Ammo.Device.EquipGroup,
                Data("""[{"WeaponId":1,"DeviceSkinId":null},{"WeaponId":1,"Level":9,"DeviceSightId":21}]"""),
                ErrorCode.ItemNotOwned
            ),
            (RoutePath.Ammo.Device.EquipGroup, Data("[null]"), ErrorCode.ItemNotOwned),
            (
                RoutePath.Ammo.Consumable.BuySome,
                Fields(("consumableItemId", 10), ("packCount", 0), ("consumableType", 4)),
                ErrorCode.NotCorrectParams
            ),
            (
                RoutePath.Ammo.Consumable.BuySome,
                Fields(("consumableItemId", 10), ("packCount", -5), ("consumableType", 4)),
                ErrorCode.NotCorrectParams
            ),
            (
                RoutePath.Ammo.Consumable.BuySome,
                Fields(("consumableItemId", 10), ("packCount", 1), ("consumableType", 5)),
                ErrorCode.ItemNotFound
            ),
            (
                RoutePath.Ammo.Consumable.BuySome,
                Fields(("consumableItemId", 10), ("packCount", 99), ("consumableType", 4)),
                ErrorCode.NotEnoughResource
            ),
            (
                RoutePath.Ammo.Consumable.Spending,
                Fields(("consumableItemId", 10), ("count", 31)),
                ErrorCode.ConsumableNotBelong
            ),
            (
                RoutePath.Ammo.Consumable.Spending,
                Fields(("consumableItemId", 10), ("count", -1)),
                ErrorCode.NotCorrectParams
            ),
            (
                RoutePath.Ammo.Equipment.EquipSlot,
                Fields(("itemId", 2), ("slot", SlotType.WeaponPrimary)),
                ErrorCode.NotOwnWeaponEquip
            ),
            (
                RoutePath.Ammo.Equipment.EquipSlot,
                Fields(("itemId", 18), ("slot", SlotType.WeaponPrimary)),
                ErrorCode.NotAvailableWeaponEquip
            ),
            (
                RoutePath.Ammo.Equipment.EquipSlot,
                Fields(("itemId", 2), ("slot", SlotType.Grenade)),
                ErrorCode.NotOwnConsumableEquip
            ),
            (
                RoutePath.Ammo.Equipment.EquipSlot,
                Fields(("itemId", 2), ("slot", SlotType.Armor)),
                ErrorCode.NotOwnArmorEquip
            ),
            (
                RoutePath.Ammo.Equipment.EquipSlot,
                Fields(("itemId", 2), ("slot", SlotType.Character)),
                ErrorCode.NotOwnCharacterEquip
            ),
            (RoutePath.Ammo.Equipment.EquipSlot, Fields(("itemId", 1), ("slot", 3)), ErrorCode.NotCorrectParams),
            (RoutePath.Battle.CreateBattle, Fields(("battleModeId", 6), ("mapId", 99)), ""),
            (RoutePath.Battle.JoinBattle, Fields(("battleId", 5)), ErrorCode.BattleNotFound),
            (RoutePath.Battle.JoinBattle, Fields(("battleId", alone)), ErrorCode.BattleNotFound),
            (RoutePath.Battle.JoinBattle, Fields(("battleId", fought)), ErrorCode.BattleFinished),
            (RoutePath.Battle.StartBattle, Fields(("battleId", foreign)), ErrorCode.UserBattleNotFound),
            (RoutePath.Battle.FinishBattle, Data("{"), ErrorCode.NotDeserializeRequest),
            (RoutePath.Battle.FinishBattle, Data("null"), ErrorCode.NotDeserializeRequest),
            (RoutePath.Battle.FinishBattle, Result(foreign, "\"Place\":1"), ErrorCode.UserBattleNotFound),
            (RoutePath.Battle.FinishBattle, Result(fought, "\"Place\":1"), ErrorCode.BattleFinished),
            (RoutePath.Battle.FinishBattle, Result(unstarted, "\"Place\":1"), ErrorCode.FakeBattleResult),
            (RoutePath.Battle.FinishBattle, Result(open, "\"Place\":11"), ErrorCode.FakeBattleResult),
            (RoutePath.Battle.FinishBattle, Result(open, "\"Place\":1,\"Part\":1.5"), ErrorCode.FakeBattleResult),
            (RoutePath.Battle.FinishBattle, Result(open, "\"Place\":1,\"Result\":9"), ErrorCode.FakeBattleResult),
            (RoutePath.Statistic.UpdateStatistic, Data("""[{"CharacterId":1,"Kills":-1}]"""), ErrorCode.NotCorrectData),
            (
                RoutePath.Statistic.UpdateStatistic,
                Data("""[{"CharacterId":1,"Kills":1},{"CharacterId":2,"Kills":1}]"""),
                ErrorCode.NotOwnCharacterEquip
            ),
            (
                RoutePath.Reward.DoubleRewardForBattle,
                Fields(("battleId", fought)),
                ErrorCode.BattleRewardAlwaysMultiplied
            ),
            (RoutePath.Reward.DoubleRewardForBattle, Fields(("battleId", paidNoCash)), ErrorCode.RewardNotFound),
            (RoutePath.Core.ChangeNick, Fields(("nick", "<b>Ann</b>")), ErrorCode.NicksNotCorrect),
            (RoutePath.Core.ChangeNick, Fields(("nick", " Ann")), ErrorCode.NicksNotCorrect),
            (RoutePath.Core.ChangeNick, Fields(("nick", new string('a', 21))), ErrorCode.NicksTooLong),
            (RoutePath.Ads.ChangeAdsConsent, Fields(("consent", "perhaps")), ErrorCode.NotCorrectParams),
            (RoutePath.Auth.Authorize, Data("""{"DeviceUid":" ","Platform":1}"""), ErrorCode.NotCorrectParams),
            (
                RoutePath.Auth.Authorize,
                Data("""{"DeviceUid":"one","AccountUid":"somebody","Platform":2}"""),
                ErrorCode.NotCorrectParams
            ),
            (
                RoutePath.Admins.SetUserFieldInt,
                Fields(("name", "HardCurrencyCount"), ("value", 1000)),
                ErrorCode.NotAuthorized
            ),
        ];
        foreach (var (route, fields, refusal) in wrong)
        {
            // A string is expected literally, which allows for the empty reply to an unknown map.
            // An enum value or a number becomes its decimal digits, so 404 is expected as "404".
            string expected = refusal is string text ? text : Convert.ToInt32(refusal).ToString();
            // The route is part of both tuples only so that a failure message says which request
            // went wrong.
            Assert.Equal((route, expected), (route, await player.Post(route, fields)));
        }
        // One comparison covers the whole table. It also catches half-done work: when EquipGroup
        // gets two entries and is refused, neither may have been applied.
        Assert.Equal(before, await Everything(player));
    }

    /// <summary>
    /// A token must fit the user id sent beside it, and it must stay valid through a new sign-in
    /// and a restart.
    /// </summary>
    [Fact]
    public async Task ATokenOpensOneDoorOnly()
    {
        await using Served served = await Served.Start();
        Caller ann = await new Caller(served).SignIn("ann"),
            ben = await new Caller(served).SignIn("ben");
        Assert.NotEqual(ann.UserId, ben.UserId);

        // Kept aside because the loop overwrites the header. Ben's real token is the first case:
        // it is genuine, but comes with Ann's id.
        string own = ben.Headers["token"];
        foreach (
            var (token, user) in new[]
            {
                (own, ann.UserId.ToString()),
                ("", ann.UserId.ToString()),
                ("guess", ""),
                (new string('x', 500), ""),
            }
        )
        {
            ben.Headers["token"] = token;
            ben.Headers["userId"] = user;
            // Accepting the policy is added because the routes in the list only read; a request
            // that changes something must be refused in the same way.
            foreach (string route in _loads.Append(RoutePath.Users.AcceptPrivacyPolicy))
                Assert.Equal("1000", await ben.Post(route));
        }

        // signing in again gives the same profile, and requests under way keep their old token
        string old = ann.Headers["token"];
        long id = ann.UserId;
        await ann.SignIn("ann");
        Assert.Equal(id, ann.UserId);
        // SignIn is followed by putting the earlier token back, so the last request proves that a
        // second sign-in doesn't cancel the first token.
        ann.Headers["token"] = old;
        await served.Restart();
        // Two sign-ins were made before the restart, and both must have been stored. The restart
        // itself must not count as one.
        Assert.Equal(2, (await ann.Ask<User>(RoutePath.Users.GetUserProfile)).EnterNumber);
    }

    /// <summary>
    /// A client that gets no answer sends its request again under the same requestId. The purchase
    /// must then happen once, and each repetition must get the first reply.
    /// </summary>
    [Fact]
    public async Task ARepeatedRequestHasOneEffectEvenAfterARestart()
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("device");
        player.Headers["requestId"] = "purchase";
        (string, object)[] grenades =
        [
            ("consumableItemId", 10),
            ("packCount", 2),
            ("consumableType", ConsumableType.Grenade),
        ];
        string first = await player.Post(RoutePath.Ammo.Consumable.BuySome, grenades);
        // WhenAll starts all eight requests before waiting for any, so the repetitions also
        // compete with each other and don't just arrive in turn.
        string[] again = await Task.WhenAll(
            Enumerable.Range(0, 8).Select(_ => player.Post(RoutePath.Ammo.Consumable.BuySome, grenades))
        );
        // After this the reply can't come from the memory of the old process; it must have been
        // stored with the purchase.
        await served.Restart();
        Assert.All(
            again.Append(await player.Post(RoutePath.Ammo.Consumable.BuySome, grenades)),
            reply => Assert.Equal(first, reply)
        );

        // Without the header the reads below are requests of their own and not further repetitions
        // of the purchase.
        player.Headers.Remove("requestId");
        // The balance of 420 and the 40 grenades are what one purchase of two packs leaves. A
        // second effect would move both.
        Assert.Equal(420, (await player.Ask<User>(RoutePath.Users.GetUserProfile)).SoftCurrencyCount);
        Assert.Equal(
            40,
            (await player.Ask<UserConsumable[]>(RoutePath.Ammo.Consumable.GetAll))
                .First(row => row.ConsumableId == 10)
                .Count
        );
    }

    /// <summary>
    /// Old battles in the database must not stop a returning player from being paid for a new one.
    /// </summary>
    [Fact]
    public async Task WhoComesBackAfterWeeksIsPaidForHisNextBattle()
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("visitor");
        for (int i = 0; i < 2; i++)
            await Fight(player);
        await served.Restart(() =>
        {
            // Pooling is off so that disposing the connection really closes the file, and no
            // handle is left on it when the server runs again.
            using var file = new SqliteConnection(
                $"Data Source={Path.Combine(served.Data, "players.db")};Pooling=False"
            );
            file.Open();
            // Moves the battles back instead of waiting. If the column counts seconds, 2,000,000
            // of them are about 23 days. There is no WHERE, so both earlier battles are aged.
            using var weeks = new SqliteCommand("UPDATE battles SET time = time - 2000000", file);
            weeks.ExecuteNonQuery();
        });
        // The two aged battles stay in the total, and the new one makes three.
        Assert.Equal(3, (await Fight(player)).User.TotalBattlesCount);
    }

    /// <summary>
    /// Follows three purchases through to the stored state: the money is gone, the device is on the
    /// weapon and the character is worn, without a separate request to equip them.
    /// </summary>
    [Fact]
    public async Task WhatIsBoughtIsPaidMountedAndWorn()
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("shopper");
        for (int i = 0; i < 5; i++)
            await Fight(player);
        // Five battles earn the money. The balance is read and not assumed, so the final sum
        // doesn't depend on what a battle pays.
        int money = (await player.Ask<User>(RoutePath.Users.GetUserProfile)).SoftCurrencyCount;

        // A weapon is bought by upgrading to its first level: level id 201 brings weapon 2 at
        // level 1.
        var rifle = await player.Ask<ChangesProfileResponse>(RoutePath.Ammo.Weapon.Upgrade, ("levelId", 201));
        Assert.Equal(
            (-500, PropertySource.AmmunitionPay),
            (rifle.CurrencyChanges.Single().SoftcurrencyCount, rifle.CurrencyChanges[0].Source)
        );
        Assert.Equal(1, rifle.WeaponRelations.Single().Level);
        await player.Ask<ChangesProfileResponse>(RoutePath.Ammo.Device.Buy, ("weaponId", 2), ("deviceId", 1));
        await player.Ask<ChangesProfileResponse>(RoutePath.Ammo.Character.Buy, ("characterId", 2));

        UserWeapon weapon = (await player.Ask<UserWeapon[]>(RoutePath.Ammo.Weapon.GetProperties)).First(row =>
            row.WeaponId == 2
        );
        // Device 1 sits in its slot straight after the purchase. Skin 121 wasn't bought here; it
        // came with the weapon.
        Assert.Equal(((short?)1, (short?)121), (weapon.DeviceMuzzleBrakeId, weapon.DeviceSkinId));
        Assert.Equal("0", await player.Post(RoutePath.Ammo.Device.UnEquip, ("weaponId", 2), ("deviceId", 1)));
        Assert.Equal(
            "0",
            await player.Post(
                RoutePath.Ammo.Device.EquipGroup,
                ("data", """[{"WeaponId":2,"Level":10,"DeviceMuzzleBrakeId":1}]""")
            )
        );
        weapon = (await player.Ask<UserWeapon[]>(RoutePath.Ammo.Weapon.GetProperties)).First(row => row.WeaponId == 2);
        // The request claimed level 10, but the stored level stays 1, so a client can't raise it
        // this way. The skin was left out of the request and is therefore taken off.
        Assert.Equal((1, (short?)1, (short?)null), (weapon.Level, weapon.DeviceMuzzleBrakeId, weapon.DeviceSkinId));

        Assert.Equal(2, (await player.Ask<UserEquipment>(RoutePath.Ammo.Equipment.GetProperties)).CharacterId);
        // The weapon cost 500, the device and the character 200 and 900 together, so 1600 is gone.
        // Taking off and remounting the device was free.
        Assert.Equal(
            money - 500 - 200 - 900,
            (await player.Ask<User>(RoutePath.Users.GetUserProfile)).SoftCurrencyCount
        );
    }

    /// <summary>
    /// The reward for a level is kept apart from the battle's own pay, so that it can be doubled
    /// separately and only once.
    /// </summary>
    [Fact]
    public async Task ALevelPaysItsRewardInALineOfItsOwnWhichCanBeDoubledOnce()
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("climber");
        // the first battle pays no money but reaches level 2
        ChangesProfileResponse first = await Fight(player, BattleModeType.TeamClassic);
        // The battle's experience and the level gained arrive as two changes: 400 experience with
        // no level, then one level with no experience. Both numbers are differences, not new
        // totals.
        Assert.Equal([(400, 0), (0, 1)], first.ProgressChanges.Select(row => (row.Exp, (int)row.Level)));
        var reward = Assert.Single(first.CurrencyChanges);
        Assert.Equal(PropertySource.Levelup, reward.Source);

        // Doubling pays the same amount once more and doesn't send twice the amount: a reward of
        // 100 would give a further 100, marked as coming from Ads.
        var doubled = await player.Ask<ChangesProfileResponse>(RoutePath.Reward.DoubleRewardForLevelUp);
        Assert.Equal(
            (reward.SoftcurrencyCount, reward.HardCurrencyCount, PropertySource.Ads),
            (
                doubled.CurrencyChanges.Single().SoftcurrencyCount,
                doubled.CurrencyChanges[0].HardCurrencyCount,
                doubled.CurrencyChanges[0].Source
            )
        );
        // The first doubling used the reward up. The code is cast to int because replies carry the
        // number and not the name.
        Assert.Equal(
            ((int)ErrorCode.RewardNotFound).ToString(),
            await player.Post(RoutePath.Reward.DoubleRewardForLevelUp)
        );
    }
}
