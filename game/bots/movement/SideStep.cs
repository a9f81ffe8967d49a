/*
 * Runs a routine beside the base's work timer that sends the agent to alternating sides of the
 * line to the target, holding each side for a random time. Stop ends both routines.
 */
namespace BotLogic;

/// <summary>Bot movement: steps left and right across the enemy's aim, like a keyboard player.</summary>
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
        // The draw of 0 or 1 becomes -1 or 1, so the first side is random and then they alternate.
        for (int side = Dice.Shared.Next(2) * 2 - 1; ; side = -side)
        {
            if (Variables.TargetNode is { } target)
            {
                Vector3 towards = Space.Normal((target.Position - Position) with { Y = 0 });
                // Swapping X and Z with one sign changed gives a level right angle: towards (0, 0,
                // 1) yields (1, 0, 0), so the goal is 4 to one side.
                controller.agent.SetDestination(Position + new Vector3(towards.Z, 0, -towards.X) * side * FARTHER);
            }
            for (float left = _stepTimeFromTo.RandomBetween(); left > 0; left -= Clock.Delta)
                yield return null;
            // Guarantees a frame for each step; with a step time of 0 the outer loop would
            // otherwise never yield.
            yield return null;
        }
    }
}
