namespace Grimwall;

/// A grenade or device while it is held.
public abstract class BaseProjectileWeaponLogic : Component
{
    public Grenade Data { get; protected set; }
    public PlayerController Player { get; protected set; }
}
