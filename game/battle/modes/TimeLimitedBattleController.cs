/*
 * Ties the match to a timer that Init creates and StartBattle configures, so MatchDuration has to
 * be set before StartBattle. CheckForPlayers starts the countdown once the timer allows it, and is
 * repeated whenever a real player joins or leaves.
 */
namespace Grimwall;

/// <summary>A match that ends when its time is up.</summary>
public abstract class TimeLimitedBattleController : BaseBattleController
{
    [FromTemplate]
    protected Label? _timer;
    private TimeSpan _matchDuration;
    protected BaseTimer _baseTimer;
    protected long _timeLeftForLockRoom;

    public TimeSpan MatchDuration
    {
        get => _matchDuration;
        protected set
        {
            _matchDuration = value;
            // Half the match in whole seconds: 151 seconds give 75.
            _timeLeftForLockRoom = (long)(value.TotalSeconds / 2);
        }
    }

    public override void Init()
    {
        _baseTimer = Node.Add<PhotonTimer>();
        _baseTimer._outputLabel = _timer;
        Events.UpdateWaitForPlayersStatus(true);
    }

    public override void StartBattle()
    {
        _baseTimer.SetTimeLeftForLockRoom(_timeLeftForLockRoom);
        _baseTimer.Setup(_matchDuration);
        base.StartBattle();
    }

    public override void CheckForPlayers()
    {
        base.CheckForPlayers();
        // Also returns when there is no timer yet or it is of another type, so the waiting status
        // stays.
        if (_baseTimer is not PhotonTimer { CanNotStart: false })
            return;
        Events.UpdateWaitForPlayersStatus(false);
        _baseTimer.StartTimer();
        onTimerStarted?.Invoke();
    }

    public override void OnRealPlayerConnectedAction(VirtualPlayer player) => CheckForPlayers();

    public override void OnRealPlayerDisconnected(VirtualPlayer? player)
    {
        base.OnRealPlayerDisconnected(player);
        CheckForPlayers();
    }

    public override void ForceCompleteMatch()
    {
        // Stopped before the base class completes the match, and left alone when the match isn't
        // active.
        if (IsActive)
            _baseTimer.StopTimer();
        base.ForceCompleteMatch();
    }
}
