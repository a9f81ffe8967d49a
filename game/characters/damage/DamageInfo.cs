namespace DamageSystem;

/// <summary>Describes one hit: its damage, dealer, weapon and position.</summary>
public struct DamageInfo
{
    public DamageType DamageType { get; init; }
    public GetterType GetterType { get; init; }

    /// <summary>0 for nobody.</summary>
    public int DamageDealerId { get; init; }

    /// <summary>The id of the weapon's original owner.</summary>
    public int WeaponOwnerId { get; init; }
    public short WeaponId { get; init; }

    /// <summary>Self-inflicted damage, which skips the friendly-fire check.</summary>
    public bool SelfDamage { get; init; }

    /// <summary>Set by the dying side before the kill is announced.</summary>
    public int VictimPlayerId { get; set; }
    public ObscuredFloat damage;
    public bool isCritical;

    /// <summary>Bypasses armour.</summary>
    public bool isClear;

    /// <summary>Delivered while the victim's game was judged minimised.</summary>
    public bool onPause;
    private float _damagePointX;
    private float _damagePointY;
    private float _damagePointZ;
    private VirtualPlayer? _damageDealer;

    public DamageInfo(
        float damage,
        DamageType damageType,
        Vector3 damagePoint,
        GetterType getterType,
        int damageDealerId,
        short weaponId,
        int weaponOwnerId,
        bool selfDamage = false
    )
    {
        this.damage = damage;
        DamageType = damageType;
        GetterType = getterType;
        DamageDealerId = damageDealerId;
        WeaponId = weaponId;
        WeaponOwnerId = weaponOwnerId;
        SelfDamage = selfDamage;
        DamagePoint = damagePoint;
        _ = DamageDealer;
    }

    public Vector3 DamagePoint
    {
        readonly get => new(_damagePointX, _damagePointY, _damagePointZ);
        init
        {
            _damagePointX = value.X;
            _damagePointY = value.Y;
            _damagePointZ = value.Z;
        }
    }
    public VirtualPlayer? DamageDealer =>
        DamageDealerId == 0 ? null : _damageDealer ??= Players.GetPlayer(DamageDealerId);

    /// <summary>From the hit point to where the dealer stands now.</summary>
    public float Distance =>
        DamageDealer?.PlayerGameObject.Alive() is { } dealer ? Vector3.Distance(DamagePoint, dealer.Position) : 0;
}
