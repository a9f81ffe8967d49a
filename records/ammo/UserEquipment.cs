/*
 * Holds the ids of what the player takes into battle; only the character is required, and null
 * leaves a place empty.
 */
namespace Halcyon.Ammo;

/// <summary>The player's loadout.</summary>
public class UserEquipment : UserEntity, IEntity, IPropertySourceResponse
{
    public short CharacterId { get; set; }
    public short? ArmorId { get; set; }
    public short? PrimaryWeaponId { get; set; }
    public short? SecondaryWeaponId { get; set; }
    public short? GrenadeId { get; set; }
    public short? MedKitId { get; set; }

    [NotMapped]
    public PropertySource Source { get; set; }

    /// <summary>
    /// A shallow copy: the ids are values, so changing them in the copy leaves this loadout as it
    /// was.
    /// </summary>
    public UserEquipment Clone() => (UserEquipment)MemberwiseClone();
}
