using System.Collections;

namespace BotLogic;

/// Bot action: strikes with the knife when an enemy is in reach.
public sealed class MeleeAttack : AimingAction
{
    private const float ANIMATION_DURATION = 1;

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
        Locked = false;
        if (_working is null) return;
        _working.Stop();
        _working = null;
        Controller.MeleeTrigger.Node.Active = false;
    }
    private IEnumerator Strike()
    {
        while (true)
        {
            if (Variables.TargetNode is { } target && Controller.meleeTriggered && SqrDistance(target) <= _attackDistance * _attackDistance)
            {
                Locked = true;
                Controller.WeaponController.AttackMelee();
                yield return Yielders.WaitForSeconds(ANIMATION_DURATION);
                Locked = false;
            }
            else yield return null;
        }
    }
}

/// Bot action: attacks with the character's melee ability.
public sealed class BotAbilityMeleeAttack : Action
{
    private float _attackDistance = 2;
    private bool _setAngryState;
    private Routine? _workingCoroutine;

    public override void Start()
    {
        base.Start();
        _workingCoroutine = Controller.StartRoutine(Strike());
        if (_setAngryState) Controller.animator.SetAngry(true);
    }
    public override void Stop()
    {
        base.Stop();
        if (_setAngryState) Controller.animator.SetAngry(false);
        Controller.botAim.Setup(false, null);
        _workingCoroutine?.Stop();
    }
    private IEnumerator Strike()
    {
        while (true)
        {
            bool near = Variables.TargetNode is { } target && SqrDistance(target) < _attackDistance * _attackDistance;
            if (near) Controller.abilitiesController.StartAbility<MeleeAttackAbility>(null);
            Controller.botAim.Setup(near, near ? Variables.TargetNode : null);
            yield return null;
        }
    }
}
