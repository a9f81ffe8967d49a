/*
 * Tests the behaviour trees of bots, their single tasks and the window that shows a brain. Each
 * test takes the bot of a fresh Yard with its ordinary brain switched off, so that only the tree
 * under test drives it. Most build a tree around one task, set its shared values by hand and call
 * Tick themselves, which makes the result of each step visible; only the manager's test leaves the
 * ticking to the game loop.
 */
using BotTrees;
using Xunit;

public sealed class TreeTests : IDisposable
{
    private readonly Yard _yard = new(BattleModeType.TeamClassic);
    private readonly BotController _bot;

    public TreeTests()
    {
        _bot = _yard.Bot;
        _bot.logicController.Disable();
    }

    public void Dispose() => _yard.Dispose();

    /// <summary>
    /// The question is put anew at each check, so a test can change the answer between two ticks
    /// through a captured variable.
    /// </summary>
    private sealed class Asks(Func<bool> question) : ConditionalTask
    {
        protected override bool Holds() => question();
    }

    /// <summary>
    /// A round takes one step per tree, and a short one is followed by a pause. If a step were 0.02
    /// seconds, ten trees would need 0.2 + 0.3 = 0.5 seconds and thirty 0.6 without a pause.
    /// </summary>
    [Theory]
    [InlineData(10, 0.3)]
    [InlineData(30, 0)]
    public void TheManagerTicksOneTreeAFrameAndThenPauses(int trees, double pause)
    {
        new Node("Trees").Add<BehaviorTreeTickManager>();
        var ticks = new List<double>();
        var watched = new Asks(() =>
        {
            ticks.Add(Clock.Time);
            return true;
        });
        // Only the sixth tree notes its ticks; the others just take up their turns.
        BehaviorTree[] all =
        [
            .. Enumerable.Range(0, trees).Select(i => new BehaviorTree(_bot.Node, i == 5 ? watched : new StopMoving())),
        ];
        foreach (BehaviorTree tree in all)
            BehaviorTreeTickManager.CheckBehaviorTree(true, tree);
        Loop.Run(2);
        // Measured between the second and third tick, so the start of the manager doesn't distort
        // it.
        Assert.Equal(trees * Clock.FixedStep + pause, ticks[2] - ticks[1], 0.021);

        // A tree that is signed off must get no more turns, though the manager goes on with the
        // rest.
        BehaviorTreeTickManager.CheckBehaviorTree(false, all[5]);
        ticks.Clear();
        Loop.Run(2);
        Assert.Empty(ticks);
    }

    [Fact]
    public void AWalkEndsOnArrivalOrWhenItsConditionFails()
    {
        bool wants = true;
        Vector3 start = _bot.Node.Position;
        // With 100 seconds between updates, the walk can't find the moved goal below through its
        // timer.
        var walk = new MoveToPoint { TimeForUpdate = 100 };
        walk.targetPoint.Value = new Node("Goal") { Position = start + new Vector3(4, 0, 0) };
        var tree = new BehaviorTree(
            _bot.Node,
            new Selector(new Sequence(new Asks(() => wants), walk), new StopMoving())
        );
        Assert.Equal(TaskResult.Running, tree.Tick());

        wants = false;
        // The condition is checked again while the walk is still running. Its failure aborts the
        // walk, and the selector falls through to StopMoving, which succeeds and halts the agent.
        Assert.Equal((TaskResult.Success, true), (tree.Tick(), _bot.agent.IsStopped));

        wants = true;
        walk.targetPoint.Value.Position = start - new Vector3(4, 0, 0); // the abort lets it look for a new way at once
        Assert.True(Loop.RunUntil(() => tree.Tick() == TaskResult.Success, 5));
        Assert.InRange(Vector3.Distance(_bot.Node.Position, walk.targetPoint.Value.Position), 0, 0.5f);
    }

    [Fact]
    public void APursuitFollowsItsEnemyAndAStrafeStaysNearby()
    {
        Vector3 start = _bot.Node.Position;
        var enemy = new Node("Enemy") { Position = start + new Vector3(4, 0, 0) };
        var pursuit = new PursuitEnemy { timeForUpdate = 0.3f };
        var tree = new BehaviorTree(_bot.Node, pursuit);
        Assert.Equal(TaskResult.Failure, tree.Tick());
        pursuit.targetPoint.Value = enemy;
        Assert.Equal((TaskResult.Running, true), (tree.Tick(), pursuit.isMoving.Value));
        // The enemy jumps to the opposite side in mid-pursuit, so success depends on the new path
        // taken after 0.3 seconds.
        enemy.Position = start - new Vector3(4, 0, 0);
        Assert.True(Loop.RunUntil(() => tree.Tick() == TaskResult.Success, 5));

        var strafe = new Strafe { _distance = 2, TimeForUpdate = 1 };
        // No frame runs between these ticks, so the time that passes is the tree's own interval of
        // 0.5. The second tick comes at half of the strafe's second and keeps the point; the third
        // completes it and picks another.
        tree = new BehaviorTree(_bot.Node, strafe) { TickInterval = 0.5f };
        Assert.Equal(TaskResult.Running, tree.Tick());
        Vector3 first = strafe.randomPoint;
        Assert.InRange(Vector3.Distance(first, _bot.Node.Position), 0, 2);
        tree.Tick();
        Assert.Equal(first, strafe.randomPoint);
        tree.Tick();
        Assert.NotEqual(first, strafe.randomPoint);
    }

    [Fact]
    public void ItSeesTheNearestTokenAheadButOnlyInAHeadHunt()
    {
        _bot.Data!.Rule.FovMod = 140;
        _bot.Data.Rule.RangeMod = 45;
        Vector3 here = _bot.Node.Position;
        var sight = new ConfirmatorIsVisible();
        sight.SourceTransformView.Value = new Node("Eye") { Position = here + Vector3.UnitY };
        var tree = new BehaviorTree(_bot.Node, sight);
        Node Drop(float ahead) =>
            Network.Instantiate("HeadHuntToken", here + Vector3.UnitZ * ahead, Quaternion.Identity, 1);
        // The farther token is dropped first, so order of creation can't give the right answer.
        // The one at -3 is nearest of all but lies behind the bot, outside its 140 degrees.
        Drop(6);
        Node nearest = Drop(4);
        Drop(-3);
        Assert.Equal(TaskResult.Failure, tree.Tick());

        BattleController.CurrentMode = BattleModeType.KillConfirm;
        Assert.Equal((TaskResult.Success, nearest), (tree.Tick(), sight.ShareConfirmator.Value));
    }

    [Fact]
    public void ItKeepsItsEnemyThoughAnotherIsNearerAndSparesWhoTurnsHisBack()
    {
        PlayerController player = GlobalVariables.MyPlayerController!;
        BotController other = TrainingYard.Bots[1];
        // On the player's team the other bot becomes a second enemy for the one under test.
        other.VirtualPlayer.team = player.Team;
        _bot.Data!.Rule.FovMod = 70;
        _bot.Data.Rule.RangeMod = 45;
        other.logicController.Disable();
        _bot.Node.Rotation = Quaternion.Identity;
        Vector3 here = _bot.Node.Position;
        var sight = new EnemyIsVisible();
        sight.SourceTransformView.Value = new Node("Eye") { Position = here + new Vector3(0, 1.6f, 1) };
        sight.AttackDistance.Value = 5;
        var tree = new BehaviorTree(_bot.Node, sight);

        // The calls depend on their order, because the sight remembers its enemy. First only the
        // player is in view; then the other bot comes nearer but the player is kept. When he turns
        // away the other is chosen, and with that one behind, nobody is left.
        Assert.Equal(player.Node, FindEnemy(otherAt: new(2, 0, -4), playerYaw: 180));
        Assert.Equal(player.Node, FindEnemy(otherAt: new(2, 0, 4), playerYaw: 180));
        // The player is seven metres off and the attack distance is 5. The other bot at (2, 4) is
        // about 4.5 metres away, which makes the same check true below.
        Assert.False(sight.ShareIsCanAttackByDistance.Value);
        Assert.Equal(other.Node, FindEnemy(otherAt: new(2, 0, 4), playerYaw: 0));
        Assert.True(sight.ShareIsCanAttackByDistance.Value);
        Assert.Null(FindEnemy(otherAt: new(2, 0, -4), playerYaw: 0));

        Node? FindEnemy(Vector3 otherAt, float playerYaw)
        {
            other.WarpNavMeshAgent(here + otherAt);
            player.Node.Position = here + new Vector3(0, 0, 7);
            Loop.Run(0.1f);
            // Turned only after the frames have run, so that nothing in them can change the yaw
            // the tick sees. At 180 he faces the bot, at 0 he shows his back.
            player.Node.Rotation = Space.Rotation(0, playerYaw, 0);
            return tree.Tick() == TaskResult.Success ? sight.ShareEnemy.Value : null;
        }
    }

    [Fact]
    public void ABusyBotTurnsOnItsAttackerOnlyWhenItIsBadlyHurt()
    {
        var hurt = new IsGetDamage();
        // An enemy in sight and within reach is what makes the bot busy.
        hurt.IsCanAtack.Value = true;
        hurt.IsEnemyIsVisible.Value = true;
        var tree = new BehaviorTree(_bot.Node, hurt);
        Assert.Equal(TaskResult.Failure, tree.Tick());
        Assert.Equal(TaskResult.Failure, Hit());
        // The same hit of 1 is ignored at full health but counts at 40 percent.
        _bot.Health.Set(_bot.Health.MaximumHP.Value * 0.4f);
        Assert.Equal(TaskResult.Success, Hit());
        Assert.Equal(Fight.Me.PlayerGameObject, hurt.DamageDealer.Value);
        // Without a new hit the task fails again, so each hit is reported only once.
        Assert.Equal(TaskResult.Failure, tree.Tick());

        TaskResult Hit()
        {
            Fight.Hit(_bot.VirtualPlayer, Fight.Me, 1);
            Loop.Run(0.1f);
            return tree.Tick();
        }
    }

    [Fact]
    public void TheViewOfABrainHasARowForEachActionAndUnfoldsOnce()
    {
        BotLogicWindowInfo view = Content
            .Load<Template>("UI/Indicators/BotLogic")!
            .Instantiate()
            .Get<BotLogicWindowInfo>()!;
        view.Init(_bot.Node);
        // Goes through the pool and back; rows left from the first use would show up twice in the
        // comparison.
        view.OnPushBackPool();
        view.Init(_bot.Node);
        BotLogic.Action[] actions = _bot.logicController.LogicSetup.Actions;
        List<BotLogicSlotInfo> rows = view.Node.GetAllBelow<BotLogicSlotInfo>();
        Assert.Equal(actions.Select(action => action.Name), rows.Select(row => row.Node.GetBelow<Label>()!.Text));
        // Three presses unfold, fold and unfold again. The count must equal one set of conditions,
        // so reopening may not add a second.
        for (int press = 0; press < 3; press++)
            rows[0].ButtonSwitchConditions();
        Assert.Equal(actions[0].ConditionContainers.Length, view.Node.GetAllBelow<BotLogicConditionSlotInfo>().Count);
    }
}
