/*
 * Two thrown explosives, and the step that makes their remote copies passive. Both subscribe to
 * their trigger and then call the base OnWake, which picks AwakeIsMine or AwakeIsClone. A contact
 * starts a routine that ends in the inherited Explode, and the IsMine checks let only the owner's
 * client get that far.
 */
using System.Collections;

namespace Grimwall;

/// A grenade that explodes on hitting an enemy, else some time after its first contact.
public sealed class ExplosionGrenade : ExplosionBase
{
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
        trigger.OnEnter -= Triggered;
        StartRoutine(Explosion(obstacle));
    }
    private IEnumerator Explosion(Collider obstacle)
    {
        if (!NetworkView.IsMine || _exploded) yield break;
        // An enemy skips the wait altogether; with any other obstacle the routine sleeps here and
        // explodes wherever the grenade has got to by then.
        if (!DamageColliders.IsEnemy(obstacle)) yield return Yielders.WaitForSeconds(Data?.DetonationTime ?? 0);
        _exploded = true;
        Explode(true);
    }
}

/// An EMP grenade: waits until it lies still, then sends three pulses.
public sealed class ExplosionGrenadeEMP : ExplosionBase
{
    private const float VELOCITY_THRESHOLD = 0.5f, DELAY = 1.5f;
    private const int ITERATIONS = 3, FRAMES_TO_STOP = 10;

    private Body rigidBody;
    private Trigger trigger;
    private int _framesCounter;
    private bool _exploded;

    protected override void OnWake()
    {
        trigger.OnEnter += Triggered;
        trigger.OnStay += Triggered;
        base.OnWake();
    }
    protected override void OnDestroy()
    {
        trigger.OnEnter -= Triggered;
        trigger.OnStay -= Triggered;
    }

    public override void AwakeIsMine(object?[] instantiationData) { }
    public override void AwakeIsClone(object?[] instantiationData) => this.BecomeCopy();

    private void Triggered(Collider obstacle)
    {
        if (!NetworkView.IsMine || _exploded) return;
        // A fast contact, or one with the local player's own node, starts the count again, so the
        // slow contacts must come in a row: ten raise the counter and the eleventh starts the
        // pulses.
        if (rigidBody.Velocity.LengthSquared() > VELOCITY_THRESHOLD || obstacle.Node == GlobalVariables.myPlayer) _framesCounter = 0;
        else if (_framesCounter >= FRAMES_TO_STOP) StartRoutine(Pulses());
        else _framesCounter++;
    }
    private IEnumerator Pulses()
    {
        // Should a second routine have been started, it ends here, so the three pulses run once.
        if (_exploded) yield break;
        _exploded = true;
        for (int i = 0; i < ITERATIONS; i++)
        {
            // Pulses come at 0, 1.5 and 3 seconds. The first alone is announced to all clients,
            // and the last destroys the node.
            Explode(needToDestroy: i == ITERATIONS - 1, isSeen: i == 0);
            alreadyAffectedPlayers.Clear();
            yield return Yielders.WaitForSeconds(DELAY);
        }
    }
}

internal static class Copies
{
    /// Turns the grenade into a remote copy, which only network updates move.
    public static void BecomeCopy(this ExplosionBase grenade)
    {
        // With its collider off and its body gone, a copy neither bumps into things nor falls by
        // itself.
        if (grenade.Get<Collider>() is { } collider) collider.Enabled = false;
        grenade.Get<Body>()?.Destroy();
    }
}
