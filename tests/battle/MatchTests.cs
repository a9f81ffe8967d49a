/*
 * Drives the match controllers through a hub inside the process and compares bots, results and
 * endings with the rules. Start connects the local client, creates the room and starts a
 * controller, and OtherJoins may then bring in the second client. Tests change scores, kills or
 * room properties, run the loop so that the changes arrive, and read the outcome. Mode, player
 * lists and bot requests are static, so the constructor and Dispose reset them around each test.
 */
using Tests.Data;
using Xunit;

/// <summary>
/// Tests the match rules without a map or bodies. A second client in the room stands for another player.
/// </summary>
public sealed class MatchTests : IDisposable
{
    /// <summary>
    /// Both clients connect to this one hub, whose clock runs a second ahead of Clock.RealTime.
    /// </summary>
    private readonly Hub _hub = new(
        Records.RoomProperties.Room,
        Records.RoomProperties.Player,
        () => Clock.RealTime + 1
    );
    private readonly RoomClient _other = new(Records.RoomProperties.Room, Records.RoomProperties.Player);

    public MatchTests()
    {
        Tasks.Enter();
        GameData.Fill(
            new()
            {
                Level = 3,
                TotalBattlesCount = 2,
                Name = "Ann",
            }
        );
        BattlePoolBots.ForgetRequests();
        BattleController.LastBattleFinished = false;
    }

    /// <summary>
    /// Leaves the room before the lists are cleared. The roots are copied first because destroying
    /// one changes the collection being walked, and the last short run lets the loop finish what
    /// the cleanup has begun.
    /// </summary>
    public void Dispose()
    {
        Network.Client.Disconnect();
        Players.ClearLists();
        RespawnFacade.ForgetCallers();
        BattlePoolBots.ForgetRequests();
        BattleController.TeamMode = false;
        BattleController.LastBattleFinished = false;
        foreach (Node root in Node.Roots.ToArray())
            if (!root.Persistent)
                root.Destroy();
        Loop.Run(0.1f);
    }

    /// <summary>
    /// The order matters: the mode and the joined room must exist before the controller is created
    /// and initialised, and the controller must be active and listening before the battle starts.
    /// The caller gets back a running match in which the local player is in team 1.
    /// </summary>
    private BaseBattleController Start(BattleModeType type, int places = 10)
    {
        BattleMode row = DB.BattleModes.GetItem((short)type)!;
        BattleController.CurrentMode = type;
        BattleController.TeamMode = row.IsCommandMode;
        // A new object instead of the table's row, so that the chosen number of places doesn't
        // change the shared data for later tests.
        BattleController.BattleMode = new()
        {
            Id = row.Id,
            MaxPlayers = places,
            IsCommandMode = row.IsCommandMode,
        };
        Network.Client.Connect(_hub, "1");
        // Requests and answers are handled when the client is pumped, so the connection has to be
        // complete before a room is asked for, and the room before properties are set.
        Network.Client.Pump();
        Network.Client.CreateRoom("yard", new());
        Network.Client.Pump();
        GlobalVariables.myTeam = 1;
        PropManager.SetPlayerProp(Network.Client.LocalPlayer, PhotonKeys.PLAYER_TEAM, 1);
        new Node("Listener").Add<PhotonListener>();

        BaseBattleController match = PrefabLoader.GetBattleController(null, type)!;
        match.SetModeResponse(row);
        match.Init();
        match.Node.Active = true;
        match.AddListeners();
        match.StartBattle();
        Loop.Run(0.1f);
        return match;
    }

    private void OtherJoins()
    {
        _other.Connect(_hub, "1");
        _other.Pump();
        _other.JoinRoom("yard");
        _other.Pump();
        // The local side learns of the newcomer in the frames that run here.
        Loop.Run(0.1f);
    }

    private static VirtualPlayer Me => VirtualPlayer.GetMyVirtualPlayer()!;

    /// <summary>
    /// The local player takes one place himself. Ten places make teams of five, so 4 allies and 5
    /// others are missing. Nine places make teams of four, so 3 and 4 are missing and the ninth
    /// place stays empty. Without teams the other 9 are all opponents.
    /// </summary>
    [Theory]
    [InlineData(BattleModeType.TeamClassic, 10, 4, 5)]
    [InlineData(BattleModeType.TeamClassic, 9, 3, 4)]
    [InlineData(BattleModeType.Mayhem, 10, 0, 9)]
    public void BotsFillTheRoom(BattleModeType mode, int places, int allies, int others)
    {
        BaseBattleController match = Start(mode, places);
        match.HandleBots(); // who asks twice gets no more
        Assert.Equal(
            (allies, others),
            (BattlePoolBots.Requested(1), BattlePoolBots.Requested() - BattlePoolBots.Requested(1))
        );
    }

    [Fact]
    public void NoBotIsNamedLikeAPlayer()
    {
        // The names are taken in lower case, so the generator has to ignore case to avoid them. It
        // draws by chance, hence the hundred attempts.
        foreach (string name in DB.BotNickname.Alone)
            Players.AddPlayer(new() { nickname = name.ToLowerInvariant() });
        for (int i = 0; i < 100; i++)
            Assert.DoesNotContain(BotNameGenerator.RandomName(), DB.BotNickname.Alone);
    }

    [Fact]
    public void AnothersNegativeScoreDoesNotVoidTheShare()
    {
        BaseBattleController match = Start(BattleModeType.TeamClassic);
        OtherJoins();
        // Simply added up, the scores would be 300 - 100000, and the share a negative fraction.
        // The expected 1 shows that a score below zero takes nothing away from the sum.
        _other.SetProperties(_other.LocalPlayer, new() { [PhotonKeys.PLAYER_SCORE] = -100_000 });
        Loop.Run(0.1f);
        Me.score = 300;
        Assert.Equal(1, match.GetMatchResult().Part);
    }

    /// <summary>A master may add whom he likes, and say that the winner has left.</summary>
    [Theory]
    [InlineData(BattleModeType.TeamClassic, 5)]
    [InlineData(BattleModeType.Mayhem, 10)]
    public void WhateverTheTableSaysTheServerAcceptsTheResult(BattleModeType mode, int place)
    {
        BaseBattleController match = Start(mode);
        Me.score = 300;
        // The local player is missing from the table while 19 strangers with better scores fill
        // his team. His share is still taken from his own 300 points: 19 * 400 + 300 = 7900. By
        // the table he would be twentieth, but the place is cut to the size of a team, 5, or of
        // the room, 10.
        Players.RemovePlayer(Me);
        for (int id = 1001; id < 1020; id++)
            Players.AddPlayer(
                new()
                {
                    Id = id,
                    team = 1,
                    kills = 9,
                    score = 400,
                }
            );
        MyBattleStatistics.Clear();
        // Far more damage than a battle allows, which WithinBounds has to cut down to MostDamage.
        MyBattleStatistics.UpdateOnDamageDeal(new(1e9f, DamageType.Common, default, GetterType.Common, 0, 1, 0));
        ComplexBattleResult result = match.GetMatchResult().WithinBounds();
        Assert.Equal(
            (place, 300 / 7900f, ComplexBattleResult.MostDamage),
            (result.Place, result.Part, result.WeaponStatistics[0].Damage)
        );
    }

    [Fact]
    public void AnothersLastKillEndsAFreeForAll()
    {
        Start(BattleModeType.Mayhem);
        OtherJoins();
        int target = DB.BattleModes.GetItem((short)BattleModeType.Mayhem)!.PointCount!.Value;
        foreach (int kills in (int[])[target - 1, target])
        {
            // Runs before each report, so on the second pass it proves that one kill below the
            // target didn't end the match.
            Assert.False(BattleController.LastBattleFinished);
            _other.SetProperties(_other.LocalPlayer, new() { [PhotonKeys.PLAYER_KILLS] = kills });
            Loop.Run(0.1f);
        }
        Assert.True(BattleController.LastBattleFinished);
    }

    [Fact]
    public void WhoHasWonIsSettledAtTheFinish()
    {
        BaseBattleController match = Start(BattleModeType.TeamClassic);
        var bot = new VirtualPlayer { Id = 1001, team = 2 };
        Players.AddPlayer(bot);
        var hit = new DamageInfo(10, DamageType.Common, default, GetterType.Common, Me.Id, 1, Me.Id)
        {
            VictimPlayerId = 1001,
        };
        Events.MyKill(bot, hit);
        Loop.Run(0.1f);
        Me.score = 30;
        bot.score = 90;
        // The kill has brought the team its point and so the lead. The share is 30 / (30 + 90) =
        // 0.25.
        Assert.Equal((BattleResult.Win, 0.25f), (match.GetMatchResult().Result, match.GetMatchResult().Part));

        // From here on neither points nor kills may change the outcome: the enemy's 9 points don't
        // turn the win, and the second kill is not counted. Only the share moves, to 30 / (30 +
        // 30) = 0.5.
        match.IsActive = false;
        PropManager.SetRoomProp(PhotonKeys.EnemyTeamPointsKey, 9);
        Events.MyKill(bot, hit); // too late for everything
        Loop.Run(0.1f);
        bot.score = 30; // but scores that were on their way still count
        ComplexBattleResult result = match.GetMatchResult();
        Assert.Equal((BattleResult.Win, 0.5f, 1, 1), (result.Result, result.Part, (int)result.Place, (int)Me.kills));
        Assert.Equal(1, PropManager.GetRoomProp<int>(PhotonKeys.MyTeamPointsKey));
    }

    [Fact]
    public void WhoDoesntAnswerLooksAway()
    {
        var copy = new PlayerController();
        var detector = new MinimizeDetectorClone(copy);
        var seen = new List<bool>();
        // The silences add up, as nothing is confirmed in between: after 1.9 seconds he still
        // counts as present, after 2.1 as away. Confirm then brings him back at once.
        foreach (float silence in (float[])[1.9f, 0.2f])
        {
            double end = Clock.RealTime + silence;
            // The small margin keeps a rounding error in the summed frames from adding one frame
            // more.
            while (Clock.RealTime < end - 0.001)
            {
                Loop.Frame(0.02f);
                detector.Update();
            }
            seen.Add(copy.IsAppMinimized.Value);
        }
        detector.Confirm();
        seen.Add(copy.IsAppMinimized.Value);
        Assert.Equal([false, true, false], seen);
    }
}
