/*
 * Tests which medals a kill earns, with two bots in opposite teams as killer and victim. Hit
 * describes the kill, Medals turns the answer into a string of types in the order given, and an
 * empty string means no medal. The rules read the players' fields, the room's kill count and the
 * time, so the tests set these, ask, and put them back before the next rule.
 */
using Tests.Data;
using Xunit;

public sealed class MedalTests : IDisposable
{
    private readonly OfflineRoom _room;
    private readonly VirtualPlayer _killer = Bot(1001, 1);
    private readonly VirtualPlayer _victim = Bot(1002, 2);

    public MedalTests()
    {
        GameData.Fill(new() { Level = 3, TotalBattlesCount = 2 });
        _room = new();
        Players.AddPlayer(_killer);
        Players.AddPlayer(_victim);
        // With a kill count above 1 the medal for the first kill stays out of the other
        // expectations.
        PropManager.SetRoomProp(PhotonKeys.KILL_COUNT, 5);
        BattleController.TeamMode = true;
        Loop.Run(3);
    }

    public void Dispose()
    {
        BattleController.TeamMode = false;
        _room.Dispose();
    }

    private static VirtualPlayer Bot(int id, int team) =>
        new()
        {
            Id = id,
            team = team,
            lastKillerId = -1,
        };

    /// <summary>
    /// The owner of the weapon is normally the killer. Passing 1002 makes it the victim, who then
    /// dies by his own weapon.
    /// </summary>
    private DamageInfo Hit(
        DamageType type = DamageType.Common,
        GetterType part = GetterType.Common,
        int owner = 1001
    ) => new(10, type, default, part, 1001, 1, owner) { VictimPlayerId = 1002 };

    private static string Medals(DamageInfo hit, ActivityStat? stats = null) =>
        string.Join(' ', BattleActivity.GetMedalsForKill(hit, stats ?? new()).Select(medal => medal.Type));

    /// <summary>
    /// The first number is kills in quick succession, the second kills within one life. Streak
    /// medals belong to certain counts: 3 earns one but 4 doesn't, 25 does but 29 doesn't. The
    /// spree medal of 9 is still given at 12.
    /// </summary>
    [Theory]
    [InlineData(1, 2, "")]
    [InlineData(2, 3, "DoubleKillTag DestroyerTag")]
    [InlineData(8, 4, "HyperKillTag")]
    [InlineData(9, 25, "OneManArmyTag BerserkTag")]
    [InlineData(12, 29, "OneManArmyTag")]
    [InlineData(0, 31, "DeathItselfTag")]
    public void ChainsOfKillsAreRewarded(int spree, int streak, string expected) =>
        Assert.Equal(expected, Medals(Hit(), new() { killingSpree = spree, killingStreak = streak }));

    [Fact]
    public void AChainBreaksAfterTwoSeconds()
    {
        var stats = new ActivityStat();
        var sprees = new List<int>();
        // The pause is measured from the previous kill. The third kill comes 3.4 seconds after the
        // first but 1.9 after the second, and so continues the chain; the pause of 2.1 starts a
        // new one at 1.
        foreach (float pause in (float[])[0, 1.5f, 1.9f, 2.1f])
        {
            Loop.Run(pause);
            stats.UpdateOnKill();
            sprees.Add(stats.killingSpree);
        }
        stats.UpdateOnDeath();
        Assert.Equal([1, 2, 3, 1], sprees);
        // Death ends the streak and begins a count of deaths, but leaves the spree as it is.
        Assert.Equal((0, 1, 1), ((int)stats.killingStreak, (int)stats.killingSpree, (int)stats.deathStreak));
    }

    [Fact]
    public void EachRuleSeesItsOwnReason()
    {
        Assert.Equal("HeadshotTag", Medals(Hit(part: GetterType.Head)));
        Assert.Equal("MeleeTag", Medals(Hit(DamageType.Melee)));
        Assert.Equal("BadKarmaTag", Medals(Hit(owner: 1002)));

        // The first question uses up the reason for revenge, so the same kill asked again earns
        // nothing.
        _killer.lastKillerId = 1002;
        Assert.Equal("RetributionTag", Medals(Hit()));
        Assert.Equal("", Medals(Hit())); // one death is avenged once

        _victim.oneLifeScore = 500;
        Assert.Equal("SaboteurTag", Medals(Hit()));
        _victim.oneLifeScore = 0;

        // Equal scores don't make the victim a king; one point more, 31 against 30, does.
        _killer.score = 30;
        _victim.score = 30;
        Assert.Equal("", Medals(Hit()));
        _victim.score = 31;
        Assert.Equal("KingSlayerTag", Medals(Hit()));
        _victim.score = 0;

        VirtualPlayer friend = Bot(1003, 1);
        Players.AddPlayer(friend);
        // The victim has just killed and hurt a teammate of the killer, which gives two separate
        // reasons. Both lapse together once 2.1 seconds have passed.
        _victim.lastVictimId = 1003;
        _victim.lastKillTimeTicks = Network.Ticks;
        _victim.lastDamagedId = 1003;
        _victim.lastDamageDealtTimeTicks = Network.Ticks;
        Assert.Equal("RevengeTag SaviourTag", Medals(Hit()));
        Loop.Run(2.1f);
        Assert.Equal("", Medals(Hit()));

        PropManager.SetRoomProp(PhotonKeys.KILL_COUNT, 1);
        Assert.Equal("FirstBloodKillTag", Medals(Hit()));
    }

    [Fact]
    public void ExplosionsCountTogetherForASecond()
    {
        var given = new List<string>();
        // The second explosion follows the first by 0.2 seconds and completes a pair. The third
        // adds no medal, though it is just as close. The fourth comes 1.3 seconds after the first
        // but 0.9 after the third, so these two count together.
        foreach (float pause in (float[])[2, 0.2f, 0.2f, 0.9f])
        {
            Loop.Run(pause);
            given.Add(Medals(Hit(DamageType.Explosion)));
        }
        Assert.Equal(["", "SubversionTag", "", "SubversionTag"], given);
    }
}
