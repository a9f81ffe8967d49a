/*
 * Checks how damage and healing change armour and health, and what death does to the local player.
 * DamageResister and HealthPoint are first tried on their own with made-up numbers; the later
 * tests work on the whole player in a yard and let Loop advance the clock. Hits do nothing for a
 * short time after a spawn, so tests that hurt him wait 2.2 seconds first.
 */
using Xunit;

public sealed class HealthTests : IDisposable
{
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    private int BotId => _yard.Bot.VirtualPlayer.Id;

    private DamageInfo Hit(float damage, DamageType type = DamageType.Common, GetterType part = GetterType.Common) =>
        new(damage, type, default, part, BotId, 1, 0);

    [Fact]
    public void ArmourTakesTheHitAndHealthWhatIsLeft()
    {
        var level = new ArmorLevel
        {
            ArmorCapacity = 50,
            ReductionHeadshot = 25,
            ReductionExplosive = 50,
        };
        // Each row gives the armour before, the hit, the armour after and the harm to health. A
        // head shot loses 25 %: 40 becomes 30 and leaves 50 - 30 = 20. An explosion loses 50 %:
        // 100 becomes 50, armour takes 20 and 30 goes on to health, also when it strikes the head,
        // so reductions do not add up. A clear hit passes armour by, and without armour nothing is
        // reduced.
        foreach (
            (float armour, DamageInfo hit, float left, float harm) in ((float, DamageInfo, float, float)[])
                [
                    (50, Hit(40, part: GetterType.Head), 20, 0),
                    (20, Hit(100, DamageType.Explosion), 0, 30),
                    (20, Hit(100, DamageType.Explosion, GetterType.Head), 0, 30),
                    (50, Hit(40) with { isClear = true }, 50, 40),
                    (50, Hit(50), 0, 0),
                    (0, Hit(40, part: GetterType.Head), 0, 40),
                ]
        )
        {
            var resister = new DamageResister(_yard.Me, level);
            resister.Armor.Set(armour);
            DamageInfo taken = hit;
            resister.Reduce(ref taken);
            Assert.Equal((left, harm), (resister.Armor.Value, (float)taken.damage));
            resister.OnDestroy();
        }
        Assert.Equal(0, new DamageResister(_yard.Me, new()).ArmorPointPercent); // nobody without armour divides by it
    }

    [Fact]
    public void HealsStopAtTheTopOrSinkBackToIt()
    {
        // An ordinary heal stops at 100 but leaves alone the 130 that is already above it. With
        // the flag set the limit is 140, so 90 + 90 ends there.
        foreach (
            (float before, float heal, bool over, float after) in ((float, float, bool, float)[])
                [(90, 30, false, 100), (90, 30, true, 120), (90, 90, true, 140), (130, 30, false, 130)]
        )
        {
            var health = new HealthPoint(before, 100, 140);
            health.Heal(new(heal, 0, 0, 0, over), null, false);
            Assert.Equal(after, health.Value);
        }
        var many = new HealthPoint(140, 100, 140);
        var values = new List<float>();
        int done = 0;
        many.ValueChanged += (_, change) => values.Add(MathF.Round(change.newValue));
        many.ReduceToNormal(() => done++, false);
        // The surplus sinks by 2 every half second: 138 down to 120 makes ten changes in 5.1
        // seconds. All 40 points need 10 seconds, so 11.1 suffice to reach 100 and call back once.
        Loop.Run(5.1f);
        Assert.Equal(Enumerable.Range(1, 10).Select(i => 140f - 2 * i), values);
        Loop.Run(6);
        Assert.Equal((100, 1), (many.Value, done));

        // death ends what still heals
        var dying = new HealthPoint(50, 100, 140);
        dying.Heal(new(0, 10, 0.5f, 5, false), null, false);
        // One helping of 10 falls due after half a second. The wait after the reset gives further
        // ones time to arrive, which would lift him from zero.
        Loop.Run(0.6f);
        Assert.Equal(60, dying.Value);
        dying.ResetToZero();
        Loop.Run(3);
        Assert.True(dying.Ended);

        // the end of a battle ends every heal
        var leaving = new HealthPoint(50, 100, 140);
        leaving.Heal(new(0, 10, 0.5f, 5, false), null, false);
        leaving.Heal(new(0, 10, 0.5f, 5, false), null, false);
        leaving.OnDestroy();
        Loop.Run(3);
        Assert.True(leaving.Ended);
    }

    [Fact]
    public void HeDiesOnceComesBackUnhurtAndCannotBeHitAtOnce()
    {
        Loop.Run(2.2f);
        var story = new List<string>();
        void Died() => story.Add("died");
        Events.OnMyDeath += Died;
        float full = _yard.Me.Health.Value,
            armour = _yard.Me.DamageResister.Armor.Value;
        TrainingYard.HurtPlayer(armour + 100);
        Assert.Equal((full - 100, true), (MathF.Round(_yard.Me.Health.Value), _yard.Me.DamageResister.Destroyed));
        // The first of these hits kills; the other two strike a dead man and must not raise the
        // event again.
        for (int i = 0; i < 3; i++)
            TrainingYard.HurtPlayer(full);
        Assert.Equal((true, 0), (_yard.Me.IsDead, _yard.Me.Health.Value));
        Loop.Run(1);
        Assert.False(_yard.Me.PlayerCamera.Node.Active);
        _yard.Me.Heal(new(100, 0, 0, 0, false));
        Assert.Equal(0, _yard.Me.Health.Value);
        Loop.Run(1.2f);
        Assert.Equal(
            (false, full, armour, true),
            (
                _yard.Me.IsDead,
                _yard.Me.Health.Value,
                _yard.Me.DamageResister.Armor.Value,
                _yard.Me.PlayerCamera.Node.Active
            )
        );
        TrainingYard.HurtPlayer(500);
        Assert.Equal(armour, _yard.Me.DamageResister.Armor.Value);
        Loop.Run(2);
        TrainingYard.HurtPlayer(50);
        Assert.Equal(armour - 50, _yard.Me.DamageResister.Armor.Value);
        Events.OnMyDeath -= Died;
        Assert.Equal(["died"], story);
        Assert.Equal(0, _yard.Errors);
    }

    [Fact]
    public void WhoFallsOutOfTheMapInHisFirstMomentsLeavesNothingThatEnemiesKeepAwayFrom()
    {
        for (int falls = 0; falls < 2; falls++)
        {
            // Each fall puts him back with new protection soon after the last. The wide radius,
            // asked for another team, finds what any of them left, so the final check fails if a
            // single one stays.
            _yard.Me.Node.Position = new(0, CharacterPlayer.LOWER_EDGE - 1, 0);
            Loop.Run(1);
        }
        bool isProtected() => RespawnObstacleController.IsObstacleNear(default, 1000, _yard.Me.Team + 1);
        Assert.True(isProtected());
        Loop.Run(1.2f);
        Assert.False(isProtected());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheViewTurnsToTheKillerUnlessItIsHimself(bool byHisOwnHand)
    {
        Loop.Run(2.2f);
        _yard.Stand(5, -6, yaw: 90);
        // With a yaw of 90 he looks along +x, so a view that stays where it was points there.
        Vector3 killer = byHisOwnHand ? Vector3.UnitX : _yard.Bot.Node.Position - _yard.Me.Node.Position;
        if (byHisOwnHand)
            _yard.Die();
        else
            TrainingYard.HurtPlayer(1e6f);
        Loop.Run(0.5f);
        Assert.True(_yard.Me.IsDead);
        Assert.True(CameraController.TryGetAimSource(out Node? view));
        Assert.InRange(Space.Angle(view.Forward, killer), 0, 1);
    }

    [Fact]
    public void WhoIsLeftAloneGetsBetter()
    {
        Loop.Run(2.2f);
        HealthPoint health = _yard.Me.Health;
        TrainingYard.HurtPlayer(_yard.Me.DamageResister.Armor.Value + health.MaximumHP * 0.5f);
        Loop.Run(5.9f);
        Assert.Equal(50, health.HealthPointPercent, 0.5);
        // After 5.9 quiet seconds nothing has come yet. Then 20 % arrive at about 6 seconds and
        // again after each further one: 70, 90, and 100 instead of 110.
        foreach ((float seconds, float percent) in ((float, float)[])[(0.3f, 70), (1, 90), (1, 100), (2, 100)])
        {
            Loop.Run(seconds);
            Assert.Equal(percent, health.HealthPointPercent, 0.5);
        }
    }

    [Fact]
    public void HisStateTravelsInEightValues()
    {
        var stream = _yard.Me.photonSync;
        // The arms angle is the pitch with its sign turned, taken within half a turn: 350 counts
        // as -10 and gives 10. The last row leaves 0, which the stream then carries.
        foreach ((float pitch, float arms) in ((float, float)[])[(350, 10), (30, -30), (0, 0)])
        {
            stream.CameraParent.LocalEuler = new(pitch, 0, 0);
            stream.UpdateCharacter(87, 40, new(1, 0, 2));
            Assert.Equal(arms, stream.CurrentArmsAngle, 0.01);
        }
        stream.Speed = 3;
        stream.Shooting = true;
        stream.ShotCount = 5;
        var message = new MessageWriter();
        stream.WriteStream(message);
        byte[] bytes = message.Written.ToArray();
        MessageReader read = new MessageReader().Open(bytes, 0, bytes.Length);
        // The reads run from left to right, so this tuple fixes the order in the message, on which
        // writer and reader must agree. The byte after it is the eighth value.
        Assert.Equal(
            (new Vector3(1, 0, 2), 0f, Vector3.UnitZ, 3f, true, 87, 40),
            (
                read.ReadVector3(),
                read.ReadSingle(),
                read.ReadVector3(),
                read.ReadSingle(),
                read.ReadBool(),
                read.ReadInt16(),
                read.ReadInt16()
            )
        );
        Assert.Equal((5, 0), (read.ReadByte(), read.Left));
    }
}
