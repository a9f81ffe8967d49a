namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// <summary>Not built yet: a point that a team can capture and hold. It only stores a state.</summary>
[Dormant("Not built yet: the mode in which teams capture points.")]
public sealed class CapturePoint : NetworkComponent
{
    public PointState State { get; set; }
}
