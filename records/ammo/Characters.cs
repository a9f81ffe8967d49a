/*
 * Describes the catalog's side of characters: what can be bought, with which skins, parameters and
 * weapons. Skins, parameters and weapon links point back to their character by CharacterId.
 */
namespace Halcyon.Ammo.Characters;

public class Character : ShopItem, IHavePrice, IEntity
{
    /// <summary>
    /// Names the kind of thing to pay with, not an amount; the amount is PriceValue, and both it
    /// and PriceId may be null.
    /// </summary>
    public ItemType Price { get; set; }
    public short? PriceId { get; set; }
    public int? PriceValue { get; set; }
    public string Prefab { get; set; }

    /// <summary>Characters that the player must own before this one can be bought.</summary>
    public byte CharactersToUnlock { get; set; }
    public bool Playable { get; set; }
    public ItemType? ItemTypeForShards { get; set; }
    /// <summary>
    /// Has no initial value, so like Parameters it is null until a loader or deserializer fills it.
    /// </summary>
    public List<CharacterSkin> AvailableSkins { get; set; }
    public List<CharacterParameter> Parameters { get; set; }
}

/// <summary>A number that the character's abilities look up by name.</summary>
public class CharacterParameter : CatalogModel, IEntity
{
    public short CharacterId { get; set; }
    public float Value { get; set; }
}

public class CharacterSkin : ShopItem, IHavePrice, IPrefabOwner, IEntity
{
    public string Prefab { get; set; }
    public SkinSlot Slot { get; set; }
    public bool Default { get; set; }
    public short CharacterId { get; set; }
    public ItemType Price { get; set; }
    public short? PriceId { get; set; }
    public int? PriceValue { get; set; }
    public ItemType? ItemTypeForShards { get; set; }
}

public class CharacterWeapon : CatalogModel, IEntity
{
    public short CharacterId { get; set; }
    public short WeaponId { get; set; }
    public SlotType Slot { get; set; }
    public bool IsDefault { get; set; }
    public bool IsEquipDefault { get; set; }

    /// <summary>
    /// Built from both ids at each read: character 3 with weapon 12 gives Char_3_Wep_12. It changes
    /// when either id does.
    /// </summary>
    public override string Name => $"Char_{CharacterId}_Wep_{WeaponId}";
}
