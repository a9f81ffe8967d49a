using System.Collections;
using System.Numerics;

namespace BotLogic;

/// Bot movement: keeps the distance to the target within a range.
public sealed class KeepDistance : SubAction
{
    private static readonly string[] Floats = ["_updateTime", "_minDistance", "_maxDistance"];
    private float _updateTime = 0.5f, _minDistance = 1, _maxDistance = 2, _sqrMinDistance, _sqrMaxDistance;
    private Routine? _working;

    public override string[] FloatVariableNames => Floats;
    public override void Init(Action action, SubActionContainer container)
    {
        base.Init(action, container);
        (_updateTime, _minDistance, _maxDistance) = (container.GetFloatVariable(Floats[0]), container.GetFloatVariable(Floats[1]), container.GetFloatVariable(Floats[2]));
        (_sqrMinDistance, _sqrMaxDistance) = (_minDistance * _minDistance, _maxDistance * _maxDistance);
    }
    public override void Start()
    {
        base.Start();
        _working = Brain.StartRoutine(Keep());
    }
    public override void Stop()
    {
        base.Stop();
        _working?.Stop();
    }
    private IEnumerator Keep()
    {
        while (true)
        {
            if (Variables.TargetNode is { } target) Keep(target.Position);
            yield return Yielders.WaitForSeconds(_updateTime);
        }
    }
    private void Keep(Vector3 target)
    {
        float distance = Vector3.DistanceSquared(target, Position);
        if (distance > _sqrMaxDistance)
        {
            controller.agent.IsStopped = false;
            controller.agent.SetDestination(target);
        }
        else if (distance > _sqrMinDistance) controller.agent.IsStopped = true;
        else controller.agent.SetDestination(Position - controller.Node.Forward);
    }
}

public sealed class Stand : SubAction
{
    public override void Start()
    {
        base.Start();
        controller.agent.SetDestination(Position);
    }
}

/// Bot movement: dodges sideways or backwards.
public sealed class Strafe : SubAction
{
    private const int TRIES = 5;
    private const float REACH = 10;
    private static readonly string[] Ranges = [WORK_TIME, "_fromToMaxDistance"], Floats = ["_speedCoeff"];
    private Vector2 _fromToMaxDistance;
    private float _speedCoeff = 1;
    private BotMovementTranslator? _translator;
    private Routine? _working;

    public override string[] Vector2VariableNames => Ranges;
    public override string[] FloatVariableNames => Floats;
    public override void Init(Action action, SubActionContainer container)
    {
        base.Init(action, container);
        (_fromToMaxDistance, _speedCoeff) = (container.GetVector2Variable(Ranges[1]), container.GetFloatVariable(Floats[0]));
        _translator = controller.movement as BotMovementTranslator;
    }
    public override void Start()
    {
        base.Start();
        _working = Brain.StartRoutine(Dodge());
        _translator?.SetStrafeMod(_speedCoeff);
    }
    public override void Stop()
    {
        base.Stop();
        _working?.Stop();
        _translator?.SetStrafeMod(1);
    }
    private IEnumerator Dodge()
    {
        while (true)
        {
            if (RandomStrafePoint(out Vector3 point) && Vector3.DistanceSquared(point, Position) > 1)
            {
                controller.agent.SetDestination(point);
                while (Vector3.DistanceSquared(point, Position) > 1) yield return null;
            }
            else yield return Yielders.WaitForSeconds(1);
            yield return null;
        }
    }
    public bool RandomStrafePoint(out Vector3 point)
    {
        point = Vector3.Zero;
        if (Variables.TargetNode is not { } target) return false;
        Vector3 away = (Position - target.Position) with { Y = 0 };
        for (int i = 0; i < TRIES; i++)
        {
            Vector3 way = Vector3.Transform(away, Space.Rotation(0, Random.Shared.Next(-90, 90), 0)).SetMagnitude(_fromToMaxDistance.RandomBetween());
            if (Navigation.NearestPoint(Position + way, REACH, out point)) return true;
        }
        return false;
    }
}

/// Bot movement: steps left and right across the enemy's aim, like a keyboard player.
public sealed class SideStep : SubAction
{
    private static readonly string[] Ranges = [WORK_TIME, "_stepTimeFromTo"];
    private const float FARTHER = 4;
    private Vector2 _stepTimeFromTo;
    private Routine? _working;

    public override string[] Vector2VariableNames => Ranges;
    public override void Init(Action action, SubActionContainer container)
    {
        base.Init(action, container);
        _stepTimeFromTo = container.GetVector2Variable(Ranges[1]);
    }
    public override void Start()
    {
        base.Start();
        _working = Brain.StartRoutine(Dance());
    }
    public override void Stop()
    {
        base.Stop();
        _working?.Stop();
    }
    private IEnumerator Dance()
    {
        for (int side = Random.Shared.Next(2) * 2 - 1; ; side = -side)
        {
            if (Variables.TargetNode is { } target)
            {
                Vector3 towards = Space.Normal((target.Position - Position) with { Y = 0 });
                controller.agent.SetDestination(Position + new Vector3(towards.Z, 0, -towards.X) * side * FARTHER);
            }
            for (float left = _stepTimeFromTo.RandomBetween(); left > 0; left -= Clock.Delta) yield return null;
            yield return null;
        }
    }
}

/// Bot movement: varies the walking speed.
public sealed class VariableWalkSpeed : SubAction
{
    private static readonly string[] Ranges = [WORK_TIME, "_speedCoeffFromTo", "_changeTimeFromTo"];
    private Vector2 _speedCoeffFromTo, _changeTimeFromTo;
    private BotMovementTranslator? _translator;
    private Routine? _workingCoroutine;

    public override string[] Vector2VariableNames => Ranges;
    public override void Init(Action action, SubActionContainer container)
    {
        base.Init(action, container);
        (_speedCoeffFromTo, _changeTimeFromTo) = (container.GetVector2Variable(Ranges[1]), container.GetVector2Variable(Ranges[2]));
        _translator = controller.movement as BotMovementTranslator;
    }
    public override void Start()
    {
        base.Start();
        _workingCoroutine = Brain.StartRoutine(Vary());
    }
    public override void Stop()
    {
        base.Stop();
        _workingCoroutine?.Stop();
        _translator?.SetWalkMod(1);
    }
    private IEnumerator Vary()
    {
        float now = 1;
        while (true)
        {
            float time = Math.Max(_changeTimeFromTo.RandomBetween(), Clock.FixedStep), target = _speedCoeffFromTo.RandomBetween();
            for (float elapsed = 0; elapsed < time; elapsed += Clock.Delta)
            {
                now += (target - now) * Math.Clamp(Clock.Delta / time, 0, 1);
                _translator?.SetWalkMod(now);
                yield return null;
            }
        }
    }
}

public sealed class WalkSpeed : SubAction
{
    private static readonly string[] Floats = ["_speedCoeff"];
    private float _speedCoeff = 1;
    private BotMovementTranslator? _translator;

    public override string[] FloatVariableNames => Floats;
    public override void Init(Action action, SubActionContainer container)
    {
        base.Init(action, container);
        _speedCoeff = container.GetFloatVariable(Floats[0]);
        _translator = controller.movement as BotMovementTranslator;
    }
    public override void Start()
    {
        base.Start();
        _translator?.SetWalkMod(_speedCoeff);
    }
    public override void Stop()
    {
        base.Stop();
        _translator?.SetWalkMod(1);
    }
}
