/*
 * Drives one player through five battles in a row and checks how they end, what is counted and how
 * he gets back to the menu. Evening holds the order, and its steps build on each other: the totals
 * 3, 4 and 5 include the battles before. The first two are played out by WinByKills and
 * LoseByTheClock, which both begin with Stand and finish with End. The later three are ended by
 * hand, to try late events, a lost connection and dead services.
 */
using Tests.Server;
using Xunit;
using static Fight;

/// <summary>
/// Plays whole battles at full speed against real services, in a child process because sign-in is global.
/// </summary>
[Trait("Lane", "Evenings")]
public sealed class WholeBattleTest
{
    [Fact]
    public async Task TwoBattlesAreFoughtToTheirEnd()
    {
        // Any task marks the child, and its text isn't read.
        if (OwnProcess.Task is not null)
        {
            Evening();
            return;
        }
        await OwnProcess.Succeeds(
            OwnProcess.Start($"{nameof(WholeBattleTest)}.{nameof(TwoBattlesAreFoughtToTheirEnd)}", "battles")
        );
    }

    /// <summary>
    /// Filled by OnMatchFinished and never emptied, so End compares its length with the number of
    /// battles so far.
    /// </summary>
    private static readonly List<BattleResult> Results = [];

    /// <summary>The map of the latest battle.</summary>
    private static WeakReference? _map;

    private static void Evening()
    {
        // The services belong to this process rather than to the parent, since they are killed and
        // started again further down.
        using var services = new RunningServices();
        Content.Load<Template>("UI/App")!.Instantiate();
        Fight.SignIn(services.Address);
        LetBotsStand();
        // Shortened before the battle starts, so that LoseByTheClock can wait for the real end.
        DB.BattleModes.AllItems.Find(mode => mode.Type == BattleModeType.Mayhem)!.Duration = TimeSpan.FromSeconds(90);
        Events.OnMatchFinished += Results.Add;

        StraightToBattle.Play(BattleModeType.TeamClassic);
        WinByKills();
        // Stand overwrites _map in the next battle, so the first one is kept aside here.
        WeakReference firstMap = _map!;
        StraightToBattle.Play(BattleModeType.Mayhem);
        LoseByTheClock();
        Assert.False(firstMap.IsAlive, "the first battle's map is never released");
        // Asked before the connection is broken on purpose below.
        Assert.Equal(0, Log.Errors);

        StraightToBattle.Play(BattleModeType.TeamClassic);
        Stand();
        VirtualPlayer best = Bots.Find(bot => bot.IsAlly)!;
        best.score = 500;
        BattleController.FinishBattle();
        // The match is already over, so this kill must bring no score. The place must stay 2,
        // behind the bot with 500 points, even though that bot is then removed.
        KillSomebody(player => !player.IsAlly, Me);
        BattlePoolBots.RemoveBot(best);
        Loop.Run(4);
        Assert.Equal((0, 2), ((int)Me.score, (int)BattleController.Controller!.GetMatchResult().Place));
        // Acts out a change of master after the end. Six seconds are more than the 5.2 in which
        // LoseByTheClock expects a return, so a bot that wrongly rises would be seen.
        foreach (VirtualPlayer bot in Bots)
            ((BotController)bot.PlayerController!).OnMasterClientSwitched(Network.Client.LocalPlayer);
        Loop.Run(6);
        Assert.All(Bots, bot => Assert.True(bot.PlayerController!.IsDead, "it rises after the match"));
        BattleController.QuitBattle();
        BackInTheMenu("he can't leave the show");
        Assert.Equal(3, Statistics.TotalBattlesPlayed);

        StraightToBattle.Play(BattleModeType.TeamClassic);
        Stand();
        BattleController.FinishBattle();
        // The match is finished but the room is lost. The reward must come all the same, and the
        // battle must count.
        Network.Client.Disconnect();
        PhotonController.Instance.OnConnectionFail(0);
        Wait.Until(() => WindowsController.ActiveWindow is WindowReward, 20);
        Assert.Equal(4, Statistics.TotalBattlesPlayed);
        BattleController.QuitBattle();
        BackInTheMenu("he can't leave the reward");

        StraightToBattle.Play(BattleModeType.TeamClassic);
        Stand();
        services.Kill();
        BattleController.FinishBattle();
        BackInTheMenu("a result that can't be sent keeps the player");
        BattleStarter.StartSelectedMode(BattleModeType.TeamClassic);
        // Gives the start time to leave the menu; otherwise the next check could pass before
        // anything had happened.
        Loop.Run(1);
        BackInTheMenu("a battle that can't be started keeps the player");

        services.Start();
        Assert.True(Live(() => Connection.IsExist, 60));
        // The fifth result couldn't be sent while the services were dead. Loading the user again
        // must bring it into the total.
        Task nextStart = new StepUserLoad(15) { MustBeOnline = true }.ExecuteAsync();
        Wait.Until(() => nextStart.IsCompleted, 30);
        Assert.Equal(5, Statistics.TotalBattlesPlayed);
    }

    /// <summary>The server is asked again and again for some minutes.</summary>
    private static void BackInTheMenu(string trouble) =>
        Assert.True(Until(() => Scenes.Active == "MainMenu" && !LoadingMenu.IsActive, 400), trouble);

    private static bool Until(Func<bool> condition, float seconds) => Loop.RunUntil(condition, seconds);

    private static void Stand()
    {
        Assert.True(
            Until(
                () =>
                    BattleController.IsBattleActive
                    && GlobalVariables.myPlayerExists
                    && !GlobalVariables.MyPlayerController!.IsDead,
                30
            ),
            "the battle doesn't begin"
        );
        // The picture must still be up at the moment the player appears, and be gone three seconds
        // later.
        Assert.True(LoadingMenu.IsActive, "the loading picture has gone before the player came");
        Loop.Run(3);
        // A weak reference lets Evening ask later whether the map was released, without keeping it
        // alive itself.
        _map = new(Node.FindAll<RespawnFacade>()[0].Node.Root);
        Assert.False(LoadingMenu.IsActive);
        Assert.Equal((10, 9), (Players.CurrentPlayers.Count, Bots.Count));
    }

    /// <summary>Whom nobody can hurt just now, another takes the place of.</summary>
    private static void KillSomebody(Func<VirtualPlayer, bool> who, VirtualPlayer killer)
    {
        VirtualPlayer? victim = null;
        // The choice is made anew at each check, and the last one found is hit at once, while he
        // can still be hurt.
        Assert.True(
            Until(
                () =>
                    (
                        victim = Players.CurrentPlayers.Find(player =>
                            player != killer && who(player) && !player.PlayerController!.CanNotChangeHealth
                        )
                    )
                        is not null,
                10
            ),
            "nobody can be hit"
        );
        Hit(victim!, killer, 10_000);
    }

    private static void WinByKills()
    {
        Stand();
        Assert.Equal(
            (5, 5),
            (
                Players.CurrentPlayers.Count(player => player.team == 1),
                Players.CurrentPlayers.Count(player => player.team == 2)
            )
        );
        // The fortieth kill has to end the battle; if it doesn't, a forty-first round fails on the
        // range.
        for (int kill = 1; BattleController.IsBattleActive; kill++)
        {
            Assert.InRange(kill, 1, 40);
            KillSomebody(player => !player.IsAlly, Me);
            Loop.Run(1);
            Assert.Equal(
                (kill, kill, kill),
                (
                    (int)Me.kills,
                    PropManager.GetRoomProp<int>(PhotonKeys.KILL_COUNT),
                    PropManager.GetRoomProp<int>(PhotonKeys.MyTeamPointsKey)
                )
            );
        }
        Assert.Equal(1, MyBattleStatistics.Medals.Count(medal => medal == MedalType.FirstBloodKillTag));
        Assert.True(Me.score > 0 && Me.kills == 40);
        End(1, BattleResult.Win);
    }

    private static void LoseByTheClock()
    {
        Stand();
        // Ten fighters in ten teams: here everybody fights for himself.
        Assert.Equal(10, Players.CurrentPlayers.Select(player => player.team).Distinct().Count());
        VirtualPlayer rival = Bots[0];
        for (int death = 1; death <= 3; death++)
        {
            KillSomebody(player => player.IsMyPlayer, rival);
            Loop.Run(0.5f);
            Assert.Equal(
                (death, death, true),
                ((int)Me.deaths, (int)rival.kills, GlobalVariables.MyPlayerController!.IsDead)
            );
            Assert.True(Until(() => !GlobalVariables.MyPlayerController.IsDead, 5.2f), "he doesn't come back");
        }
        // Each round waits up to a minute for the end. With 90 seconds of battle one key press or
        // so is enough, and a sixth round fails.
        for (int minute = 0; !Until(() => !BattleController.IsBattleActive, 60); minute++)
        {
            Assert.InRange(minute, 0, 4);
            Keys.Press(Key.W); // who does nothing at all is sent away
            Keys.Release(Key.W);
        }
        End(2, BattleResult.Lose);
    }

    /// <summary>The experience that the road of levels shows.</summary>
    private static string _road = "";

    private static void End(int battles, BattleResult result)
    {
        Loop.Run(4);
        Assert.False(
            Node.FindAll<KillMessageHandler>().Exists(feed => feed.IsRunning),
            "the feed lies over the podium"
        );
        Assert.True(Until(() => Results.Count == battles, 13), "the result doesn't come");
        Assert.Equal(result, Results[^1]);
        Assert.True(Until(() => WindowsController.ActiveWindow is WindowReward, 30), "the reward doesn't come");
        // Read before the windows are walked through, to be compared with the text that the road
        // of levels shows on the way.
        int experience = GameParams.Exp.Value,
            presses = 0;
        // Enter is pressed until the menu is there. After each press the road gets two seconds to
        // appear, and its text is kept because the window will be gone by the end.
        for (; Scenes.Active != "MainMenu"; presses++)
        {
            Assert.True(presses < 8, $"Enter doesn't lead on from {WindowsController.ActiveWindow}");
            Keys.Press(Key.Enter);
            Keys.Release(Key.Enter);
            if (Until(() => WindowsController.ActiveWindow is WindowLevelProgression, 2))
                _road = WindowsController.ActiveWindow!.Node.Find("ProgressText")!.Get<Label>()!.Text;
            Until(() => Scenes.Active == "MainMenu", 5);
        }
        Assert.True(
            presses >= 2 && _road == experience.ToString(),
            $"The road of levels ends at {_road}, not at {experience}"
        );
        Assert.Equal((battles, 0), (Statistics.TotalBattlesPlayed, Players.AllPlayers.Count));
        Loop.Run(2);
    }
}
