/*
 * The first contact the trigger reports starts a routine, and on the owner's client that routine
 * calls the inherited Explode: at once for an enemy, otherwise after the grenade's DetonationTime.
 */
namespace Grimwall;

/// <summary>A grenade that explodes on hitting an enemy, else some time after its first contact.</summary>
public sealed class ExplosionGrenade : ExplosionBase
{
    [FromTemplate]
    private Trigger trigger;
    private bool _exploded;

    protected override void OnWake()
    {
        trigger.OnEnter += Triggered;
        base.OnWake();
    }

    protected override void OnDestroy() => trigger.OnEnter -= Triggered;

    public override void AwakeIsMine(object?[] instantiationData) { }

    public override void AwakeIsClone(object?[] instantiationData) => this.BecomeCopy();

    private void Triggered(Collider obstacle)
    {
        // Only the first contact counts: a grenade that touches a wall first waits out its delay,
        // even if it meets an enemy meanwhile.
        trigger.OnEnter -= Triggered;
        StartRoutine(Explosion(obstacle));
    }

    private IEnumerator Explosion(Collider obstacle)
    {
        if (!NetworkView.IsMine || _exploded)
            yield break;
        if (!DamageColliders.IsEnemy(obstacle))
            yield return Yielders.WaitForSeconds(Data?.DetonationTime ?? 0);
        _exploded = true;
        Explode(true);
    }
}
