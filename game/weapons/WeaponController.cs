namespace Grimwall;

/// What a character carries.
public class WeaponController : Component
{
    /// None when the active slot holds no weapon.
    public WeaponLogic? CurrentWeapon => null;
}
