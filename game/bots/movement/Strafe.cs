/*
 * Runs a routine beside the base's work timer that picks random points sideways of or behind the
 * bot, seen from the target, and walks to them one after another. The strafe modifier applies
 * between Start and Stop.
 */
namespace BotLogic;

/// <summary>Bot movement: dodges sideways or backwards.</summary>
public sealed class Strafe : SubAction
{
    private const int TRIES = 5;
    private const float REACH = 10;
    private static readonly string[] Ranges = [WORK_TIME, "_fromToMaxDistance"];
    private static readonly string[] Floats = ["_speedCoeff"];
    private Vector2 _fromToMaxDistance;
    private float _speedCoeff = 1;
    private BotMovementTranslator? _translator;
    private Routine? _working;

    public override string[] Vector2VariableNames => Ranges;
    public override string[] FloatVariableNames => Floats;

    public override void Init(Action action, SubActionContainer container)
    {
        base.Init(action, container);
        _fromToMaxDistance = container.GetVector2Variable(Ranges[1]);
        _speedCoeff = container.GetFloatVariable(Floats[0]);
        // Null for another kind of movement; the modifier calls are then skipped.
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
        // Puts the modifier back to 1, or the changed speed would outlast this sub-action.
        _translator?.SetStrafeMod(1);
    }

    private IEnumerator Dodge()
    {
        while (true)
        {
            // A point within 1 metre counts as already reached, so the bot waits a second before
            // trying again.
            if (RandomStrafePoint(out Vector3 point) && Vector3.DistanceSquared(point, Position) > 1)
            {
                controller.agent.SetDestination(point);
                // Only arrival or Stop ends this wait; the target's movements don't change the
                // goal.
                while (Vector3.DistanceSquared(point, Position) > 1)
                    yield return null;
            }
            else
                yield return Yielders.WaitForSeconds(1);
            yield return null;
        }
    }

    /// <summary>
    /// The point may be used only when the result is true. Without a target it fails at once.
    /// </summary>
    public bool RandomStrafePoint(out Vector3 point)
    {
        point = Vector3.Zero;
        if (Variables.TargetNode is not { } target)
            return false;
        // Height is dropped, so that the dodge is planned on the level.
        Vector3 away = (Position - target.Position) with { Y = 0 };
        for (int i = 0; i < TRIES; i++)
        {
            // Turning the direction away from the target by at most 90 degrees never points it
            // toward him. The length is replaced: 3 metres from the target with a draw of 5, the
            // step is 5.
            Vector3 way = Vector3
                .Transform(away, Space.Rotation(0, Dice.Shared.Next(-90, 90), 0))
                .SetMagnitude(_fromToMaxDistance.RandomBetween());
            // The planned spot may be off the navigation mesh, so the nearest point on it within
            // REACH is taken; if there is none, another direction is drawn.
            if (Navigation.NearestPoint(Position + way, REACH, out point))
                return true;
        }
        return false;
    }
}
