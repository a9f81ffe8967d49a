namespace BotLogic;

/// <summary>Bot action: walks between the map's waypoints.</summary>
public sealed class Patrol : Action
{
    [FromTemplate]
    private float _waitBeforeStart = 1;

    [FromTemplate]
    private float _baseProbability = 0.2f;

    [FromTemplate]
    private float _updateInterval = 1;

    [FromTemplate]
    private float _stopDistance = 2;

    /// <summary>The largest random offset from a waypoint, in metres, so that bots don't share one path.</summary>
    [FromTemplate]
    private float _scatter;

    /// <summary>The bot draws so many waypoints, and takes the one farthest from where its teammates are going.</summary>
    [FromTemplate]
    private int _draws = 1;

    [FromTemplate]
    private bool _setAngryState;
    private Routine? _working;
    private Node? _lastPoint;

    public override float GetConditionsProbability() => LastProbability = _baseProbability;

    public override void Start()
    {
        base.Start();
        _working = Controller.StartRoutine(Walk());
        if (_setAngryState)
            Controller.animator.SetAngry(false);
    }

    public override void Stop()
    {
        base.Stop();
        _lastPoint = null;
        _working?.Stop();
    }

    private IEnumerator Walk()
    {
        yield return Yielders.WaitForSeconds(_waitBeforeStart);
        while (true)
        {
            Agent.IsStopped = false;
            bool accepted = RandomPoint(out Vector3 point) && Agent.SetDestination(point);
            do yield return Yielders.WaitForSeconds(_updateInterval);
            while (accepted && _lastPoint.IsAlive() && SqrDistance(_lastPoint) >= _stopDistance * _stopDistance);
        }
    }

    public bool RandomPoint(out Vector3 point)
    {
        bool found = WayPointsManager.TryGetRandomPoint(null, out _lastPoint);
        for (int draw = 1; draw < _draws && found; draw++)
            if (WayPointsManager.TryGetRandomPoint(null, out Node? other) && Room(other!) > Room(_lastPoint!))
                _lastPoint = other;
        point = _lastPoint.Alive()?.Position ?? Position;
        if (!found)
            return false;
        Variables.PatrolGoal = point;
        if (_scatter > 0)
        {
            Vector3 scattered = point + Space.RandomInBall() with { Y = 0 } * _scatter;
            if (Navigation.NearestPoint(scattered, _scatter, out Vector3 beside))
                point = beside;
        }
        return true;
    }

    /// <summary>How far a waypoint lies from the nearest goal of a teammate.</summary>
    private float Room(Node wayPoint)
    {
        float least = float.MaxValue;
        foreach (VirtualPlayer player in Players.CurrentPlayers)
            if (LogicController.VariablesOfTeammate(player)?.PatrolGoal is { } goal)
                least = Math.Min(least, Vector3.Distance(goal, wayPoint.Position));
        return least;
    }
}
