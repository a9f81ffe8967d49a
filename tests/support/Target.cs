/// <summary>
/// Stands in for something that can be hit and records each hit in Hits instead of losing health.
/// Waking enters its collider in DamageColliders.All and destruction removes it, so its node needs
/// a Collider; clear damage is stored as a copy with isClear set.
/// </summary>
public sealed class Target : Component, IDamageGetter
{
    public readonly List<DamageInfo> Hits = [];
    public GetterType TargetType { get; set; }
    public bool Enemy;
    public bool IsRealPlayer => false;
    public bool IsDead => false;

    public bool IsEnemy() => Enemy;

    public bool IsEnemyForPlayer(VirtualPlayer? player) => Enemy;

    protected override void OnWake() => RegisterCollider();

    protected override void OnDestroy() => UnregisterCollider();

    public void RegisterCollider() => DamageColliders.All[Get<Collider>()!] = this;

    public void UnregisterCollider() => DamageColliders.All.Remove(Get<Collider>()!);

    public void TakeDamage(DamageInfo damageInfo, RayHit hit) => Hits.Add(damageInfo);

    public void TakeClearDamage(DamageInfo damageInfo, RayHit hit) => Hits.Add(damageInfo with { isClear = true });
}
