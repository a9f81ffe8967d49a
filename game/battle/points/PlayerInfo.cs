namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// <summary>One combatant's capture progress at one point.</summary>
public class PlayerInfo
{
    public int Id { get; init; }
    public float totalCaptureProgress;

    /// <summary>The part of the total that has already become score.</summary>
    public float lastScoredProgress;

    /// <summary>The progress made since he last entered the point.</summary>
    public float currentProgress;

    /// <summary>Not replicated: each client works it out itself.</summary>
    public bool insidePoint;

    public void IncreaseProgress(float progress)
    {
        totalCaptureProgress += progress;
        currentProgress += progress;
    }

    /// <summary>Returns the progress not yet scored, and marks it as scored.</summary>
    public float GetProgress()
    {
        float progress = totalCaptureProgress - lastScoredProgress;
        lastScoredProgress = totalCaptureProgress;
        return progress;
    }
}
