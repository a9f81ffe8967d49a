/*
 * Steps a WeaponLogic through frames and checks its rate of fire, bursts, reloading, damage and
 * spread. Level and Spreading supply the weapon data, Armoury.Take hands out the weapon and
 * Armoury.Stand a target that records its Hits. Tests that pull the trigger run one frame
 * beforehand and then recognise shots by the change of Ammo.InClip or by the target's hits.
 */
using Firearm;
using Xunit;

public sealed class FirearmTests : IDisposable
{
    private const float STEP = Clock.FixedStep;
    private readonly Armoury _armoury = new();

    public void Dispose() => _armoury.Dispose();

    /// <summary>
    /// The stock includes the first clip: 120 with a clip of 30 starts as 30 loaded and 90 in
    /// reserve. Each damage value holds from its distance on, so 9.9 still takes Damage0 and 10
    /// takes Damage10.
    /// </summary>
    private static WeaponLevel Level(float fireRate = 0.1f, int clip = 30, int stock = 120, int pellets = 1) =>
        new()
        {
            FireRate = fireRate,
            AmmoInClip = clip,
            AmmoMax = stock,
            ShotBulletsCount = pellets,
            Distance = 60,
            HeadShotModificator = 2,
            Damage0 = 20,
            Damage10 = 16,
            Damage20 = 12,
            Damage30 = 8,
            Damage40 = 4,
        };

    /// <summary>The fixed steps in which shots fall, counted from one.</summary>
    private static string Shots(WeaponLogic weapon, int steps)
    {
        var shots = new List<int>();
        for (int i = 1, left = weapon.Ammo.InClip; i <= steps; i++)
        {
            Loop.Frame(STEP);
            // Any change of the clip is noted once per step, so two shots within a step would
            // count as one and a reload would look like a shot.
            if (weapon.Ammo.InClip != left)
                shots.Add(i);
            left = weapon.Ammo.InClip;
        }
        return string.Join(' ', shots);
    }

    /// <summary>
    /// A rate of 0.1 s spans 5 steps. 0.07 s spans 3.5, so the gaps must alternate between 4 and 3;
    /// always rounding up would make the weapon too slow.
    /// </summary>
    [Theory]
    [InlineData(0.1f, "1 6 11 16 21")]
    [InlineData(0.07f, "1 5 8 12 15 19 22")]
    public void TheRateOfFireHoldsOnAverage(float fireRate, string shots)
    {
        WeaponLogic weapon = _armoury.Take(Level(fireRate));
        Loop.Frame(STEP);
        weapon.StartShooting();
        Assert.Equal(shots, Shots(weapon, 22));
    }

    [Fact]
    public void AClickShorterThanAStepFiresOnce()
    {
        WeaponLogic weapon = _armoury.Take(Level());
        Loop.Frame(STEP);
        weapon.StartShooting();
        // No step runs between start and stop, so the click must be remembered until the next one
        // and then fire a single time.
        weapon.StopShooting();
        Assert.Equal("1", Shots(weapon, 12));
    }

    [Fact]
    public void ABurstHasItsShotsAndItsRest()
    {
        WeaponLevel level = Level(0.06f);
        level.Burst = 0.4f;
        level.ShotsPerBurst = 3;
        WeaponLogic weapon = _armoury.Take(level, bursts: true);
        Loop.Frame(STEP);
        weapon.StartShooting();
        int[] shots = [.. Shots(weapon, 60).Split(' ').Select(int.Parse)];
        // 0.06 s is 3 steps, the gap inside a burst. Half of the 0.4 s rest is 10 steps, the lower
        // bound for the gap before the fourth shot.
        Assert.Equal([3, 3], [shots[1] - shots[0], shots[2] - shots[1]]);
        Assert.InRange(shots[3] - shots[2], 10, 16); // the own player's weapon rests half as long
    }

    [Fact]
    public void EachRoundOfABurstHitsInItsFrame()
    {
        WeaponLevel level = Level(0.06f);
        level.Burst = 0.4f;
        level.ShotsPerBurst = 3;
        WeaponLogic weapon = _armoury.Take(level, bursts: true);
        Target target = Armoury.Stand(new(0, 1.6f, 20));
        Loop.Frame(STEP);
        weapon.StartShooting();
        // Runs until three rounds have left the clip and compares after each frame, so hits held
        // back until the burst ends would fail.
        for (int left = weapon.Ammo.InClip; left - weapon.Ammo.InClip < 3; )
        {
            Loop.Frame(STEP);
            Assert.Equal(left - weapon.Ammo.InClip, target.Hits.Count);
        }
    }

    [Fact]
    public void AHitIsNotKeptForTheNextLife()
    {
        WeaponLogic weapon = _armoury.Take(Level());
        Target target = Armoury.Stand(new(0, 0, 90));
        Loop.Frame(STEP);
        // Queues a hit and switches the weapon off before a frame can send it. Once it is on
        // again, the queue must be empty.
        weapon.AddDamageToSend(new() { Collider = target.Get<Collider>()! });
        weapon.SetActive(false);
        weapon.Node.Active = false;
        Loop.Frame(STEP);
        weapon.SetActive(true);
        weapon.Node.Active = true;
        Loop.Frame(STEP);
        Assert.Empty(target.Hits);
    }

    /// <summary>
    /// An empty clip reloads at speed 1. From one round left to one short of full the speed climbs
    /// from 1.3 to 1.5, so 15 of 30 gives 1.4. A clip of 2 has only one such value, and it must
    /// give 1.3.
    /// </summary>
    [Theory]
    [InlineData(30, 0, 1)]
    [InlineData(30, 1, 1.3f)]
    [InlineData(30, 15, 1.4f)]
    [InlineData(30, 29, 1.5f)]
    [InlineData(2, 1, 1.3f)]
    public void AFullerClipIsChangedFaster(int clip, int left, float speed)
    {
        WeaponLogic weapon = _armoury.Take(Level(clip: clip));
        weapon.Ammo.InClip = left;
        Assert.Equal(speed, weapon.GetReloadSpeedCoeff(), 0.01f);
    }

    [Theory]
    [InlineData(12, 10, 22, 0)]
    [InlineData(0, 90, 30, 60)]
    public void AReloadTakesItsTimeAndWhatThereIs(int inClip, int total, int clipAfter, int totalAfter)
    {
        WeaponLogic weapon = _armoury.Take(Level());
        Assert.Equal((30, 90), ((int)weapon.Ammo.InClip, (int)weapon.Ammo.Total));
        Loop.Frame(STEP);
        weapon.Ammo.InClip = inClip;
        weapon.Ammo.Total = total;
        weapon.Reload(null, false);
        // A reload lasts 2 s at speed 1, which is the case for the empty clip. The speed is read
        // now because it depends on the rounds still in the clip.
        float time = 2 / weapon.GetReloadSpeedCoeff();
        // The held trigger must neither fire nor cut the reload. It is let go before the end, so
        // that no shot spoils the final counts.
        weapon.StartShooting();
        Loop.Run(time - 0.1f);
        Assert.Equal((true, inClip), (weapon.Reloading, (int)weapon.Ammo.InClip));
        weapon.StopShooting();
        Loop.Run(0.2f);
        Assert.Equal(
            (false, clipAfter, totalAfter),
            (weapon.Reloading, (int)weapon.Ammo.InClip, (int)weapon.Ammo.Total)
        );
    }

    [Fact]
    public void TheFireButtonCutsAReloadShortWhileRoundsAreLeft()
    {
        WeaponLogic weapon = _armoury.Take(Level());
        Loop.Frame(STEP);
        weapon.Ammo.InClip = 5;
        weapon.Reload(null, false);
        weapon.ForceStopReloading();
        Assert.Equal((false, 5), (weapon.Reloading, (int)weapon.Ammo.InClip));
    }

    /// <summary>
    /// The damage of the distance is shared among the pellets: 4 of 8 hitting at 5 metres give 20 *
    /// 4 / 8 = 10, and a head doubles 20 to 40. Beyond 40 metres the last value stays, and a pellet
    /// count of 0 is treated as one.
    /// </summary>
    [Theory]
    [InlineData(9.9f, GetterType.Common, 8, 8, 20)]
    [InlineData(10, GetterType.Common, 8, 8, 16)]
    [InlineData(5, GetterType.Common, 8, 4, 10)]
    [InlineData(5, GetterType.Head, 8, 8, 40)]
    [InlineData(70, GetterType.Common, 1, 1, 4)]
    [InlineData(5, GetterType.Common, 0, 1, 20)]
    public void PelletsOnOnePartAreOneHit(float distance, GetterType part, int pellets, int hits, float damage)
    {
        WeaponLogic weapon = _armoury.Take(Level(pellets: pellets));
        Target target = Armoury.Stand(new(0, 0, 90), part);
        for (int i = 0; i < hits; i++)
            Assert.True(weapon.AddDamageToSend(new() { Collider = target.Get<Collider>()!, Distance = distance }));
        weapon.SendAllDamageData();
        // The second sending must find nothing left, or the target would have two hits.
        weapon.SendAllDamageData();
        DamageInfo hit = Assert.Single(target.Hits);
        Assert.Equal((damage, part, 1), ((float)hit.damage, hit.GetterType, (int)hit.WeaponId));
    }

    [Fact]
    public void AShotHitsWhatStandsBeforeTheEyeButNoFriend()
    {
        WeaponLogic weapon = _armoury.Take(Level());
        Target friend = Armoury.Stand(new(0, 1.6f, 20), isEnemy: false);
        Loop.Frame(STEP);
        weapon.StartShooting();
        Loop.Frame(STEP);
        Assert.Empty(friend.Hits);
        friend.Enemy = true;
        // The trigger is still held. 0.12 s is 6 steps and shots fall 5 steps apart, so exactly
        // one more shot falls, now on an enemy.
        Loop.Run(0.12f);
        Assert.Equal(16, (float)Assert.Single(friend.Hits).damage); // its near side is 19.5 metres away
    }

    // ---- spread

    private static WeaponLevel Spreading(float back = 0) =>
        new()
        {
            FireRate = 0.1f,
            AmmoInClip = 99,
            AmmoMax = 99,
            ShotBulletsCount = 1,
            StandSpreadMin = 2,
            StandSpreadMax = 5,
            SpreadPerShot = 1,
            SpreadPerShotCenterSpeed = back,
            AdsSpread = 1,
        };

    [Fact]
    public void FireWidensTheSpreadUpToItsLimit()
    {
        var spread = new StandSpread(_armoury.Take(Spreading()));
        var values = new List<float> { spread.ValueInDegrees };
        for (int i = 0; i < 5; i++)
        {
            spread.IncreaseOnShot();
            values.Add(spread.ValueInDegrees);
        }
        Assert.Equal([2, 3, 4, 5, 5, 5], values);
        // The deviation's length is the angle in degrees divided by 45, so the limit of 5 degrees
        // is about 0.111.
        for (int i = 0; i < 20; i++)
            Assert.True(spread.DeviatedDirection.Length() <= 5 / 45f);
    }

    [Fact]
    public void SpreadShrinksTenTimesFasterOnceTheFireIsOver()
    {
        var spread = new StandSpread(_armoury.Take(Spreading(back: 4)));
        for (int i = 0; i < 3; i++)
            spread.IncreaseOnShot();
        Loop.Frame(0.1f);
        spread.OnLateFrame();
        // Three shots raise 2 to 5, then 0.1 s at speed 4 takes off 0.4. The next 0.06 s take 0.24
        // and leave 4.36.
        Assert.Equal(4.6f, spread.ValueInDegrees, 0.001f);
        Loop.Frame(0.06f);
        spread.OnLateFrame();
        Assert.Equal(4.36f, spread.ValueInDegrees, 0.001f);
        // No new frame has run, so the same 0.06 s count again, now at speed 40: 4.36 - 2.4 would
        // be 1.96, and the minimum holds it at 2.
        spread.OnLateFrame();
        Assert.Equal(2, spread.ValueInDegrees, 0.001f);
    }

    [Fact]
    public void ThroughTheSightTheFirstTwoShotsFlyStraight()
    {
        WeaponLogic weapon = _armoury.Take(Spreading());
        CameraController.IsScopeEnabled = true;
        var spread = new ScopeSpread(weapon);
        var most = new List<float>();
        for (int i = 0; i < 24; i++)
        {
            most.Add(spread.DeviatedDirection.Length() * 45);
            spread.IncreaseOnShot();
        }
        // The flag is static, so it is reset before the assertions, where a failure would
        // otherwise leave it on for later tests.
        CameraController.IsScopeEnabled = false;
        Assert.Equal((0, 0), (most[0], most[1]));
        // The third shot may stray by at most a twentieth of the full 5 degrees, yet not by zero.
        Assert.InRange(most[2], 0.0001f, 5 * 0.05f);
        Assert.True(most.Max() <= 5);
        Assert.Equal(0, new SniperScopeSpread(weapon).ValueInDegrees);
    }

    [Fact]
    public void EachPelletHasItsPartOfTheRing()
    {
        WeaponLogic weapon = _armoury.Take(Level(pellets: 8), WeaponType.Shotgun);
        var owner = Assert.IsType<ShotgunPlayer>(weapon.Owner);
        for (int i = 0; i < 60; i++)
        {
            Vector3 offset = owner.GetEdgeOffset(i % 6);
            float turn = MathF.Atan2(offset.Y, offset.X) / MathF.Tau;
            // Atan2 gives half a turn to either side; adding one to the negative values yields a
            // turn from 0 to 1 that fits the six sectors.
            if (turn < 0)
                turn++;
            // Each offset must lie in the middle half of its sector: sector 4 spans 240 to 300
            // degrees and allows about 255 to 285. Ten rounds per sector test the random part.
            Assert.InRange(turn * 6 - i % 6, 0.249f, 0.751f);
            Assert.InRange(offset.Length(), 0.799f, 1.001f);
        }
    }
}
