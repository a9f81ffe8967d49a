/*
 * Puppets a neighbour, a second client in the same room, and checks how his character and the bots
 * appear on the local machine. xUnit builds the class anew for each test case, so each starts with
 * a fresh yard that he has just joined. His remote calls and serialized states go in, Loop lets
 * game time pass, and results are read from the copy's node tree, its weapon controller or static
 * events. Bots follow whoever is master, which MakeMaster passes to and fro.
 */
using Xunit;

/// <summary>What a player sees of the characters that others control.</summary>
public sealed class CopyTests : IDisposable
{
    private readonly Yard _yard = new(BattleModeType.TeamClassic, shared: true);
    private readonly Neighbour _ben;

    /// <summary>
    /// The yard must come first, as its hub is what the neighbour joins. The 2.2 seconds outlast
    /// the protection that follows a spawn.
    /// </summary>
    public CopyTests()
    {
        _ben = new(_yard.Hub!);
        Loop.Run(2.2f);
    }

    public void Dispose()
    {
        _ben.Leave();
        _yard.Dispose();
    }

    private PlayerController Copy => Players.GetPlayer(_ben.Number)!.PlayerController!;

    private DamageInfo Hit(float damage) =>
        new(damage, DamageType.Common, default, GetterType.Common, _yard.Me.VirtualPlayer.Id, 1, 0);

    private static PlayerWeaponData Loadout(short primary) => new(new(primary), new(18), 0, 10, 2, Slot.Primary);

    /// <summary>The owner's state says that he has fired so many shots in all; returns how many the copy shows.</summary>
    private int ShotsShown(byte fired)
    {
        var owner = new PlayerPhotonSerialization { Shooting = true, ShotCount = fired };
        var state = new MessageWriter();
        owner.WriteStream(state);
        Copy.ReadState(new MessageReader().Open(state.Written.ToArray(), 0, state.Length), 0);
        int shown = 0;
        // Shots that arrive together are shown one after another, so they get 50 steps. Putting
        // the flare out lets the next shot light it again; a step counts one at most.
        for (int step = 0; step < 50; step++)
        {
            Loop.Frame(Clock.FixedStep);
            if (Copy.WeaponController.CurrentWeapon?.VisualData.Flare is not { Active: true } flare)
                continue; // a knife has none
            flare.Active = false;
            shown++;
        }
        return shown;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACopyShowsEveryShotOnceAlsoAfterDyingWhileFiring(bool bursts)
    {
        short weapon = DB
            .Weapons.AllItems.Find(weapon => weapon.Slot == SlotType.WeaponPrimary && weapon.HasBurstMode == bursts)!
            .Id;
        _ben.Call(_ben.Body.Id, "SetClonePlayerData", Loadout(weapon));
        // The first state only sets the base, so 254 shows nothing. 255 adds one, 2 is three
        // further on because the byte wraps (0, 1, 2), and a repeated 2 adds none.
        Assert.Equal([0, 1, 3, 0], ((byte[])[254, 255, 2, 2]).Select(ShotsShown));

        // Three shots are still owed when he dies. The total then goes from 2 to 5, so three
        // flares may follow; a debt kept through death would add to them.
        Copy.photonSync.UnshownShots = 3;
        Loop.Frame(Clock.FixedStep);
        _ben.Call(_ben.Body.Id, "DeathClone", Hit(1), _ben.Client.LocalPlayer, Vector3.Zero);
        _ben.Call(_ben.Body.Id, "Rebirth", new Vector3(0, 0, 4));
        _ben.Call(_ben.Body.Id, "Equip", Slot.Primary);
        Assert.Equal(3, ShotsShown(5));
    }

    [Fact]
    public void OnlyAShotThatWasFiredLaterEndsACopysReload()
    {
        _ben.Call(_ben.Body.Id, "SetClonePlayerData", Loadout(1));
        ShotsShown(0);
        bool reloads() => Copy.WeaponController.CurrentWeapon!.Reloading;
        _ben.Call(_ben.Body.Id, "ReloadClone");
        // The first state after the reload call can still bring shots fired before it, so four are
        // shown and the reload goes on. The next adds 7 - 4 = 3 and ends it. The tuple runs from
        // left to right, so reloads() is asked after the shots.
        Assert.Equal((4, true), (ShotsShown(4), reloads()));
        Assert.Equal((3, false), (ShotsShown(7), reloads()));
    }

    private static IEnumerable<int> FirearmsInHands(PlayerController character) =>
        character.Node.GetAllBelow<WeaponLogic>().Select(firearm => (int)firearm.ItemData.Id);

    [Fact]
    public void WhoHearsOfSeveralLoadoutsInOneFrameSeesOneFirearm()
    {
        // Five calls wait for a single Pump, with no frame in between. The firearms of the earlier
        // loadouts must already be gone from the node tree when it returns.
        _ben.Body.Call("SetClonePlayerData", To.Others, Loadout(2));
        for (int life = 0; life < 2; life++)
        {
            _ben.Body.Call("SetClonePlayerData", To.Others, Loadout(1));
            _ben.Body.Call("ChangeWeapon", To.Others, Slot.Primary, new MainWeaponData(1), false, null);
        }
        _ben.Pump();
        Assert.Equal([1], FirearmsInHands(Copy));
        _ben.Call(_ben.Body.Id, "Equip", Slot.Secondary);
        Assert.Equal([18], FirearmsInHands(Copy));
    }

    [Fact]
    public void ABotHoldsOneFirearmWhoeverLeadsIt()
    {
        int me = _yard.Me.VirtualPlayer.Id,
            bot = _yard.Bot.NetworkView.ViewId;
        // Leadership goes to the neighbour and straight back. His client has to pump before it can
        // hand over, and being set up twice must not give the bot a second firearm.
        Network.Client.SetMaster(Network.Client.FindPlayer(_ben.Number)!);
        _ben.Client.Pump();
        MakeMaster(_ben.Client, me); // in the same frame
        Assert.Equal([1], FirearmsInHands(_yard.Bot));

        MakeMaster(Network.Client, _ben.Number);
        _ben.Call(bot, "EquipCloneItem", Slot.Melee);
        _ben.Call(bot, "ChangeWeapon", Slot.Primary, new MainWeaponData(2), true, null);
        MakeMaster(_ben.Client, me); // while the new weapon waits for the knife
        Loop.Run(1);
        Assert.Equal([2], FirearmsInHands(_yard.Bot));
    }

    /// <summary>
    /// The state carries a count of shots but no slot, so the copy has to raise the firearm by
    /// itself. Only weapons with a flare are counted, so 4 proves that it was back within the 50
    /// steps.
    /// </summary>
    [Theory]
    [InlineData(Slot.Melee)]
    [InlineData(Slot.Grenade)]
    [InlineData(Slot.Medkit)]
    public void WhoFiresAgainIsSeenToDoSoAtOnce(Slot slot)
    {
        _ben.Call(_ben.Body.Id, "SetClonePlayerData", Loadout(1));
        ShotsShown(0);
        _ben.Call(_ben.Body.Id, "EquipCloneItem", slot);
        Loop.Run(0.3f);
        Assert.Equal(slot, Copy.WeaponController.ActiveSlot);
        Assert.Equal(4, ShotsShown(4));
    }

    [Fact]
    public void AThrownGrenadeLeavesTheHand()
    {
        _ben.Call(_ben.Body.Id, "SetClonePlayerData", Loadout(1));
        bool isHeld() => Copy.Node.GetAllBelow<BaseProjectileWeaponLogic>().Count > 0;
        for (int i = 0; i < 2; i++)
        {
            _ben.Call(_ben.Body.Id, "EquipCloneItem", Slot.Grenade);
            Assert.True(isHeld());
            Loop.Run(0.4f);
            Assert.False(isHeld());
            Loop.Run(1);
            Assert.Equal([1], FirearmsInHands(Copy));
        }
    }

    [Fact]
    public void WhoDiesWhileHeIsHealedIsSeenToBeHealedOnlyInHisNextLife()
    {
        void heal() => Copy.materialController.EnableMaterialForTimeRPC(4, (int)EffectMaterialType.AconitHeal);
        bool isGlowing() => Copy.Node.Find("HealGlow")!.ActiveInScene;
        heal();
        Assert.True(isGlowing());
        _ben.Call(_ben.Body.Id, "DeathClone", Hit(1), _ben.Client.LocalPlayer, Vector3.Zero);
        Assert.False(isGlowing());
        _ben.Call(_ben.Body.Id, "Rebirth", new Vector3(0, 0, 4));
        // Still inside the 4 seconds of the first heal, so a glow that death had merely hidden
        // would show again here.
        Loop.Run(2.2f);
        Assert.False(isGlowing());
        heal();
        Assert.True(isGlowing());
    }

    [Fact]
    public void WithoutARagdollWhoIsKilledInTheAirDropsToTheGround()
    {
        QualityEffectsController.currentQualityLevel = QualityEffectsController.QualityLevel.Low;
        BotController bot = _yard.Bot,
            other = TrainingYard.Bots[1];
        bot.Node.Position += new Vector3(0, 3, 0);
        bot.GetDamage(Hit(100_000));
        MakeMaster(Network.Client, _ben.Number);
        foreach (PlayerController copy in (PlayerController[])[Copy, other])
        {
            copy.Node.Position += new Vector3(0, 3, 0);
            _ben.Call(copy.NetworkView.ViewId, "DeathClone", Hit(1), _ben.Client.LocalPlayer, Vector3.Zero);
        }
        Loop.Run(1);
        Assert.All(
            [Copy, other, bot],
            dead => Assert.Equal((true, 0), (dead.IsDead, MathF.Round(dead.Node.Position.Y, 1)))
        );
    }

    [Fact]
    public void TheEndOfACopysProtectionLeavesTheMinesWhereTheyAre()
    {
        Vector3 place = new(8, 0, 8);
        // The first obstacle gets 0, which is also what an unset int holds. A copy that removed an
        // obstacle without having placed one would hit this one.
        Assert.Equal(0, RespawnObstacleController.AddObstacle(2, place));
        _ben.Call(_ben.Body.Id, "Rebirth", new Vector3(0, 0, 4));
        Loop.Run(2.2f);
        Assert.True(RespawnObstacleController.IsObstacleNear(place, 1, team: 1));
    }

    [Fact]
    public void ANewcomerSeesTheWeaponThatIsHeldAndKeepsHisOwnGrenadeCount()
    {
        _ben.Body.Call("SetClonePlayerData", To.Others, Loadout(1));
        _ben.Call(_ben.Body.Id, "Equip", Slot.Secondary);
        Assert.Equal(Slot.Secondary, Copy.WeaponController.ActiveSlot);

        var counts = new List<int>();
        void Note(int count, bool used) => counts.Add(count);
        Events.onGrenadesAmountChange += Note;
        _ben.Call(_ben.Body.Id, "Rebirth", new Vector3(0, 0, 4));
        Events.onGrenadesAmountChange -= Note;
        Assert.Empty(counts);
    }

    /// <summary>
    /// Call it on the client that leads at the moment. The pump delivers the change, so callers can
    /// go on without a frame.
    /// </summary>
    private void MakeMaster(RoomClient from, int to)
    {
        from.SetMaster(from.FindPlayer(to)!);
        _ben.Pump();
    }

    [Fact]
    public void BotsOutliveAMasterWhoIsMinimisedAndComesBack()
    {
        int me = _yard.Me.VirtualPlayer.Id;
        BotController dead = TrainingYard.Bots[1],
            wounded = _yard.Bot;
        MakeMaster(Network.Client, _ben.Number);
        Assert.IsType<CharacterBotClone>(wounded.character);
        _ben.Call(dead.NetworkView.ViewId, "DeathClone", Hit(1), _ben.Client.LocalPlayer, Vector3.Zero);
        // Health travels as a whole percentage, so a bot with a sliver left reports 0 though it
        // lives.
        wounded.photonSync.HealthPercent.Value = 0;

        MakeMaster(_ben.Client, me);
        wounded.GetDamage(Hit(100_000));
        Assert.True(wounded.IsDead, "a bot with less than 1 % is immortal");
        // This bot died under the other master, so the machine that takes over has to see to its
        // return, with movement and logic switched on again.
        Loop.Run(5.5f);
        Assert.True(dead is { IsDead: false, PhotonTransformView.Enabled: true, logicController.Enabled: true });
    }
}
