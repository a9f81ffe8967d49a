/*
 * Puts shields, mines, grenades and smoke into a shared Yard and judges them by what happens as
 * simulated time passes. The constructor hooks the bot's onGetDamage, so _hits gathers the time
 * and damage of its hits, and tests clear the list between phases. Place spawns a device for the
 * own client, while a Neighbour acts as another client whose Pump is called before its messages or
 * its Heard list are relied on.
 */
using Xunit;

/// <summary>Tests shield, mine, smoke and the grenades on real figures.</summary>
public sealed class DeviceTests : IDisposable
{
    private readonly Yard _yard = new(shared: true);
    private readonly List<(double Time, float Damage)> _hits = [];

    public DeviceTests()
    {
        _yard.Stand(0, -14);
        Bot.CharacterEvents.onGetDamage += hit => _hits.Add((Clock.Time, hit.damage));
    }

    public void Dispose() => _yard.Dispose();

    private BotController Bot => _yard.Bot;

    /// <summary>
    /// The id and the health travel as instantiation data. The default health of 90 is what the
    /// shield test uses up: three hits of 20 and one of 30.
    /// </summary>
    private static Node Place(string device, Vector3 at, float health = 90, short id = 0) =>
        Network.Instantiate(PrefabLoader.EXPLOSIVE_PROJECTILE + device, at, Quaternion.Identity, id, health);

    private static DamageInfo Hit(float damage, PlayerController dealer, DamageType type = DamageType.Common) =>
        new(damage, type, default, GetterType.Common, dealer.VirtualPlayer.Id, 1, 0);

    /// <summary>
    /// Times count from the first hit, so the list starts with 0, and are rounded to tenths to
    /// absorb the length of a frame. It is worked out anew from _hits at each reading.
    /// </summary>
    private IEnumerable<double> Moments => _hits.Select(hit => Math.Round(hit.Time - _hits[0].Time, 1));
    private bool IsTinted => Bot.materialController.MaterialsPriority[EffectMaterialType.ViperDamage].active;

    [Fact]
    public void TheShieldStopsAllShotsButItsOwnersAndShowsWhatItHasLeft()
    {
        Node first = Place("ForceShield", new(9, 0, -9));
        Node node = Place("ForceShield", new(0, 0, -9));
        ForceShield shield = node.Get<ForceShield>()!;
        // Casts a line through the shield's place with the shooter's own attack mask, so the
        // answer can differ between the owner and an enemy.
        bool Stops(PlayerController shooter) =>
            Physics.Line(new(0, 1.7f, -10), new(0, 1.7f, -8), shooter.Inventory!.PrimaryLogic!.Owner.AttackLayerMask);
        Loop.Run(0.9f);
        // The second shield of the same owner has removed the first, and at 0.9 s it does not stop
        // shots yet. By 1.1 s it does.
        Assert.False(first.IsAlive() || Stops(Bot));
        Loop.Run(0.2f);
        Assert.Equal((true, false), (Stops(Bot), Stops(_yard.Me)));

        Material pane = node.Find("Pane")!.Get<MeshRenderer>()!.Material;
        Color whole = pane.Color;
        // The owner's 1000 must not count, or a shield of 90 would be gone before the bot's hits.
        shield.TakeDamage(Hit(1000, _yard.Me), default);
        var colours = new List<Color>();
        for (int i = 0; i < 3; i++)
        {
            shield.TakeDamage(Hit(20, Bot), default);
            colours.Add(pane.Color);
            Loop.Run(0.2f);
            colours.Add(pane.Color);
        }
        (Color hit, Color hurt) = (colours[0], colours[3]);
        // Each hit flashes the pane, which settles 0.2 s later into a colour for the health left:
        // whole at 70, hurt at 50, and at 30 the same colour as the flash. That makes three
        // distinct colours in six readings.
        Assert.Equal([hit, whole, hit, hurt, hit, hit], colours);
        Assert.Equal(3, colours.Distinct().Count());
        // Exactly 30 is left, so this hit brings the health to 0 and the shield is gone a frame
        // later.
        shield.TakeDamage(Hit(30, Bot), default);
        Loop.Run(0.02f);
        Assert.False(node.IsAlive());
    }

    [Theory]
    [InlineData("ForceShield")]
    [InlineData("ClaymoreMine")]
    public void OnlyAnEnemysHonestDamageDestroysADevice(string name)
    {
        var friend = new Neighbour(_yard.Hub!, team: 1);
        var enemy = new Neighbour(_yard.Hub!);
        Node device = Place(name, new(9, 0, -9), 300);
        int view = device.Get<NetworkView>()!.ViewId;
        friend.Pump();
        enemy.Pump();
        // A teammate's 300 would be just enough to destroy the device, so its survival shows that
        // the call was refused.
        friend.Call(view, "MineGetDamage", (ObscuredFloat)300, false);
        // NaN, infinity and the negative amount must change nothing, while 299 counts and leaves
        // 1. The later hit of 1 destroys the device only if -1000 neither healed nor harmed it.
        foreach (float damage in (float[])[float.NaN, float.PositiveInfinity, -1000, 299])
            enemy.Call(view, "MineGetDamage", (ObscuredFloat)damage, false);
        if (name == "ForceShield")
            enemy.Call(view, "DestroyMine");
        Assert.True(device.IsAlive());
        enemy.Call(view, "MineGetDamage", (ObscuredFloat)1, false);
        Assert.False(device.IsAlive());

        foreach (float health in (float[])[-5, 0, 300])
        {
            string path = PrefabLoader.EXPLOSIVE_PROJECTILE + name;
            View his = enemy.Client.Instantiate(path, new(9, 0, 9), Quaternion.Identity, (short)0, health);
            enemy.Pump();
            Assert.Equal(health == 300 ? 1 : 0, Node.FindAll<DestructibleDevice>().Count);
            // A device announced with health of 0 or less never appears here, so its sender takes
            // it back. The one with 300 stays, to prove that it disappears when its owner leaves.
            if (health != 300)
                enemy.Client.Destroy(his);
        }
        enemy.Leave();
        enemy.Pump();
        Assert.Empty(Node.FindAll<DestructibleDevice>());
    }

    [Fact]
    public void ABotWalksRoundAShield()
    {
        Place("ForceShield", new(0, 0, -9));
        Loop.Run(1.2f);
        Bot.WarpNavMeshAgent(new(0, 0, -7));
        Bot.SwitchBrains(true);
        Assert.True(Bot.agent.SetDestination(new(0, 0, -11)));
        Wait.Until(() => Bot.Node.Position.Z < -9, 3);
        // On the shield's own line, z -9, the bot must be at least 1.7 to the side, yet not beyond
        // 2.5, which would be a needless detour.
        Assert.InRange(MathF.Abs(Bot.Node.Position.X), 1.7f, 2.5f);
    }

    [Fact]
    public void WhoJoinsIsToldOfAStandingCloudAndOfAShieldsHealth()
    {
        Place("ForceShield", new(9, 0, -9));
        Place("Grenade_Smoke", new(0, 0.1f, -6));
        Loop.Run(3);
        var newcomer = new Neighbour(_yard.Hub!);
        // The event is raised by hand to announce the newcomer, and the Pump after it lets him
        // hear what he was sent.
        Events.PhotonPlayerConnected(Network.Client.Players.First(member => member.ActorNumber == newcomer.Number));
        newcomer.Pump();
        Assert.Contains("CloudStands", newcomer.Heard);
        Assert.Contains("SetHealth", newcomer.Heard);
    }

    [Fact]
    public void ACloudThatOpenedWhileTheMapLoadedIsSeenOnceAndForWhatIsLeftOfItsTime()
    {
        var viper = new Neighbour(_yard.Hub!);
        var place = new Vector3(9, 0, 9);
        string path = PrefabLoader.EXPLOSIVE_PROJECTILE + "Grenade_Smoke";
        int canister = viper.Client.Instantiate(path, place, Quaternion.Identity, (short)0, 1f).Id;
        viper.Pump();
        int Clouds() => Node.Roots.Count(root => root.Child("Cloud") is not null);
        // Both messages arrive while the own player does not exist, so no cloud may show yet.
        // Afterwards exactly one must appear, although two calls asked for it, and the start one
        // second in the past shortens its stay: it is gone within 10.2 s.
        GlobalVariables.myPlayerExists = false;
        viper.Call(canister, "CloudStands", place, Network.Client.Time - 1);
        viper.Call(canister, "ExecuteAllPhotonActions", place);
        Assert.Equal(0, Clouds());
        GlobalVariables.myPlayerExists = true;
        Loop.Run(0.1f);
        Assert.Equal(1, Clouds());
        Loop.Run(10.1f);
        Assert.Equal(0, Clouds());
    }

    [Fact]
    public void AutomaticFireTakesABotForAnEnemyButNoCrate()
    {
        _yard.Me.WeaponController.Equip(Slot.Secondary);
        Loop.Run(2);
        Bot.Node.Position = new(0, 0, -10);
        CameraController.SetRotation(new(6, 0, 0));
        Wait.Until(() => AutoFire.IsHaveEnemy, 1);
        // The crate stands at z -12, between the player at -14 and the bot at -10, so it hides the
        // bot and must not be taken for an enemy itself.
        Content.Load<Template>("Destroyable/Crate")!.Instantiate(new(0, 1, -12), Quaternion.Identity);
        Loop.Run(0.5f);
        Assert.False(AutoFire.IsHaveEnemy);
    }

    [Fact]
    public void WhatIsThrownOverTheEdgeOfTheMapDoesNotFallForEver()
    {
        foreach (string name in (string[])["Grenade_Frag", "Grenade_EMP", "Grenade_Smoke"])
            Place(name, new(500, 0, 500));
        Loop.Run(8);
        Assert.Empty(Node.FindAll<ExplosionBase>());
    }

    [Fact]
    public void TicksFallOnTheBeatANewPoisonReplacesTheOldAndDeathEndsIt()
    {
        void Poison(int ticks) =>
            Bot.DOTController.TakeDamageOverTime(Hit(10, _yard.Me, DamageType.SmokeDOT), 1, default, ticks);
        Poison(3);
        Loop.Run(2.9f);
        Assert.True(IsTinted);
        Loop.Run(0.2f);
        Assert.False(IsTinted);
        Poison(100);
        Loop.Run(0.5f);
        Poison(100);
        Loop.Run(1.2f);
        // The first poison ticks at 0, 1 and 2 and its tint lasts until 3. The next starts at 3.1
        // and is replaced at 3.6, so its tick at 4.1 is missing and the new beat goes on at 4.6.
        Assert.Equal([0, 1, 2, 3.1, 3.6, 4.6], Moments);
        Fight.Hit(Bot.VirtualPlayer, _yard.Me.VirtualPlayer, 1e6f);
        Assert.False(IsTinted);
        // Drops the hits so far, the deadly one included, so that only a poison outliving the bot
        // could fill the list again.
        _hits.Clear();
        Loop.Run(10);
        Assert.Empty(_hits);
    }

    [Fact]
    public void SmokePoisonsAnEnemyInsideLessAfterLeavingAndNoMoreAtItsEdge()
    {
        Vector3 centre = Bot.Node.Position;
        BotController friend = TrainingYard.MakeBot(new Node("place") { LocalPosition = centre }, team: 1);
        BotController viper = TrainingYard.MakeBot(new Node("place") { LocalPosition = centre }, character: 6);
        float full = Bot.Health.MaximumHP;
        // Expresses each hit as a fraction of full health: 14 means a fourteenth, the dose inside
        // the cloud, and 28 half of that, the dose after leaving.
        IEnumerable<int> Divisors() => _hits.Select(hit => (int)MathF.Round(full / hit.Damage));
        Place("Grenade_Smoke", centre + new Vector3(0, 0.1f, 0));
        Wait.Until(() => _hits.Count == 2, 2);
        Bot.Node.Position = centre - new Vector3(9, 0, 0);
        Loop.Run(2.6f);
        // Two hits fall inside and four after leaving, half a second apart. The 2.6 s would have
        // room for a fifth at 3.0, so its absence shows that the after-effect ends.
        Assert.Equal([14, 14, 28, 28, 28, 28], Divisors());
        Assert.Equal([0, 0.5, 1, 1.5, 2, 2.5], Moments);

        _hits.Clear();
        // Every 0.1 s the bot crosses the edge, with 4.9 inside and 6 outside. Over 1.9 s the hits
        // must keep their half-second beat, so coming back in earns no extra one.
        for (int step = 0; step < 19; step++)
        {
            Bot.Node.Position = centre - new Vector3(step % 2 == 0 ? 4.9f : 6, 0, 0);
            Loop.Run(0.1f);
        }
        Assert.Equal([0, 0.5, 1, 1.5], Moments);

        Bot.Node.Position = centre;
        // Healing in every step keeps the bot alive until the cloud ends, and clearing leaves only
        // hits of the last step. What follows is the after-effect alone, at the lower dose.
        while (Node.FindFirst<SmokeGrenade>() is not null)
        {
            Bot.Health.RestoreToFull();
            _hits.Clear();
            Loop.Run(0.02f);
        }
        Loop.Run(4);
        Assert.InRange(_hits.Count, 3, 4);
        Assert.All(Divisors(), divisor => Assert.Equal(28, divisor));
        Assert.True(friend.Health.IsFull && viper.Health.IsFull && !IsTinted);
    }

    [Fact]
    public void APulseGrenadeHurtsAndSilencesThreeTimes()
    {
        var enemy = new Neighbour(_yard.Hub!);
        Bot.DamageResister.Armor.Set(0);
        Place("Grenade_EMP", new(1, 0.1f, 4), id: 11);
        Loop.Run(5);
        enemy.Pump();
        Assert.Equal([0, 1.5, 3], Moments);
        Assert.All(_hits, hit => Assert.InRange(hit.Damage, 50, 500));
        // Each of the three pulses also sends its own call to the other client.
        Assert.Equal(3, enemy.Heard.Count(call => call == "DisableUltimate"));
    }

    [Fact]
    public void AnExplosionCountsOnlyEnemiesAsHarmedAndItsShakeLeavesTheAimAsItWas()
    {
        TrainingYard.MakeBot(new Node("place") { LocalPosition = Bot.Node.Position }, team: 1);
        _yard.Stand(-3, -5);
        Node eye = _yard.Me.PlayerCamera.Node;
        Quaternion aim = eye.Rotation;
        int counted = 0;
        void Count(DamageInfo hit) => counted++;
        StatisticEvents.OnMyPlayerDealsDamage += Count;
        Place("Grenade_Frag", new(-4, 0.1f, -1), id: 10).Get<ExplosionGrenade>()!.Explode(true);
        StatisticEvents.OnMyPlayerDealsDamage -= Count;
        // The friend stands on the very spot of the bot, so the blast reaches both, yet only the
        // enemy counts. The handler can go right after Explode because the damage is dealt within
        // the call.
        Assert.Equal(1, counted);
        // The shake has to turn the eye by more than 0.8 first, otherwise the return to the old
        // aim would prove nothing.
        Wait.Until(() => Space.Angle(aim, eye.Rotation) > 0.8f, 0.3f);
        Loop.Run(1);
        Assert.InRange(Space.Angle(aim, eye.Rotation), 0, 0.1);
    }
}
