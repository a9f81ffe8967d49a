/*
 * Builds a new Player in memory from the catalogs and returns it, without setting its Id. The
 * profile and contract are filled first, then one Changes object that holds the same player grants
 * the items, and the loadout is picked last from the player's own lists. That order must stay,
 * because the loadout can only name what has been granted by then.
 */
namespace Backend;

/// <summary>
/// Creates a new player's profile: the free items, the default consumables and the reward of level 1.
/// </summary>
public static class Starter
{
    private const byte GuidelineDone = 11;

    public static Player Profile(Catalogs catalogs, DateTime now)
    {
        CatalogsAllResponse all = catalogs.All;
        var player = new Player
        {
            Profile = new()
            {
                Name = Name(all),
                Level = 1,
                GuidelineStep = GuidelineDone,
                CreationDate = now,
                LastEventTime = now,
                LastEnter = now,
                LastAdWatched = now,
                LastFreeBattlePassPointsReceivingTime = now,
            },
            Contract = new()
            {
                ContractProgressId = all.ContractProgresses.Values.First().Id,
                State = ContractState.WaitQuest,
            },
        };
        var changes = new Changes(player, catalogs);
        foreach (Character character in all.Characters.Values)
            if (character.Playable && Free(character))
                changes.AddCharacter(character.Id, PropertySource.Default);
        // Only the price of the first level decides, so a weapon with paid upgrades still counts
        // as free.
        foreach (Weapon weapon in all.Weapons.Values)
            if (Free(weapon.Levels[0]))
                changes.AddWeapon(weapon, PropertySource.Default);
        foreach (Armor armor in all.Armors.Values)
            if (Free(armor.Levels[0]))
                changes.SetArmor(armor.Id, 1, PropertySource.Default);
        foreach (Grenade grenade in all.Grenades.Values)
            changes.AddConsumable(grenade.Id, ConsumableType.Grenade, grenade.DefaultCount, PropertySource.Default);
        foreach (MedKit medkit in all.MedKits.Values)
            changes.AddConsumable(medkit.Id, ConsumableType.MedKit, medkit.DefaultCount, PropertySource.Default);
        // Index 0 is level 1, the Level set above. Granting it before the loadout lets its items
        // be equipped too.
        changes.GiveReward(catalogs.Levels[0].RewardId, PropertySource.Default);

        // The catalogs must yield a character, an armor, a weapon for both slots, and a stocked
        // grenade and medkit; otherwise an index or First throws and no player is returned.
        player.Loadout = new()
        {
            CharacterId = player.Characters[0].CharacterId,
            ArmorId = player.Armors[0].ArmorId,
            PrimaryWeaponId = First(SlotType.WeaponPrimary),
            SecondaryWeaponId = First(SlotType.WeaponSecondary),
            GrenadeId = Stocked(ConsumableType.Grenade),
            MedKitId = Stocked(ConsumableType.MedKit),
        };
        return player;

        short First(SlotType slot) => player.Weapons.First(row => all.Weapons[row.WeaponId].Slot == slot).WeaponId;
        // Rows with a count of 0 are passed over: of counts 0 and 3, the second is taken.
        short Stocked(ConsumableType type) =>
            player.Consumables.First(row => row.Type == type && row.Count > 0).ConsumableId;
    }

    /// <summary>
    /// Price is an item type, not an amount; None means that nothing is charged.
    /// </summary>
    private static bool Free(IHavePrice price) => price.Price == ItemType.None;

    private static string Name(CatalogsAllResponse all)
    {
        // Part tells the first word of a name from the second. Both lists need an entry, as
        // GetItems throws on an empty one.
        Nick[] first = [.. all.Nicks.Values.Where(nick => nick is { Part: false, OnlyBot: false })];
        Nick[] second = [.. all.Nicks.Values.Where(nick => nick is { Part: true, OnlyBot: false })];
        return $"{Random.Shared.GetItems(first, 1)[0].Name} {Random.Shared.GetItems(second, 1)[0].Name}";
    }
}
