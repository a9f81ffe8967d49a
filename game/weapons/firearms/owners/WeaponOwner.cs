namespace Firearm;

/// Base of the firing strategies, one for each kind of holder: local player, remote player or bot.
public abstract class WeaponOwner(WeaponLogic weapon)
{
    protected readonly WeaponLogic weaponLogic = weapon;
    /// What its rays hit.
    public int AttackLayerMask { get; protected set; }

    public static WeaponOwner GetOwner(WeaponLogic weapon)
    {
        if (weapon.Player is BotController) return new Bot(weapon);
        if (!weapon.Player.IsMine) return new PlayerClone(weapon);
        return weapon.ItemData.Type == WeaponType.Shotgun ? new ShotgunPlayer(weapon) : new Player(weapon);
    }

    public virtual void Init() { }
    /// Called when the weapon is equipped or put away.
    public virtual void SetActive(bool state) { }
    public virtual void StartShooting() { }
    public virtual void Shoot() { }
    public virtual void SetAnimations() { }
    public virtual void OnDestroy() { }
    public virtual void OnEnable() { }
    public virtual void OnDisable() { }
    public virtual void OnFixedStep() { }
    public virtual void OnLateFrame() { }
    /// After a hit was handed over.
    public virtual void SendDamage(DamageInfo info) { }
    /// True while the weapon fires automatically, without the fire button.
    public virtual bool IsShooting => false;
    public virtual bool IsSeeEnemy => false;
}
