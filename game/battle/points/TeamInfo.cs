namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// <summary>One team's standing at one capture point.</summary>
public sealed class TeamInfo
{
    /// <summary>From 0 to 100, at which the team owns the point.</summary>
    public float captureProgress;

    /// <summary>What the team has earned by owning the point.</summary>
    public float retentionProgress;

    /// <summary>The team's living combatants inside, as the master counts them.</summary>
    public int invadersCounter;
}
