namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// One combatant's capture progress at one point.
public class PlayerInfo
{
    public int Id { get; init; }
    public float totalCaptureProgress;
    /// The part of the total that has already become score.
    public float lastScoredProgress;
    /// The progress made since he last entered the point.
    public float currentProgress;
    /// Not replicated: each client works it out itself.
    public bool insidePoint;

    public void IncreaseProgress(float progress)
    {
        totalCaptureProgress += progress;
        currentProgress += progress;
    }

    /// Returns the progress not yet scored, and marks it as scored.
    public float GetProgress()
    {
        float progress = totalCaptureProgress - lastScoredProgress;
        lastScoredProgress = totalCaptureProgress;
        return progress;
    }
}
