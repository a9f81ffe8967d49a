namespace Grimwall.Scripts.Battle.PointCaptureMode;

public enum PointState { Neutral = 0, Contest = 1, Process = 2, Full = 3 }

/// Not built yet: a point that a team can capture and hold. It only stores a state.
[Dormant("Not built yet: the mode in which teams capture points.")]
public sealed class CapturePoint : NetworkComponent
{
    public PointState State { get; set; }
}
