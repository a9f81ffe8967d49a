namespace Grimwall;

/// One weapon as the others in the room see it.
public sealed class MainWeaponData(List<short> deviceIds, short weaponId, int levelRank)
{
    public readonly List<short> DeviceIds = deviceIds;
    public readonly short WeaponId = weaponId;
    public readonly int LevelRank = levelRank;
}
