namespace Grimwall;

/// Changes made without the server, to be sent later.
public static class CacheChanges
{
    public static readonly DeviceEquipChanging DeviceEquip = new();
}

public sealed class DeviceEquipChanging
{
    public void Save(UserWeapon weapon) { }
}
