/*
 * Plays the survival mode from its first wave to the reward: waves and their enemies, weapons to
 * be found, revival by adverts, payment with and without a server, and leaving early. Each test
 * goes through Play, which repeats it in a child process with running services. Begin starts a run
 * and returns once its enemies stand and the player can be hurt; Kill, Die and StepOn then act on
 * it, and Leave goes back to the menu. Until drives the game loop and returns how long something
 * took, which many checks compare.
 */
using Tests.Server;
using Xunit;
using static Fight;

/// <summary>Plays survival runs on the shipped templates and catalogs, each test in a process of its own.</summary>
[Trait("Lane", "Battles")]
public sealed class SurvivalTests
{
    /// <summary>
    /// Far more than the health of an enemy or the player, so a single hit kills.
    /// </summary>
    private const float Deadly = 1_000_000;

    /// <summary>
    /// Holds a run only after Begin, and each Begin brings another one.
    /// </summary>
    private static InsanityController Run => (InsanityController)BattleController.Controller!;
    private static PlayerController Player => GlobalVariables.MyPlayerController!;
    /// <summary>
    /// Built anew at each reading. Living[0] is therefore another bot after a kill, and a loop over
    /// the list isn't disturbed by the deaths it causes.
    /// </summary>
    private static List<InsanityBot> Living =>
        [.. Bots.Select(bot => (InsanityBot)bot.PlayerController!).Where(bot => !bot.IsDead)];
    private static List<InsanitySceneBonus> Weapons =>
        [.. SceneBonusController.AllBonuses.Values.OfType<InsanitySceneBonus>()];

    [Fact]
    public Task EveryWaveCanBeClearedAndTheLastRepeats() =>
        Play(
            nameof(EveryWaveCanBeClearedAndTheLastRepeats),
            _ =>
            {
                Begin();
                Assert.Equal([800, 800, 800, 800, 800], Living.Select(HealthOf));
                // A common kill brings 10 points, a melee kill 15 and a head shot 20. These are
                // three different bots, which leaves two of the five.
                Assert.Equal(
                    (10, 15, 20),
                    (Kill(Living[0]), Kill(Living[0], DamageType.Melee), Kill(Living[0], head: true))
                );
                Kill(Living[0]);
                InsanityBot last = Living[0];
                Vector3 grave = last.Node.Position;
                Kill(last);
                Loop.Run(0.1f);
                // The second wave has to come between 0.1 and 0.26 seconds after the last death.
                Assert.Equal(1, Run.WaveNumber);
                Loop.Run(0.16f);
                Assert.Equal(2, Run.WaveNumber);
                // The same bot object returns in the next wave. It rises where it fell and starts
                // to act only some time later.
                Until(() => !last.IsDead);
                Assert.InRange(Vector3.Distance(grave, last.Node.Position), 0, 0.5f);
                Assert.False(last.logicController.Enabled);
                Until(() => last.logicController.Enabled);

                // Clears waves 2 to 21. The 21st goes beyond the table and has to repeat the 20th.
                while (Run.WaveNumber <= 21)
                    ClearWave();
            }
        );

    private static void ClearWave()
    {
        int number = Run.WaveNumber;
        // The enemies come one after another, so a count taken earlier would be too low.
        Until(() => Run.IsCreationBotFinished);
        Loop.Run(2.1f); // the risen can't be hurt at first
        // Wave 21 gives Min(21, 20) - 1 = 19, the last entry.
        InsanityWaveData wave = DB.InsanityWaveData.AllItems[Math.Min(number, 20) - 1];
        Assert.Equal(wave.GetEnemiesCount(), Living.Count);
        // The factor is 1.0 in wave 2, 1.6 in wave 5 and 4.6 in wave 20.
        float health =
            DB.ProgressLevels.GetLevelModel((byte)wave.InsanityWaveEnemyData[0].Level).Hp * (0.6f + 0.2f * wave.Num);
        foreach (InsanityBot bot in Living)
        {
            Assert.True(bot.Node.Position.Y > -10, $"an enemy of wave {number} is out of reach");
            if (bot is InsanityBotCommon)
            {
                Assert.Equal(health, bot.Health.Value, 0.5);
                Assert.Equal(health / 10, StrikeOf(bot), 0.5);
            }
            else if (number == 5)
            {
                // Whoever isn't a common enemy in wave 5 strikes with a fifth of his health
                // instead of a tenth, and brings 40 points by a head shot instead of 20.
                Assert.Equal((3600, 720), (HealthOf(bot), (int)MathF.Round(StrikeOf(bot))));
                Assert.Equal(40, Kill(bot, head: true));
            }
        }
        // Living is read again, because the loop above may already have killed one.
        foreach (InsanityBot bot in Living)
            Kill(bot);
        Until(() => Run.WaveNumber > number);
    }

    [Fact]
    public Task TheRunBeginsWithThePistolAndWeaponsHaveToBeFound() =>
        Play(
            nameof(TheRunBeginsWithThePistolAndWeaponsHaveToBeFound),
            _ =>
            {
                Begin();
                Player.Node.Position = RespawnFacade.GetRespawn(Me.team).Position;
                Inventory inventory = Player.Inventory!;
                Until(() => !inventory.EquipInProgress);
                Assert.Equal(Slot.Secondary, inventory.ActiveSlot);
                // The primary slot is there from the start but has no ammo, so he has to begin
                // with the pistol.
                Assert.True(inventory.PrimaryLogic!.Ammo.Empty);
                Player.DamageResister.Armor.Minus(100);
                Assert.False(inventory.GetItem(Slot.Grenade)!.CanEquip() || inventory.GetItem(Slot.Medkit)!.CanEquip());

                Until(() => Weapons.Count == 15);
                List<InsanitySceneBonus> old = Weapons;
                StepOn(old[0]);
                WeaponLogic found = inventory.CurrentWeapon!;
                Assert.Equal(
                    (Slot.Primary, old[0].BonusInfo.WeaponData!.Id),
                    (inventory.ActiveSlot, found.ItemData.Id)
                );
                // A second weapon of the same kind adds its clip to the one he holds, which makes
                // two clips in total. With both gone, 13 of the 15 are left.
                StepOn(Weapons.First(twin => twin.BonusInfo.WeaponData!.Id == found.ItemData.Id));
                Assert.Equal(2 * found.LevelData.AmmoInClip, (int)found.Ammo.Total);
                Assert.Equal(13, Weapons.Count);

                Living.ForEach(bot => Kill(bot));
                Until(() => Run.WaveNumber == 2);
                Loop.Run(1);
                Assert.InRange(Weapons.Count, 4, 5);
                // The next wave clears away the 13 that were left lying, so the four or five now
                // are all new.
                Assert.Empty(Weapons.Intersect(old));
            }
        );

    [Fact]
    public Task TwoAdvertsReviveAndTheThirdDeathEndsTheRun() =>
        Play(
            nameof(TwoAdvertsReviveAndTheThirdDeathEndsTheRun),
            _ =>
            {
                Begin();
                for (int death = 1; death <= 2; death++)
                {
                    Until(() => Weapons.Count > 0);
                    // He takes a weapon before each death, so that the empty primary slot after
                    // the revival shows that he lost it.
                    StepOn(Weapons[0]);
                    WatchAdvert();
                    // While the advert is on he can't press anything, so neither of the two idle
                    // checks may throw him out. Both have to work again after the revival.
                    Assert.True(AFKKik.IsDisabled && DisconnectAFK.IsDisabled);
                    Until(() => Overlay.Top is null);
                    Assert.Equal(1, Until(() => !Player.IsDead), 0.1);
                    Loop.Run(3);
                    Assert.False(AFKKik.IsDisabled || DisconnectAFK.IsDisabled);
                    Assert.Equal(Slot.Secondary, Player.Inventory!.ActiveSlot);
                    Assert.False(Player.WeaponController.IsPrimaryHaveAmmo());
                }
                // After two revivals no choice is offered, and only the fade passes before the
                // battle is over.
                Die();
                Assert.Equal(FinishBattleFader.TIME, Until(() => !BattleController.IsBattleActive), 0.1);
                Leave();

                Begin();
                WatchAdvert();
                // Shutting the advert early earns no revival, and the run ends 2 seconds later
                // plus the fade.
                Overlay.Top!.BackBehaviour();
                Assert.Equal(2 + FinishBattleFader.TIME, Until(() => !BattleController.IsBattleActive), 0.2);
                Leave();

                Begin();
                // Here he answers nothing at all, and the offer runs out after 10 seconds.
                Die();
                Assert.Equal(10 + FinishBattleFader.TIME, Until(() => !BattleController.IsBattleActive), 0.4);
            }
        );

    private static void WatchAdvert()
    {
        Die();
        Loop.Run(1);
        // He needs the cursor to press the buttons of the panel.
        Assert.False(Keys.CursorLocked);
        Node.FindFirst<InsanityRespawnPanel>()!.OnAdsButtonClick();
        Until(() => Overlay.Top is not null);
    }

    [Fact]
    public Task TheLadderShowsWhatIsPaidAndNoRunIsLostOrPaidTwice() =>
        Play(
            nameof(TheLadderShowsWhatIsPaidAndNoRunIsLostOrPaidTwice),
            services =>
            {
                int cash = GameParams.SoftCurrency.Value;
                WindowBase window = Score(300);
                // The line climbs 0.75 a second, so it takes about 2.93 seconds to reach 2.2. The
                // small margin allows for float rounding.
                Assert.Equal(2.2 / 0.75, Until(() => Line(window, "NewLine") >= 2.1999f), 0.1);
                Assert.Equal(
                    2,
                    window.Node.GetAllBelow<InsanityGameItemUI>().Count(slot => slot.Node.Find("Taken")!.Active)
                );
                Assert.Equal(cash + 100, GameParams.SoftCurrency.Value);
                Leave();

                window = Score(200);
                // The first step back only finishes the climb, so the line is at its end at once
                // and the window stays.
                window.BackBehaviour();
                Assert.Equal(window, WindowsController.ActiveWindow);
                Assert.Equal(1.667, Line(window, "NewLine"), 0.001);
                Assert.Equal(2.2, Line(window, "OldLine"), 0.001);
                // 200 points don't reach beyond the 300 already paid, so nothing is added.
                Assert.Equal(cash + 100, GameParams.SoftCurrency.Value);
                Leave();

                // the server is gone when the run ends, and back while the upload is still being tried
                LoggedErrors.Allow("Fail to async connect");
                services.Kill();
                Score(500);
                // The unsent run is kept in the cache until the server has it.
                Assert.True(CacheChanges.CacheInsanity.IsExist);
                services.Start();
                SendCache();
                Assert.True(Live(() => !CacheChanges.CacheInsanity.IsExist, 60));
                // The 500 points add only 150, as the first 100 were paid with the 300 points.
                Assert.Equal((cash + 250, 3), (GameParams.SoftCurrency.Value, Statistics.TotalBattlesPlayed));
                Leave();

                services.Kill();
                Assert.True(Live(() => !Connection.IsExist, 60));
                Offline.Settings.Enter();
                // Both runs wait in the cache while he is offline, and the money stays as it is
                // until they are sent.
                foreach (int points in (int[])[2000, 40])
                {
                    Score(points);
                    Leave();
                }
                Assert.Equal(cash + 250, GameParams.SoftCurrency.Value);
                services.Start();
                Assert.True(Live(() => Connection.IsExist, 60));
                Offline.Settings.Leave();
                SendCache();
                Assert.True(Live(() => !CacheChanges.CacheInsanity.IsExist, 60));
                // Sends once more with an empty cache: the runs may be neither paid nor counted a
                // second time.
                SendCache();
                Assert.Equal((cash + 550, 5), (GameParams.SoftCurrency.Value, Statistics.TotalBattlesPlayed));
            }
        );

    [Fact]
    public Task WhoLeavesWhileHeLiesDeadKeepsHisPoints() =>
        Play(
            nameof(WhoLeavesWhileHeLiesDeadKeepsHisPoints),
            _ =>
            {
                int cash = GameParams.SoftCurrency.Value;
                DB.BattleModes.GetItem((short)BattleModeType.Insanity)!.PointsCommon = 100;
                // The living case has to come first, since the other one raises the day's best to
                // 100. Who leaves alive gets nothing, and who leaves dead gets his 100 points
                // paid.
                foreach (bool isDead in (bool[])[false, true])
                {
                    Begin();
                    Kill(Living[0]);
                    if (isDead)
                        Die();
                    BattleController.QuitBattle();
                    Until(() => Scenes.Active == "MainMenu" && !LoadingMenu.IsActive);
                    Until(() => !CacheChanges.CacheInsanity.IsExist);
                    int paid = isDead ? 100 : 0;
                    Assert.Equal(
                        (cash + paid, paid),
                        (GameParams.SoftCurrency.Value, WindowInsanityReward.DayBest.Value)
                    );
                }

                Begin();
                Die();
                // There is no time to upload when the app closes, so the run must be left in the
                // cache.
                App.Quit();
                Assert.True(CacheChanges.CacheInsanity.IsExist);
            }
        );

    [Fact]
    public Task NothingOfABattleBeginsOnceItIsLeft() =>
        Play(
            nameof(NothingOfABattleBeginsOnceItIsLeft),
            _ =>
            {
                Begin();
                int weapons = Weapons.Count;
                // Starts the count at the moment a weapon appears, so that leaving falls just
                // before the next one is due.
                Until(() => Weapons.Count > weapons);
                CoroutineContainer.DelayAction(0.18f, BattleController.QuitBattle); // the next comes after 0.2
                Until(() => Scenes.Active == "MainMenu" && !LoadingMenu.IsActive);

                BattleStarter.StartSelectedMode(BattleModeType.Insanity);
                // Leaves as soon as the player exists, without waiting for the enemies as Begin
                // does.
                Until(() => GlobalVariables.myPlayerExists);
                BattleController.QuitBattle();
                Until(() => Scenes.Active == "MainMenu" && !LoadingMenu.IsActive);
            }
        );

    /// <summary>A run of one kill that is worth these points, up to its window.</summary>
    private static WindowBase Score(int points)
    {
        // This changes the shared catalog, and later runs in the same process keep the value
        // unless they set their own.
        DB.BattleModes.GetItem((short)BattleModeType.Insanity)!.PointsCommon = points;
        Begin();
        Kill(Living[0]);
        Die();
        // Only online does he have to turn down the offer of a revival before the reward comes.
        if (!Offline.Settings.IsOffline)
            Node.FindFirst<InsanityRespawnPanel>()!.OnGiveUpClick();
        Assert.InRange(Until(() => WindowsController.IsWindowOpened(WindowType.RewardInsanity)), 2.9, 5.2);
        return WindowsController.ActiveWindow!;
    }

    private static float Line(WindowBase window, string name) =>
        window.Node.GetAllBelow<Slider>().Single(line => line.Node.Name == name).Value;

    private static void SendCache()
    {
        // The task needs the game loop to go on, so the loop is run rather than the task awaited.
        // It also counts as completed when it failed, which is why callers check the cache or the
        // money.
        Task sending = CacheChanges.CheckAndSendToDB();
        Until(() => sending.IsCompleted);
    }

    // ---- playing

    private static async Task Play(string test, Action<RunningServices> play)
    {
        if (OwnProcess.Task is not null)
        {
            using var services = new RunningServices();
            Content.Load<Template>("UI/App")!.Instantiate();
            SignIn(services.Address);
            Content.Load<BotLogicSetup>("Bots/Insanity")!.Become(Content.Load<BotLogicSetup>("Bots/TestRange")!);
            play(services);
            return;
        }
        await OwnProcess.Succeeds(OwnProcess.Start($"{nameof(SurvivalTests)}.{test}", "survival"));
    }

    private static void Begin()
    {
        BattleStarter.StartSelectedMode(BattleModeType.Insanity);
        Until(() => BattleController.Controller is InsanityController { IsCreationBotFinished: true });
        // Until then a hit on the player would have no effect, and Die would wait in vain.
        Until(() => !LoadingMenu.IsActive && !Player.CanNotChangeHealth);
    }

    private static void Leave()
    {
        Until(() => WindowsController.IsWindowOpened(WindowType.RewardInsanity));
        // One step back may only finish the animation, so it is repeated until the window is gone.
        while (WindowsController.ActiveWindow is WindowInsanityReward window)
            window.BackBehaviour();
        Until(() => Scenes.Active == "MainMenu" && !LoadingMenu.IsActive);
    }

    /// <summary>Returns the seconds that it took.</summary>
    private static double Until(Func<bool> condition)
    {
        Keys.Press(Key.R); // who does nothing at all is sent away
        Keys.Release(Key.R);
        double begin = Clock.Time;
        Assert.True(Loop.RunUntil(condition, 60), "that doesn't come");
        return Clock.Time - begin;
    }

    /// <summary>Returns the points that it brought.</summary>
    private static int Kill(InsanityBot bot, DamageType type = DamageType.Common, bool head = false)
    {
        int before = Run.CollectedPoints;
        GetterType part = head ? GetterType.Head : GetterType.Common;
        // The damage goes straight to the bot in the player's name, with no aiming or shooting, so
        // the points are his.
        bot.damageGetterPlayer.TakeDamage(new(Deadly, type, bot.Node.Position, part, Me.Id, 1, Me.Id), default);
        Until(() => bot.IsDead);
        return Run.CollectedPoints - before;
    }

    private static void Die()
    {
        // Needs a living enemy as the killer, so it can't be used once a wave is cleared.
        Hit(Me, Living[0].VirtualPlayer, Deadly);
        Until(() => Player.IsDead);
    }

    private static void StepOn(SceneBonus weapon)
    {
        Player.Node.Position = weapon.Node.Position;
        // Gives the game time to notice him there, hand over the weapon and finish drawing it.
        Loop.Run(2);
    }

    private static int HealthOf(InsanityBot bot) => (int)MathF.Round(bot.Health.Value);

    private static float StrikeOf(InsanityBot bot) =>
        bot.abilitiesController.GetAbility<InsanityMeleeAttackAbility>()!.GetFieldValue<float>("_damageResult");
}
