/*
 * Start applies the speed modifier and sends the bot to the target, and Wait stops the action on
 * arrival. Stop puts the modifier back to 1, so the change lasts only as long as the action.
 */
namespace BotLogic;

/// <summary>Bot action: collects the token of a dead enemy or teammate.</summary>
public sealed class GoToToken : Action
{
    private const float MIN_PICKUP_DISTANCE = 1.2f;

    [FromTemplate]
    private float _speedModifier = 1;

    /// <summary>Written by the condition that found it.</summary>
    public Node? target;
    private Routine? _waiting;

    public override void Start()
    {
        base.Start();
        (Controller.movement as BotMovementTranslator)?.SetToTokenMod(_speedModifier);
        GoTo();
    }

    public override void Stop()
    {
        base.Stop();
        (Controller.movement as BotMovementTranslator)?.SetToTokenMod(1);
        _waiting?.Stop();
    }

    public void GoTo()
    {
        if (!target.IsAlive())
            return;
        Agent.SetDestination(target.Position);
        _waiting = Controller.StartRoutine(Wait());
    }

    private IEnumerator Wait()
    {
        // Keeping the first target lets the loop notice a replacement: it ends on that, on the
        // token's disappearance, or within 1.2 units.
        Node? goal = target;
        while (target == goal && goal.IsAlive() && SqrDistance(goal) > MIN_PICKUP_DISTANCE * MIN_PICKUP_DISTANCE)
            yield return null;
        Stop();
    }
}
