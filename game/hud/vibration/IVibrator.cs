namespace Grimwall;

public interface IVibrator
{
    /// <summary>The duration is in milliseconds.</summary>
    void Vibrate(int duration);
    void VibrateByPattern(long[] pattern, int repeats);
    void Cancel();
}
