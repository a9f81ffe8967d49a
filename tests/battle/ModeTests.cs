/*
 * Plays real battles and checks the numbers, owners and objects that the rules of the modes
 * produce. Each fact first starts child processes and leaves the testing to them. Two facts use
 * one child, where Play takes a mode from its loading to the menu and runs the given rules in
 * between. The third uses two children in one room: First prepares the scene as master, Second
 * joins, checks what it finds and takes over when First leaves. The two advance by waiting for
 * each other's changes, so their steps must stay in matching order.
 */
using System.Diagnostics;
using Tests.Server;
using Xunit;
using static Fight;

/// <summary>Tests the rules of the modes in real battles on Yard 7, each in a process of its own.</summary>
[Trait("Lane", "Battles")]
public sealed class ModeTests
{
    /// <summary>
    /// The limit for waits that depend on the other process, longer than the 60 that Until allows
    /// by default.
    /// </summary>
    private const double Patience = 90;
    private static readonly Vector3 Middle = Vector3.Zero;
    /// <summary>
    /// Aside and Elsewhere lie opposite each other, both far enough from the middle that whoever
    /// stands there has no part in capturing it.
    /// </summary>
    private static readonly Vector3 Aside = new(-9, 0, -16);
    private static readonly Vector3 Elsewhere = new(9, 0, 16);

    [Fact]
    public async Task PointsTokensCrownAndPropsKeepTheirRules()
    {
        if (OwnProcess.Task is null)
        {
            // The child starts the same test with a task, so there the condition above is false
            // and the battles are played.
            await OwnProcess.Succeeds(Start(nameof(PointsTokensCrownAndPropsKeepTheirRules), "alone"));
            return;
        }
        using var services = new RunningServices();
        SignIn(services.Address);
        // The bots must stay where they are put, or the rates and scores measured below would
        // depend on where they walk.
        LetBotsStand();
        Play(BattleModeType.PointCapture, Points);
        Play(BattleModeType.KillConfirm, Tokens);
        Play(BattleModeType.KingOfHill, Crown);
        Play(BattleModeType.TeamStandard, Props);
        PhotonController.Instance.CreateTestMapRoom();
        Until(() => SceneObjectPlacer.listPickups.Count > 0, "the stations");
        Assert.Equal(["ammo", "health", "armor", "ammo"], SceneObjectPlacer.listPickups.Select(one => one.Node.Name));
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public async Task BotsAloneScoreWithPointsAndTokens()
    {
        if (OwnProcess.Task is null)
        {
            await OwnProcess.Succeeds(Start(nameof(BotsAloneScoreWithPointsAndTokens), "alone"));
            return;
        }
        using var services = new RunningServices();
        SignIn(services.Address);
        // Here the bots have not been told to stand, so points can come from their own play. The
        // player does nothing for them.
        Play(BattleModeType.PointCapture, () => Until(() => PointsOf(1) > 0 && PointsOf(2) > 0, "both teams' points"));
        // Needs at least two points in total, from whichever team, and gets far more time because
        // a bot has to kill and then also fetch the token.
        Play(BattleModeType.KillConfirm, () => Until(() => PointsOf(1) + PointsOf(2) > 1, "confirmed kills", 280));
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public async Task ANewcomerSeesWhatHappenedBeforeAndCarriesOn()
    {
        // Matches a task of exactly two words, the part to play and the address. In the outer
        // process the task is null, the pattern fails, and the services and both players are
        // started below.
        if (OwnProcess.Task?.Split(' ') is [var part, var address])
        {
            JoinPointCapture(address);
            if (part == "first")
                First();
            else
                Second();
            return;
        }
        using var services = new RunningServices();
        await OwnProcess.BothSucceed(
            $"{nameof(ModeTests)}.{nameof(ANewcomerSeesWhatHappenedBeforeAndCarriesOn)}",
            services.Address
        );
    }

    // ---- alone

    private static void Points()
    {
        CapturePoint point = MiddlePoint;
        (TeamInfo ours, TeamInfo theirs) = (point.Teams[Me.team], point.Teams[Enemy.team]);

        PlacePlayer(Me, Middle);
        // One player adds 14 a second, and two add 28. A single enemy on the point stops both
        // teams, so the sum of their progress stands still.
        Assert.Equal(14, RateOf(() => ours.captureProgress), 0.5f);
        Assert.True(Node.FindAll<Slider>().Exists(slider => slider.Node.Name == "MyProgress"));
        PlacePlayer(Ally, Middle + Vector3.UnitX * 2);
        Assert.Equal(28, RateOf(() => ours.captureProgress), 0.5f);
        PlacePlayer(Enemy, Middle - Vector3.UnitX * 2);
        Assert.Equal(0, RateOf(() => ours.captureProgress + theirs.captureProgress));
        Assert.Equal(PointState.Contest, point.State);
        // Killing the enemy ends the contest, and the ally is sent away so that the following rate
        // is the player's alone.
        Kill(Enemy, Ally);
        PlacePlayer(Ally, Aside);
        Assert.Equal(14, RateOf(() => point.PlayersInfo[Me].totalCaptureProgress), 0.5f);
        Until(() => point.OwnerTeam == Me.team, "the capture");
        // The score follows the progress in steps. After this pause it may lag by up to 6, but
        // must not be ahead.
        Loop.Run(2.1f);
        Assert.InRange(
            Me.score,
            point.PlayersInfo[Me].totalCaptureProgress - 6,
            point.PlayersInfo[Me].totalCaptureProgress
        );

        PlacePlayer(Me, Elsewhere);
        // Kept in a variable because Enemy searches the list anew and could return another bot
        // later.
        VirtualPlayer invader = Enemy;
        PlacePlayer(invader, Middle);
        // Against an owned point the team's progress grows by 10 a second, while the invader is
        // credited with 20. Until the point is lost, its owner goes on earning 4 a second.
        Assert.Equal(10, RateOf(() => theirs.captureProgress), 0.5f);
        Assert.Equal(20, RateOf(() => point.PlayersInfo[invader].totalCaptureProgress), 0.5f);
        Assert.Equal(4, RateOf(() => ours.retentionProgress), 0.2f);
        // Progress runs to 100 and the bar's fill to 1, so a progress of 40 fills 0.4 of it.
        Assert.Equal(theirs.captureProgress / 100, FillOfB("RedFill"), 0.02f);
        Assert.Equal(ours.captureProgress / 100, FillOfB("BlueFill"), 0.02f);
        Until(() => point.OwnerTeam == invader.team, "the enemy's capture");
        Assert.Equal(0, RateOf(() => ours.retentionProgress));
        Loop.Run(2.1f);
        // The team's points are the whole part of what it earned by holding: 12.7 would give 12.
        Assert.Equal((int)ours.retentionProgress, PointsOf(Me.team));

        // what only the master may say, and what nobody may
        object[] ourCapture = [point.NetworkView.ViewId, Me.team, (int)PointState.Process];
        // The sender is a player of an unconnected client and not the master, so his claim must
        // change nothing, although it is well formed.
        point.OnRoomEvent(
            1,
            ourCapture,
            new RoomClient(Records.RoomProperties.Room, Records.RoomProperties.Player).LocalPlayer
        );
        // These come from the right sender but are malformed: nothing at all, a bare number, an
        // array that is too short, a team of -1 and a state of 9. None may throw or alter the
        // point, which is still Full afterwards.
        foreach (
            object? nonsense in (object?[])
                [null, 3, ourCapture[..2], new[] { ourCapture[0], -1, 2 }, new[] { ourCapture[0], 1, 9 }]
        )
            point.OnRoomEvent(1, nonsense, Network.Client.LocalPlayer);
        Assert.Equal(PointState.Full, point.State);

        static float FillOfB(string name) =>
            PointCaptureGUI.Instance!.Node.Find("PointB")!.Find(name)!.Get<Image>()!.Fill;
    }

    /// <summary>
    /// An enemy's token brings its taker 50 and his team a point, while an ally's brings 25 and no
    /// point. Both hold for the player as well as for a bot.
    /// </summary>
    private static void Tokens()
    {
        VirtualPlayer bot = Ally;
        (VirtualPlayer Taker, bool IsVictimAlly, int Score, int Points)[] cases =
        [
            (Me, false, 50, 1),
            (Me, true, 25, 0),
            (bot, false, 50, 1),
            (bot, true, 25, 0),
        ];
        foreach ((VirtualPlayer taker, bool isVictimAlly, int score, int points) in cases)
        {
            // Searches from the end, while Ally takes the first from the beginning, so that the
            // bot who collects isn't also the victim.
            VirtualPlayer victim = Bots.FindLast(one => one.IsAlly == isVictimAlly && CanBeHurt(one))!;
            PlacePlayer(victim, Middle);
            Kill(victim, isVictimAlly ? Enemy : Me);
            // The token has to be lying there before the scores are noted, so that what is added
            // by the kill itself isn't taken for the reward.
            Loop.Run(0.3f);
            (int Score, int Points) before = (taker.score, PointsOf(Me.team));
            PlacePlayer(taker, Middle);
            Assert.Equal((before.Score + score, before.Points + points), ((int)taker.score, PointsOf(Me.team)));
            Assert.Empty(Node.FindAll<Token>());
            // Clears the middle, or he would pick up the next token as soon as it drops.
            PlacePlayer(taker, taker == Me ? Aside : Elsewhere);
        }
        Assert.Equal(0, PointsOf(Enemy.team));

        // the base's wall stands between these two places
        PlacePlayer(Me, new(-31, 0, -25.8f));
        // The distance of 12.9 m is written as 12, so it is cut and not rounded. The label shows
        // while the token is out of sight and disappears once it lies in plain view.
        Node hidden = Network.Instantiate(
            "HeadHuntToken",
            Me.PlayerGameObject!.Position + Vector3.UnitX * 12.9f,
            Quaternion.Identity,
            1
        );
        Loop.Run(0.1f);
        Label distance = Node.FindAll<TokenGUIIndicator>().Single().Node.GetBelow<Label>(inactive: true)!;
        Assert.Equal(("12 m", true), (distance.Text, distance.Node.Active));
        hidden.Position = Middle + Vector3.UnitX * 3;
        PlacePlayer(Me, Middle);
        Assert.False(distance.Node.Active);
    }

    private static void Crown()
    {
        (VirtualPlayer king, VirtualPlayer rival) = (Bots[0], Bots[1]);
        Assert.Empty(Crowned());
        // After these kills the king has two and the rival one, so there is a single leader to
        // wear the crown.
        Kill(Bots[2], king);
        Kill(Bots[3], rival);
        Kill(Bots[4], king);
        Assert.Equal([king], Crowned());
        // A dead leader loses his crown, and it doesn't pass to the rival. He gets it back when he
        // returns, as his kills still count.
        Kill(king, Me);
        Assert.Empty(Crowned());
        Until(() => Crowned().Contains(king), "the king's return");

        static List<VirtualPlayer> Crowned() => Bots.FindAll(bot => bot.PlayerController!.LeaderCrown!.Active);
    }

    /// <summary>
    /// Breaks four props in four ways: by damage given directly, by the rifle, by a grenade and by
    /// a melee hit. Each way uses its own prop, as a broken one can't show anything more.
    /// </summary>
    private static void Props()
    {
        List<SceneObject> props = Node.FindAll<SceneObject>();
        Break(props[0]);

        SceneObject target = props[1];
        // Finds a place to stand beside the prop. The ray then goes from 1 m above the ground to
        // half a metre above the prop's foot.
        Assert.True(Navigation.NearestPoint(target.Node.Position + Vector3.UnitX * 2, 2, out Vector3 beside));
        Vector3 eye = beside + Vector3.UnitY;
        Assert.True(Physics.Ray(eye, target.Node.Position + Vector3.UnitY / 2 - eye, out RayHit hit));
        WeaponLogic rifle = GlobalVariables.MyWeaponController!.CurrentWeapon!;
        // Stops when the prop breaks; ten shots that don't suffice fail the check below.
        for (int shot = 0; shot < 10 && !target.Destroyed; shot++)
        {
            Assert.True(rifle.AddDamageToSend(hit));
            rifle.SendAllDamageData();
        }
        Assert.True(target.Destroyed);

        Vector3 lid = props[2].Node.Position + Vector3.UnitY * 1.1f;
        Network
            .Instantiate(PrefabLoader.EXPLOSIVE_PROJECTILE + "Grenade_Frag", lid, Quaternion.Identity, (short)10, 1f)
            .Get<ExplosionGrenade>()!
            .Explode(true);
        Assert.True(props[2].Destroyed);

        Node body = Me.PlayerGameObject!;
        // One metre behind the prop along the body's own view, so that the blow straight ahead
        // meets it.
        body.Position = props[3].Node.Position - body.Forward;
        body.GetBelow<MeleeLogic>(inactive: true)!.Hit();
        Assert.True(props[3].Destroyed);

        // A restored prop must be breakable again. Its fresh boards are there at once and gone
        // after 7 seconds.
        props[0].Restore();
        Break(props[0]);
        Assert.NotEmpty(Debris);
        Loop.Run(7);
        Assert.Empty(Debris);
    }

    // ---- together

    private static void JoinPointCapture(string address)
    {
        SignIn(address);
        LetBotsStand();
        UserData.PlayerProfile.TotalBattlesCount = 1;
        BattleStarter.StartSelectedMapAndMode("Assault", BattleModeType.PointCapture);
        Comes(() => GlobalVariables.myPlayerExists && PointsManager.Instance?.Points.Count == 3, "the battle");
    }

    private static void First()
    {
        Comes(() => Network.Client.Room is { IsOpen: true } && Bots.Count == 9, "the bots");
        // The condition is never met, so this merely lets the time pass.
        Live(() => false, 1);
        PlacePlayer(Ally, Middle + Vector3.UnitX);
        PlacePlayer(Me, Middle - Vector3.UnitX);
        Comes(() => MiddlePoint.State == PointState.Full, "the capture");
        PlacePlayer(Ally, Aside);
        PlacePlayer(Me, Elsewhere);
        // Second looks for this same prop by its index, so both sides rely on the same order of
        // props.
        Break(Node.FindAll<SceneObject>()[0]);
        Network.Instantiate("HeadHuntToken", Middle, Quaternion.Identity, Me.team);
        Live(() => false, 2.5);
        // Printed when the captured point, the broken prop and the token are in place, as Second
        // expects to find them.
        Console.WriteLine("The room is open");

        // Teams are 1 and 2, so 3 minus one gives the other. The token is gone when the newcomer
        // has picked it up in the middle.
        Comes(() => MiddlePoint.Teams[3 - Me.team].captureProgress > 10 && !TokensAIManager.Exist, "the invader");
        List<SceneObject> props = Node.FindAll<SceneObject>(inactive: true);
        // Inactive props are in the list as well, because a broken one is switched off and would
        // otherwise shift the indices.
        Comes(() => props[1].Destroyed, "the prop that he broke");
        Assert.Equal((false, Me.team), (props[2].Destroyed, MiddlePoint.OwnerTeam)); // he said otherwise
        // Leaving hands the lead to Second, who waits for it. It must not happen before his prop
        // has arrived here.
        BattleController.QuitBattle();
        Comes(() => Scenes.Active == "MainMenu", "the menu");
    }

    private static void Second()
    {
        CapturePoint point = MiddlePoint;
        List<SceneObject> props = Node.FindAll<SceneObject>(inactive: true);
        Comes(() => point.OwnerTeam == 3 - Me.team && point.State == PointState.Full, "the owner");
        Comes(() => props[0].Destroyed, "the broken prop");
        // A newcomer sees the prop broken but no boards flying, since it broke before his time.
        // The token, however, is still there for him.
        Assert.Equal((0, true), (Debris.Count, TokensAIManager.Exist));
        Live(() => false, 2.5);
        Assert.InRange(Bots.Sum(bot => bot.score), 0, 70); // half a capture, counted once

        // a bot's score is the master's to count
        int told = Bots[0].score;
        // Changes the bot's progress on this side alone. As this client isn't the master, updating
        // the scores must leave the bot's score untouched.
        point.PlayersInfo[Bots[0]].totalCaptureProgress += 100;
        ((PointCaptureController)BattleController.Controller!).UpdatePlayersScore();
        Assert.Equal(told, (int)Bots[0].score);

        // what only the master may say
        int pointId = point.NetworkView.ViewId;
        // Claims to the others that the point belongs to this team, and below that a third prop is
        // broken. First checks that neither was believed.
        point.NetworkView.Call(
            nameof(point.ReceiveSyncData),
            To.Others,
            new PointSyncHelper(point.PlayersInfo, pointId, Me.team)
        );
        SceneObjectSynchronizator.Instance!.SendDestroyObjectsImmediately([props[2].ID], Network.Client.Master!);

        PlacePlayer(Me, Middle);
        // Stepping into the middle picks up the enemy's token for 50; the little above that leaves
        // room for the capture that has just begun.
        Assert.InRange((int)Me.score, 50, 60);
        // First waits for this before he leaves, so without it the lead would never change.
        Break(props[1]);
        Comes(() => Network.Client.IsMaster, "the lead");
        // The capture must still be under way at the change of master, or the next wait wouldn't
        // show that the new master completes it.
        Assert.NotEqual(Me.team, point.OwnerTeam);
        Comes(() => point.OwnerTeam == Me.team, "the end of the capture");
        Assert.Equal(3, Node.FindAll<CapturePoint>().Count);
        Assert.Equal(0, Log.Errors);
    }

    private static void Comes(Func<bool> condition, string what) =>
        Assert.True(Live(condition, Patience), $"{what}: that doesn't come");

    // ---- helpers

    private static CapturePoint MiddlePoint =>
        PointsManager.Instance!.Points.Single(point => PointsManager.Instance.NumberAt(point.Node.Position) == 1);
    private static VirtualPlayer Ally => Bots.Find(bot => bot.IsAlly)!;
    /// <summary>
    /// Searched anew at each use, so it may name another bot once the first can't be hurt, for
    /// instance after his death. Throughout, a caller who needs the same one again has to keep him.
    /// </summary>
    private static VirtualPlayer Enemy => Bots.Find(bot => !bot.IsAlly && CanBeHurt(bot))!;
    private static List<Body> Debris => Node.FindAll<Body>().FindAll(body => body.Node.Name == "Board");

    private static bool CanBeHurt(VirtualPlayer player) => !player.PlayerController!.CanNotChangeHealth;

    private static int PointsOf(int team) => PropManager.GetRoomProp<int>(PhotonKeys.TeammatePointsKey(team));

    private static Process Start(string test, string task) => OwnProcess.Start($"{nameof(ModeTests)}.{test}", task);

    private static void Play(BattleModeType mode, Action rules)
    {
        StraightToBattle.Play(mode);
        Until(() => BattleController.IsBattleActive && GlobalVariables.myPlayerExists, "the battle");
        Loop.Run(4);
        rules();
        BattleController.QuitBattle();
        Until(() => Scenes.Active == "MainMenu", "the menu");
        Loop.Run(1);
        // Nothing networked may be left over, or the next battle would find objects of this one.
        Assert.Empty(Node.FindAll<NetworkView>());
    }

    private static void Until(Func<bool> condition, string what, float seconds = 60) =>
        Assert.True(Loop.RunUntil(condition, seconds), $"{what}: that doesn't come");

    /// <summary>By how much a figure grows in the next second.</summary>
    private static float RateOf(Func<float> figure)
    {
        (float before, double begin) = (figure(), Clock.Time);
        Loop.Run(1);
        // Divides by the time that really passed, as whole frames can take slightly more than a
        // second: a growth of 14.14 in 1.01 seconds is a rate of 14.
        return (figure() - before) / (float)(Clock.Time - begin);
    }

    private static void PlacePlayer(VirtualPlayer player, Vector3 place)
    {
        // A bot is moved by its navigation agent, so the agent itself has to be warped; the
        // player's body can be set down directly. The short run afterwards lets points and tokens
        // notice him.
        if (player.PlayerController is BotController bot)
            bot.WarpNavMeshAgent(place);
        else
            player.PlayerGameObject!.Position = place;
        Loop.Run(0.2f);
    }

    private static void Kill(VirtualPlayer victim, VirtualPlayer killer)
    {
        // Far more than a player's health, so that one hit is enough. The check fails if the
        // victim couldn't be hurt at that moment.
        Hit(victim, killer, 100_000);
        Loop.Run(0.1f);
        Assert.True(victim.IsDead);
    }

    /// <summary>A prop has a fifth of a player's health, and breaks at the third hit of a third of that.</summary>
    private static void Break(SceneObject prop)
    {
        // The added 0.01 makes up for rounding. With 100 health the prop has 20 and a hit takes
        // about 6.68: two take 13.35 and leave it standing, three take 20.03 and break it.
        float third = DB.ProgressLevels.GetCurrentLevelModel().Hp / 5f / 3 + 0.01f;
        for (int hits = 0; hits < 3; hits++)
        {
            // Looks before each hit, so the last pass proves that two hits were not enough.
            Assert.False(prop.Destroyed);
            prop.TakeDamage(
                new(third, DamageType.Common, prop.Node.Position, GetterType.Common, Me.Id, 1, Me.Id),
                default
            );
        }
        Assert.False(prop.Node.Active);
    }
}
