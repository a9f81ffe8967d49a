/*
 * Runs a routine beside the base's work timer that compares the distance to the target with two
 * limits every _updateTime seconds and steers the agent. Init must come before Start, as it reads
 * the limits and squares them. Stop ends both routines.
 */
namespace BotLogic;

/// <summary>Bot movement: keeps the distance to the target within a range.</summary>
public sealed class KeepDistance : SubAction
{
    private static readonly string[] Floats = ["_updateTime", "_minDistance", "_maxDistance"];
    private float _updateTime = 0.5f;
    private float _minDistance = 1;
    private float _maxDistance = 2;
    private float _sqrMinDistance;
    private float _sqrMaxDistance;
    private Routine? _working;

    public override string[] FloatVariableNames => Floats;

    public override void Init(Action action, SubActionContainer container)
    {
        base.Init(action, container);
        // The indices rely on the order of Floats. Missing values read as 0 and replace the field
        // defaults.
        _updateTime = container.GetFloatVariable(Floats[0]);
        _minDistance = container.GetFloatVariable(Floats[1]);
        _maxDistance = container.GetFloatVariable(Floats[2]);
        _sqrMinDistance = _minDistance * _minDistance;
        _sqrMaxDistance = _maxDistance * _maxDistance;
    }

    public override void Start()
    {
        base.Start();
        _working = Brain.StartRoutine(Keep());
    }

    public override void Stop()
    {
        base.Stop();
        // The base stops only its own timer; without this the loop would go on steering during the
        // next sub-action.
        _working?.Stop();
    }

    private IEnumerator Keep()
    {
        while (true)
        {
            // Without a target the agent keeps its last order, and the loop goes on waiting for
            // one.
            if (Variables.TargetNode is { } target)
                Keep(target.Position);
            yield return Yielders.WaitForSeconds(_updateTime);
        }
    }

    private void Keep(Vector3 target)
    {
        float distance = Vector3.DistanceSquared(target, Position);
        // With limits 1 and 2 the squares are 1 and 4: at 3 metres (9) the bot approaches, at 1.5
        // (2.25) it stands, at 0.5 (0.25) it heads for a point behind it.
        if (distance > _sqrMaxDistance)
        {
            controller.agent.IsStopped = false;
            controller.agent.SetDestination(target);
        }
        else if (distance > _sqrMinDistance)
            controller.agent.IsStopped = true;
        else
            controller.agent.SetDestination(Position - controller.Node.Forward);
    }
}
