/*
 * Tests how a server reply changes the static game data, and how slots, prices and rewards read
 * that data. xUnit makes a new instance for every test, so the constructor fills the profile
 * afresh each time. Reply builds a bare reply, a test adds its changes,
 * ServerActions.UpdateProfile applies them, and the results are read from GameParams, DB,
 * CacheData or the reply itself. The DB lists and the events are static and outlive the instance,
 * so tests that add rows or handlers take them away again.
 */
using GameItems;
using Grimwall.Scripts.DataTransfer.NadirDataModel.Equips;
using Xunit;

namespace Tests.Data;

public class ProfileTest
{
    /// <summary>
    /// The 99 soft currency is the edge tested in APriceIsComparedWithItsBalance and the start of
    /// the sum of 169 below, so it can't change alone.
    /// </summary>
    public ProfileTest() =>
        GameData.Fill(
            new()
            {
                Level = 3,
                SoftCurrencyCount = 99,
                TotalBattlesCount = 2,
            }
        );

    /// <summary>
    /// One battle more than the constructor sets, so a test can see that the number came from the
    /// reply.
    /// </summary>
    private static ChangesProfileResponse Reply() => new() { User = new() { TotalBattlesCount = 3 } };

    [Fact]
    public void ChangesAreAddedUpAndToldOnce()
    {
        var heard = new List<(int, int)>();
        void RecordChange(int before, int now) => heard.Add((before, now));
        GameParams.Level.OnValueChange += RecordChange;

        ChangesProfileResponse reply = Reply();
        // Currency entries are differences that add up: 99 + 100 - 30 gives 169.
        reply.CurrencyChanges =
        [
            new() { SoftcurrencyCount = 100 },
            new() { SoftcurrencyCount = -30, HardCurrencyCount = 5 },
        ];
        // Levels come as differences too. Two entries of 1 lift the level from 3 to 5, and the
        // handler must hear both steps, not one jump.
        reply.ProgressChanges = [new() { Exp = 50 }, new() { Level = 1 }, new() { Level = 1 }];
        ServerActions.UpdateProfile(reply);

        GameParams.Level.OnValueChange -= RecordChange;
        Assert.Equal(
            (169, 5, 5, 50),
            (GameParams.SoftCurrency.Value, GameParams.HardCurrency.Value, GameParams.Level.Value, GameParams.Exp.Value)
        );
        Assert.Equal([(3, 4), (4, 5)], heard);
        // Set after the update, so finding Ann in the cache shows that a later change to a
        // GameParams value reaches the cached User as well.
        GameParams.Name.Value = "Ann";
        Assert.True(CacheData.TryGetData(out User? cached));
        Assert.Equal(
            (169, 5, 5, 50, "Ann"),
            (cached.SoftCurrencyCount, cached.HardCurrencyCount, (int)cached.Level, cached.Exp, cached.Name)
        );
        Assert.Equal(3, Statistics.TotalBattlesPlayed);
        Assert.True(GlobalVariables.ShowLevelUpWindow);
    }

    [Fact]
    public void ARewardShowsWhatWasGainedNotWhatIsHeld()
    {
        Reward box = DB.RewardInfo.AllItems.First(reward => reward.LootType is not null);
        var weapon = DB.Weapons.AllItems[0];
        // This first reply sets what is held, 1 box and 10 shards, so that the second can tell a
        // total from a gain.
        ChangesProfileResponse before = Reply();
        before.LootBoxes = [new() { RewardId = box.Id, Count = 1 }];
        before.UserShards =
        [
            new()
            {
                ItemType = ItemType.Weapon,
                ItemId = weapon.Id,
                Count = 10,
            },
        ];
        ServerActions.UpdateProfile(before);
        Assert.Contains("LootBox cnt:1", before.GetGameItems().Select(item => item.ToString()));

        ChangesProfileResponse reply = Reply();
        reply.CurrencyChanges =
        [
            new() { SoftcurrencyCount = 10, HardCurrencyCount = 5 },
            new() { SoftcurrencyCount = -4 },
        ];
        // Counts of boxes and shards are new totals, unlike the currency entries: 3 boxes after 1
        // show as 2 gained, and 15 shards after 10 as 5.
        reply.LootBoxes = [new() { RewardId = box.Id, Count = 3 }];
        reply.UserShards =
        [
            new()
            {
                ItemType = ItemType.Weapon,
                ItemId = weapon.Id,
                Count = 15,
            },
        ];
        ServerActions.UpdateProfile(reply);

        // Soft currency shows 10 and not 6, because the entry of -4 doesn't lessen the gain shown.
        Assert.Equal(
            ["HardCurrency cnt:5", "SoftCurrency cnt:10", "Shards cnt:5", "LootBox cnt:2"],
            reply.GetGameItems().Select(item => item.ToString())
        );
        Assert.Equal(15, GameParams.GetShardsCount(ItemType.Weapon, weapon.Id));
        DB.RewardInfo.UserItems.Clear();
        GameParams.ShardsCurrency.Clear();
    }

    [Fact]
    public void GrenadesAndMedkitsAreCountedApart()
    {
        short grenade = DB.Grenades.AllItems[0].Id,
            medkit = DB.MedKits.AllItems[0].Id;
        DB.Grenades.UserItems.Clear();
        DB.MedKits.UserItems.Clear();
        DB.Grenades.UserItems.Add(
            new()
            {
                ConsumableId = grenade,
                Type = ConsumableType.Grenade,
                Count = 2,
            }
        );
        DB.MedKits.UserItems.Add(new() { ConsumableId = medkit, Type = ConsumableType.MedKit });
        // Consumable counts are added to what is held: 2 + 3 gives 5 grenades, and the medkit row,
        // made without a count, goes to 4.
        ChangesProfileResponse reply = Reply();
        reply.ConsumableRelations =
        [
            new()
            {
                ConsumableId = grenade,
                Type = ConsumableType.Grenade,
                Count = 3,
            },
            new()
            {
                ConsumableId = medkit,
                Type = ConsumableType.MedKit,
                Count = 4,
            },
        ];
        ServerActions.UpdateProfile(reply);

        Assert.Equal((5, 4), (DB.Grenades.GetAmount(grenade), DB.MedKits.GetAmount(medkit)));
        Assert.True(CacheData.TryGetData(DB.Grenades.CacheKey, out List<UserConsumable>? cached));
        Assert.Equal([grenade], cached.Select(row => row.ConsumableId));
        DB.Grenades.UserItems.Clear();
        DB.MedKits.UserItems.Clear();
    }

    [Fact]
    public void ASlotTellsOfTheNewItemAndTheOld()
    {
        LoggedErrors.Expect("NotOwnArmorEquip");
        var heard = new List<short>();
        Events.OnShopSlotUpdated += heard.Add;
        var slot = new Equipment<Halcyon.Catalogs.Armor>(DB.Armors);
        slot.Equip(7);
        slot.Equip(9);
        // The call with an error code leaves the slot on 9.
        slot.Equip(ErrorCode.NotOwnArmorEquip, 7);
        // Each mention of heard.Add makes a new delegate, but delegates with the same target and
        // method are equal, so this does remove the handler.
        Events.OnShopSlotUpdated -= heard.Add;
        Assert.Equal([7, 9, 7], heard);
        Assert.Equal((short?)9, slot.ID);
    }

    [Fact]
    public void AnEquippedWeaponThatIsGoneGivesWayToAnother()
    {
        var primaries = DB.Weapons.AllItems.FindAll(weapon => weapon.Slot == SlotType.WeaponPrimary);
        // Weapon 999 is owned but has no model. The other owned weapon is the second primary, so
        // the test can tell a choice among owned weapons from a fallback to the start of the
        // catalogue.
        DB.Weapons.UserItems.AddRange([
            new() { WeaponId = 999, Level = 1 },
            new() { WeaponId = primaries[1].Id, Level = 1 },
        ]);
        var slot = new EquipmentWeapon(DB.Weapons, SlotType.WeaponPrimary);
        slot.Equip(999);
        Assert.Equal(primaries[1], slot.GetModel());
        Assert.Equal(primaries[1].Id, slot.ID);
        Assert.False(DB.Weapons.IsUserHaveItem(999));

        DB.Weapons.UserItems.Clear();
        slot.Equip(999);
        Assert.Equal(DB.Weapons.AllItems[0], slot.GetModel());
    }

    /// <summary>
    /// A price equal to the balance can be paid. None passes at 1000, while real money is refused
    /// even at 0.
    /// </summary>
    [Theory]
    [InlineData(ItemType.None, 1000, true)]
    [InlineData(ItemType.SoftCurrency, 99, true)]
    [InlineData(ItemType.SoftCurrency, 100, false)]
    [InlineData(ItemType.HardCurrency, 1, false)]
    [InlineData(ItemType.RealMoney, 0, false)]
    [InlineData(ItemType.Shards, 1, false)]
    public void APriceIsComparedWithItsBalance(ItemType currency, int value, bool enough) =>
        Assert.Equal(
            enough,
            Price.CheckCanBuy(new(currency, value), false, new GameItems.Weapon(DB.Weapons.AllItems[0]))
        );

    [Fact]
    public void PricesAreWrittenWithTheirPicture()
    {
        Assert.Equal("<sprite name=\"currency_hard\"> 7", new Price(ItemType.Shards, 7).ToString());
        // The colour comes with six digits and is written with FF added as its alpha.
        Assert.Equal(
            "<mark=#FF0000FF>250</mark> <sprite name=\"currency_soft\">",
            Price.GetMarkedPriceString(250, ItemType.SoftCurrency, "#FF0000")
        );
        Assert.Equal(
            "<sprite name=\"currency_parts\"> 0/50",
            Price.GetPriceString(50, ItemType.Shards, new GameItems.Weapon(DB.Weapons.AllItems[0]))
        );
    }
}
