/*
 * On the owner's client each trigger contact, entering or staying, either resets a counter or,
 * while the grenade is slow, raises it. Once ten slow contacts have been counted, the next one
 * starts Pulses, which explodes three times, 1.5 seconds apart, and lets the last explosion
 * destroy the node.
 */
namespace Grimwall;

/// <summary>An EMP grenade: waits until it lies still, then sends three pulses.</summary>
public sealed class ExplosionGrenadeEMP : ExplosionBase
{
    /// <summary>
    /// Compared with the squared speed, so the grenade counts as slow up to about 0.71 units a
    /// second.
    /// </summary>
    private const float VELOCITY_THRESHOLD = 0.5f;
    private const float DELAY = 1.5f;
    private const int ITERATIONS = 3;
    private const int FRAMES_TO_STOP = 10;

    [FromTemplate]
    private Body rigidBody;

    [FromTemplate]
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
        if (!NetworkView.IsMine || _exploded)
            return;
        if (rigidBody.Velocity.LengthSquared() > VELOCITY_THRESHOLD || obstacle.Node == GlobalVariables.myPlayer)
            _framesCounter = 0;
        else if (_framesCounter >= FRAMES_TO_STOP)
            StartRoutine(Pulses());
        else
            _framesCounter++;
    }

    private IEnumerator Pulses()
    {
        if (_exploded)
            yield break;
        _exploded = true;
        for (int i = 0; i < ITERATIONS; i++)
        {
            Explode(needToDestroy: i == ITERATIONS - 1, isSeen: i == 0);
            // Explode skips players already in this list, so without clearing it the later pulses
            // would miss whoever the first one hit.
            alreadyAffectedPlayers.Clear();
            yield return Yielders.WaitForSeconds(DELAY);
        }
    }
}
