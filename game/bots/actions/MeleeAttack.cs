/*
 * Start activates the melee trigger and runs Strike, which attacks when the trigger has fired and
 * the target is within reach. Each strike holds Locked for a second, so that the controller can't
 * switch actions in the middle of it.
 */
namespace BotLogic;

/// <summary>Bot action: strikes with the knife when an enemy is in reach.</summary>
public sealed class MeleeAttack : AimingAction
{
    private const float ANIMATION_DURATION = 1;

    [FromTemplate]
    private float _attackDistance = 2;
    private Routine? _working;

    public override void Start()
    {
        base.Start();
        Controller.MeleeTrigger.Node.Active = true;
        _working = Controller.StartRoutine(Strike());
    }

    public override void Stop()
    {
        base.Stop();
        // Stop may cut Strike off during its wait; a leftover lock would block new decisions once
        // the action started again.
        Locked = false;
        if (_working is null)
            return;
        _working.Stop();
        _working = null;
        Controller.MeleeTrigger.Node.Active = false;
    }

    private IEnumerator Strike()
    {
        while (true)
        {
            if (
                Variables.TargetNode is { } target
                && Controller.meleeTriggered
                && SqrDistance(target) <= _attackDistance * _attackDistance
            )
            {
                Locked = true;
                Controller.WeaponController.AttackMelee();
                yield return Yielders.WaitForSeconds(ANIMATION_DURATION);
                Locked = false;
            }
            else
                yield return null;
        }
    }
}
