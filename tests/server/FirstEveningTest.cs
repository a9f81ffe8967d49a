/*
 * Plays fifty battles in a process of its own, shopping after each one, while the services are
 * killed and restarted during some of them. Requests go through Answer, which turns game frames in
 * Wait until the handler is done, and the profile changes in the replies are applied to the
 * client's own state. CompareWithServer then reloads that state from the services and expects to
 * find the same. The shared _restart task tells Wait when the services are down, and Load must
 * have run before the first battle.
 */
using Dal;
using Grimwall.Scripts.Zent;
using Xunit;

namespace Tests.Server;

/// <summary>Tests the game's API client against the real services over a new player's first fifty battles.</summary>
[Trait("Lane", "Evenings")]
public class FirstEveningTest
{
    /// <summary>
    /// The fixed seed repeats the same results, places and kill delays on each run, as long as the
    /// draws keep their order; one more draw anywhere shifts the later ones.
    /// </summary>
    private static readonly Random Luck = new(7);
    private static Task _restart = Task.CompletedTask;

    /// <summary>Signing in lasts a whole run, so the evening takes one of its own.</summary>
    [Fact]
    public async Task FiftyBattlesAddUpOnBothSides()
    {
        // OwnProcess.Task is set only in the child, which plays the evening; the test runner's
        // process starts that child with this same test's full name and waits for it to succeed.
        if (OwnProcess.Task is not null)
        {
            Evening();
            return;
        }
        await OwnProcess.Succeeds(
            OwnProcess.Start($"{typeof(FirstEveningTest).FullName}.{nameof(FiftyBattlesAddUpOnBothSides)}", "evening")
        );
    }

    private static void Evening()
    {
        Tasks.Enter();
        using var services = new RunningServices();
        // The global prefix is needed because this class has a Wait method of its own, which hides
        // the type of that name.
        global::Wait.ForServices(services.Address);
        Settings.Init(
            Language.English,
            Store.GooglePlay,
            "1.0",
            new InnerDalLogger(),
            services.Address,
            Guid.NewGuid().ToString("N"),
            TransferController.PostTransportEngine
        );
        Answer(AuthApi.Authorize);
        CatalogsResponseStorage.Instance.Response = Json.Read<CatalogsAllResponse>(
            Zip.Decompress(Answer(CatalogsApi.GetZip).RawData)
        );
        DB.InitCatalogsAll().Wait();
        Load();
        Assert.Equal((1, 0), (GameParams.Level.Value, Statistics.TotalBattlesPlayed));

        int bought = 0;
        for (int battle = 1; battle <= 50; battle++)
        {
            // Battles 16, 32 and 48 are hit. The kill is started before Fight, so that it can land
            // among the battle's requests.
            if (battle % 16 == 0)
                _restart = KillSoon(services);
            Fight();
            // Shopping begins only once the services are back, and an exception in the restart
            // task comes out here. The count below then shows that a repeated request neither lost
            // the battle nor counted it twice.
            _restart.Wait();
            Assert.Equal(battle, Statistics.TotalBattlesPlayed);
            bought += Shop();
            if (battle % 10 == 0)
                CompareWithServer();
        }
        Assert.InRange(GameParams.Level.Value, 10, 25);
        Assert.InRange(bought, 12, 60);

        // the player comes back the next day
        Answer(AuthApi.Authorize);
        // Signing in again and reloading must bring back what the client had at the end of battle
        // 50.
        CompareWithServer();
    }

    private static void Fight()
    {
        long id = Answer(() => BattlesApi.Battles.CreateBattle(BattleModeType.TeamClassic, DB.Maps.AllItems[0].Id));
        Assert.Equal(ErrorCode.NotError, Answer(() => BattlesApi.Battles.StartBattle(id)));
        // Next leaves out its upper bound, so places run from 1 to 5; Part lies between about 0.1
        // and 0.2.
        var result = new ComplexBattleResult
        {
            Result = Luck.Next(2) == 0 ? BattleResult.Lose : BattleResult.Win,
            Place = (byte)Luck.Next(1, 6),
            Part = 0.1f + Luck.NextSingle() / 10,
            Medals = [],
            WeaponStatistics = [],
        };
        ServerActions.UpdateProfile(Answer(() => BattlesApi.Battles.FinishBattle(new(id, result))).ChangesProfile);
    }

    /// <summary>Everything new that the player can have, best first; equips what he gets.</summary>
    private static int Shop()
    {
        int bought = 0;
        foreach (Weapon weapon in DB.Weapons.AllItems)
        {
            bool owned = DB.Weapons.IsUserHaveItem(weapon);
            WeaponLevel level = owned ? DB.Weapons.GetNextUserLevel(weapon.Id) : DB.Weapons.GetItemFirstLevel(weapon);
            // A weapon already owned needs a further level to buy, while a new one needs the
            // player's level to reach its unlock level.
            if (owned ? !DB.Weapons.IsUpgradeAvailable(weapon.Id) : GameParams.Level.Value < level.UnlockLevel)
                continue;
            if (!CanPay(level))
                continue;
            Buy(level, () => WeaponsApi.Upgrade(level.Id));
            bought++;
            Assert.Equal(level.Number, DB.Weapons.GetUserItemLevelNum(weapon.Id));
            // An upgrade leaves the slots alone; only a weapon bought for the first time is
            // equipped.
            if (owned)
                continue;
            var slot =
                weapon.Slot == SlotType.WeaponPrimary ? Equipments.Weapons.Primary : Equipments.Weapons.Secondary;
            slot.Equip(Answer(() => EquipmentsApi.EquipSlot(weapon.Id, weapon.Slot)), weapon.Id);
            Assert.Equal(weapon.Id, slot.ID);
        }
        foreach (Armor armor in DB.Armors.AllItems)
        {
            ArmorLevel level = DB.Armors.IsUserHaveItem(armor)
                ? DB.Armors.GetNextUserLevel(armor.Id)
                : DB.Armors.GetItemFirstLevel(armor);
            // When the level offered is the one already held, there is nothing more to buy for
            // this armor.
            if (
                level.Number == DB.Armors.GetUserItemLevelNum(armor.Id)
                || GameParams.Level.Value < level.UnlockLevel
                || !CanPay(level)
            )
                continue;
            Buy(level, () => ArmorsApi.Upgrade(level.Id));
            bought++;
        }
        // Grenades are topped up only below 3. One purchase adds a whole pack, and it stays out of
        // the returned count, which covers weapons and armors.
        Grenade grenade = DB.Grenades.AllItems[0];
        int before = DB.Grenades.GetAmount(grenade.Id);
        if (before < 3 && CanPay(grenade))
        {
            Buy(grenade, () => ConsumableApi.Buy(grenade.Id, 1, ConsumableType.Grenade));
            Assert.Equal(before + grenade.PackCount, DB.Grenades.GetAmount(grenade.Id));
        }
        return bought;
    }

    private static bool CanPay(IHavePrice price) =>
        price.Price switch
        {
            ItemType.SoftCurrency => GameParams.SoftCurrency.Value >= price.PriceValue,
            ItemType.HardCurrency => GameParams.HardCurrency.Value >= price.PriceValue,
            _ => false,
        };

    private static void Buy(IHavePrice price, Func<IResponseHandler<ChangesProfileResponse>> request)
    {
        // Anything but soft currency is taken as hard, which holds because callers ask CanPay
        // first and it turns down other kinds.
        var balance = price.Price == ItemType.SoftCurrency ? GameParams.SoftCurrency : GameParams.HardCurrency;
        int before = balance.Value;
        ServerActions.UpdateProfile(Answer(request));
        Assert.Equal(before - price.PriceValue, balance.Value);
    }

    /// <summary>In the middle of a request; they come back while the game tries again.</summary>
    private static Task KillSoon(RunningServices services)
    {
        // Drawn before the task starts, so that Luck is used by the test's thread alone; the delay
        // is 0 to 7 milliseconds.
        int milliseconds = Luck.Next(8);
        return Task.Run(() =>
        {
            Thread.Sleep(milliseconds);
            services.Kill();
            services.Start();
            global::Wait.ForServices(services.Address);
        });
    }

    private static void CompareWithServer()
    {
        // The first text holds what the client worked out from replies, the second what the
        // services have stored.
        string before = WhatThePlayerHas();
        Load();
        Assert.Equal(before, WhatThePlayerHas());
    }

    /// <summary>
    /// Weapons and armors are sorted by id, so a reload that returns rows in another order makes no
    /// difference. Tuples are written as strings, so their values are in the text however the
    /// serializer treats tuple fields.
    /// </summary>
    private static string WhatThePlayerHas() =>
        Json.Write(
            new
            {
                Soft = GameParams.SoftCurrency.Value,
                Hard = GameParams.HardCurrency.Value,
                Level = GameParams.Level.Value,
                Exp = GameParams.Exp.Value,
                Points = GameParams.MatchMakingPoints.Value,
                Battles = Statistics.TotalBattlesPlayed,
                Weapons = DB
                    .Weapons.UserItems.OrderBy(row => row.WeaponId)
                    .Select(row => (row.WeaponId, row.Level).ToString()),
                Armors = DB
                    .Armors.UserItems.OrderBy(row => row.ArmorId)
                    .Select(row => (row.ArmorId, row.Level).ToString()),
                Grenades = DB.Grenades.UserItems.Select(row => (row.ConsumableId, row.Count).ToString()),
                MedKits = DB.MedKits.UserItems.Select(row => (row.ConsumableId, row.Count).ToString()),
                Loadout = (
                    Equipments.Weapons.Primary.ID,
                    Equipments.Weapons.Secondary.ID,
                    Equipments.Armor.ID,
                    Equipments.Character.ID
                ).ToString(),
            }
        );

    private static void Load()
    {
        Task load = Task.WhenAll(UserData.LoadUserAsync(), UserData.LoadPropsAsync());
        Wait(() => load.IsCompleted);
    }

    private static T Answer<T>(Func<IResponseHandler<T>> request)
    {
        IResponseHandler<T> handler = request();
        Wait(() => handler.IsDone);
        // Only failures of the request itself stop here. When T is ErrorCode, a refusal by the
        // server arrives as an ordinary result, so a caller that cares must compare it, as Fight
        // does with StartBattle.
        Assert.True(handler is { Exception: null, Error: ErrorCode.NotError }, $"{handler.Error} {handler.Exception}");
        return handler.Result;
    }

    /// <summary>Hurries through the pauses between two attempts, but uses none up while the services restart.</summary>
    private static void Wait(Func<bool> condition)
    {
        var waited = System.Diagnostics.Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(waited.Elapsed.TotalSeconds < 90, "the services don't answer");
            // A pause of 5 game seconds passes in 100 rounds of 0.05. A frame of 0 keeps the loop
            // turning during a restart without spending the limited retries; the 90 seconds above
            // are real time.
            Loop.Frame(_restart.IsCompleted ? 0.05f : 0);
            Thread.Sleep(1);
        }
    }
}
