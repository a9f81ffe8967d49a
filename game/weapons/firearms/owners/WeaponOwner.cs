namespace Firearm;

/// <summary>Base of the firing strategies, one for each kind of holder: local player, remote player or bot.</summary>
public abstract class WeaponOwner(WeaponLogic weapon)
{
    protected readonly WeaponLogic weaponLogic = weapon;

    /// <summary>What its rays hit.</summary>
    public int AttackLayerMask { get; protected set; }

    public static WeaponOwner GetOwner(WeaponLogic weapon)
    {
        if (weapon.Player is BotController)
            return new Bot(weapon);
        if (!weapon.Player.IsMine)
            return new PlayerClone(weapon);
        return weapon.ItemData.Type == WeaponType.Shotgun ? new ShotgunPlayer(weapon) : new Player(weapon);
    }

    public virtual void Init() { }

    /// <summary>Called when the weapon is equipped or put away.</summary>
    public virtual void SetActive(bool state) { }

    public virtual void StartShooting() { }

    public virtual void Shoot() { }

    public virtual void SetAnimations() { }

    public virtual void OnDestroy() { }

    public virtual void OnEnable() { }

    public virtual void OnDisable() { }

    public virtual void OnFixedStep() { }

    public virtual void OnLateFrame() { }

    /// <summary>After a hit was handed over.</summary>
    public virtual void SendDamage(DamageInfo info) { }

    /// <summary>True while the weapon fires automatically, without the fire button.</summary>
    public virtual bool IsShooting => false;
    public virtual bool IsSeeEnemy => false;
}
