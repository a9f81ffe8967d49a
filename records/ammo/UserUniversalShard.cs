namespace Halcyon.Ammo;

/// <summary>Shards for any weapon of one type.</summary>
public class UserUniversalShard : UserEntity, IEntity, IPropertySourceResponse
{
    public WeaponType WeaponType { get; set; }
    public short Count { get; set; }

    [NotMapped]
    public PropertySource Source { get; set; }
}
