/*
 * Plays fifty battles as a new player who buys whatever he can afford, and checks the server's
 * bookkeeping and the pace of rewards. Believed starts from the profile and Load; after that, the
 * replies to finished battles and purchases go through Apply. BuyTheNextNewThing chooses by
 * Believed alone, so a wrong sum can also surface as a refused purchase. At the end the believed
 * balances must equal a freshly read profile and a second Load, although the server was restarted
 * halfway.
 */
using Backend;
using Xunit;

namespace Tests.Services;

public class FiftyBattlesTest
{
    /// <summary>
    /// The balances as the game tracks them: summed from the changes in each reply, never fetched again.
    /// </summary>
    private sealed class Believed
    {
        public int Soft;
        public int Hard;
        public int Exp;
        public int Level;
        public int MatchPoints;
        public readonly Dictionary<short, int> Weapons = [];
        public readonly Dictionary<short, int> Armors = [];
        public readonly Dictionary<short, int> Consumables = [];
        public readonly HashSet<short> Characters = [];

        /// <summary>
        /// Must run once for each reply, since currencies, experience, levels and match points
        /// arrive as signed differences; applying a reply twice would count them double.
        /// </summary>
        public void Apply(ChangesProfileResponse changes)
        {
            Soft += changes.CurrencyChanges.Sum(row => row.SoftcurrencyCount);
            Hard += changes.CurrencyChanges.Sum(row => row.HardCurrencyCount);
            Exp += changes.ProgressChanges.Sum(row => row.Exp);
            Level += changes.ProgressChanges.Sum(row => row.Level);
            MatchPoints += changes.MatchPointsChanges.Sum(row => row.Value);
            // Weapon and armour rows carry the level reached, not a difference, so they overwrite
            // the old value.
            foreach (var row in changes.WeaponRelations)
                Weapons[row.WeaponId] = row.Level;
            foreach (var row in changes.ArmorRelations)
                Armors[row.ArmorId] = row.Level;
            Characters.UnionWith(changes.CharacterRelations.Select(row => row.CharacterId));
            // Consumable rows in a reply carry a difference. Adding to a missing key throws, so
            // Load must have stored a count for the id beforehand.
            foreach (var row in changes.ConsumableRelations)
                Consumables[row.ConsumableId] += row.Count;
        }
    }

    [Fact]
    public async Task ANewPlayerEarnsSomethingNewAboutEveryThirdBattleAndEveryBalanceAddsUp()
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("a new device");
        Catalogs catalogs = served.Service<Catalogs>();
        User profile = await player.Ask<User>(RoutePath.Users.GetUserProfile);
        // Level 1 and zero experience and match points are assumed instead of read, so the final
        // comparison also checks where a new player starts.
        var believed = new Believed
        {
            Soft = profile.SoftCurrencyCount,
            Hard = profile.HardCurrencyCount,
            Level = 1,
        };
        await Load(believed, player);

        // One entry for each thing bought, holding the battle after which it was bought:
        // ascending, with repeats when a battle paid for several.
        var purchases = new List<int>();
        for (int battle = 1; battle <= 50; battle++)
        {
            long id = await player.Ask<long>(
                RoutePath.Battle.CreateBattle,
                ("battleModeId", BattleModeType.TeamClassic),
                ("mapId", 1)
            );
            await player.Post(RoutePath.Battle.StartBattle, ("battleId", id));
            // Each third battle is lost: 3, 6, up to 48 make 16 defeats, leaving the 34 wins
            // expected below.
            bool won = battle % 3 != 0;
            var result = new ComplexBattleResult
            {
                Result = won ? BattleResult.Win : BattleResult.Lose,
                Place = (byte)(1 + battle % 5),
                Part = 0.13f,
            };
            var finished = await player.Ask<FinishBattleResponse>(
                RoutePath.Battle.FinishBattle,
                new FinishBattleRequest(id, result)
            );
            // The reward shown to the player and the progress rows must tell of the same
            // experience.
            Assert.Equal(finished.BattleReward.Exp, finished.ChangesProfile.ProgressChanges.Sum(row => row.Exp));
            // Has to come before the purchases, which are chosen by the believed balances and
            // level.
            believed.Apply(finished.ChangesProfile);

            // Ends because each purchase lowers a balance and puts the thing among those owned, so
            // it isn't offered again.
            while (await BuyTheNextNewThing(player, catalogs, believed))
                purchases.Add(battle);
            // The same caller plays on without signing in again, so both his session and his
            // balances have to outlive the restart.
            if (battle == 25)
                await served.Restart();
        }

        profile = await player.Ask<User>(RoutePath.Users.GetUserProfile);
        Assert.Equal(
            (profile.SoftCurrencyCount, profile.HardCurrencyCount, profile.Exp, profile.Level, profile.MatchPoints),
            (believed.Soft, believed.Hard, believed.Exp, believed.Level, believed.MatchPoints)
        );
        Assert.Equal((50, 34, 16), (profile.TotalBattlesCount, profile.WinBattlesCount, profile.FailBattlesCount));
        var loaded = new Believed();
        await Load(loaded, player);
        Assert.Equal(believed.Weapons, loaded.Weapons);
        Assert.Equal(believed.Armors, loaded.Armors);
        Assert.Equal(believed.Consumables, loaded.Consumables);
        Assert.Equal(believed.Characters, loaded.Characters);

        Assert.InRange(profile.Level, 15, 20);
        // Several purchases after one battle count once here: 14 to 22 battles out of 50 is
        // roughly every third.
        Assert.InRange(purchases.Distinct().Count(), 14, 22);
        // Takes the longest gap between purchases, with 0 and 51 as outer bounds so that waits at
        // the start and the end count too. For purchases after battles 2, 5 and 5 the pairs are
        // (0,2), (2,5), (5,5) and (5,51), with gaps 2, 3, 0 and 46. Zip drops the surplus 51 of
        // the first sequence, and with no purchases at all the wait is 51.
        int longestWait = purchases
            .Prepend(0)
            .Append(51)
            .Zip(purchases.Append(51), (before, next) => next - before)
            .Max();
        Assert.True(
            longestWait <= 6,
            $"{longestWait} battles without anything new; bought after {string.Join(' ', purchases)}"
        );
    }

    /// <summary>
    /// Stores absolute levels and counts, unlike Apply, so it serves both to fill the starting
    /// state and to read the final one for comparison.
    /// </summary>
    private static async Task Load(Believed believed, Caller player)
    {
        foreach (var row in await player.Ask<UserWeapon[]>(RoutePath.Ammo.Weapon.GetProperties))
            believed.Weapons[row.WeaponId] = row.Level;
        foreach (var row in await player.Ask<UserArmor[]>(RoutePath.Ammo.Armor.GetProperties))
            believed.Armors[row.ArmorId] = row.Level;
        believed.Characters.UnionWith(
            (await player.Ask<UserCharacter[]>(RoutePath.Ammo.Character.GetProperties)).Select(row => row.CharacterId)
        );
        // Consumables are asked for type by type, and the rows of all types go into one dictionary
        // by id.
        foreach (ConsumableType type in Enum.GetValues<ConsumableType>())
        foreach (
            var row in await player.Ask<UserConsumable[]>(
                RoutePath.Ammo.Consumable.GetAllType,
                ("consumableType", type)
            )
        )
            believed.Consumables[row.ConsumableId] = row.Count;
    }

    /// <summary>The cheapest weapon, armour or character that the player lacks and can have, put on at once.</summary>
    private static async Task<bool> BuyTheNextNewThing(Caller player, Catalogs catalogs, Believed believed)
    {
        // Level number 1 stands for getting the weapon itself, which goes through the same route
        // as later upgrades; higher levels would be nothing new. The three queries yield tuples of
        // the same types so that they can be concatenated.
        var weapons = catalogs
            .WeaponLevels.Values.Where(pair =>
                pair.Level.Number == 1
                && !believed.Weapons.ContainsKey(pair.Weapon.Id)
                && pair.Level.UnlockLevel <= believed.Level
            )
            .Select(pair =>
                (
                    Price: (IHavePrice)pair.Level,
                    pair.Weapon.Slot,
                    pair.Weapon.Id,
                    Route: RoutePath.Ammo.Weapon.Upgrade,
                    Field: ("levelId", (object)pair.Level.Id)
                )
            );
        var armors = catalogs
            .ArmorLevels.Values.Where(pair =>
                pair.Level.Number == 1
                && !believed.Armors.ContainsKey(pair.Armor.Id)
                && pair.Level.UnlockLevel <= believed.Level
            )
            .Select(pair =>
                (
                    Price: (IHavePrice)pair.Level,
                    Slot: SlotType.Armor,
                    pair.Armor.Id,
                    Route: RoutePath.Ammo.Armor.Upgrade,
                    Field: ("levelId", (object)pair.Level.Id)
                )
            );
        // Characters are unlocked by how many the player has already, not by his level.
        var characters = catalogs
            .All.Characters.Values.Where(character =>
                character.Playable
                && !believed.Characters.Contains(character.Id)
                && character.CharactersToUnlock <= believed.Characters.Count
            )
            .Select(character =>
                (
                    Price: (IHavePrice)character,
                    Slot: SlotType.Character,
                    character.Id,
                    Route: RoutePath.Ammo.Character.Buy,
                    Field: ("characterId", (object)character.Id)
                )
            );

        // Sorts by the bare number across both currencies, then takes the first offer that its own
        // currency covers. With 100 soft and 20 hard, an offer of 30 hard is passed over and one
        // of 50 soft is taken.
        var next = weapons
            .Concat(armors)
            .Concat(characters)
            .OrderBy(offer => offer.Price.PriceValue)
            .FirstOrDefault(offer =>
                offer.Price.PriceValue <= (offer.Price.Price == ItemType.HardCurrency ? believed.Hard : believed.Soft)
            );
        // When nothing is affordable, FirstOrDefault yields a default tuple, recognisable by its
        // null Price.
        if (next.Price == null)
            return false;
        believed.Apply(await player.Ask<ChangesProfileResponse>(next.Route, next.Field));
        Assert.Equal(
            "0",
            await player.Post(RoutePath.Ammo.Equipment.EquipSlot, ("itemId", next.Id), ("slot", next.Slot))
        );
        return true;
    }
}
