/*
 * Start replaces the previous destination with the bot's own position, and Follow then renews it
 * whenever the interval has passed and there is a target. The base class aims.
 */
namespace BotLogic;

/// <summary>Bot action: chases the target.</summary>
public sealed class FollowTarget : AimingAction
{
    private const float STOPS_SHORT = 0.5f;

    [FromTemplate]
    private float _nextPointUpdateInterval = 0.5f;

    [FromTemplate]
    private bool _setAngryState;
    private Routine? _working;
    private float _nextPointTimer;

    public override void Start()
    {
        base.Start();
        _working = Controller.StartRoutine(Follow());
        if (_setAngryState)
            Controller.animator.SetAngry(true);
        Agent.SetDestination(Position);
    }

    public override void Stop()
    {
        base.Stop();
        if (_setAngryState)
            Controller.animator.SetAngry(false);
        _working?.Stop();
    }

    private IEnumerator Follow()
    {
        while (true)
        {
            _nextPointTimer += Clock.Delta;
            // The timer keeps growing without a target, so one that appears after a long gap is
            // followed at once.
            if (_nextPointTimer > _nextPointUpdateInterval && Variables.TargetNode is { } target)
            {
                _nextPointTimer = 0;
                // With the bot at x = 10 and the target at x = 0, the destination is x = 0.5.
                Agent.SetDestination(target.Position + Space.Normal(Position - target.Position) * STOPS_SHORT);
            }
            yield return null;
        }
    }
}
