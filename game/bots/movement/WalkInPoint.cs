namespace BotLogic;

/// <summary>Bot movement: walks to a random spot well inside its capture point.</summary>
public sealed class WalkInPoint : SubAction
{
    private const float PART_OF_RADIUS = 0.7f;
    private const float REACH = 2.5f;

    public override void Start()
    {
        base.Start();
        if (Variables.Point.Alive() is not { } point)
            return;
        Vector3 offset = Space.RandomInBall() with { Y = 0 } * PART_OF_RADIUS * point.Radius;
        if (Navigation.NearestPoint(point.Node.Position + offset, REACH, out Vector3 spot))
            controller.agent.SetDestination(spot);
    }
}
