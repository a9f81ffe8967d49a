/*
 * Numbers the states of a capture point from 0 to 3.
 */
namespace Grimwall.Scripts.Battle.PointCaptureMode;

public enum PointState
{
    Neutral = 0,
    Contest = 1,
    Process = 2,
    Full = 3,
}
