using System.Collections;
using System.Numerics;

namespace BotLogic;

/// Walks from one of the map's way points to another.
public sealed class Patrol : Action
{
    private float _waitBeforeStart = 1, _baseProbability = 0.2f, _updateInterval = 1, _stopDistance = 2;
    /// Metres beside a way point, so that nobody walks in another's steps.
    private float _scatter;
    private bool _setAngryState;
    private Routine? _working;
    private Node? _lastPoint;

    public override float GetConditionsProbability() => LastProbability = _baseProbability;

    public override void Start()
    {
        base.Start();
        _working = Controller.StartRoutine(Walk());
        if (_setAngryState) Controller.animator.SetAngry(false);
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
        point = _lastPoint.Alive()?.Position ?? Position;
        if (found && _scatter > 0 && Navigation.NearestPoint(point + Space.RandomInBall() with { Y = 0 } * _scatter, _scatter, out Vector3 beside)) point = beside;
        return found;
    }
}
