/*
 * Waits out the swing, then resolves the strike in two steps. A ray along the camera's view comes
 * first, and an enemy or a collider without a damage getter takes the hit. If the ray meets
 * nothing or a friend, a sphere at the end of the reach is searched and the first enemy in it is
 * reported through onDamage. Start keeps the routine so that Stop can break the strike off.
 */
namespace CharacterPrefabSystem;

/// <summary>Finds a melee strike's victim: what lies straight ahead, else the first enemy in reach.</summary>
public sealed class MeleeCalculation(
    PlayerController controller,
    float timeToDamage,
    float damageHeight,
    float distance,
    int layersToHit,
    Action<Collider, Vector3, Vector3, DamageType> onDamage
)
{
    private const float LONGER = 0.5f;
    private const float RADIUS = 0.7f;
    /// <summary>
    /// Shared by the instances and overwritten by a query: entries past its count are stale, and at
    /// most 15 colliders are considered.
    /// </summary>
    private static readonly Collider[] _overlapColliders = new Collider[15];
    private readonly Node _lookAtTarget = controller.PlayerCamera.Node;
    private Routine? _attack;

    public void Start() => _attack = controller.StartRoutine(Attack());

    public void Stop() => controller.StopRoutine(_attack);

    private IEnumerator Attack()
    {
        yield return Yielders.WaitForSeconds(timeToDamage);
        // Read after the wait, so the strike follows where the player stands and looks when the
        // damage falls.
        Vector3 from = controller.Node.Position + new Vector3(0, damageHeight, 0),
            ahead = _lookAtTarget.Forward;
        if (Physics.Ray(from, ahead, out RayHit hit, distance + LONGER, layersToHit) && CheckRaycast(hit.Collider))
        {
            onDamage(hit.Collider, hit.Point, hit.Normal, DamageType.Melee);
            yield break;
        }
        Vector3 reach = from + ahead * distance;
        int count = Physics.OverlapSphere(reach, RADIUS, _overlapColliders, layersToHit);
        for (int i = 0; i < count; i++)
        {
            if (!DamageColliders.All.TryGetValue(_overlapColliders[i], out IDamageGetter? target))
                continue;
            if (!target.IsEnemyForPlayer(controller.VirtualPlayer))
                continue;
            // An overlap gives no contact point, so the sphere's centre and the reversed view
            // direction stand in for it.
            onDamage(_overlapColliders[i], reach, -ahead, DamageType.Melee);
            yield break;
        }
    }

    /// <summary>A wall ends the strike, a friend doesn't.</summary>
    private bool CheckRaycast(Collider collider) =>
        !DamageColliders.All.TryGetValue(collider, out IDamageGetter? target)
        || target.IsEnemyForPlayer(controller.VirtualPlayer);
}
