/*
 * Clears a bot's target through two paths. Each timed update drops a dead target at once and makes
 * sure that one Wait routine is running. That routine counts the time out of sight and also checks
 * the distance; it ends as soon as the target is visible or gone, and a later update starts a new
 * count.
 */
namespace BotLogic;

/// <summary>Makes the bot forget a target that is dead, too far away or out of sight for too long.</summary>
public sealed class ForgetTarget : Calculation
{
    [FromTemplate]
    private float _forgetTime = 20;

    [FromTemplate]
    private float _forgetDistance = 20;
    private Routine? _waiting;

    public override void UpdateCalculation()
    {
        if (!Variables.Target.Exists)
            return;
        StartWaiter();
        if (IsTargetDead)
            Forget();
    }

    /// <summary>
    /// A missing entity or one without a VirtualPlayer also counts as dead.
    /// </summary>
    private bool IsTargetDead => Variables.Target.Entity.Alive() is not { VirtualPlayer.IsDead: false };

    public void StartWaiter()
    {
        // A routine still under way is kept, as restarting it at each update would reset the
        // count.
        if (_waiting is null or { IsDone: true })
            _waiting = logicController.StartRoutine(Wait());
    }

    public void StopWaiter()
    {
        _waiting?.Stop();
        _waiting = null;
    }

    private bool IsTargetTooFar =>
        Vector3.DistanceSquared(Variables.TargetNode!.Position, controller.Node.Position)
        > _forgetDistance * _forgetDistance;

    private IEnumerator Wait()
    {
        // With steps of 0.5 and a limit of 20, the 41st check has 20.5 and forgets, after 40
        // waits.
        for (float elapsed = updateTime; !Variables.TargetIsVisible && Variables.Target.Exists; elapsed += updateTime)
        {
            if (IsTargetDead || elapsed > _forgetTime || IsTargetTooFar)
            {
                Forget();
                yield break;
            }
            yield return Yielders.WaitForSeconds(updateTime);
        }
    }

    public void Forget()
    {
        // OnChange handlers run inside Reset, so they still see the old TargetIsVisible.
        Variables.Target.Reset();
        Variables.TargetIsVisible = false;
    }
}
