namespace Rooms;

/// <summary>
/// One player's end of the rooms service. Everything is called from the game's main thread, except <see cref="Disconnect"/>;
/// everything that comes from others is handed out by <see cref="Pump"/>, once a frame.
/// </summary>
public sealed partial class RoomClient
{
    internal const int ToOthers = 0;
    internal const int ToOwner = ushort.MaxValue;
    internal const int ToAllInOrder = ushort.MaxValue - 1;
    private const double StateInterval = 1 / 20.0;
    private const double ProbePatience = 0.5;
    private const int TimeProbes = 5;

    private readonly IReadOnlyDictionary<string, SharedProperty> _roomProperties;
    private readonly IReadOnlyDictionary<string, SharedProperty> _playerProperties;
    private int _mainThread = Environment.CurrentManagedThreadId;
    private readonly MessageWriter _out = new();
    private readonly MessageWriter _states = new();
    private readonly MessageReader _in = new();
    private readonly Values _values;
    private readonly List<RoomPlayer> _players = [];
    private readonly List<RoomPlayer> _others = [];
    private readonly Dictionary<int, View> _views = [];
    private readonly List<RoomInfo> _roomList = [];
    private readonly Allowance _logLines = new(burst: 30, perSecond: 0.5);

    /// <summary>The player whose message is being handled, if any.</summary>
    private RoomPlayer? _answering;

    // also the lock of the fields below, which the link's thread writes
    private readonly Queue<(byte[] Bytes, int Length)> _inbox = [];
    private int? _lost;
    private List<Action> _ownNotices = [];
    private Link? _link;
    private bool _offline;
    private bool _wasConnected;
    private int _lastRoomView;
    private int _lastOwnView;
    private ushort _stateNumber;
    private double _nextState;
    private double _lastTime;
    private double _clockOffset;
    private double _bestTrip;
    private double _lastProbe;
    private int _probesLeft;

    public RoomClient(
        IReadOnlyDictionary<string, SharedProperty> roomProperties,
        IReadOnlyDictionary<string, SharedProperty> playerProperties
    )
    {
        _roomProperties = roomProperties;
        _playerProperties = playerProperties;
        _values = new Values(FindPlayer);
        LocalPlayer = new RoomPlayer(this);
    }

    // --- what the game sets once ---

    public string Host { get; set; } = "127.0.0.1";
    public int Port { get; set; } = 5551;

    /// <summary>
    /// Makes the object of a view: sets <see cref="View.Object"/>, then wakes it. Leaves it empty when there is no such
    /// template.
    /// </summary>
    public Action<View> Create { get; set; } = _ => { };

    /// <summary>Asked anew for each notice.</summary>
    public IEnumerable<IRoomListener> Listeners { get; set; } = [];

    public Action<string> Log { get; set; } = _ => { };

    /// <summary>
    /// The clock of rooms without a server and of the players' allowances; a game that runs faster than life has its
    /// own.
    /// </summary>
    public Func<double> OfflineClock { get; set; } = Now;

    /// <summary>Called whenever offline mode is switched on.</summary>
    public Action GoingOffline { get; set; } = () => { };

    // --- what can be read at any time ---

    public RoomState State { get; private set; }
    public bool Connected => _offline || State > RoomState.Connecting && !IsLost;
    public bool InRoom => State == RoomState.InRoom;
    public RoomInfo? Room { get; private set; }
    public RoomPlayer LocalPlayer { get; }
    public IReadOnlyList<RoomPlayer> Players => _players;
    public IReadOnlyList<RoomPlayer> Others => _others;
    public RoomPlayer? Master => FindPlayer(MasterNumber);
    public bool IsMaster => _offline || LocalPlayer.IsMaster;
    public IReadOnlyList<RoomInfo> RoomList => _roomList;
    public IReadOnlyCollection<View> Views => _views.Values;
    public string UserId { get; set; } = "";
    internal int MasterNumber { get; private set; }
    private bool IsLost
    {
        get
        {
            lock (_inbox)
                return _lost != null;
        }
    }

    public RoomPlayer? FindPlayer(int actorNumber)
    {
        foreach (RoomPlayer player in _players)
        {
            if (player.ActorNumber == actorNumber)
                return player;
        }
        return null;
    }

    /// <summary>Logs what is wrong with something that others sent, but not so often that they fill the log.</summary>
    public void Complain(string line)
    {
        if (_logLines.TrySpend(1, Now()))
            Log(line);
    }

    public View? FindView(int id) => _views.GetValueOrDefault(id);

    /// <summary>
    /// Off: what others send waits, in order; the picture of the room stays as it is. Own actions work. Leaving a room
    /// switches it on.
    /// </summary>
    public bool Dispatch { get; set; } = true;

    /// <summary>Without a server: a room of one, in this program. Switching it on ends a connection.</summary>
    public bool OfflineMode
    {
        get => _offline;
        set
        {
            if (value == _offline)
                return;
            Disconnect();
            _lastTime = 0;
            if (!value)
                return;
            GoingOffline();
            _offline = true;
            Enter(new LocalLink(new Hub(_roomProperties, _playerProperties, OfflineClock)), "");
            TakeAll(); // the list of other rooms, which nobody wants to hear of
            State = RoomState.InLobby;
        }
    }
}
