namespace Grimwall;

/// <summary>Base of the grenades and devices while they are held, before the throw.</summary>
public abstract class BaseProjectileWeaponLogic : Component
{
    public Grenade Data { get; protected set; }
    public PlayerController Player { get; protected set; }

    /// <summary>The health of the thrown projectile.</summary>
    public abstract float GetProjectileHealth();

    /// <summary>Called when the item is equipped or put away.</summary>
    public abstract void SetActive(bool state);
    public abstract void PlayStartSound();
    public abstract void PlayActionSound();
    public abstract void Init(PlayerController player, Grenade grenadeModel);

    /// <summary>Back in the hands, for another throw.</summary>
    public abstract void SetToHands();

    /// <summary>Creates the thrown projectile on all clients.</summary>
    public abstract void CreateProjectile();
}
