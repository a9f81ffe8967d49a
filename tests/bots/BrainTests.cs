/*
 * Tests how a bot's brain chooses, runs and ends its actions, from bare scoring up to fights with
 * a player. Each test gets a fresh Yard with one bot, hands a BotLogicSetup to Build, which swaps
 * it into the brain, and then advances time with Loop and looks at what the bot does. Small setups
 * are written as XML and isolate one rule, while those loaded from Content show the behaviour of
 * complete brains. Wish and Says stand in for real actions and conditions, so that the scores are
 * known exactly.
 */
using System.Text;
using Xunit;

/// <summary>A bot action whose priority the test sets.</summary>
public sealed class Wish : BotLogic.Action
{
    /// <summary>
    /// The XML reader can fill this too, as in Wish Score="1".
    /// </summary>
    public float Score;
    public bool Locks;
    /// <summary>
    /// Counts evaluations; a test sets it to zero to see whether the brain asks at all.
    /// </summary>
    public int Asked;

    public override float GetConditionsProbability()
    {
        Asked++;
        // The lock is only copied during an evaluation, so a change of Locks has no effect until
        // the action is asked again.
        Locked = Locks;
        return LastProbability = Score;
    }
}

public sealed class BrainTests : IDisposable
{
    private readonly Yard _yard;
    private readonly BotController _bot;
    private BotLogicController Brain => _bot.logicController;

    public BrainTests()
    {
        // Lets the XML name Wish and Says, which live in the test assembly, so it must come before
        // any Build from text.
        TypeRegistry.Add(typeof(Wish).Assembly);
        _yard = new(BattleModeType.TeamClassic);
        _bot = _yard.Bot;
    }

    public void Dispose() => _yard.Dispose();

    /// <summary>
    /// Wraps the actions in a setup that thinks every 0.1 seconds; more goes beside the action
    /// list, for example calculations. Problems noted by the reader fail the test here, before a
    /// half-read setup can reach the brain.
    /// </summary>
    private BotLogic.Action[] Build(string actions, string more = "")
    {
        var problems = new List<string>();
        byte[] text = Encoding.UTF8.GetBytes(
            $"""<BotLogicSetup _updateTime="0.1">{more}<_actions>{actions}</_actions></BotLogicSetup>"""
        );
        var setup = (BotLogicSetup)
            TemplateReader.ReadAsset(new("Bots/Test", ".xml", () => new MemoryStream(text)), problems)!;
        Assert.Empty(problems);
        return Build(setup);
    }

    /// <summary>
    /// Replaces the first build while the brain is off, then lets Init take it up before Enable
    /// starts it. The returned actions come from the brain itself, so they are the ones it runs.
    /// </summary>
    private BotLogic.Action[] Build(BotLogicSetup setup)
    {
        Brain.Disable();
        Brain.GetFieldValue<List<BotLogicSetup>>("_allBuilds")![0] = setup;
        Brain.Init(_bot);
        Brain.Enable();
        return Brain.LogicSetup.Actions;
    }

    /// <summary>Gives it the brain and the eyes of those in ordinary battles.</summary>
    private void BuildFighter()
    {
        _bot.Data!.Rule.RangeMod = 60;
        _bot.Data.Rule.FovMod = 80;
        _bot.botAim.SetField("_rotationSpeed", 40f);
        Build(Content.Load<BotLogicSetup>("Bots/Simple")!);
    }

    /// <summary>
    /// One digit for each action in the order of the setup: "010" means that only the second of
    /// three is working.
    /// </summary>
    private string Working => string.Concat(Brain.LogicSetup.Actions.Select(action => action.IsWorking ? '1' : '0'));

    [Fact]
    public void TheBestIdeaWinsAndALockedOneStays()
    {
        Wish[] wishes = [.. Build("""<Wish/><Wish/><Wish/>""").Cast<Wish>()];
        // The rows build on each other, as the working action carries over. Zero isn't enough to
        // start (row 1), a tie goes to the first (row 2), and zero doesn't end what already works
        // (row 4). In row 5 the lock holds the second at 0.1 against 0.9; in row 6, without it,
        // the first takes over.
        foreach (
            (float a, float b, float c, bool locked, string expected) in ((float, float, float, bool, string)[])
                [
                    (0, -1, 0, false, "000"),
                    (0.5f, 0.5f, 0, false, "100"),
                    (0.4f, 0.6f, 0.1f, false, "010"),
                    (0, 0, -3, false, "010"),
                    (0.9f, 0.1f, 0.2f, true, "010"),
                    (0.9f, 0.1f, 0.2f, false, "100"),
                ]
        )
        {
            wishes[0].Score = a;
            wishes[1].Score = b;
            wishes[2].Score = c;
            wishes[1].Locks = locked;
            // Asked by hand so that the lock is set or released before the brain thinks; a locked
            // action might otherwise keep its old state.
            wishes[1].GetConditionsProbability();
            wishes[2].Asked = 0;
            Loop.Run(0.3f);
            Assert.Equal(expected, Working);
            // Under a lock the brain doesn't even evaluate the rivals, so the third is asked
            // exactly when nothing is locked.
            Assert.Equal(locked, wishes[2].Asked == 0);
        }
        wishes[0].Stop();
        Loop.Frame(0.02f);
        Assert.Equal("100", Working); // it thinks again at once
        Brain.Disable();
        wishes[0].Asked = 0;
        Loop.Run(0.3f);
        Assert.Equal(("000", 0), (Working, wishes[0].Asked));
    }

    [Fact]
    public void WhatIsHopelessIsNotLookedAtFurther()
    {
        BotLogic.Action idle = Build(
            """
            <Idle><_conditionContainers>
              <ConditionContainer floatVariables="0.4"><condition><Says/></condition></ConditionContainer>
              <ConditionContainer floatVariables="-2"><condition><Says/></condition></ConditionContainer>
              <ConditionContainer floatVariables="9"><condition><Says/></condition></ConditionContainer>
            </_conditionContainers></Idle>
            """
        )[0];
        // The sum is 0.4 - 2 = -1.6 and stops there. Had the third container counted, it would be
        // 7.4.
        Assert.Equal(-1.6f, idle.GetConditionsProbability(), 1e-4);
        // Still at its initial zero, which shows that the third condition was never evaluated.
        Assert.Equal(0, idle.ConditionContainers[2].condition.LastProbability);
    }

    [Fact]
    public void AWayToMoveEndsAfterItsTimeEvenWithoutAny()
    {
        // The only way to move has the time range 0 0, so it is over at once and there is no other
        // to follow it. The action itself must go on without an error.
        Build(
            """<Wish Score="1"><_subActionContainers><SubActionContainer vector2Variables="0 0"><subAction><Stand/></subAction></SubActionContainer></_subActionContainers></Wish>"""
        );
        Loop.Run(0.5f);
        Assert.Equal(("1", 0), (Working, _yard.Errors));
    }

    [Fact]
    public void ItsAimClosesInAsFastAtAnyFrameRateAndFollowsEachNewTarget()
    {
        Build("<ObserveEnemy/>");
        var left = new Node("Left") { Position = _bot.Node.Position + new Vector3(-8, 0, 0) };
        var right = new Node("Right") { Position = _bot.Node.Position + new Vector3(8, 0, 0) };
        var off = new List<float>();
        foreach (float frame in (float[])[0.01f, 0.02f])
        {
            // Speed, facing and target are reset for each frame length, so that both runs turn
            // from the same start.
            _bot.botAim.SetField("_rotationSpeed", 40f);
            _bot.Node.Rotation = Quaternion.Identity;
            _bot.botAim.Setup(false, null);
            _bot.botAim.Setup(true, left);
            // A condition that is never true makes this run the full half second in frames of the
            // given length.
            Loop.RunUntil(() => false, 0.5f, frame);
            off.Add(_bot.botAim.AngleOff);
        }
        // The lower bound matters: the aim must still be on its way, or the ratio below would
        // compare two finished turns. With 5 degrees left at the short frame, 4 to 6.25 are
        // allowed at the long one.
        Assert.InRange(off[0], 2, 9);
        Assert.InRange(off[1] / off[0], 0.8f, 1.25f);
        _bot.botAim.Setup(true, right);
        Loop.Run(2);
        Assert.InRange(_bot.botAim.AngleOff, 0, 3);
        // A product of 0.99 is about 8 degrees, so the body has turned to the right as well as the
        // aim.
        Assert.InRange(Vector3.Dot(_bot.Node.Forward, Vector3.UnitX), 0.99f, 1);
        right.Destroy();
        Loop.Run(0.1f);
        // With its target destroyed, the aim must give the turning back to the agent.
        Assert.True(_bot.agent.TurnsAlongPath);
    }

    [Fact]
    public void WhoHurtsItBecomesItsTargetUntilHeLeaves()
    {
        Build("<Patrol/>", """<_calculations><GetDamage _forgetDistance="60"/></_calculations>""");
        Loop.Run(2.2f);
        // The hit goes in at the chest and names its dealer only by id. From that the brain must
        // find both the controller and the object to aim at.
        _bot.CharacterBody!.Find("ChestHit")!
            .Get<DamageSystem.DamageGetterPlayer>()!
            .TakeDamage(
                new(
                    5,
                    DamageSystem.DamageType.Common,
                    default,
                    DamageSystem.GetterType.Common,
                    _yard.Me.VirtualPlayer.Id,
                    1,
                    0
                ),
                default
            );
        Loop.Run(0.1f);
        Assert.Same(_yard.Me.targetableObject, Brain.LogicVariables.Target.Entity);
        Assert.Same(_yard.Me, Brain.LogicVariables.DamageDealer.Entity);
        Events.RealPlayerDisconnected(_yard.Me.VirtualPlayer);
        // No frame runs after the event, so its handler must have cleared both entries itself.
        Assert.Equal((false, false), (Brain.LogicVariables.Target.Exists, Brain.LogicVariables.DamageDealer.Exists));
    }

    [Fact]
    public void WhoHasOnlyAKnifeRunsToThePlayerAndStrikes()
    {
        Build(Content.Load<BotLogicSetup>("Bots/Insanity")!);
        _yard.Stand(_bot.Node.Position.X, _bot.Node.Position.Z - 7);
        // Health and armour are added up because a strike may be taken by either.
        float before = _yard.Me.Health.Value + _yard.Me.DamageResister.Armor.Value;
        Assert.True(
            Loop.RunUntil(() => _yard.Me.Health.Value + _yard.Me.DamageResister.Armor.Value < before, 8),
            $"it stands at {_bot.Node.Position} and does {Working}, he at {_yard.Me.Node.Position}"
        );
        // Wipes what the brain remembers; it has to find the same player again by its own senses.
        Brain.LogicVariables.Clear();
        Loop.Run(1.5f);
        Assert.Same(_yard.Me.targetableObject, Brain.LogicVariables.Target.Entity);
    }

    [Fact]
    public void ItsRuleWeakensItsShotsAtAHuman()
    {
        Build(
            """
            <FirearmAttack _pauseFromTo="1 1" _shootingFromTo="0.1 0.1"><_conditionContainers>
              <ConditionContainer vector2Variables="1 1, 1 1"><condition><HasTarget/></condition></ConditionContainer>
            </_conditionContainers></FirearmAttack>
            """
        );
        _bot.Data!.Rule.DamageMod = 0.001f;
        _yard.Stand(_bot.Node.Position.X, _bot.Node.Position.Z - 2);
        // This setup has no calculation that looks for enemies, so the target is set by hand.
        Brain.LogicVariables.Target.Set(_yard.Me.targetableObject);
        float Life() => _yard.Me.Health.Value + _yard.Me.DamageResister.Armor.Value;
        float before = Life();
        Assert.True(Loop.RunUntil(() => Life() < before, 20), $"it does {Working}");
        // With a factor of a thousandth hardly anything is left of a shot; 2 is a generous limit
        // for the first loss seen.
        Assert.InRange(before - Life(), 0, 2);
    }

    [Fact]
    public void ItFetchesAWeaponWhenItsOwnIsEmptyAndLeavesAmmunitionToOthers()
    {
        // Each condition holds a range for no and then one for yes. Empty with a weapon about
        // gives 0.5 to 0.7 and the bot goes; a loaded weapon gives at most 0.2 - 2 = -1.8, and no
        // bonus at most 0.5 - 2 = -1.5, so it stays.
        Build(
            """
            <GoToBonus><_conditionContainers>
              <ConditionContainer vector2Variables="0.4 0.5, -2 -2"><condition><HasPrimaryAmmo/></condition></ConditionContainer>
              <ConditionContainer vector2Variables="-2 -2, 0.1 0.2"><condition><BonusExists/></condition></ConditionContainer>
            </_conditionContainers></GoToBonus>
            """
        );
        Network.InstantiateRoomObject("SceneBonusController", default, Quaternion.Identity);
        Loop.Run(0.2f);
        WeaponLogic weapon = _bot.Inventory!.PrimaryLogic!;
        weapon.Ammo.SetTotal(0);
        // Ammunition lies about now, but BonusExists must not count it, so the action stays idle.
        SceneBonusController.Instance!.CreateAmmoBonus(_yard.Me.VirtualPlayer, default);
        Loop.Run(0.5f);
        Assert.Equal("0", Working);
        Vector3 place = _bot.Node.Position + new Vector3(0, 0, 4);
        SceneBonusController.Instance.CallBonusCreating(new(new(2), place, BonusType.Weapon, 20, 77));
        Assert.True(
            Loop.RunUntil(() => _bot.Inventory.PrimaryLogic is { ItemData.Id: 2 }, 6),
            $"it stands at {_bot.Node.Position} and does {Working}"
        );
        Loop.Run(0.5f);
        // The fetched weapon is loaded, which turns the first condition to -2 and ends the action.
        Assert.Equal(("0", 0), (Working, _yard.Errors));

        // This one lies at its feet, yet a loaded bot must leave it there. Only when its own
        // weapon is emptied below may it take it.
        SceneBonusController.Instance.CallBonusCreating(new(new(7), _bot.Node.Position, BonusType.Weapon, 20, 78));
        Loop.Run(0.5f);
        Assert.Equal(2, _bot.Inventory.PrimaryLogic!.ItemData.Id);
        _bot.Inventory.PrimaryLogic.Ammo.SetTotal(0);
        Assert.True(Loop.RunUntil(() => _bot.Inventory.PrimaryLogic is { ItemData.Id: 7 }, 2), "it stands beside it");
    }

    [Fact]
    public void WithoutARoundItDrawsTheKnifeUnlessAWeaponLiesAbout()
    {
        BuildFighter();
        Network.InstantiateRoomObject("SceneBonusController", default, Quaternion.Identity);
        Loop.Run(2.2f); // until he can be hurt
        _bot.Inventory!.PrimaryLogic!.Ammo.SetTotal(0);
        _bot.Inventory.SecondaryLogic!.Ammo.SetTotal(0);
        _yard.Stand(_bot.Node.Position.X, _bot.Node.Position.Z - 9);
        Brain.LogicVariables.Target.Set(_yard.Me.targetableObject);
        float before = _yard.Me.Health.Value;
        Assert.True(
            Loop.RunUntil(() => _yard.Me.Health.Value < before, 10),
            $"it stands at {_bot.Node.Position} and does {Working}, he at {_yard.Me.Node.Position}"
        );

        // The weapon lies six metres to one side and the player stands six metres to the other, so
        // fetching it means turning away from the enemy.
        Vector3 place = _bot.Node.Position + new Vector3(0, 0, 6);
        SceneBonusController.Instance!.CallBonusCreating(new(new(2), place, BonusType.Weapon, 20, 77));
        _yard.Stand(_bot.Node.Position.X, _bot.Node.Position.Z - 6);
        Assert.True(
            Loop.RunUntil(() => _bot.WeaponController.IsPrimaryHaveAmmo(), 8),
            $"it stands at {_bot.Node.Position} and does {Working}"
        );
        Assert.Equal(0, _yard.Errors);
    }

    [Fact]
    public void ItFightsOnUnderANewMaster()
    {
        BuildFighter();
        _yard.Stand(_bot.Node.Position.X, _bot.Node.Position.Z - 9);
        Brain.LogicVariables.Target.Set(_yard.Me.targetableObject);
        // Twenty rounds, each one fixed step longer than the last, make the change of master fall
        // at a different moment after a shot.
        for (int frames = 40; frames < 60; frames++)
        {
            // Keeps the target alive through all rounds.
            _yard.Me.Health.RestoreToFull();
            int shots = _bot.photonSync.ShotCount;
            Assert.True(Loop.RunUntil(() => _bot.photonSync.ShotCount != shots, 10), $"{frames}: it does {Working}");
            for (int frame = 0; frame < frames; frame++)
                Loop.Frame(Clock.FixedStep);
            // The brain is switched off first, so the shot awaited in the next round proves that
            // the callback started it again.
            Brain.Disable();
            _bot.OnMasterClientSwitched(Network.Client.LocalPlayer);
        }
        Assert.Equal(0, _yard.Errors);
    }

    [Fact]
    public void ACoverHidesFromWhomOneFlees()
    {
        // the wall at z = 16 is ten metres to each side
        var covers = new Node("Covers");
        // Seen from z = 12 this point is only one metre away and the other six, but the enemy at z
        // = 5 has a clear view of it. Choosing by distance alone would fail.
        var open = new Node("Open", covers) { Position = new(5, 0, 13) };
        var behind = new Node("Behind", covers) { Position = new(5, 0, 18) };
        new Node("Manager").Add<OnMapCoverManager>(manager =>
        {
            manager.SetField("_coverPoints", new List<Node> { open, behind });
            manager.SetField("_availableCoverDistance", 15f);
        });
        _yard.Stand(5, 5);
        TargetableObject enemy = _yard.Me.targetableObject;
        Assert.True(OnMapCoverManager.TryGetCoverFrom(new(5, 0, 12), enemy, out Node? cover) && cover == behind);
        // This call names only who wants to hide, not from whom, and must reach the same choice.
        Assert.True(
            OnMapCoverManager.TryGetAvailableCover(new(5, 0, 12), _bot.VirtualPlayer, out cover) && cover == behind
        );
        // From z = 40 the points are 22 and 27 metres away, beyond the limit of 15.
        Assert.False(OnMapCoverManager.TryGetAvailableCover(new(5, 0, 40), _bot.VirtualPlayer, out _));
    }
}

internal static class Fields
{
    /// <summary>
    /// Looks only at non-public instance fields and doesn't find private ones of a base class. A
    /// wrong name fails with a null reference, and the value must fit the field's type, hence 40f
    /// rather than 40.0.
    /// </summary>
    public static void SetField(this object owner, string name, object value) =>
        owner
            .GetType()
            .GetField(name, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!
            .SetValue(owner, value);
}
