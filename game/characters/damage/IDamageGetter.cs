namespace DamageSystem;

/// <summary>Takes hits: a part of a body, a shield, a mine, a crate.</summary>
public interface IDamageGetter
{
    void RegisterCollider();
    void UnregisterCollider();
    void TakeDamage(DamageInfo damageInfo, RayHit hit);

    /// <summary>Takes damage that bypasses armour.</summary>
    void TakeClearDamage(DamageInfo damageInfo, RayHit hit);
    GetterType TargetType { get; }
    bool IsRealPlayer { get; }

    /// <summary>True if this is an enemy of the local player.</summary>
    bool IsEnemy();
    bool IsEnemyForPlayer(VirtualPlayer? player);
    bool IsDead { get; }
}
