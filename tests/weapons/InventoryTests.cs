/*
 * Tests the change of items in the hands at three levels: the bare Inventory sequence, the
 * WeaponController on top of it, and the factory that builds the models. For the first, Things
 * fills the slots with fake Thing items that write to a shared log and take 0.2 s for a step, so
 * order and timing can be read from Story. The later tests use real weapon data with the armoury's
 * fighter. The last ones check device figures and the knife's reach.
 */
using Equipment.Items;
using Xunit;

public sealed class InventoryTests : IDisposable
{
    private readonly Armoury _armoury = new();

    public void Dispose() => _armoury.Dispose();

    /// <summary>
    /// The log gets "+name" when equipping starts and "-name" when putting away starts, before the
    /// wait, so a step cut short still shows. With fails set, Equip throws only after its 0.2 s.
    /// </summary>
    private sealed class Thing(string name, List<string> log, bool instant = false, bool fails = false) : Item
    {
        public override bool InstantUse => instant;

        public override async Task Equip(CancellationToken end, bool pickedUp)
        {
            log.Add($"+{name}");
            await Tasks.Seconds(0.2f, end);
            if (fails)
                throw new InvalidOperationException("no such thing");
        }

        public override async Task Unequip(CancellationToken end, float forceDuration)
        {
            // A negative duration means that none was forced, and only the name is logged. A
            // forced one is written behind it, as in "-rifle0.1", but the fake still takes its 0.2
            // s.
            log.Add(forceDuration >= 0 ? $"-{name}{forceDuration}" : $"-{name}");
            await Tasks.Seconds(0.2f, end);
        }
    }

    private sealed class Things(CharacterPrefabSystem.PlayerController player) : Inventory(player)
    {
        public readonly List<string> Log = [];

        public override void Setup(PlayerWeaponData data)
        {
            PutInSlot(Slot.Primary, new Thing("rifle", Log));
            PutInSlot(Slot.Secondary, new Thing("pistol", Log));
            PutInSlot(Slot.Melee, new Thing("knife", Log, instant: true));
            PutInSlot(Slot.Medkit, new Thing("medkit", Log, fails: true));
            PutInSlot(Slot.Ulta, null);
        }

        /// <summary>
        /// Empties the log as well, so a second call tells only what happened since the first.
        /// </summary>
        public string Story()
        {
            string story = string.Join(' ', Log);
            Log.Clear();
            return story;
        }
    }

    private Things Fill()
    {
        var things = new Things(_armoury.Fighter);
        // This Setup doesn't read its argument, so null will do.
        things.Setup(null!);
        return things;
    }

    [Fact]
    public void WhatIsAskedForMeanwhileIsForgotten()
    {
        Things things = Fill();
        things.Equip(Slot.Secondary, false, null);
        things.Equip(Slot.Primary, false, null);
        // Both later requests come while the pistol is on its way. They are dropped, not queued:
        // the log holds a single change.
        things.Equip(Slot.Ulta, false, null);
        Loop.Run(1);
        Assert.Equal(("-rifle +pistol", Slot.Secondary), (things.Story(), things.ActiveSlot));
        things.Equip(Slot.Ulta, false, null);
        // The slot holds null, and asking for it must not leave the inventory busy.
        Assert.False(things.EquipInProgress);
    }

    [Theory]
    [InlineData(0.1f, "-rifle0.1")]
    [InlineData(0.3f, "-rifle0.1 +knife")]
    [InlineData(0.5f, "-rifle0.1 +knife -knife")]
    [InlineData(0.7f, "-rifle0.1 +knife -knife +rifle")]
    public void AfterTheStrikeTheHandsTakeWhatTheyHeld(float death, string story)
    {
        // Steps start at 0, 0.2, 0.4 and 0.6 s: rifle away, knife out, knife away, rifle out.
        // Death at 0.3 s falls into the second, so nothing after "+knife" is logged, yet the
        // active slot is the rifle's again.
        Things things = Fill();
        things.Equip(Slot.Melee, false, null);
        Loop.Run(death);
        _armoury.Fighter.IsDead = true;
        Loop.Run(1.5f);
        Assert.Equal((story, Slot.Primary), (things.Story(), things.ActiveSlot));
    }

    [Fact]
    public void AFailureLeavesTheHandsFree()
    {
        // The exception is meant to reach the error log, so it is announced beforehand.
        LoggedErrors.Expect("no such thing");
        Things things = Fill();
        things.Equip(Slot.Medkit, false, null);
        Loop.Run(1);
        Assert.False(things.EquipInProgress);
        things.Equip(Slot.Primary, false, null);
        Loop.Run(1);
        Assert.Equal(Slot.Primary, things.ActiveSlot);
    }

    [Fact]
    public void WhatWasPickedUpGoesWithTheLifeThatEnds()
    {
        WeaponController controller = _armoury.Fighter.WeaponController;
        controller.Init(new(new([], 1, 1), new([], 18, 1), 1, null, null, Slot.Primary));
        controller.Equip(Slot.Primary);
        Loop.Run(2);
        Assert.Equal(1, controller.CurrentWeapon!.ItemData.Id);
        WeaponLogic? told = null;
        // True marks the weapon as picked up, which ties it to this life: Rebirth below brings
        // weapon 1 back.
        controller.ChangeWeapon(Slot.Primary, new([], 8, 1), true, weapon => told = weapon);
        Loop.Run(3);
        Assert.Equal((8, 8), (controller.CurrentWeapon!.ItemData.Id, told!.ItemData.Id));
        // Leaves the primary slot, so that Rebirth has both the slot and the weapon to restore.
        controller.SwitchSlot();
        Loop.Run(2);
        controller.Rebirth();
        Loop.Run(3);
        Assert.Equal((Slot.Primary, 1), (controller.ActiveSlot, controller.CurrentWeapon!.ItemData.Id));
    }

    [Fact]
    public void AWeaponPickedUpInTheMiddleOfAChangeIsInTheHandsAfterIt()
    {
        WeaponController controller = _armoury.Fighter.WeaponController;
        controller.Init(new(new([], 1, 1), new([], 18, 1), 1, null, null, Slot.Primary));
        for (float moment = 0; moment < 1.6f; moment += 0.1f)
        {
            // Brings weapon 1 back, so that the 8 found at the end can't be left over from the
            // round before.
            controller.Rebirth();
            Loop.Run(3);
            controller.SwitchSlot();
            Loop.Run(3);
            controller.SwitchSlot();
            Loop.Run(moment);
            controller.ChangeWeapon(Slot.Primary, new([], 8, 1), true, null);
            Loop.Run(4);
            Assert.True(
                controller.CurrentWeapon is { Node.ActiveInScene: true, ItemData.Id: 8 },
                $"{moment:0.0} s after the change began"
            );
            // A second child would be a model that the interrupted change left in the hand.
            Assert.Single(controller.WeaponPointRight!.Children);
        }
    }

    // ---- models

    [Fact]
    public void ModelsAreTakenAgainAndADropIsMadeOnce()
    {
        new Node("Pool").Add<ObjectPooler>();
        var factory = new WeaponFactory(_armoury.Fighter);
        var data = new MainWeaponData([], 1, 1);
        WeaponLogic first = factory.SpawnWeapon(data)!;
        first.Ammo.InClip = 7;
        Assert.Same(first, factory.SpawnWeapon(data));
        // The clip still holds 7, so asking for the same data again neither rebuilds the weapon
        // nor refills it.
        Assert.Equal(7, (int)first.Ammo.InClip);
        Assert.NotSame(first, factory.SpawnWeapon(new MainWeaponData([21], 1, 1)));
        // Two different models of weapon 1 have been built by now, one bare and one with device
        // 21, but the pool holds one object under "1".
        Assert.Single(Node.FindRoot("Pool")!.Child("1")!.Children);
        Node.FindRoot("Pool")!.Destroy();
    }

    [Fact]
    public void DevicesAreMountedThoughTheWeaponLiesAside()
    {
        WeaponLogic weapon = new WeaponFactory(_armoury.Fighter).SpawnWeapon(new MainWeaponData([], 1, 1))!;
        Assert.False(weapon.Node.ActiveInScene);
        // No device was asked for, yet the sight's mounting point is found while the model is
        // inactive.
        Assert.Equal([WeaponDeviceSlot.Sight], weapon.Devices.Select(point => point.Slot));
    }

    [Fact]
    public void ADeviceChangesTheWeaponsOwnFigures()
    {
        WeaponLogic weapon = _armoury.Take(
            new()
            {
                Accuracy = 50,
                AccuracyInScope = 30,
                Magnification = 2,
                AmmoInClip = 1,
                AmmoMax = 1,
            }
        );
        var sight = new Node("sight", weapon.Node).Add<Firearm.Devices.Sight>();
        sight.Init(new() { Accuracy = 0.8f, Magnification = 4 });
        sight.ApplyModification(weapon);
        // Accuracy is multiplied, 50 * 0.8 = 40, while magnification is replaced: 4, not 2 * 4 =
        // 8. The accuracy in scope stays at 30.
        Assert.Equal(
            (40, 30, 4),
            (weapon.LevelData.Accuracy, weapon.LevelData.AccuracyInScope, weapon.LevelData.Magnification)
        );
    }

    // ---- knife

    [Theory]
    [InlineData(60, 1)]
    [InlineData(70, 0)]
    public void TheKnifeReachesWhatStandsBeforeOne(float angle, int hits)
    {
        // The target stands 1.5 m away, turned from straight ahead by the angle, so the edge of
        // the knife's reach lies between 60 and 70 degrees.
        Target target = Armoury.Stand(Vector3.Transform(new Vector3(0, 0, 1.5f), Space.Rotation(0, angle, 0)));
        MeleeLogic knife = new WeaponFactory(_armoury.Fighter).SpawnMeleeWeapon(MeleeData.GetData(9, 1000));
        knife.Hit();
        Assert.Equal(hits, target.Hits.Count);
        if (hits > 0)
            Assert.Equal(
                (600, DamageType.Melee, true),
                ((float)target.Hits[0].damage, target.Hits[0].DamageType, target.Hits[0].isClear)
            );
        target.Node.Destroy();
    }
}
