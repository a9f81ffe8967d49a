using System.Numerics;

namespace Grimwall;

public enum DamageType { Common = 0, Explosion = 1, EMP = 2, SmokeDOT = 3, HealerDOT = 4, ClaymoreDOT = 5, AssaultUltaDOT = 6, Melee = 7 }

/// The kind of body part that was hit.
public enum GetterType { Common = 0, Head = 1 }

/// One hit. Copied whole wherever it goes.
public struct DamageInfo
{
    public DamageType DamageType { get; private set; }
    public GetterType GetterType { get; private set; }
    /// 0 for nobody.
    public int DamageDealerId { get; private set; }
    /// The one the weapon belonged to first.
    public int WeaponOwnerId { get; private set; }
    public short WeaponId { get; private set; }
    /// What a character does to itself: friend or foe isn't asked.
    public bool SelfDamage { get; private set; }
    /// Set by the dying side before the kill is announced.
    public short VictimPlayerId { get; set; }
    public float damage;
    public bool isCritical;
    /// Bypasses armour.
    public bool isClear;
    /// Delivered while the victim's game was judged minimised.
    public bool onPause;
    private readonly float _damagePointX, _damagePointY, _damagePointZ;
    private VirtualPlayer? _damageDealer;

    public DamageInfo(float damage, DamageType damageType, Vector3 damagePoint, GetterType getterType, int damageDealerId, short weaponId, int weaponOwnerId, bool selfDamage = false)
    {
        (this.damage, DamageType, GetterType, DamageDealerId) = (damage, damageType, getterType, damageDealerId);
        (WeaponId, WeaponOwnerId, SelfDamage) = (weaponId, weaponOwnerId, selfDamage);
        (_damagePointX, _damagePointY, _damagePointZ) = (damagePoint.X, damagePoint.Y, damagePoint.Z);
        _ = DamageDealer;
    }

    public readonly Vector3 DamagePoint => new(_damagePointX, _damagePointY, _damagePointZ);
    public VirtualPlayer? DamageDealer => DamageDealerId == 0 ? null : _damageDealer ??= Players.GetPlayer(DamageDealerId);
    /// From the hit point to where the dealer stands now.
    public float Distance => DamageDealer?.PlayerGameObject.Alive() is { } dealer ? Vector3.Distance(DamagePoint, dealer.Position) : 0;
}
