/*
 * Keeps the remaining seconds in a field that a routine lowers once a second, ending the battle
 * through TimesUp at zero. Setup must fill the field before it starts the routine.
 */
namespace Grimwall;

/// <summary>Counts down by itself, for matches without a room's clock.</summary>
[Dormant("Every match runs on its room's clock, offline too.")]
public sealed class OfflineTimer : BaseTimer
{
    private long _timeLeft;

    public override long GetTimeLeft() => _timeLeft;

    public override long GetTimePassed() => Duration - _timeLeft;

    public override void Setup(TimeSpan duration)
    {
        base.Setup(duration);
        _timeLeft = Duration;
        if (!UserData.IsTutorComplete())
            InterfaceController.Instance?.ShowStartMessage();
        StartRoutine(Timer());
    }

    private IEnumerator Timer()
    {
        ZQDebug.Log("Start timer...", LogContext.Battle);
        while (_timeLeft > 0)
        {
            if (!IsActive)
                yield break;
            // Lowered before it is shown: a duration of 3 shows 2, 1 and 0, and the wait after 0
            // completes the third second.
            UpdateOutput(--_timeLeft);
            yield return Yielders.WaitForSeconds(1);
        }
        TimesUp();
    }
}
