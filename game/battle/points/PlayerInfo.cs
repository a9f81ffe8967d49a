namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// What one combatant has done at one capture point.
public class PlayerInfo
{
    public int Id { get; init; }
    public float totalCaptureProgress;
    /// The part of the total that has already become score.
    public float lastScoredProgress;
    /// Since he last entered.
    public float currentProgress;
    /// Each client finds out for itself.
    public bool insidePoint;

    public void IncreaseProgress(float progress)
    {
        totalCaptureProgress += progress;
        currentProgress += progress;
    }

    /// What isn't scored yet; from now on it is.
    public float GetProgress()
    {
        float progress = totalCaptureProgress - lastScoredProgress;
        lastScoredProgress = totalCaptureProgress;
        return progress;
    }
}
