/*
 * Moves a bot's navigation agent for the behaviour tree: to a point, after an enemy, sideways or
 * to a halt. The tasks that walk answer Running on the way and set a destination only when their
 * timer reaches its interval. They wake with the timer already full, so that the first tick
 * needn't wait. Of these tasks only StopMoving halts the agent.
 */
namespace BotTrees;

/// <summary>Base of the tasks that walk to a node and look for a new way to it now and then.</summary>
public abstract class ApproachTask : ActionTask
{
    public Shared<Node> targetPoint = new();

    /// <summary>Seconds since the last way was found.</summary>
    protected float _passedTime;
    private double _lastTime;

    /// <summary>
    /// Lifts a halt left by StopMoving and adds the time since the previous call. That includes
    /// time in which the task didn't run, so after a long break a new way is due at once.
    /// </summary>
    protected void KeepWalking()
    {
        _agent?.IsStopped = false;
        _passedTime += (float)(Clock.Time - _lastTime);
        _lastTime = Clock.Time;
    }
}

/// <summary>Walks to a point; succeeds on arrival.</summary>
public sealed class MoveToPoint : ApproachTask
{
    public Shared<bool> Moving = new();

    /// <summary>Metres at which it has arrived; squared once the task has woken.</summary>
    public float _distance = 0.5f;
    public float TimeForUpdate;

    protected override void OnWake()
    {
        base.OnWake();
        _passedTime = TimeForUpdate;
        // IsNear compares squares, so 0.5 becomes 0.25. This overwrites the field and must happen
        // only once.
        _distance *= _distance;
    }

    /// <summary>
    /// Fills the timer, so that the next run sets its destination at once; the agent may have been
    /// sent elsewhere meanwhile.
    /// </summary>
    protected override void OnConditionalAbort() => _passedTime = TimeForUpdate;

    protected override TaskResult OnTick()
    {
        Moving.Value = false;
        if (!_agent.IsAlive() || targetPoint.Value.Alive() is not { } target)
            return TaskResult.Failure;
        if (IsNear(target.Position, _distance))
        {
            _passedTime = TimeForUpdate;
            return TaskResult.Success;
        }
        Moving.Value = true;
        KeepWalking();
        if (_passedTime >= TimeForUpdate)
        {
            _passedTime = 0;
            _agent.SetDestination(target.Position);
        }
        return TaskResult.Running;
    }
}

/// <summary>Chases an enemy; succeeds when it has caught up.</summary>
public sealed class PursuitEnemy : ApproachTask
{
    public Shared<bool> isMoving = new();
    public float minDistance = 0.5f;
    public float timeForUpdate;
    private float _minDistanceSqr;

    /// <summary>The last destination.</summary>
    private Vector3 _lastDirection;

    protected override void OnWake()
    {
        base.OnWake();
        _passedTime = timeForUpdate;
        // Kept apart from minDistance, which stays in metres.
        _minDistanceSqr = minDistance * minDistance;
    }

    protected override void OnConditionalAbort() => _passedTime = timeForUpdate;

    protected override TaskResult OnTick()
    {
        if (targetPoint.Value.Alive() is not { } target)
        {
            isMoving.Value = false;
            return TaskResult.Failure;
        }
        if (IsNear(target.Position, _minDistanceSqr))
        {
            _passedTime = timeForUpdate;
            isMoving.Value = false;
            return TaskResult.Success;
        }
        // The bot has reached the spot where the enemy was last seen to be, so it heads for his
        // present one without waiting for the interval.
        if (IsNear(_lastDirection, _minDistanceSqr))
            return SetNewDirection(target);
        isMoving.Value = true;
        // Must come before the comparison, as it advances _passedTime.
        KeepWalking();
        return _passedTime < timeForUpdate ? TaskResult.Running : SetNewDirection(target);
    }

    private TaskResult SetNewDirection(Node target)
    {
        _passedTime = 0;
        _lastDirection = target.Position;
        _agent?.SetDestination(_lastDirection);
        return TaskResult.Running;
    }
}

/// <summary>
/// Halts the agent and succeeds at once. The halt lasts until IsStopped is cleared, as KeepWalking
/// and Strafe do.
/// </summary>
public sealed class StopMoving : ActionTask
{
    protected override TaskResult OnTick()
    {
        if (!_agent.IsAlive())
            return TaskResult.Failure;
        _agent.IsStopped = true;
        return TaskResult.Success;
    }
}

/// <summary>Steps to random points nearby, never straight ahead. It runs until it is aborted.</summary>
public sealed class Strafe : ActionTask
{
    public float _distance = 0.5f;
    public float TimeForUpdate;

    /// <summary>Degrees; a step nearer than this to straight ahead goes the opposite way.</summary>
    public float MinAngle;
    public Vector3 randomPoint;
    private float _currentTime;

    protected override void OnWake()
    {
        base.OnWake();
        _currentTime = TimeForUpdate;
    }

    protected override TaskResult OnTick()
    {
        if (!_agent.IsAlive())
            return TaskResult.Failure;
        // A tree with a fixed interval isn't ticked every frame, so the frame's time would count
        // too little. At an interval of 0.5, a TimeForUpdate of 1 is reached on the second tick
        // after a step.
        _currentTime += Tree.TickInterval ?? Clock.Delta;
        _agent.IsStopped = false;
        if (_currentTime >= TimeForUpdate)
        {
            _currentTime = 0;
            randomPoint = Owner.Position + PickStep() * _distance;
            _agent.SetDestination(randomPoint);
        }
        return TaskResult.Running;
    }

    /// <summary>
    /// Gives a flat step of length 1 at most, which the caller scales by _distance. With a MinAngle
    /// of 30, a step 10 degrees off straight ahead is reversed and points 170 degrees away.
    /// </summary>
    private Vector3 PickStep()
    {
        (float sin, float cos) = MathF.SinCos(Dice.Shared.NextSingle() * MathF.Tau);
        // The root spreads the points evenly over the disc; without it half of them, not a
        // quarter, would fall within half the radius.
        Vector2 inCircle = new Vector2(cos, sin) * MathF.Sqrt(Dice.Shared.NextSingle());
        var step = new Vector3(inCircle.X, 0, inCircle.Y);
        // A zero step has no direction to measure; it counts as 0 degrees.
        float angle = step == Vector3.Zero ? 0 : Space.Angle(step, Owner.Forward);
        if (angle >= MinAngle)
            return step;
        Log.Error($"randomCircle {inCircle} transform.forward {Owner.Forward}");
        return -step;
    }
}
