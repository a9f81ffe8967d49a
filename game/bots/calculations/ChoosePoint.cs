namespace BotLogic;

/// <summary>
/// Gives the bot the nearest capture point that its team hasn't secured, and keeps him at it until it is. Points that
/// teammates are after count as farther, so that the team splits up.
/// </summary>
public sealed class ChoosePoint : Calculation
{
    /// <summary>The metres that each teammate who has chosen a point adds to its distance.</summary>
    [FromTemplate]
    private float _detourPerTeammate = 20;

    public override void UpdateCalculation()
    {
        if (PointsManager.Instance is not { } map)
            return;
        int team = controller.VirtualPlayer.team;
        if (Variables.Point.Alive()?.IsSecuredBy(team) == false)
            return;
        Variables.Point = null;
        float least = float.MaxValue;
        for (int i = 0; i < map.Points.Count; i++)
        {
            CapturePoint point = map.Points[i];
            float cost = Cost(point);
            if (point.IsSecuredBy(team) || cost >= least)
                continue;
            least = cost;
            Variables.Point = point;
        }
    }

    private float Cost(CapturePoint point)
    {
        float cost = Vector3.Distance(point.Node.Position, controller.Node.Position);
        foreach (VirtualPlayer player in Players.CurrentPlayers)
            if (logicController.VariablesOfTeammate(player)?.Point == point)
                cost += _detourPerTeammate;
        return cost;
    }
}
