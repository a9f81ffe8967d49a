/*
 * Breaks off aiming, striking and item use at a chosen moment and checks that visuals, sway,
 * spread, stocks and weapon models are as they should be afterwards. The constructor loads the
 * attachment bundle and lets the yard run for 2.2 s before a test begins. Tests that need
 * particular equipment call Carry, which starts a new life with it. Dispose empties the consumable
 * lists, since they belong to the shared DB and would reach later tests.
 */
using Xunit;

/// <summary>What death, a change of weapon or the match's end interrupts leaves nothing behind.</summary>
public sealed class InterruptedTests : IDisposable
{
    private const short SniperRifle = 4;
    private const short Scope = 24;
    private const short AutoInjector = 3;
    private const string Attachments = "first_game";

    private readonly Yard _yard = new();
    private readonly Node _screen = new("screen");

    public InterruptedTests()
    {
        Content.LoadBundle(Attachments);
        _screen.Add<Rect>();
        _yard.Stand(0, -14);
        Loop.Run(2.2f);
    }

    public void Dispose()
    {
        DB.MedKits.UserItems.Clear();
        DB.Grenades.UserItems.Clear();
        Content.UnloadBundle(Attachments);
        _screen.Destroy();
        _yard.Dispose();
    }

    private PlayerController Me => _yard.Me;
    private WeaponController Weapons => Me.WeaponController;

    private static void Die() => TrainingYard.HurtPlayer(1e6f);

    /// <summary>
    /// Init alone is followed by no wait, so Replay and three seconds of loop let the new equipment
    /// come into the hands before the test goes on.
    /// </summary>
    private void Carry(MainWeaponData primary, short medkit = 2)
    {
        Weapons.Init(new(primary, new(18), 0, 10, medkit, Slot.Primary));
        Events.Replay();
        Loop.Run(3);
    }

    [Theory]
    [InlineData("death")]
    [InlineData("the match's end")]
    public void TheBlinkOfARisingScopeEnds(string interruption)
    {
        Node hud = Content.Load<Template>("UI/Battle/HUD")!.Instantiate(_screen, KeepOnlyScopes);
        Graphic blink = hud.Find("Blink")!.Get<Graphic>()!;
        Carry(new([Scope], SniperRifle, 1));
        Weapons.ToggleScope();
        // Waits for the blink to be more than half visible, so that the interruption truly falls
        // in the middle of it.
        Wait.Until(() => blink.Alpha > 0.5f, 2);
        if (interruption == "death")
            Die();
        else
            Events.MatchCompleted();
        Loop.Run(1);
        Assert.Equal(0, blink.Alpha);

        // Runs on the HUD as it is instantiated: the two controllers are switched off and only the
        // "Scopes" branch stays active, so nothing else has to work in this bare scene.
        static void KeepOnlyScopes(Node hud)
        {
            hud.Get<InterfaceController>()!.Enabled = hud.Get<MainHUD>()!.Enabled = false;
            foreach (Node part in hud.Children)
                part.Active = part.Name == "Scopes";
        }
    }

    [Fact]
    public void WhoDiesAimingHasHisWeaponsFullSwayInTheNextLife()
    {
        LateFollowWeaponCamera sway = Me.Node.GetBelow<LateFollowWeaponCamera>()!;
        float full = sway.ClampRot;
        Keys.PressMouse(1);
        // Aiming narrows the sway limit; death must come only after that has begun, or the test
        // would prove nothing.
        Wait.Until(() => sway.ClampRot < full, 2);
        Die();
        Keys.ReleaseMouse(1);
        Wait.Until(() => !Me.IsDead, 10);
        Loop.Run(1);
        Assert.Equal(full, sway.ClampRot);
    }

    [Fact]
    public void WhoStopsWhileHeStrikesAimsAsOneWhoStands()
    {
        Firearm.SpreadController spread = ((Firearm.Player)Weapons.CurrentWeapon!.Owner).Spread;
        float standing = spread.Current.ValueInDegrees;
        Keys.Press(Key.A);
        Loop.Run(1);
        Assert.True(spread.Current.ValueInDegrees > standing);
        Weapons.AttackMelee();
        // The strike is still under way when the key is let go, so the stop happens while the
        // weapon isn't in normal use.
        Loop.Run(0.3f);
        Keys.Release(Key.A);
        Loop.Run(4);
        Assert.Equal(standing, spread.Current.ValueInDegrees, 0.01f);
    }

    [Fact]
    public void TheDeadSpendNothing()
    {
        UserConsumable[] stocks =
        [
            new() { ConsumableId = AutoInjector, Count = 5 },
            new() { ConsumableId = 10, Count = 5 },
        ];
        // The ids match the medkit and grenade passed to Carry below. The objects are kept in
        // stocks so that their counts can be read at the end.
        DB.MedKits.UserItems.Insert(0, stocks[0]);
        DB.Grenades.UserItems.Insert(0, stocks[1]);
        Carry(new(1), AutoInjector);
        // Shows that the living player could take the grenade, so an unspent count later is due to
        // his death.
        Assert.True(Me.Inventory!.GetItem(Slot.Grenade)!.CanEquip());
        Die();
        Loop.Run(1);
        Weapons.Equip(Slot.Grenade);
        Loop.Run(0.8f);
        Assert.Equal((5, 5), (stocks[0].Count, stocks[1].Count));
    }

    [Fact]
    public void AWeaponWithDevicesIsBuiltOnce()
    {
        List<short> devices =
        [
            .. DB.Devices.GetWeaponDevices(1).DistinctBy(device => device.Slot).Select(device => device.Id),
        ];
        // The same devices in both orders: neither may lead to a second model after death.
        foreach (List<short> mods in (List<short>[])[devices, [.. Enumerable.Reverse(devices)]])
        {
            Carry(new(mods, 1, 1));
            WeaponLogic first = Weapons.CurrentWeapon!;
            Die();
            Loop.Run(5);
            Assert.Same(first, Weapons.CurrentWeapon);
        }
    }

    [Fact]
    public void APelletIsSeenToFly()
    {
        Node pellet = Content.Load<Template>("Trails/Bullet_Shotgun")!.Instantiate(_screen);
        pellet.Get<Bullet>()!.Shoot(new(0, 0, 30));
        // No frame runs after Shoot, so the trail must have its two points at once.
        Assert.True(pellet.Get<LineRenderer>()!.PointCount >= 2);
    }
}
