/*
 * Each frame while the action runs, Strike checks whether a target is in reach, and if so requests
 * the ability and aims at the target; otherwise it releases the aim. Stop ends that routine and
 * undoes aim and angry state.
 */
namespace BotLogic;

/// <summary>Bot action: attacks with the character's melee ability.</summary>
public sealed class BotAbilityMeleeAttack : Action
{
    [FromTemplate]
    private float _attackDistance = 2;

    [FromTemplate]
    private bool _setAngryState;
    private Routine? _workingCoroutine;

    public override void Start()
    {
        base.Start();
        _workingCoroutine = Controller.StartRoutine(Strike());
        if (_setAngryState)
            Controller.animator.SetAngry(true);
    }

    public override void Stop()
    {
        base.Stop();
        if (_setAngryState)
            Controller.animator.SetAngry(false);
        Controller.botAim.Setup(false, null);
        _workingCoroutine?.Stop();
    }

    private IEnumerator Strike()
    {
        while (true)
        {
            // Squared to match SqrDistance: with the default of 2, a squared distance of 3.9 is
            // near and 4 is not.
            bool near = Variables.TargetNode is { } target && SqrDistance(target) < _attackDistance * _attackDistance;
            if (near)
                Controller.abilitiesController.StartAbility<MeleeAttackAbility>(null);
            Controller.botAim.Setup(near, near ? Variables.TargetNode : null);
            yield return null;
        }
    }
}
