using Firearm;

namespace Grimwall;

/// A firearm that fires.
public class WeaponLogic : WeaponSimple
{
    public const float ATTACK_DISTANCE = 300;

    /// Its own copy: what is mounted changes it.
    public WeaponLevel LevelData { get; protected set; }
    public PlayerController Player { get; protected set; }
    public Parameter DamageMultiplier { get; } = new(1);
    public AmmoBase Ammo { get; protected set; }
    public WeaponOwner Owner { get; protected set; }
    /// Whose it was first.
    public int OwnerId { get; protected set; } = int.MinValue;
    public bool Reloading { get; protected set; }
    public bool isActive, isShooting;

    public virtual void Init(PlayerController player, Weapon weapon, MainWeaponData data) => (Player, ItemData) = (player, weapon);
    public virtual bool IsShotPossible() => false;
    public virtual void Shoot() { }
    public virtual void ToggleScope(bool enable) { }

    public void SetActive(bool state) { }
    public void StartShooting() { }
    public void StopShooting() { }
    public void Reload(Action? onComplete, bool autoForced) { }
    public void ForceStopReloading() { }
    public float GetReloadSpeedCoeff() => 1;
    public void ResetOwner() => OwnerId = int.MinValue;
    public bool AddDamageToSend(RayHit hit) => false;
    public void SendAllDamageData() { }
}
public class BurstModeLogic : WeaponLogic;
public class SniperRifleLogic : WeaponLogic;
