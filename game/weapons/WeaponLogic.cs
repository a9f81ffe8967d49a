namespace Grimwall;

/// A firearm that fires.
public class WeaponLogic : WeaponSimple
{
    public WeaponLevel LevelData { get; protected set; }
}
