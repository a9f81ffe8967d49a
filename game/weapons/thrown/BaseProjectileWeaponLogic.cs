namespace Grimwall;

/// Base of the grenades and devices while they are held, before the throw.
public abstract class BaseProjectileWeaponLogic : Component
{
    public Grenade Data { get; protected set; }
    public PlayerController Player { get; protected set; }

    /// The health of the thrown projectile.
    public abstract float GetProjectileHealth();
    /// Called when the item is equipped or put away.
    public abstract void SetActive(bool state);
    public abstract void PlayStartSound();
    public abstract void PlayActionSound();
    public abstract void Init(PlayerController player, Grenade grenadeModel);
    /// Back in the hands, for another throw.
    public abstract void SetToHands();
    /// Creates the thrown projectile on all clients.
    public abstract void CreateProjectile();
}
