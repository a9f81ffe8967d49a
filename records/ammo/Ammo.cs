/*
 * Defines what a player owns and wears, as entities that hold one user's rows, together with the
 * enums and small interfaces that the item types share. Code that handles items in general goes
 * through interfaces such as IUserItem, to which each owned item maps its own id column. Source is
 * marked NotMapped in these entities, so it travels with an object but isn't stored in the
 * database.
 */
namespace Halcyon.Ammo;

/// <summary>
/// The numbers are the stored and sent form, as the Json options have no converter for enum names.
/// Keep them when adding a slot; 3 is unassigned.
/// </summary>
public enum SlotType : byte
{
    Undefined = 0,
    WeaponPrimary = 1,
    WeaponSecondary = 2,
    Grenade = 4,
    MedKit = 5,
    Armor = 6,
    Character = 7,
}

public enum RarityType : byte { Common = 0, Uncommon = 1, Rare = 2, Epic = 3, Legendary = 4, Cult = 5 }

public enum SkinSlot : byte { Undefined = 0, Head = 1, Body = 2 }

public interface IUserUpgradableItem : IUserItem
{
    byte Level { get; set; }
}

public interface IUpgradableItemModel<TLevel>
{
    List<TLevel> Levels { get; set; }
}

public interface IPrefabOwner
{
    string Prefab { get; set; }
}

public interface IUnlockLevel
{
    byte UnlockLevel { get; set; }
}

/// <summary>Shards held for one item.</summary>
public class UserShard : UserEntity, IEntity, IPropertySourceResponse
{
    /// <summary>
    /// An id has meaning only together with ItemType, which tells the kind of item.
    /// </summary>
    public short ItemId { get; set; }
    public ItemType ItemType { get; set; }
    public short Count { get; set; }
    [NotMapped] public PropertySource Source { get; set; }
}

/// <summary>Shards for any weapon of one type.</summary>
public class UserUniversalShard : UserEntity, IEntity, IPropertySourceResponse
{
    public WeaponType WeaponType { get; set; }
    public short Count { get; set; }
    [NotMapped] public PropertySource Source { get; set; }
}

public class UserArmor : UserEntity, IEntity, IPropertySourceResponse, IUserUpgradableItem
{
    public short ArmorId { get; set; }
    public byte Level { get; set; }
    [NotMapped] public PropertySource Source { get; set; }

    /// <summary>
    /// Implemented explicitly, so ItemId is visible only through the interface. It reads and writes
    /// ArmorId and holds no value of its own, so the two can't differ.
    /// </summary>
    short IUserItem.ItemId { get => ArmorId; set => ArmorId = value; }
}

/// <summary>The player's loadout.</summary>
public class UserEquipment : UserEntity, IEntity, IPropertySourceResponse
{
    public short CharacterId { get; set; }
    /// <summary>
    /// Null leaves the slot empty; this holds for the ids down to MedKitId, while CharacterId must
    /// have a value.
    /// </summary>
    public short? ArmorId { get; set; }
    public short? PrimaryWeaponId { get; set; }
    public short? SecondaryWeaponId { get; set; }
    public short? GrenadeId { get; set; }
    public short? MedKitId { get; set; }
    [NotMapped] public PropertySource Source { get; set; }

    /// <summary>
    /// A shallow copy. The properties declared here hold plain values, so changing a slot in the
    /// copy leaves this loadout as it was.
    /// </summary>
    public UserEquipment Clone() => (UserEquipment)MemberwiseClone();
}

public class UserCharacter : UserEntity, IEntity, IPropertySourceResponse, IUserItem
{
    public short CharacterId { get; set; }
    [NotMapped] public PropertySource Source { get; set; }

    short IUserItem.ItemId { get => CharacterId; set => CharacterId = value; }
}

/// <summary>Totals of one character; in a report, the counts of one battle.</summary>
public class UserCharacterStatistic : UserEntity, IEntity, IPropertySourceResponse
{
    public short CharacterId { get; set; }
    public int Kills { get; set; }
    public int Deaths { get; set; }
    public int MatchWins { get; set; }
    public int MatchLoses { get; set; }
    /// <summary>
    /// Stored on its own and not computed from wins and loses, so whoever updates those must update
    /// this too.
    /// </summary>
    public int MatchTotal { get; set; }
    public int SecondsPlayed { get; set; }
    [NotMapped] public PropertySource Source { get; set; }
}
