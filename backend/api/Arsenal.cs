/*
 * Each public method answers one request: it reads fields through the Call, throws a Refusal when
 * a condition fails, changes the player's state and returns a reply. Purchases go through
 * call.Changes, which takes the payment before the item is added, and they return its Reply. The
 * equip routes write straight to the loadout or the weapon and return only NotError. Refuse is the
 * shared guard, Upgrade holds the level rules for weapons and armor, and Fitting and Mount hold
 * those for devices.
 */
namespace Backend;

/// <summary>
/// The routes for buying, upgrading and equipping. Prices and conditions come from the catalogs, not the game.
/// </summary>
public static class Arsenal
{
    /// <summary>
    /// Bounds a single purchase to 1 through 99 packs, which also limits the product computed from
    /// it in BuyConsumable.
    /// </summary>
    private const int MostPacks = 99;

    /// <summary>A row for every item of the kind, so that a purchase always adds to one.</summary>
    public static object ConsumablesOfType(Call call)
    {
        ConsumableType type = call.Member<ConsumableType>("consumableType");
        // Any type other than Grenade gets the med kit ids.
        IEnumerable<short> items =
            type == ConsumableType.Grenade ? call.Catalogs.All.Grenades.Keys : call.Catalogs.All.MedKits.Keys;
        // A row made up for an item the player has no row for goes only into the reply; it isn't
        // added to his profile.
        return items
            .Select(id => call.Player.Consumable(id) ?? new UserConsumable { ConsumableId = id, Type = type })
            .ToList();
    }

    /// <summary>
    /// One id is sent for all slots, and the slot decides which collection it refers to. Each case
    /// requires both that the player has the item and that the catalog knows it, before the loadout
    /// is touched.
    /// </summary>
    public static object EquipSlot(Call call)
    {
        Player player = call.Player;
        short id = call.Short("itemId");
        switch (call.Member<SlotType>("slot"))
        {
            case SlotType.WeaponPrimary:
                player.Loadout.PrimaryWeaponId = OwnWeapon(call, id, SlotType.WeaponPrimary);
                break;
            case SlotType.WeaponSecondary:
                player.Loadout.SecondaryWeaponId = OwnWeapon(call, id, SlotType.WeaponSecondary);
                break;
            case SlotType.Grenade:
                // Without a row the type is null, which differs from Grenade, so a missing row and
                // a med kit's row are refused by the same test.
                Refuse(
                    player.Consumable(id)?.Type != ConsumableType.Grenade
                        || !call.Catalogs.All.Grenades.ContainsKey(id),
                    ErrorCode.NotOwnConsumableEquip
                );
                player.Loadout.GrenadeId = id;
                break;
            case SlotType.MedKit:
                Refuse(
                    player.Consumable(id)?.Type != ConsumableType.MedKit || !call.Catalogs.All.MedKits.ContainsKey(id),
                    ErrorCode.NotOwnConsumableEquip
                );
                player.Loadout.MedKitId = id;
                break;
            case SlotType.Armor:
                Refuse(
                    !player.Armors.Exists(row => row.ArmorId == id) || !call.Catalogs.All.Armors.ContainsKey(id),
                    ErrorCode.NotOwnArmorEquip
                );
                player.Loadout.ArmorId = id;
                break;
            case SlotType.Character:
                Refuse(
                    !player.Characters.Exists(row => row.CharacterId == id)
                        || !call.Catalogs.All.Characters.ContainsKey(id),
                    ErrorCode.NotOwnCharacterEquip
                );
                player.Loadout.CharacterId = id;
                break;
            // Member has already refused numbers outside the enumeration; this catches defined
            // slots that have no case here.
            default:
                throw new Refusal(ErrorCode.NotCorrectParams);
        }
        return ErrorCode.NotError;
    }

    /// <summary>
    /// Returns the id it was given, so that the caller's assignment runs only when both checks have
    /// passed.
    /// </summary>
    private static short OwnWeapon(Call call, short id, SlotType slot)
    {
        Refuse(call.Player.Weapon(id) == null, ErrorCode.NotOwnWeaponEquip);
        // A weapon missing from the catalog yields null here, which never equals the slot, so it
        // is refused like a weapon of the other slot.
        Refuse(call.Catalogs.All.Weapons.GetValueOrDefault(id)?.Slot != slot, ErrorCode.NotAvailableWeaponEquip);
        return id;
    }

    /// <summary>Buying a weapon is upgrading it to its first level.</summary>
    public static object UpgradeWeapon(Call call)
    {
        // The level id alone is enough: the catalog entry carries both the level and the weapon it
        // belongs to.
        if (!call.Catalogs.WeaponLevels.TryGetValue(call.Short("levelId"), out var found))
            throw new Refusal(ErrorCode.WeaponLevelNotFound);
        UserWeapon? owned = call.Player.Weapon(found.Weapon.Id);
        // A weapon not owned counts as level 0, so only level 1 gets through. AddWeapon below
        // therefore needs no level.
        Upgrade(call, found.Level, owned?.Level ?? 0, ItemType.Weapon);
        if (owned == null)
            call.Changes.AddWeapon(found.Weapon, PropertySource.AmmunitionPay);
        else
        {
            owned.Level = found.Level.Number;
            call.Changes.RecordUpgrade(owned);
        }
        return call.Changes.Reply;
    }

    public static object UpgradeArmor(Call call)
    {
        if (!call.Catalogs.ArmorLevels.TryGetValue(call.Short("levelId"), out var found))
            throw new Refusal(ErrorCode.ItemLevelNotFound);
        // No row means level 0, as with weapons. SetArmor then handles both the first purchase and
        // later upgrades, and only the recorded source differs.
        byte owned = call.Player.Armors.Find(row => row.ArmorId == found.Armor.Id)?.Level ?? 0;
        Upgrade(call, found.Level, owned, ItemType.Armor);
        call.Changes.SetArmor(
            found.Armor.Id,
            found.Level.Number,
            owned == 0 ? PropertySource.AmmunitionBuy : PropertySource.Upgrade
        );
        return call.Changes.Reply;
    }

    /// <summary>One level after the other, from the player's level that unlocks it.</summary>
    private static void Upgrade(Call call, IUpgradeForItem level, byte owned, ItemType type)
    {
        // With level 3 owned, 3 or lower is refused as already done, 5 as not available, and 4
        // passes if the profile's level is high enough. The sum is an int, so it can't wrap round
        // at 255.
        Refuse(level.Number <= owned, ErrorCode.UpgradeAlready);
        Refuse(
            level.Number > owned + 1 || call.Player.Profile.Level < level.UnlockLevel,
            ErrorCode.UpgradeNotAvailable
        );
        // The last step, after all level checks and before the callers grant anything: an
        // exception here leaves the item ungranted.
        call.Changes.Pay(level, owned == 0 ? PropertySource.AmmunitionPay : PropertySource.Upgrade, type, level.ItemId);
    }

    /// <summary>The game puts the new character on by itself, so it is equipped here too.</summary>
    public static object BuyCharacter(Call call)
    {
        short id = call.Short("characterId");
        Character? character = call.Catalogs.All.Characters.GetValueOrDefault(id);
        // The pattern also fails for null, so an unknown id is refused here and the character can
        // be used without a null check below.
        Refuse(character is not { Playable: true }, ErrorCode.CharacterNotAllowed);
        Refuse(call.Player.Characters.Exists(row => row.CharacterId == id), ErrorCode.ItemLAlreadyBuy);
        // Counts the characters owned before this purchase: a requirement of 3 needs three others
        // already.
        Refuse(call.Player.Characters.Count < character!.CharactersToUnlock, ErrorCode.NotEnoughCharacters);
        call.Changes.Pay(character, PropertySource.AmmunitionPay, ItemType.Character, id);
        call.Changes.AddCharacter(id, PropertySource.AmmunitionBuy);
        // The loadout must hold the new character before RecordLoadout is called.
        call.Player.Loadout.CharacterId = id;
        call.Changes.RecordLoadout(PropertySource.Equip);
        return call.Changes.Reply;
    }

    /// <summary>The game mounts the new device by itself, so it is mounted here too.</summary>
    public static object BuyDevice(Call call)
    {
        var (weapon, device) = Fitting(call, call.Short("weaponId"), call.Short("deviceId"));
        // Ownership is looked up by weapon and device together, so having a device for one weapon
        // doesn't stand for another.
        Refuse(call.Player.Owns(weapon.WeaponId, device.Id), ErrorCode.ItemLAlreadyBuy);
        Refuse(call.Player.Profile.Level < device.UnlockLevel, ErrorCode.UpgradeNotAvailable);
        call.Changes.Pay(device, PropertySource.AmmunitionPay, ItemType.Device, device.Id);
        call.Changes.AddDevice(weapon.WeaponId, device.Id, PropertySource.AmmunitionBuy);
        weapon.EquipDevice(device.Id, device.Slot);
        return call.Changes.Reply;
    }

    public static object EquipDevice(Call call)
    {
        Mount(call, call.Short("weaponId"), call.Short("deviceId"));
        return ErrorCode.NotError;
    }

    /// <summary>
    /// Needs only an owned weapon; the catalog isn't asked. A device that isn't mounted changes
    /// nothing and is still answered with NotError.
    /// </summary>
    public static object UnequipDevice(Call call)
    {
        short deviceId = call.Short("deviceId");
        UserWeapon weapon = call.Player.Weapon(call.Short("weaponId")) ?? throw new Refusal(ErrorCode.ItemNotOwned);
        foreach (var (slot, mounted) in weapon.GetEquippedDevices())
            if (mounted == deviceId)
                weapon.UnEquipDevice(slot);
        return ErrorCode.NotError;
    }

    /// <summary>
    /// What was mounted while the game was offline. The rows say much about a weapon; only the devices count, each
    /// checked.
    /// </summary>
    public static object EquipDevices(Call call)
    {
        foreach (UserWeapon? sent in call.Data<List<UserWeapon?>>())
        {
            if (sent == null || call.Player.Weapon(sent.WeaponId) is not UserWeapon weapon)
                throw new Refusal(ErrorCode.ItemNotOwned);
            // The weapon is cleared first, so the sent devices replace what was mounted instead of
            // adding to it, and an empty set leaves it bare. Weapons not in the list keep theirs.
            weapon.SetEquippedDevices(new Dictionary<WeaponDeviceSlot, short>());
            // Only the device ids are used. The slots sent with them are ignored, since Mount
            // takes each slot from the catalog.
            foreach (short device in sent.GetEquippedDevices().Values)
                Mount(call, sent.WeaponId, device);
        }
        return ErrorCode.NotError;
    }

    private static void Mount(Call call, short weaponId, short deviceId)
    {
        var (weapon, device) = Fitting(call, weaponId, deviceId);
        Refuse(!call.Player.Owns(weaponId, deviceId), ErrorCode.ItemNotOwned);
        weapon.EquipDevice(deviceId, device.Slot);
    }

    /// <summary>
    /// Finds the player's weapon and the catalog's device and requires that the device lists this
    /// weapon. It doesn't ask whether the device is owned: BuyDevice needs it not to be, Mount
    /// needs it to be.
    /// </summary>
    private static (UserWeapon Weapon, Device Device) Fitting(Call call, short weaponId, short deviceId)
    {
        UserWeapon weapon = call.Player.Weapon(weaponId) ?? throw new Refusal(ErrorCode.ItemNotOwned);
        Device? device = call.Catalogs.All.Devices.GetValueOrDefault(deviceId);
        Refuse(device == null || !device.Weapons.Exists(link => link.WeaponId == weaponId), ErrorCode.DeviceNotAllowed);
        return (weapon, device!);
    }

    public static object BuyConsumable(Call call)
    {
        ConsumableType type = call.Member<ConsumableType>("consumableType");
        short id = call.Short("consumableItemId");
        int packs = call.Int("packCount");
        Refuse(packs is < 1 or > MostPacks, ErrorCode.NotCorrectParams);
        Consumable item = call.Catalogs.Consumable(id, type) ?? throw new Refusal(ErrorCode.ItemNotFound);
        Refuse(call.Player.Profile.Level < item.UnlockLevel, ErrorCode.UpgradeNotAvailable);
        // The cast keeps the number, so each ConsumableType must have the same value as its
        // counterpart in ItemType.
        call.Changes.Pay(item, PropertySource.AmmunitionPay, (ItemType)type, id, packs);
        // The count is in single items, not packs: 3 packs of 5 add 15.
        call.Changes.AddConsumable(id, type, packs * item.PackCount, PropertySource.AmmunitionBuy);
        return call.Changes.Reply;
    }

    /// <summary>The game has lowered its own count already and doesn't apply the reply.</summary>
    public static object SpendConsumable(Call call)
    {
        UserConsumable? held = call.Player.Consumable(call.Short("consumableItemId"));
        int count = call.Int("count");
        // The count is negated below, so a negative one would add items: -5 would become +5.
        Refuse(count < 1, ErrorCode.NotCorrectParams);
        // Holding 2 and spending 3 is refused, so the count can't fall below zero. The null check
        // comes first and allows the use of held afterwards.
        Refuse(held == null || held.Count < count, ErrorCode.ConsumableNotBelong);
        call.Changes.AddConsumable(held!.ConsumableId, held.Type, -count, PropertySource.Undefined);
        return call.Changes.Reply;
    }

    private static void Refuse(bool condition, ErrorCode code)
    {
        if (condition)
            throw new Refusal(code);
    }
}
