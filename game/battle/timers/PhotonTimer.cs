namespace Grimwall;

/// <summary>
/// The match timer shared by the room: the master stores the start time and every client counts from it.
/// </summary>
public sealed class PhotonTimer : BaseTimer
{
    public const string ROOM_START_TIME = "RoomStartTime";

    private static int _lockRoomSeconds;
    private double _roomStartTime;
    private bool _roomLocked;

    /// <summary>Seconds after the start during which the room is listed in the lobby.</summary>
    public static int LockRoomSeconds => DB.Config.GetValue("LockRoomSeconds", 0);

    public override long GetTimeLeft() => (long)(_roomStartTime + Duration) - (long)Network.Client.Time;

    public override long GetTimePassed() => (long)(Network.Client.Time - _roomStartTime);

    protected override void OnStart() => _lockRoomSeconds = LockRoomSeconds;

    public override void StartTimer() => StartRoutine(StartingTimer());

    private IEnumerator StartingTimer()
    {
        alreadyStarted = true;
        yield return new WaitUntil(() => Network.Client.Time > 0);
        yield return new WaitUntil(() => Duration > 0);
        base.StartTimer();
        _roomStartTime = PropManager.GetRoomProp<double>(ROOM_START_TIME);
        if (_roomStartTime == 0 && Network.Client.IsMaster)
            OpenRoom();
        IsActive = true;
        Log.Info($"PhotonTimer: started. Room start time {_roomStartTime} duration {Duration}");
    }

    /// <summary>Opens the room for joining, once newcomers can read the start time.</summary>
    private void OpenRoom()
    {
        _roomStartTime = Network.Client.Time;
        PropManager.SetRoomProp(ROOM_START_TIME, _roomStartTime);
        bool alone = MaxPlayersInRoomController.IsVSBotsOnly;
        PropManager.SetRoomProp(PhotonKeys.ROOM_IS_INVISIBLE, alone);
        Network.Client.SetRoomVisible(!alone);
        Network.Client.SetRoomOpen(!alone);
    }

    private void LockRoom()
    {
        ZQDebug.Log("Lock Room", LogContext.Photon);
        PropManager.SetRoomProp(PhotonKeys.ROOM_IS_INVISIBLE, true);
        Network.Client.SetRoomVisible(false);
        _roomLocked = true;
    }

    protected override void OnFrame()
    {
        if (!IsActive)
            return;
        long left = GetTimeLeft();
        AnalyticsManager.MatchTime(left);
        UpdateOutput(left);
        if (GetTimePassed() > _lockRoomSeconds && !_roomLocked && Network.Client.IsMaster)
            LockRoom();
        if (left <= 0)
            TimesUp();
    }
}
