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

/// Maps colliders to the damage receivers they belong to.
public static class DamageColliders
{
    public static Dictionary<Collider, IDamageGetter> All { get; } = [];

    /// True if the collider belongs to a living enemy of the local player.
    public static bool IsEnemy(Collider? collider) => Find(collider) is { } getter && getter.IsEnemy();
    public static bool IsEnemyForPlayer(Collider? collider, VirtualPlayer player) => Find(collider) is { } getter && getter.IsEnemyForPlayer(player);
    private static IDamageGetter? Find(Collider? collider) => collider is not null && All.TryGetValue(collider, out IDamageGetter? getter) && !getter.IsDead ? getter : null;
}
