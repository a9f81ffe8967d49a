using System.Numerics;

namespace DamageSystem;

/// Describes one hit: its damage, dealer, weapon and position.
public struct DamageInfo
{
    public DamageType DamageType { get; init; }
    public GetterType GetterType { get; init; }
    /// 0 for nobody.
    public int DamageDealerId { get; init; }
    /// The id of the weapon's original owner.
    public int WeaponOwnerId { get; init; }
    public short WeaponId { get; init; }
    /// Self-inflicted damage, which skips the friendly-fire check.
    public bool SelfDamage { get; init; }
    /// Set by the dying side before the kill is announced.
    public int VictimPlayerId { get; set; }
    public ObscuredFloat damage;
    public bool isCritical;
    /// Bypasses armour.
    public bool isClear;
    /// Delivered while the victim's game was judged minimised.
    public bool onPause;
    private float _damagePointX;
    private float _damagePointY;
    private float _damagePointZ;
    private VirtualPlayer? _damageDealer;

    public DamageInfo(float damage, DamageType damageType, Vector3 damagePoint, GetterType getterType, int damageDealerId, short weaponId, int weaponOwnerId, bool selfDamage = false)
    {
        this.damage = damage; DamageType = damageType; GetterType = getterType; DamageDealerId = damageDealerId;
        WeaponId = weaponId; WeaponOwnerId = weaponOwnerId; SelfDamage = selfDamage;
        DamagePoint = damagePoint;
        _ = DamageDealer;
    }

    public Vector3 DamagePoint
    {
        readonly get => new(_damagePointX, _damagePointY, _damagePointZ);
        init { _damagePointX = value.X; _damagePointY = value.Y; _damagePointZ = value.Z; }
    }
    public VirtualPlayer? DamageDealer => DamageDealerId == 0 ? null : _damageDealer ??= Players.GetPlayer(DamageDealerId);
    /// From the hit point to where the dealer stands now.
    public float Distance => DamageDealer?.PlayerGameObject.Alive() is { } dealer ? Vector3.Distance(DamagePoint, dealer.Position) : 0;
}
