namespace Firearm;

/// What a firearm does differently depending on who holds it.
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
    /// Into the hands or away.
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
    /// Fires without the button.
    public virtual bool IsShooting => false;
    public virtual bool IsSeeEnemy => false;
}
