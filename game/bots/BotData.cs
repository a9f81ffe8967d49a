namespace Grimwall.Scripts;

/// A bot as everybody builds it.
public class BotData(BotRule rule, short character, PlayerWeaponData weaponData, string name, int team)
{
    public BotRule Rule { get; } = rule;
    public PlayerWeaponData WeaponData { get; } = weaponData;
    /// Empty in the survival mode.
    public string Name { get; } = name;
    public int Team { get; } = team;
    public short Character { get; } = character;
}
