namespace DamageSystem;

/// Takes hits: a part of a body, a shield, a mine, a crate.
public interface IDamageGetter
{
    void RegisterCollider();
    void UnregisterCollider();
    void TakeDamage(DamageInfo damageInfo, RayHit hit);
    /// Past any armour.
    void TakeClearDamage(DamageInfo damageInfo, RayHit hit);
    GetterType TargetType { get; }
    bool IsRealPlayer { get; }
    /// The local player's.
    bool IsEnemy();
    bool IsEnemyForPlayer(VirtualPlayer? player);
    bool IsDead { get; }
}

/// Finds who takes the hit by the collider that was hit.
public static class DamageColliders
{
    public static Dictionary<Collider, IDamageGetter> All { get; } = [];

    /// Nobody shoots at the dead.
    public static bool IsEnemy(Collider? collider) => Find(collider) is { } getter && getter.IsEnemy();
    public static bool IsEnemyForPlayer(Collider? collider, VirtualPlayer player) => Find(collider) is { } getter && getter.IsEnemyForPlayer(player);
    private static IDamageGetter? Find(Collider? collider) => collider is not null && All.TryGetValue(collider, out IDamageGetter? getter) && !getter.IsDead ? getter : null;
}
