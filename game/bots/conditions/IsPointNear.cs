/*
 * Tests the distance to the point in Variables.Point, which ChoosePoint fills; this condition only
 * reads it.
 */
namespace BotLogic;

/// <summary>True when the bot has a capture point to take, and it is within a distance.</summary>
public sealed class IsPointNear : Condition
{
    private const string MAX_DISTANCE = "_maxDistance";
    private static readonly string[] Floats = [MAX_DISTANCE];
    private float _maxDistance;

    public override string[] FloatVariableNames => Floats;

    public override void Init(
        BotController controller,
        BotLogicController logicController,
        Action action,
        ConditionContainer container
    )
    {
        base.Init(controller, logicController, action, container);
        // A missing value reads as 0, and then no point counts as near.
        _maxDistance = container.GetFloatVariable(MAX_DISTANCE);
    }

    /// <summary>
    /// No point, or one that is no longer alive, gives the false probability.
    /// </summary>
    public override float GetProbability() =>
        Record(
            Variables.Point.Alive() is { } point
                && Vector3.Distance(point.Node.Position, controller.Node.Position) < _maxDistance
        );
}
