/*
 * Holds the state and display that the match timers share, while subclasses supply the clock and
 * call UpdateOutput and TimesUp. IsActive tells whether the countdown runs; alreadyStarted and
 * _finished keep CanNotStart true afterwards. TimesUp finishes the battle, whereas StopTimer only
 * halts the timer and its routines.
 */
namespace Grimwall;

/// <summary>Base of the match timers: shows the remaining time and ends the match when it is up.</summary>
public abstract class BaseTimer : Component
{
    private const int LAST_SECONDS = 10;

    protected bool alreadyStarted;
    private bool _finished;
    /// <summary>
    /// Starts below zero, so that the first time shown, even 0, counts as a change.
    /// </summary>
    private long _shown = -1;

    public Label? _outputLabel;

    /// <summary>Seconds.</summary>
    public int Duration { get; protected set; }

    /// <summary>True while the timer counts down.</summary>
    public bool IsActive { get; protected set; }
    public bool CanNotStart => alreadyStarted || IsActive || _finished;

    public void Init(Label label) => _outputLabel = label;

    protected override void OnWake() => IsActive = false;

    public abstract long GetTimeLeft();
    public abstract long GetTimePassed();

    public virtual void Setup(TimeSpan duration)
    {
        Duration = (int)duration.TotalSeconds;
        Log.Info($"BaseTimer: setupped. Duration {Duration}");
    }

    public virtual void StartTimer() => ZQDebug.Log("Start timer...", LogContext.Battle);

    public virtual void StopTimer()
    {
        ZQDebug.Log("Stop timer...", LogContext.Battle);
        IsActive = false;
        StopAllRoutines();
    }

    public virtual void SetTimeLeftForLockRoom(long seconds) { }

    public void TimesUp()
    {
        BattleController.FinishBattle();
        IsActive = false;
        _finished = true;
    }

    /// <summary>Shows the remaining time as minutes and seconds.</summary>
    public void UpdateOutput(long secondsLeft)
    {
        // Callers may pass the time every frame; without this check the countdown sound would play
        // on each frame of the last seconds.
        if (!_outputLabel.IsAlive() || secondsLeft == _shown)
            return;
        _shown = secondsLeft;
        if (secondsLeft is > 0 and <= LAST_SECONDS && IsActive)
            UiSystem.PlaySound("Countdown");
        // Negative time shows as zero; 125 seconds give 02:05.
        TimeSpan left = TimeSpan.FromSeconds(Math.Max(secondsLeft, 0));
        _outputLabel.Text = $"{left.Minutes:00}:{left.Seconds:00}";
    }
}
