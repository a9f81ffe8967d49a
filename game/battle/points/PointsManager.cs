namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// The map's places to hold.
public sealed class PointsManager : Component
{
    public static void Initialize() { }
    /// What the team has earned by holding them.
    public static float GetRetentionProgress(int team) => 0;
    /// What he has earned by taking them since the last question.
    public static float GetPlayerScore(VirtualPlayer player) => 0;
}
