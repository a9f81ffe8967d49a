/*
 * Plays each character's ultimate in a training yard: a test presses and releases keys, lets the
 * game clock run, and reads health, the HUD button's state and the devices among the root nodes.
 * Play builds the yard and the button that the helpers rely on, so it comes first unless a test
 * assigns _yard itself. Use charges and taps, while tests about aiming press and release the key
 * themselves with Loop.Run between. Expected times are seconds on Clock.Time, and waiting moves
 * that clock on, so later expectations subtract what has already passed.
 */
using Xunit;
using State = Grimwall.UltaView.State;

/// <summary>Plays the abilities with the key, through the shipped HUD and templates.</summary>
public sealed class UltimateTests : IDisposable
{
    /// <summary>
    /// Set by Play or by the test itself. Dispose uses it without a null check, so each test has to
    /// build a yard.
    /// </summary>
    private Yard _yard = null!;
    private UltaView _button = null!;

    public void Dispose() => _yard.Dispose();

    private PlayerController Me => _yard.Me;
    /// <summary>
    /// Worked out afresh at each read, so it follows the multiplier: 92 when that is 1, and 119.6
    /// when it is 1.3.
    /// </summary>
    private float RifleDamage => 92 * Me.Inventory!.PrimaryLogic!.DamageMultiplier;

    private void Play(string character, bool shared = false)
    {
        _yard = new(character: character, shared: shared);
        _yard.Stand(0, -14);
        _button = _yard.ShowHud();
    }

    private void Use()
    {
        _yard.Charge();
        Yard.Hold(Clock.FixedStep, Key.Q);
    }

    /// <summary>
    /// Only reports a kill of the bot through the event, without hitting him, so a test can repeat
    /// it in a row.
    /// </summary>
    private void Kill() => Events.MyKill(_yard.Bot.VirtualPlayer, default);

    /// <summary>
    /// Returns how far the clock moved while waiting. Two calls in a row measure stretches that
    /// follow each other.
    /// </summary>
    private static double SecondsUntil(Func<bool> condition)
    {
        double begin = Clock.Time;
        Wait.Until(condition, 100);
        return Clock.Time - begin;
    }

    private static bool HasVeil(EffectType type) => ScreenEffectsManager.Instance!.IsEffectActive(type);

    /// <summary>
    /// Looks at root nodes only and compares the beginning of the name, so a suffix doesn't matter.
    /// Null means that no such device exists at this moment.
    /// </summary>
    private static Node? FindDevice(string name) => Node.Roots.FirstOrDefault(root => root.Name.StartsWith(name));

    [Fact]
    public void KillsShortenTheCooldownAndAPulseHidesTheButton()
    {
        Play("Recruit");
        Events.MatchStarted();
        Kill();
        Kill();
        Assert.Equal(45 - 2.2 - 9, SecondsUntil(() => _button.CurrentState == State.Ready), 0.1);
        Kill();
        Me.ultimate.UltimateScenario.Disable(5);
        Yard.Hold(1, Key.Q);
        Assert.Equal((Slot.Primary, State.Ready), (Me.Inventory!.ActiveSlot, _button.CurrentState));
        // A new pulse replaces what is left of the old one: about 4 of the first 5 seconds remain,
        // yet the button must be back after 2.
        Me.ultimate.UltimateScenario.Disable(2);
        Assert.Equal(2, SecondsUntil(() => !_button.IsHidden), 0.05);
        Use();
        // The left wait runs first and ends when the cooldown begins, the right one when the
        // button is ready again. Without the first, a button that is still ready after the tap
        // would end the measurement at once.
        Assert.Equal(45, SecondsUntil(() => _button.CurrentState == State.Cooldown) + SecondsUntil(IsReady), 0.1);

        bool IsReady() => _button.CurrentState == State.Ready;
    }

    [Fact]
    public void TheStimulantCostsHealthButNeverTheLastAndAKillStopsTheLoss()
    {
        Play("Assault");
        float full = Me.Health.Value;
        Me.DamageResister.Armor.Set(1);
        Use();
        Assert.Equal(1.35, SecondsUntil(() => Me.Health.Value < full), 0.05);
        Loop.Run(1.1f);
        // About 2.45 s after the tap he has lost 60 health, while the single point of armor is
        // untouched: the loss goes past armor.
        Assert.Equal((full - 60, 1), (Me.Health.Value, Me.DamageResister.Armor.Value));
        Assert.Equal(119.6, RifleDamage, 0.01);
        Assert.True(HasVeil(EffectType.AssaultUltimate));
        Kill();
        // A kill gives back a quarter of the greatest armor on top of the point he had.
        Assert.Equal(1 + Me.DamageResister.Armor.Max / 4, Me.DamageResister.Armor.Value, 0.01);
        for (int i = 0; i < 3; i++)
            Kill();
        // After the last kill the loss pauses for 4 s, which brings the time since the tap to 2.45
        // + 4 = 6.45 s.
        Assert.Equal(4, SecondsUntil(() => Me.Health.Value < full - 60), 0.05);
        Assert.Equal(State.Duration, _button.CurrentState);
        Me.Health.Set(45);
        // The effect lasts 10 s from the tap whatever the kills did, so 3.55 s are left. In that
        // time health goes from 45 to 15 and no lower.
        Assert.Equal(10 - 6.45, SecondsUntil(() => _button.CurrentState == State.Cooldown), 0.1);
        Assert.Equal((15, 92, false), (Me.Health.Value, RifleDamage, HasVeil(EffectType.AssaultUltimate)));
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(1)]
    [InlineData(3)]
    public void NothingOfTheStimulantOutlivesHimNotEvenOnARifleThatHePutAside(float diesAfter)
    {
        Play("Assault");
        Use();
        Loop.Run(diesAfter);
        // The primary weapon is exchanged while the effect runs, so the raised damage must not
        // stay behind in the inventory. Death follows a quarter of diesAfter later: 0.125, 1.25 or
        // 3.75 s after the tap.
        Me.WeaponController.ChangeWeapon(Slot.Primary, new([], 8, 1), true, null);
        Loop.Run(diesAfter / 4);
        _yard.Die();
        // Long enough for him to be alive again, which the next line confirms before his values
        // are read.
        Loop.Run(6);
        Assert.False(Me.IsDead);
        Assert.Equal((true, 92, false), (Me.Health.IsFull, RifleDamage, HasVeil(EffectType.AssaultUltimate)));
        Assert.Null(Me.Node.GetBelow<UltimateAura>());
    }

    [Fact]
    public void EmmaRunsFasterAndSeesEveryLivingEnemyWithinReach()
    {
        Play("Emma");
        List<BotController> enemies = TrainingYard.Bots;
        // Each new bot gets its own x, up to 12, at z 20. Seen from z -14 the farthest of them is
        // about 36 away and the one at z 33 is 47 away, so the reach has to end between the two.
        while (enemies.Count < 7)
            enemies.Add(TrainingYard.MakeBot(new Node("place") { LocalPosition = new(enemies.Count * 2, 0, 20) }));
        enemies.Add(TrainingYard.MakeBot(new Node("far") { LocalPosition = new(0, 0, 33) }));
        float speed = Me.movement.MaxForwardSpeed;
        Use();
        Loop.Run(1);
        Assert.Equal(speed * 1.3, Me.movement.MaxForwardSpeed, 0.001);
        Assert.Equal(enemies[..7], enemies.Where(IsSeen));
        Fight.Hit(enemies[0].VirtualPlayer, Me.VirtualPlayer, 1e6f);
        Loop.Run(0.04f);
        Assert.False(IsSeen(enemies[0]));
        // 1.04 s of the 9 have passed in the two runs above.
        Assert.Equal(9 - 1.04, SecondsUntil(() => !enemies.Any(IsSeen)), 0.1);
        Assert.Equal(speed, Me.movement.MaxForwardSpeed, 0.001);

        static bool IsSeen(BotController bot) =>
            bot.CharacterBody!.Find("BodySolids")!.Get<MeshRenderer>()!.IsSeenThroughWalls;
    }

    /// <summary>
    /// The delay is the time from releasing the key until the device exists. The health is a share
    /// of his MaximumHP that the device must carry as its second instantiation value, so 0.45
    /// stands for 45 percent.
    /// </summary>
    [Theory]
    [InlineData("Recruit", "ForceShield", 0.45, 3)]
    [InlineData("Claymore", "ClaymoreMine", 0.3, 0.3)]
    [InlineData("Viper", "Grenade_Smoke", 0.15, 0)]
    [InlineData("Healer", "HealerSphere", 0, 0)]
    public void ADeviceArrivesWhereItWasAimedAtAnyPitchAndATapThrowsToo(
        string character,
        string name,
        double delay,
        double health
    )
    {
        Play(character);
        _yard.Stand(-20, -20);
        foreach (float pitch in (float[])[60, 0, -75, -88])
        {
            CameraController.SetRotation(new(pitch, 0, 0));
            _yard.Charge();
            Keys.Press(Key.Q);
            Loop.Run(1.5f);
            Me.ultimate.UltimateScenario.Disable(3); // a pulse doesn't take away what he aims
            // Read before the key is released, as the place that the thrown device is compared
            // with. At each pitch it must lie on the ground, with x still at his own -20.
            Vector3 aim = Me.trajectory!.LastResult.LastPoint;
            Assert.Equal(0, aim.Y, 0.05);
            Assert.Equal(-20, aim.X, 0.5);
            Keys.Release(Key.Q);
            Assert.Equal(delay + 0.02, SecondsUntil(() => FindDevice(name) is not null), 0.045);
            // The device exists before it has arrived, so it gets time to reach the aimed point.
            Loop.Run(0.34f);
            Assert.InRange(Vector3.Distance(aim, FindDevice(name)!.Position), 0, 0.1);
            // The next pitch searches by the same name and would find this device at once if it
            // stayed.
            Network.Destroy(FindDevice(name)!);
            Loop.Run(3);
            Assert.Equal((Slot.Primary, State.Cooldown), (Me.Inventory!.ActiveSlot, _button.CurrentState));
        }
        Use();
        Node marker = FindDevice(character + "EndPoint")!;
        // Ends at whichever comes first. The marker must still be hidden then, because a tap
        // throws without showing an aim.
        Wait.Until(() => marker.Active || FindDevice(name) is not null, 2);
        Assert.False(marker.Active);
        object?[] data = FindDevice(name)!.Get<NetworkView>()!.InstantiationData;
        Assert.Equal(health * Me.Health.MaximumHP, (float)data[1]!, 0.01);
    }

    /// <summary>
    /// Null means that the key is still down when he dies. In the last case he dies 0.2 s after
    /// letting go, before the 0.45 s that a ForceShield needs to appear.
    /// </summary>
    [Theory]
    [InlineData(0.1f, null)]
    [InlineData(0.04f, 0.04f)]
    [InlineData(1.5f, null)]
    [InlineData(1.5f, 0.2f)]
    public void WhoDiesBeforeTheDeviceHasLeftHisHandKeepsTheCharge(float held, float? released)
    {
        Play("Recruit");
        _yard.Charge();
        Keys.Press(Key.Q);
        Loop.Run(held);
        if (released is { } seconds)
        {
            Keys.Release(Key.Q);
            Loop.Run(seconds);
        }
        _yard.Die();
        Loop.Run(0.5f);
        // Letting go after death must not throw either, which matters in the cases where the key
        // was still down.
        Keys.Release(Key.Q);
        Assert.False(Me.trajectory!.Enabled || ForceShieldPredictionPreview.Instance!.IsRunning);
        Loop.Run(5);
        Assert.Equal((State.Ready, Slot.Primary), (_button.CurrentState, Me.Inventory!.ActiveSlot));
        Keys.Press(Key.Q);
        Loop.Run(2);
        // Holding the key for 2 s only aims. The shield may appear only after the release, which
        // also proves that the charge was kept.
        Assert.Null(ForceShield.MineShield);
        Keys.Release(Key.Q);
        Wait.Until(() => ForceShield.MineShield is not null, 1);
    }

    [Fact]
    public void AWindowThatOpensOverTheAimThrowsNothing()
    {
        Play("Recruit");
        _yard.Charge();
        Keys.Press(Key.Q);
        Loop.Run(1.5f);
        Events.EnablePlayerControls(false);
        Loop.Run(0.5f);
        // The key goes up while the controls are off, so this release must neither throw nor spend
        // the charge.
        Keys.Release(Key.Q);
        Loop.Run(2);
        Assert.Equal((State.Ready, Slot.Primary), (_button.CurrentState, Me.Inventory!.ActiveSlot));
        Events.EnablePlayerControls(true);
        Loop.Run(0.1f);
        Yard.Hold(1, Key.Q);
        Wait.Until(() => ForceShield.MineShield is not null, 1);
    }

    [Fact]
    public void TheEndOfTheMatchTakesTheAimAndItsMarkerAway()
    {
        Play("Recruit");
        _yard.Charge();
        Keys.Press(Key.Q);
        Loop.Run(1.5f);
        Events.MatchCompleted();
        Keys.Release(Key.Q);
        Loop.Run(2);
        Assert.Null(ForceShield.MineShield);
        // The marker's instance is gone altogether here, whereas after a death it only has to stop
        // running.
        Assert.Null(ForceShieldPredictionPreview.Instance);
        Assert.False(Me.trajectory!.Enabled);
    }

    [Theory]
    [InlineData(Key.G, "Grenade_Frag")]
    [InlineData(Key.Q, "ForceShield")]
    public void NothingIsThrownThroughTheWallThatHeStandsAt(Key key, string name)
    {
        _yard = new(stock: 1);
        _yard.ShowHud();
        // The wall is 0.3 thick around z -13.45, so its near face lies at -13.6, only 0.4 in front
        // of him. That face is the upper bound for z below.
        new Node("wall") { LocalPosition = new(0, 2, -13.45f) }.Add<BoxCollider>(box => box.Size = new(8, 4, 0.3f));
        _yard.Stand(0, -14);
        _yard.Charge();
        Yard.Hold(0.1f, key);
        Loop.Run(2);
        Node thrown = Node.FindAll<ExplosionBase>().Single(one => one.Data!.Name == name).Node;
        Assert.InRange(thrown.Position.Z, -24, -13.6);
        // The shield has to lie on the ground, while the grenade may be found at up to 2 above it.
        Assert.InRange(thrown.Position.Y, -0.1, key == Key.Q ? 0.1 : 2);
    }

    [Fact]
    public void TheSphereHealsAlliesOnTheirOwnMachinesAndGoes()
    {
        Play("Healer", shared: true);
        var friend = new Neighbour(_yard.Hub!, team: 1);
        BotController bot = TrainingYard.MakeBot(new Node("place") { LocalPosition = new(-1, 0, 2) }, team: 1);
        _yard.Stand(0, 0);
        bot.Health.Set(100);
        // Gives the bar his values before the healing, so that the label can be checked against
        // the overhealed amount.
        _button.Node.GetBelow<HealthBarMine>()!.SetupValues(Me.Health.Value, 0, Me.Health.MaximumHP);
        Use();
        Wait.Until(() => Me.Health.IsOverhealed, 2);
        Assert.Equal(1.2 * Me.Health.MaximumHP, Me.Health.Value, 0.1);
        Assert.Equal(1.2 * Me.Health.MaximumHP, int.Parse(_button.Node.Find("Life")!.Get<Label>()!.Text), 1.0);
        Assert.Equal(100 + 0.2 * bot.Health.MaximumHP, bot.Health.Value, 0.1);
        Assert.True(_yard.Bot.Health.IsFull);
        Assert.Equal(3, SecondsUntil(() => FindDevice("HealerSphere") is null), 0.1);
        // A second share of 0.2 reaches the bot about a second after the sphere has gone, which
        // makes 0.4 in all. The 99.9 instead of 100 leaves room for rounding.
        Assert.Equal(1, SecondsUntil(() => bot.Health.Value > 99.9 + 0.4 * bot.Health.MaximumHP), 0.1);
        friend.Pump();
        Assert.Contains("Heal", friend.Heard);
        Assert.Contains("AnimateUlt", friend.Heard);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void FriendsMayHealAndEnemiesMaySilenceAndPoison(int team)
    {
        Play("Emma", shared: true);
        new Node("listener").Add<PhotonListener>();
        var other = new Neighbour(_yard.Hub!, team);
        int me = Me.NetworkView.ViewId;
        bool isEnemy = team == 2;
        Me.Health.Set(100);
        other.Call(me, "Heal", new HealInfo(50, 0, 0, 0, false));
        other.Call(me, "DisableUltimate", 3f);
        other.Call(me, "SwitchVisualEffect", true, DamageType.SmokeDOT);
        other.Call(me, "AnimateUlt");
        // The heal counts only from team 1, making 100 + 50 = 150, and the pulse only from team 2.
        // Each call is sent by both teams, so each refusal is tested too.
        Assert.Equal((isEnemy ? 100 : 150, isEnemy), (Me.Health.Value, _button.IsHidden));
        Assert.Equal(isEnemy, HasVeil(EffectType.Poison));
        Assert.Null(Me.Node.GetBelow<UltimateAura>());

        _yard.Die();
        Loop.Run(3);
        Assert.False(HasVeil(EffectType.Poison));
        // Death has cleared the veil, so it is put on again to show that it also goes when its
        // sender leaves.
        other.Call(me, "SwitchVisualEffect", true, DamageType.SmokeDOT);
        Assert.Equal(isEnemy, HasVeil(EffectType.Poison));
        other.Leave();
        other.Pump();
        Assert.False(HasVeil(EffectType.Poison));
    }
}
