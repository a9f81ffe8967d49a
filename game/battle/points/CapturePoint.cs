/*
 * Runs one capture point as a small state machine. Trigger events and players joining, dying or
 * leaving update PlayersInfo on each client, and on the master they lead through DecideState to
 * the State setter, which announces the change with RaiseState. The master's OnFrame advances the
 * progress and sends the players' figures every two seconds. Other clients follow through
 * OnRoomEvent, ReceiveSyncData and ReadState. Nothing counts until Open has set _myPlayerExist, as
 * the setter, OnFrame and the receivers check it.
 */
namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// <summary>
/// A point that a team takes by standing in it alone, and that then earns for it. The master does the arithmetic; the
/// other clients mirror it, and keep track of who is inside so that any of them can take over.
/// </summary>
public sealed class CapturePoint : NetworkComponent, INetworkState, IRoomListener
{
    public const float FULL_PROGRESS = 100;
    public const int FIRST_TEAM = 1;
    public const int SECOND_TEAM = 2;
    public const int NO_TEAM = -1;
    private const float ZERO_PROGRESS = 0;
    /// <summary>
    /// Progress per second and invader. One player needs about 7.1 s to bring 100 at 14, and 10 s
    /// at the 10 that applies once the point has had an owner.
    /// </summary>
    private const float PRECAPTURE_POINT_TEAM_COEFF = 14;
    private const float CAPTURED_POINT_TEAM_COEFF = 10;
    /// <summary>
    /// Multiplied by the team rate in PersonalRate: 1 * 14 = 14 a second before the first capture,
    /// 2 * 10 = 20 after it.
    /// </summary>
    private const float PRECAPTURE_POINT_PLAYER_COEFF = 1;
    private const float CAPTURED_POINT_PLAYER_COEFF = 2;
    private const float RETENTION_POINT_COEFF = 4;
    private const float SYNC_INTERVAL = 2;
    private const float SEND_STATE_ON_CONNECT_DELAY = 5;
    private const byte CHANGE_STATE_EVENT_CODE = 1;

    [FromTemplate]
    private CapturePointEffect _pointEffect;

    [FromTemplate]
    private SphereCollider _collider;

    /// <summary>A body enters limb by limb, and has left with its last collider.</summary>
    private readonly Dictionary<Collider, VirtualPlayer> _collidersInside = [];
    private VirtualPlayer? _myPlayer;
    private PointState _state;
    private float _currCapturePointTeamCoeff = PRECAPTURE_POINT_TEAM_COEFF;
    private float _currCapturePointPlayerCoeff = PRECAPTURE_POINT_PLAYER_COEFF;
    private float _syncTimer = SYNC_INTERVAL;
    /// <summary>
    /// NO_TEAM except during Process and Full. Invade compares against it, and the Full branch of
    /// State uses it as a key into Teams.
    /// </summary>
    private int _currentInvaderTeam = NO_TEAM;
    private int _currentOwnerTeam = NO_TEAM;
    /// <summary>
    /// The whole part of the progress that last led to a notice.
    /// </summary>
    private int _lastCurrentProgress;
    private bool _myPlayerExist;
    /// <summary>
    /// False until the first sync from a master, which alone also sets lastScoredProgress.
    /// </summary>
    private bool _wasSynced;

    /// <summary>
    /// Its two entries are also the layout of the state stream, as WriteState and ReadState walk
    /// them in turn.
    /// </summary>
    public Dictionary<int, TeamInfo> Teams { get; } = new() { [FIRST_TEAM] = new(), [SECOND_TEAM] = new() };
    public Dictionary<VirtualPlayer, PlayerInfo> PlayersInfo { get; } = [];
    public int OwnerTeam => _currentOwnerTeam;
    public float Radius => _collider.Radius;

    private static bool IsMaster => Network.Client.IsMaster;
    private float PersonalRate => _currCapturePointPlayerCoeff * _currCapturePointTeamCoeff;

    public PointState State
    {
        get => _state;
        set
        {
            // Setting the same state again does nothing, so no event goes out. Callers that need
            // one anyway call RaiseState themselves.
            if (value == _state || !_myPlayerExist)
                return;
            _state = value;
            RaiseState();
            // Forgetting the invader lets the same team start again: after a contest, Invade would
            // otherwise see no change and return.
            if (value is PointState.Neutral or PointState.Contest)
                _currentInvaderTeam = NO_TEAM;
            else if (value == PointState.Full)
            {
                // Trims what the last step carried past 100. The invader must be a real team here,
                // so it has to be set before State.
                Teams[_currentInvaderTeam].captureProgress = FULL_PROGRESS;
                SetOwner(_currentInvaderTeam);
            }
        }
    }

    public static int GetEnemyCommandNumber(int team) => team == FIRST_TEAM ? SECOND_TEAM : FIRST_TEAM;

    /// <summary>True if the team owns the point in full and no enemy stands in it.</summary>
    public bool IsSecuredBy(int team) =>
        _currentOwnerTeam == team
        && Teams[team].captureProgress >= FULL_PROGRESS
        && Teams[GetEnemyCommandNumber(team)].invadersCounter == 0;

    // ---- life

    protected override void OnWake()
    {
        Node.Persistent = true;
        PropManager.AddToPhotonMessageList(Node);
        Events.OnPlayerConnected += OnPlayerConnected;
        Events.OnPlayerDisconnected += OnCombatantLeft;
        Events.OnBotConnect += OnCombatantJoined;
        Events.OnBotDisconnect += OnCombatantLeft;
        Events.OnMatchCompleted += DisableUpdate;
        Events.OnMasterClientSwitched += TakeOver;
        // not later than this: a newcomer gets the point and the news about it in one frame
        CoroutineContainer.WaitMainPlayer(Open, this);
    }

    private void Open()
    {
        // Without a manager the point stays inert, since _myPlayerExist remains false.
        if (PointsManager.Instance is not { } manager)
            return;
        _myPlayerExist = true;
        _myPlayer = VirtualPlayer.GetMyVirtualPlayer();
        manager.RegisterPoint(this);
        PointCaptureGUI.Instance?.RegisterPoint(NetworkView.ViewId, Node);
        // Enabled after _myPlayerExist is set: an entry can make the master decide a state, and
        // the setter would drop it before that.
        _collider.Enabled = true;
        AddCombatants();
    }

    protected override void OnDestroy()
    {
        // Mirrors the subscriptions in OnWake. One left behind would keep calling a destroyed
        // point.
        Events.OnPlayerConnected -= OnPlayerConnected;
        Events.OnPlayerDisconnected -= OnCombatantLeft;
        Events.OnBotConnect -= OnCombatantJoined;
        Events.OnBotDisconnect -= OnCombatantLeft;
        Events.OnMatchCompleted -= DisableUpdate;
        Events.OnMasterClientSwitched -= TakeOver;
    }

    public void DisableUpdate() => Enabled = false;

    // ---- who is inside

    private void AddCombatants()
    {
        foreach (VirtualPlayer player in Players.CurrentPlayers)
            InfoOf(player);
    }

    private PlayerInfo InfoOf(VirtualPlayer player)
    {
        // Creates the entry on first use, so a trigger or a sync may come before the join event.
        if (!PlayersInfo.TryGetValue(player, out PlayerInfo? info))
            PlayersInfo[player] = info = new() { Id = player.Id };
        return info;
    }

    private void OnPlayerConnected(VirtualPlayer? player)
    {
        OnCombatantJoined(player);
        // RaiseState checks for the master when it runs, so if the master changes during the
        // delay, the new one sends the state.
        After(SEND_STATE_ON_CONNECT_DELAY, RaiseState);
    }

    private void OnCombatantJoined(VirtualPlayer? player)
    {
        if (player is not null)
            InfoOf(player);
    }

    private void OnCombatantLeft(VirtualPlayer? player)
    {
        if (player is null)
            return;
        // Comes before the removal, because it looks the player up in PlayersInfo and then has the
        // master recount.
        OnPlayerDeathOrExit(player);
        PlayersInfo.Remove(player);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.IsTrigger || other.Node.Root.Get<PlayerController>() is not { VirtualPlayer: { } player } character)
            return;
        // Noted before the checks below, so that each collider is matched by its exit even if the
        // player is dead or already counted.
        _collidersInside[other] = player;
        if (character.IsDead || player.isLeave || InfoOf(player).insidePoint)
            return;
        InfoOf(player).insidePoint = true;
        if (IsMaster)
            DecideState();
    }

    protected override void OnTriggerExit(Collider other)
    {
        // If an arm leaves while the torso stays, the player is still among the values and counts
        // as inside.
        if (_collidersInside.Remove(other, out VirtualPlayer? player) && !_collidersInside.ContainsValue(player))
            OnPlayerDeathOrExit(player);
    }

    public void OnPlayerDeathOrExit(VirtualPlayer player)
    {
        // Does nothing for a player who isn't inside, so a death followed by the exit of the body
        // counts once.
        if (!PlayersInfo.TryGetValue(player, out PlayerInfo? info) || !info.insidePoint)
            return;
        info.insidePoint = false;
        info.currentProgress = ZERO_PROGRESS;
        if (IsMaster)
            DecideState();
    }

    private void TakeOver(RoomPlayer master)
    {
        if (!master.IsLocal)
            return;
        // The new master recounts from its own record of who is inside.
        DecideState();
        RaiseState(); // the invader may have changed within the same state
    }

    /// <summary>Two teams freeze the point and one takes it. Left alone, it keeps its progress and its owner.</summary>
    private void DecideState()
    {
        // Both teams are counted before any branch, because CountInvaders also stores the result
        // in invadersCounter, which Capture and IsSecuredBy read.
        bool hasFirst = CountInvaders(FIRST_TEAM) > 0;
        bool hasSecond = CountInvaders(SECOND_TEAM) > 0;
        if (hasFirst && hasSecond)
            State = PointState.Contest;
        else if (hasFirst || hasSecond)
            Invade(hasFirst ? FIRST_TEAM : SECOND_TEAM);
        else if (State != PointState.Full)
            State = PointState.Neutral;
    }

    private int CountInvaders(int team)
    {
        int count = 0;
        foreach ((VirtualPlayer player, PlayerInfo info) in PlayersInfo)
            if (info.insidePoint && player.team == team)
                count++;
        return Teams[team].invadersCounter = count;
    }

    private void Invade(int team)
    {
        // Another player of the invading team only changes the counter. In Full the invader is
        // still the owner, so an owner stepping back in restarts nothing, while an enemy starts
        // Process.
        if (team == _currentInvaderTeam)
            return;
        _currentInvaderTeam = team;
        State = PointState.Process;
    }

    // ---- progress

    protected override void OnFrame()
    {
        if (!_myPlayerExist)
            return;
        // Only the master computes progress; on the others the shown figures come from ReadState.
        if (IsMaster)
            Advance(Clock.Delta);
        PointCaptureGUI.Instance?.SetProgress(
            NetworkView.ViewId,
            Teams[FIRST_TEAM].captureProgress,
            Teams[SECOND_TEAM].captureProgress
        );
        if (State == PointState.Process)
            ShowMyCapture();
    }

    private void Advance(float seconds)
    {
        if (State == PointState.Process)
            Capture(seconds);
        // Retention grows in every state once there is an owner, even while the point is contested
        // or under attack.
        if (_currentOwnerTeam != NO_TEAM)
            Teams[_currentOwnerTeam].retentionProgress += seconds * RETENTION_POINT_COEFF;
        _syncTimer -= seconds;
        if (_syncTimer > 0)
            return;
        _syncTimer = SYNC_INTERVAL;
        SendSyncData();
    }

    private void Capture(float seconds)
    {
        TeamInfo invader = Teams[_currentInvaderTeam];
        TeamInfo defender = Teams[GetEnemyCommandNumber(_currentInvaderTeam)];
        // Two invaders in a 0.1 s frame before the first capture give 0.1 * 14 * 2 = 2.8, which
        // the invader gains and the defender loses.
        float step = seconds * _currCapturePointTeamCoeff * invader.invadersCounter;
        // Full is set on the frame after 100 is reached. An owner who returns to a point still at
        // 100 thus goes through Process for a single step.
        if (invader.captureProgress < FULL_PROGRESS)
            invader.captureProgress += step;
        else
            State = PointState.Full;
        if (defender.captureProgress > ZERO_PROGRESS)
            defender.captureProgress -= step;
        foreach (PlayerInfo info in PlayersInfo.Values)
            if (info.insidePoint)
                info.IncreaseProgress(seconds * PersonalRate);
    }

    private void SetOwner(int team)
    {
        // The State setter and ReceiveSyncData can both report the same owner; the effect and the
        // GUI react to the first only.
        if (team == _currentOwnerTeam)
            return;
        _currentOwnerTeam = team;
        // The rates change with the first owner and aren't set back afterwards.
        _currCapturePointTeamCoeff = CAPTURED_POINT_TEAM_COEFF;
        _currCapturePointPlayerCoeff = CAPTURED_POINT_PLAYER_COEFF;
        _pointEffect.SetOwner(team);
        PointCaptureGUI.Instance?.SetOwner(NetworkView.ViewId, team);
    }

    private void ShowMyCapture()
    {
        // Members of the owning team see no capture progress of their own, even while they win the
        // point back.
        if (_myPlayer is null || _myPlayer.team == _currentOwnerTeam || !InfoOf(_myPlayer).insidePoint)
            return;
        PlayerInfo mine = InfoOf(_myPlayer);
        if (!IsMaster)
            mine.currentProgress += Clock.Delta * PersonalRate; // the master's figure comes only every other second
        if (Teams.TryGetValue(_myPlayer.team, out TeamInfo? team))
            PointCaptureGUI.Instance?.ShowMyProgress(team.captureProgress);
        SendCurrentProgress(mine.currentProgress);
    }

    /// <summary>Shows a notice for every whole unit of the local player's progress.</summary>
    public void SendCurrentProgress(float progress)
    {
        // Compares whole parts: going from 3.9 to 4.2 shows a notice, from 4.2 to 4.8 none.
        if ((int)progress == _lastCurrentProgress)
            return;
        _lastCurrentProgress = (int)progress;
        InterfaceController.ShowPoints(
            _currentOwnerTeam == NO_TEAM ? MedalType.PreCapturePoint : MedalType.CapturePoint
        );
    }

    // ---- between the master and the others

    private void RaiseState()
    {
        if (IsMaster && Network.Client.InRoom)
            Network.Client.RaiseEvent(
                CHANGE_STATE_EVENT_CODE,
                new object[] { NetworkView.ViewId, _currentInvaderTeam, _state }
            );
    }

    public void OnRoomEvent(byte code, object? content, RoomPlayer sender)
    {
        if (code != CHANGE_STATE_EVENT_CODE || !sender.IsMaster)
            return;
        // Content of any other shape is dropped without an error.
        if (content is not (object?[] and [int id, int invader, int number]))
            return;
        var state = (PointState)number;
        // Process and Full index Teams by the invader, so NO_TEAM is accepted only for the other
        // states.
        bool needsInvader = state is PointState.Process or PointState.Full;
        bool isInvaderValid = Teams.ContainsKey(invader) || (invader == NO_TEAM && !needsInvader);
        if (id != NetworkView.ViewId || !Enum.IsDefined(state) || !isInvaderValid || !_myPlayerExist)
            return;
        // Set before State, whose Full branch makes this team the owner.
        _currentInvaderTeam = needsInvader ? invader : NO_TEAM;
        State = state;
    }

    public void SendSyncData() =>
        NetworkView.Call(
            nameof(ReceiveSyncData),
            To.Others,
            new PointSyncHelper(PlayersInfo, NetworkView.ViewId, _currentOwnerTeam)
        );

    [RemoteCall]
    public void ReceiveSyncData(PointSyncHelper data)
    {
        // Any client can make this call, so the sender is checked here, along with the point it is
        // meant for.
        if (!Network.Caller.IsMaster || data.Id != NetworkView.ViewId || !_myPlayerExist)
            return;
        // NO_TEAM is not a key of Teams, so a report without an owner leaves the present one in
        // place.
        if (Teams.ContainsKey(data.Owner))
            SetOwner(data.Owner);
        // Gives every current player an entry first, so that figures for someone not yet seen here
        // aren't skipped.
        AddCombatants();
        foreach (PlayerInfo known in PlayersInfo.Values)
        {
            // Matched by Id; a player missing from the message keeps the local figures.
            if (Array.Find(data.PlayersProgress, info => info.Id == known.Id) is not { } received)
                continue;
            known.totalCaptureProgress = received.totalCaptureProgress;
            known.currentProgress = received.currentProgress;
            if (!_wasSynced)
                known.lastScoredProgress = received.lastScoredProgress; // a newcomer's first scores include it already
        }
        _wasSynced = true;
    }

    public void WriteState(MessageWriter state)
    {
        // Neither team numbers nor a count are written, so ReadState must take the same three
        // fields, in this order and of these types, for each team.
        foreach (TeamInfo team in Teams.Values)
        {
            state.Write(team.captureProgress);
            state.Write(team.retentionProgress);
            state.Write(team.invadersCounter);
        }
    }

    public void ReadState(MessageReader state, double time)
    {
        foreach (TeamInfo team in Teams.Values)
        {
            team.captureProgress = state.ReadSingle();
            team.retentionProgress = state.ReadSingle();
            team.invadersCounter = state.ReadInt32();
        }
    }
}
