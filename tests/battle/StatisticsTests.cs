/*
 * Checks the counting of damage and kills during a battle and the totals reported per character.
 * MyBattleStatistics is static, so the tests clear it before and after use, while BattleStatistics
 * is created anew. One test feeds it made-up hits, another kills a real bot in four ways and
 * counts through the kill event.
 */
using Tests.Data;
using Xunit;

public sealed class StatisticsTests
{
    public StatisticsTests() => GameData.Fill(new() { Level = 3 });

    [Fact]
    public void DamageAndKillsAreKeptByWeapon()
    {
        MyBattleStatistics.Clear();
        foreach (
            (DamageType type, short weapon, float damage) in ((DamageType, short, float)[])
                [
                    (DamageType.Common, 1, 20.9f),
                    (DamageType.Common, 1, 30),
                    (DamageType.Explosion, 1, 55.5f),
                    (DamageType.Melee, 1, 70),
                    (DamageType.Common, 999, 10),
                    (DamageType.Common, 18, 5),
                ]
        )
        {
            var hit = new DamageInfo(damage, type, default, GetterType.Common, 0, weapon, 0);
            MyBattleStatistics.UpdateOnDamageDeal(hit);
            MyBattleStatistics.UpdateOnKill(hit);
        }
        // Weapon 1 gets 20.9 + 30, kept as 50, and two kills. The explosion goes to the grenade's
        // tally although it names weapon 1, and neither the melee hit nor the unknown weapon 999
        // makes a row.
        Assert.Equal(
            [(1, 50, 2), (18, 5, 1)],
            MyBattleStatistics.Weapon.Select(row => ((int)row.WeaponId, row.Damage, row.Kills))
        );
        Assert.Equal((55, 1), (MyBattleStatistics.Grenade.Damage, MyBattleStatistics.Grenade.Kills));
        MyBattleStatistics.Clear();
        Assert.Empty(MyBattleStatistics.Weapon);
    }

    [Fact]
    public void AKillCountsForTheThingThatMadeIt()
    {
        using var yard = new Yard(shared: true);
        BotController bot = yard.Bot;
        Network.InstantiateRoomObject("BattleEvents", default, Quaternion.Identity);
        // Close enough for the melee hit to reach the bot.
        yard.Stand(bot.Node.Position.X, bot.Node.Position.Z - 1.2f);
        int kills = 0;
        void Count(VirtualPlayer victim, DamageInfo hit)
        {
            kills++;
            MyBattleStatistics.UpdateOnKill(hit);
        }
        MyBattleStatistics.Clear();
        MyBattleStatistics.AddListeners();
        Events.OnMyKill += Count;
        Vector3 feet = bot.Node.Position + new Vector3(0, 0.1f, 0);
        Action[] weapons =
        [
            () => Fight.Hit(bot.VirtualPlayer, yard.Me.VirtualPlayer, 50),
            () => yard.Me.Inventory!.GetItem(Slot.Melee)!.GetLogic<MeleeLogic>()!.Hit(),
            () =>
                PrefabLoader.CreateGrenadeObject(
                    DB.Grenades.GetItemByName("Grenade_EMP")!,
                    feet,
                    Quaternion.Identity,
                    1
                ),
            () => PrefabLoader.CreateGrenadeObject(SmokeGrenade.GetGrenadeModel(), feet, Quaternion.Identity, 1),
        ];
        foreach (Action use in weapons)
        {
            // A risen bot can't be hurt at first, and a hit in that time would be lost. Without
            // armor and with 1 health left, even a weak weapon then kills it.
            Wait.Until(() => !bot.CanNotChangeHealth, 10);
            bot.DamageResister.Armor.Set(0);
            bot.Health.Set(1);
            use();
            Wait.Until(() => bot.IsDead, 5);
        }
        // The event is static and would go on calling Count after this test.
        Events.OnMyKill -= Count;
        MyBattleStatistics.RemoveListeners();
        WeaponBattleStatistic rifle = Assert.Single(MyBattleStatistics.Weapon);
        // All four kills are announced, but the weapon and the grenade tallies get one each. The
        // other two belong to neither.
        Assert.Equal((4, 1, 1), (kills, rifle.Kills, MyBattleStatistics.Grenade.Kills));
        MyBattleStatistics.Clear();
    }

    [Fact]
    public void EachCharacterIsReportedOnce()
    {
        var statistics = new BattleStatistics();
        // Character 1 comes up twice and its entries are added together: 2 + 2 kills and 1 + 1
        // wins in one row.
        foreach (short character in (short[])[1, 2, 1])
        {
            statistics.AddEntry(character);
            statistics.GetCurrentEntry().Request.Kills = 2;
            statistics.GetCurrentEntry().Request.MatchWins = 1;
        }
        Assert.Equal(
            [(1, 4, 2), (2, 2, 1)],
            statistics.GetRequestList().Select(row => ((int)row.CharacterId, row.Kills, row.MatchWins))
        );
    }
}
