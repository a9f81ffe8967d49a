/*
 * Applies payments, rewards and upgrades to a Player in memory and notes each of them in one
 * ChangesProfileResponse. Callers use the methods in any number and then read Reply; saving the
 * player is left to them. GiveReward finds a reward's items and passes them to GiveItems, which
 * shares them out to the Add methods and ends with ChangeCurrency. AddExperience comes back to
 * GiveReward for each level gained. Some reply lists hold the player's own rows with their new
 * state, others hold only the difference, so the two must not be mixed up.
 */
namespace Backend;

/// <summary>Changes a player's possessions and records every change in the reply to the game.</summary>
public sealed class Changes(Player player, Catalogs catalogs)
{
    /// <summary>
    /// Lives as long as this object and is never emptied, so one instance serves one reply.
    /// </summary>
    private readonly ChangesProfileResponse _reply = new();

    public ChangesProfileResponse Reply
    {
        get
        {
            // Set on reading, so that the reply carries the objects which the player holds by
            // then.
            _reply.User = player.Profile;
            _reply.OffersChanged = player.Offers; // all offers, because the game replaces its list with this one
            _reply.QuestRelations = player.Quests; // all rows, so that a reply which the game drops loses nothing
            return _reply;
        }
    }

    /// <summary>Takes the price of an item, or refuses.</summary>
    public void Pay(IHavePrice price, PropertySource why, ItemType type, short itemId, int times = 1)
    {
        // Multiplied as a long, because a price of 2,000,000 taken 2,000 times would overflow an
        // int. A missing price value counts as 0.
        long cost = (long)(price.PriceValue ?? 0) * times;
        switch (price.Price)
        {
            // Free: nothing is taken and nothing recorded.
            case ItemType.None:
                return;
            case ItemType.SoftCurrency:
                // Tested before anything changes, so a refusal leaves the balance as it was. It
                // also makes the cast below exact, since the cost is no larger than an int
                // balance.
                if (player.Profile.SoftCurrencyCount < cost)
                    throw new Refusal(ErrorCode.NotEnoughResource);
                ChangeCurrency(-(int)cost, 0, why);
                return;
            case ItemType.HardCurrency:
                if (player.Profile.HardCurrencyCount < cost)
                    throw new Refusal(ErrorCode.NotEnoughResource);
                ChangeCurrency(0, -(int)cost, why);
                return;
            case ItemType.Shards:
                // Shards belong to one item, so only this case uses the type and itemId. Without a
                // row for the item the payment is refused, even at a cost of 0.
                UserShard? shards = player.Shards.Find(row => row.ItemType == type && row.ItemId == itemId);
                if (shards == null || shards.Count < cost)
                    throw new Refusal(ErrorCode.PartsNotEnough);
                shards.Count -= (short)cost;
                shards.Source = why;
                // The player's own row, so the game gets the count that is left and not the amount
                // paid.
                _reply.UserShards.Add(shards);
                return;
            default:
                throw new Refusal(ErrorCode.NotCorrectParams);
        }
    }

    /// <summary>
    /// Takes signed differences and does not test for a balance that is too small; Pay does that
    /// first.
    /// </summary>
    public void ChangeCurrency(int soft, int hard, PropertySource why)
    {
        // Cuts a gain at the largest int, and the reply reports what was really added: with
        // 2,147,483,600 held, a gift of 100 adds 47. Negative amounts pass unchanged.
        soft = Math.Min(soft, int.MaxValue - player.Profile.SoftCurrencyCount);
        hard = Math.Min(hard, int.MaxValue - player.Profile.HardCurrencyCount);
        if (soft == 0 && hard == 0)
            return;
        player.Profile.SoftCurrencyCount += soft;
        player.Profile.HardCurrencyCount += hard;
        _reply.CurrencyChanges.Add(
            new()
            {
                SoftcurrencyCount = soft,
                HardCurrencyCount = hard,
                Source = why,
            }
        );
    }

    /// <summary>Experience and the levels that it reaches, each with its reward.</summary>
    public void AddExperience(int amount, PropertySource why)
    {
        User profile = player.Profile;
        amount = Math.Min(amount, int.MaxValue - profile.Exp);
        profile.Exp += amount;
        _reply.ProgressChanges.Add(new() { Exp = amount, Source = why });
        // Levels counts from 0 and profile.Level from 1, so this index is the next level's row: at
        // level 4, Levels[4] holds the experience needed for level 5. A large amount can pass
        // several levels in turn, and the count ends the loop at the top one.
        while (profile.Level < catalogs.Levels.Count && profile.Exp >= catalogs.Levels[profile.Level].Experience)
        {
            profile.Level++;
            // One step up, not the number of the level reached.
            _reply.ProgressChanges.Add(new() { Level = 1, Source = PropertySource.Levelup });
            // Level has been raised by now, so the index minus one is the row of the level just
            // reached.
            GiveReward(catalogs.Levels[profile.Level - 1].RewardId, PropertySource.Levelup);
            player.LevelToDouble = profile.Level;
        }
    }

    public void AddMatchPoints(int value, PropertySource why)
    {
        player.Profile.MatchPoints += value;
        _reply.MatchPointsChanges.Add(new() { Value = value, Source = why });
    }

    /// <summary>All that a reward holds; its currencies in one line, by which the game recognises it.</summary>
    public void GiveReward(short rewardId, PropertySource why) => GiveItems(catalogs.All.Rewards[rewardId], why);

    public void GiveItems(IEnumerable<RewardItem> items, PropertySource why)
    {
        // Summed over all items, so that ChangeCurrency is called once and writes one line.
        int soft = 0,
            hard = 0;
        foreach (RewardItem item in items)
        {
            // An item without a count stands for one piece.
            int count = item.Count ?? 1;
            short id = item.ItemId ?? 0;
            switch (item.Type)
            {
                case ItemType.SoftCurrency:
                    soft += count;
                    break;
                case ItemType.HardCurrency:
                    hard += count;
                    break;
                case ItemType.Grenade:
                    AddConsumable(id, ConsumableType.Grenade, count, why);
                    break;
                case ItemType.MedKit:
                    AddConsumable(id, ConsumableType.MedKit, count, why);
                    break;
                case ItemType.LootBox:
                    AddLootBox(id, count, why);
                    break;
                // When the guard fails, no other case matches and the item is passed over. The
                // same goes for armor and characters already owned.
                case ItemType.Weapon when player.Weapon(id) == null:
                    AddWeapon(catalogs.All.Weapons[id], why);
                    break;
                case ItemType.Armor when !player.Armors.Exists(row => row.ArmorId == id):
                    SetArmor(id, 1, why);
                    break;
                case ItemType.Character when !player.Characters.Exists(row => row.CharacterId == id):
                    AddCharacter(id, why);
                    break;
                // Given for each fitting weapon that the player owns and has no such device for.
                // Order counts: a weapon later in the same reward is not owned yet when the device
                // is handled.
                case ItemType.Device:
                    foreach (DeviceWeapon link in catalogs.All.Devices[id].Weapons)
                        if (player.Weapon(link.WeaponId) != null && !player.Owns(link.WeaponId, id))
                            AddDevice(link.WeaponId, id, why);
                    break;
            }
        }
        ChangeCurrency(soft, hard, why);
    }

    /// <summary>A new weapon with what belongs to it.</summary>
    public void AddWeapon(Weapon weapon, PropertySource why)
    {
        // Does not look for an existing row; GiveItems makes sure of that before its call.
        var row = new UserWeapon
        {
            WeaponId = weapon.Id,
            Level = 1,
            Source = why,
        };
        player.Weapons.Add(row);
        _reply.WeaponRelations.Add(row);
        // Default devices are both owned and fitted from the start. The reply holds this same row,
        // so equipping it afterwards still shows there.
        foreach (DeviceWeapon link in weapon.Devices.Where(link => link.IsDefault))
        {
            AddDevice(weapon.Id, link.DeviceId, why);
            row.EquipDevice(link.DeviceId, catalogs.All.Devices[link.DeviceId].Slot);
        }
    }

    /// <summary>
    /// Only marks and reports the row; its level is not touched here.
    /// </summary>
    public void RecordUpgrade(UserWeapon row)
    {
        row.Source = PropertySource.Upgrade;
        _reply.WeaponRelations.Add(row);
    }

    /// <summary>
    /// Serves new and owned armor alike: a missing row is created, then the level is set to the
    /// given value, not raised by it.
    /// </summary>
    public void SetArmor(short id, byte level, PropertySource why)
    {
        UserArmor? row = player.Armors.Find(row => row.ArmorId == id);
        if (row == null)
            player.Armors.Add(row = new() { ArmorId = id });
        row.Level = level;
        row.Source = why;
        _reply.ArmorRelations.Add(row);
    }

    public void AddCharacter(short id, PropertySource why)
    {
        var row = new UserCharacter { CharacterId = id, Source = why };
        player.Characters.Add(row);
        _reply.CharacterRelations.Add(row);
    }

    public void AddDevice(short weaponId, short deviceId, PropertySource why)
    {
        var row = new UserDevice
        {
            WeaponId = weaponId,
            DeviceId = deviceId,
            Source = why,
        };
        player.Devices.Add(row);
        _reply.DeviceRelations.Add(row);
    }

    public void AddConsumable(short id, ConsumableType type, int count, PropertySource why)
    {
        UserConsumable? held = player.Consumable(id);
        if (held == null)
            player.Consumables.Add(held = new() { ConsumableId = id, Type = type });
        // Capped like the currencies. The reply gets a new record with the difference: 3 held and
        // 2 given leave 5 in the player's row and 2 in the reply.
        count = Math.Min(count, int.MaxValue - held.Count);
        held.Count += count;
        _reply.ConsumableRelations.Add(
            new()
            {
                ConsumableId = id,
                Type = type,
                Count = count,
                Source = why,
            }
        );
    }

    public void AddLootBox(short rewardId, int count, PropertySource why)
    {
        UserLootBox? held = player.LootBoxes.Find(row => row.RewardId == rewardId);
        if (held == null)
            player.LootBoxes.Add(held = new() { RewardId = rewardId });
        held.Count += count;
        held.Source = why;
        // Two gifts of the same box in one reply share one line: 1 and then 2, with none held
        // before, show as 3.
        if (!_reply.LootBoxes.Contains(held))
            _reply.LootBoxes.Add(held); // the record holds the new total
    }

    public void RecordLoadout(PropertySource why)
    {
        // Assigned rather than added to a list: the reply carries the whole loadout once, however
        // often this is called.
        player.Loadout.Source = why;
        _reply.EquipmentRelations = player.Loadout;
    }

    public void RecordStatistic(UserCharacterStatistic row) => _reply.CharacterStatistics.Add(row);
}
