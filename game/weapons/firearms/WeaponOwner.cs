namespace Firearm;

/// What a firearm does differently depending on who holds it.
public abstract class WeaponOwner(WeaponLogic weapon)
{
    protected readonly WeaponLogic weaponLogic = weapon;
    /// What its rays hit.
    public int AttackLayerMask { get; protected set; }
    public virtual bool IsShooting => false;
    public virtual bool IsSeeEnemy => false;
}
