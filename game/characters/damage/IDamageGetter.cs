namespace DamageSystem;

/// Takes hits: a part of a body, a shield, a mine, a crate.
public interface IDamageGetter
{
    void RegisterCollider();
    void UnregisterCollider();
    void TakeDamage(DamageInfo damageInfo, RayHit hit);
    /// Takes damage that bypasses armour.
    void TakeClearDamage(DamageInfo damageInfo, RayHit hit);
    GetterType TargetType { get; }
    bool IsRealPlayer { get; }
    /// True if this is an enemy of the local player.
    bool IsEnemy();
    bool IsEnemyForPlayer(VirtualPlayer? player);
    bool IsDead { get; }
}
