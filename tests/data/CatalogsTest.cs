/*
 * Tests the catalogs of game data and the rules read from them. Some tests use the shipped data
 * through DB; others fill a catalog by hand with Init to reach cases such as repeated keys or
 * equal levels. The player's level and battle count are static and steer several answers. The
 * constructor therefore fills them before each test, with level 3 and two battles, and the
 * expected results rest on those numbers.
 */
using Xunit;

namespace Tests.Data;

public class CatalogsTest
{
    public CatalogsTest() => GameData.Fill(new() { Level = 3, TotalBattlesCount = 2 });

    [Fact]
    public void TheShippedCatalogsArriveWholeAndInOrder()
    {
        // Order counts here: the items must come in the order of the keys in the source data.
        Assert.Equal(GameData.Catalogs.Weapons.Keys, DB.Weapons.AllItems.Select(weapon => weapon.Id));
        Assert.Equal(
            DB.ContractProgresses.AllItems.Select(row => row.Number).Order(),
            DB.ContractProgresses.AllItems.Select(row => row.Number)
        );
        Assert.All(DB.BillingPurchases.AllItems, row => Assert.Equal(Store.GooglePlay, row.Store));
        // Each level's reward must lead to at least one item, or a player reaching it would get
        // nothing.
        Assert.All(DB.ProgressLevels.AllItems, level => Assert.NotEmpty(DB.RewardItems[level.RewardId]));
    }

    [Fact]
    public void ACatalogIsFilledOnceAndNeverThrows()
    {
        LoggedErrors.Expect("Null response");
        LoggedErrors.Expect("same key");
        var catalog = new BaseCatalog<KeyValueRow>();
        // The cast picks the overload for dictionaries. Null is logged and leaves the catalog
        // usable.
        catalog.Init((Dictionary<short, KeyValueRow>?)null);
        catalog.Init([new() { Id = 2, Name = "b" }, new() { Id = 1, Name = "a" }]);
        // A later Init adds to the rows. Id 3 is new and goes last, while the second row with Id 2
        // is refused, so "b" stays. The rows keep the order they arrived in, 2 before 1.
        catalog.Init([new() { Id = 3, Name = "c" }, new() { Id = 2, Name = "x" }]);
        Assert.Equal("b a c", string.Join(' ', catalog.AllItems.Select(row => row.Name)));
        Assert.Null(catalog.GetItem(null));
    }

    [Fact]
    public void RowsOfTheConfigurationAreReadAsAsked()
    {
        LoggedErrors.Expect("Odd can't be read");
        LoggedErrors.Expect("None not found");
        var rows = new KeyValueRowStorage();
        rows.Init([
            new()
            {
                Id = 1,
                Name = "Speed",
                Value = "0,75",
            },
            new()
            {
                Id = 2,
                Name = "Speed",
                Value = "9",
            },
            new()
            {
                Id = 3,
                Name = "Odd",
                Value = "much",
            },
        ]);
        // The type of the default decides how the text is read: as a float "0,75" becomes 0.75
        // with a comma as decimal sign, and as a string it is returned untouched. Of the two rows
        // called Speed the first counts.
        Assert.Equal(0.75f, rows.GetValue("Speed", 1f));
        Assert.Equal("0,75", rows.GetValue("Speed", ""));
        // Text that is no number and a name that is missing both give the default and log an
        // error.
        Assert.Equal((5, 6), (rows.GetValue("Odd", 5), rows.GetValue("None", 6)));
    }

    [Fact]
    public void LevelsOfAWeapon()
    {
        // Needs a weapon whose second level is out of reach for a player of level 3, and which has
        // a further level after it.
        Weapon weapon = DB.Weapons.AllItems.First(item => item.Levels.Count > 2 && item.Levels[1].UnlockLevel > 3);
        int last = weapon.Levels.Count;
        Assert.False(DB.Weapons.TryGetItemLevel(weapon, 99, out WeaponLevel? level));
        // The result is false, yet level still holds the first level, so callers must look at the
        // result and not test for null.
        Assert.Equal(1, level!.Number);
        // The player does not own the weapon yet, so there is nothing to upgrade.
        Assert.False(DB.Weapons.IsUpgradeAvailable(weapon.Id));

        var owned = new UserWeapon { WeaponId = weapon.Id, Level = 1 };
        DB.Weapons.UserItems.Add(owned);
        Assert.False(DB.Weapons.IsUpgradeAvailable(weapon.Id)); // the player's own level is too low
        GameParams.Level.Value = 40;
        Assert.True(DB.Weapons.IsUpgradeAvailable(weapon.Id));
        owned.Level = (byte)last;
        Assert.False(DB.Weapons.IsUpgradeAvailable(weapon.Id));
        // At the top the next level is the last one itself, not null.
        Assert.Equal(last, DB.Weapons.GetNextUserLevel(weapon.Id).Number);
        // The list is shared through DB, so the added weapon must not stay behind.
        DB.Weapons.UserItems.Clear();
    }

    [Fact]
    public void BotsFollowTheBattlesPlayedOrElseTheLevel()
    {
        var rules = new BotRules();
        rules.Init([
            new()
            {
                Id = 1,
                PlayerLevel = 1,
                PlayerBattleCount = 255,
            },
            new()
            {
                Id = 2,
                PlayerLevel = 3,
                PlayerBattleCount = 255,
            },
            new()
            {
                Id = 3,
                PlayerLevel = 3,
                PlayerBattleCount = 255,
            },
            new()
            {
                Id = 4,
                PlayerLevel = 4,
                PlayerBattleCount = 255,
            },
            new()
            {
                Id = 5,
                PlayerLevel = 9,
                PlayerBattleCount = 2,
            },
            new()
            {
                Id = 6,
                PlayerLevel = 1,
                PlayerBattleCount = 255,
                IsFriendly = true,
            },
        ]);
        Assert.Equal(
            (5, 3, 6),
            (rules.GetRuleByBattles(team: -1).Id, rules.GetDefault(false).Id, rules.GetDefault(true).Id)
        );
        BotRule byLevel = DB.BotRules.GetDefaultRule(isAlly: false); // chosen once, whoever asks
        UserData.PlayerProfile.TotalBattlesCount = 255;
        // Five rows carry 255, but a player with 255 battles gets none of them. The default found
        // through DB comes back instead, although another BotRules object is asked.
        Assert.Same(byLevel, rules.GetRuleByBattles(team: -1));
        BotRule rule = new BotRule().SetRangedWeaponLevel(3);
        // The minimum lies four below the maximum but not under 0: 3 gives 0 to 3, and 10 gives 6
        // to 10.
        Assert.Equal((0, 3), (rule.MinWeaponLevel, rule.MaxWeaponLevel));
        rule.SetRangedWeaponLevel(10);
        Assert.Equal((6, 10), (rule.MinWeaponLevel, rule.MaxWeaponLevel));
    }

    /// <summary>
    /// Each row's factor equals its magnification, so the result tells which row was taken. At 3
    /// the rows 2 and 4 are equally near and 2 is chosen. At 1.5 the only row, 4, is too far off
    /// and the factor is 1, as it is with no rows at all.
    /// </summary>
    [Theory]
    [InlineData(3, new[] { 2f, 4 }, 2)]
    [InlineData(3, new[] { 4f }, 4)]
    [InlineData(1.5f, new[] { 4f }, 1)]
    [InlineData(2, new float[0], 1)]
    public void AScopeTakesTheNearestSensitivity(float magnification, float[] known, float factor)
    {
        var factors = new SenseFactors();
        factors.Init([
            .. known.Select(
                (value, id) =>
                    new SenseFactor
                    {
                        Id = (short)id,
                        Magnification = value,
                        Factor = value,
                    }
            ),
        ]);
        Assert.Equal(factor, factors.GetSenseByMagnification(magnification));
    }

    [Fact]
    public void EveryModeHasAMapAndTheFirstBattlesAreSet()
    {
        LoggedErrors.Expect("No map for mode Test");
        foreach (BattleMode mode in DB.BattleModes.AllItems)
            Assert.NotNull(Maps.GetRandomMapByMode(mode.Type));
        // A mode without a map gives null and a logged error, not an exception.
        Assert.Null(Maps.GetRandomMapByMode(BattleModeType.Test));

        UserData.PlayerProfile.TotalBattlesCount = 0;
        Assert.True(DB.Maps.GetNextMapInQueue(out BattleMap? map, out BattleModeType type));
        // The queued mode has to be one that the queued map offers, otherwise the first battles
        // could not be started.
        Assert.Contains(type, map!.GetBattleModes());
        // After enough battles the queue is over and the method returns false.
        UserData.PlayerProfile.TotalBattlesCount = 1000;
        Assert.False(DB.Maps.GetNextMapInQueue(out _, out _));
        Assert.Equal(10, MaxPlayersInRoomController.TotalPlayers);
    }
}
