namespace Grimwall;

/// A grenade or device while it is held.
public abstract class BaseProjectileWeaponLogic : Component
{
    public Grenade Data { get; protected set; }
    public PlayerController Player { get; protected set; }

    /// Of what is thrown.
    public abstract float GetProjectileHealth();
    /// Into the hands or away.
    public abstract void SetActive(bool state);
    public abstract void PlayStartSound();
    public abstract void PlayActionSound();
    public abstract void Init(PlayerController player, Grenade grenadeModel);
    /// Back in the hands, for another throw.
    public abstract void SetToHands();
    /// For everybody in the room.
    public abstract void CreateProjectile();
}
