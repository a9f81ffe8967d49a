namespace DamageSystem;

/// <summary>Maps colliders to the damage receivers they belong to.</summary>
public static class DamageColliders
{
    /// <summary>The size of a buffer that holds the hit boxes of all fighters of a room, and what stands round them.</summary>
    public const int FULL_ROOM = 256;

    public static Dictionary<Collider, IDamageGetter> All { get; } = [];

    /// <summary>True if the collider belongs to a living enemy of the local player.</summary>
    public static bool IsEnemy(Collider? collider) => Find(collider) is { } getter && getter.IsEnemy();

    public static bool IsEnemyForPlayer(Collider? collider, VirtualPlayer player) =>
        Find(collider) is { } getter && getter.IsEnemyForPlayer(player);

    private static IDamageGetter? Find(Collider? collider) =>
        collider is not null && All.TryGetValue(collider, out IDamageGetter? getter) && !getter.IsDead ? getter : null;
}
