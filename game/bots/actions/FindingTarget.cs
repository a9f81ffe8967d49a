/*
 * Start clears the timers and runs Search, which lasts for a random time from _findingTimeFromTo
 * or until the target is gone, and then stops the action itself. Meanwhile Approach renews the
 * destination at intervals: the target's position, or a point from RandomPoint once the bot is
 * close. The base class does the aiming.
 */
namespace BotLogic;

/// <summary>Bot action: searches for a target it has lost sight of.</summary>
public sealed class FindingTarget : AimingAction
{
    private const int TRIES = 5;
    private const float RANGE = 5;
    private const float DEVIATION = 10;
    private const float REACH = 10;

    [FromTemplate]
    private Vector2 _findingTimeFromTo;

    [FromTemplate]
    private float _nextPointUpdateInterval = 0.5f;

    [FromTemplate]
    private float _stopDistance = 2.5f;
    private Routine? _working;
    private Vector3 _nextPoint;
    private float _stopTimer;
    private float _nextPointTimer;

    public override void Start()
    {
        base.Start();
        _stopTimer = 0;
        _nextPointTimer = 0;
        _nextPoint = Vector3.Zero;
        _working = Controller.StartRoutine(Search());
    }

    public override void Stop()
    {
        _working?.Stop();
        base.Stop();
    }

    private IEnumerator Search()
    {
        float time = _findingTimeFromTo.RandomBetween();
        while (_stopTimer <= time && Variables.TargetNode is { } target)
        {
            // The timer is still zero on the first pass, so there the validity test, not the
            // interval, decides whether to set a destination.
            if (_nextPointTimer > _nextPointUpdateInterval || !_nextPoint.IsValidAndValuable())
                Approach(target);
            yield return null;
            _stopTimer += Clock.Delta;
            _nextPointTimer += Clock.Delta;
        }
        Stop();
    }

    private void Approach(Node target)
    {
        _nextPointTimer = 0;
        _nextPoint = target.Position;
        if (SqrDistance(target) < _stopDistance * _stopDistance)
            RandomPoint(RANGE, out _nextPoint);
        Agent.SetDestination(_nextPoint);
    }

    /// <summary>Somewhere behind it, seen from the target.</summary>
    public bool RandomPoint(float range, out Vector3 point)
    {
        point = Vector3.Zero;
        if (Variables.TargetNode is not { } target)
            return false;
        // Points from the target to the bot, so adding it to Position leads farther away: with the
        // target at x = 0, the bot at x = 2 and range 5, an unturned try aims at x = 7.
        Vector3 away = Space.Normal((Position - target.Position) with { Y = 0 });
        for (int i = 0; i < TRIES; i++)
        {
            Quaternion turn = Space.Rotation(0, new Vector2(-DEVIATION, DEVIATION).RandomBetween(), 0);
            if (Navigation.NearestPoint(Position + Vector3.Transform(away, turn) * range, REACH, out point))
                return true;
        }
        return false;
    }
}
