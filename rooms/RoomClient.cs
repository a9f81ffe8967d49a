using System.Buffers;
using System.Diagnostics;
using System.Numerics;

namespace Rooms;

public enum RoomState { Disconnected, Connecting, InLobby, Entering, InRoom, Leaving }

/// <summary>
/// One player's end of the rooms service. Everything is called from the game's main thread, except <see cref="Disconnect"/>;
/// everything that comes from others is handed out by <see cref="Pump"/>, once a frame.
/// </summary>
public sealed class RoomClient
{
    internal const int ToOthers = 0, ToOwner = ushort.MaxValue;
    private const double StateInterval = 1 / 20.0;
    private const double ProbePatience = 0.5;
    private const int TimeProbes = 5;

    private readonly IReadOnlyDictionary<string, Type> _roomProperties, _playerProperties;
    private int _mainThread = Environment.CurrentManagedThreadId;
    private readonly MessageWriter _out = new(), _states = new();
    private readonly MessageReader _in = new();
    private readonly Values _values;
    private readonly List<RoomPlayer> _players = [], _others = [];
    private readonly Dictionary<int, View> _views = [];
    private readonly List<RoomInfo> _roomList = [];
    private readonly Queue<(byte[] Bytes, int Length)> _inbox = [];      // also the lock of the fields below, which the link's thread writes
    private int? _lost;
    private List<Action> _ownNotices = [];
    private Link? _link;
    private bool _offline, _wasConnected;
    private int _lastRoomView, _lastOwnView;
    private ushort _stateNumber;
    private double _nextState, _lastTime, _clockOffset, _bestTrip, _lastProbe;
    private int _probesLeft;

    public RoomClient(IReadOnlyDictionary<string, Type> roomProperties, IReadOnlyDictionary<string, Type> playerProperties)
    {
        _roomProperties = roomProperties;
        _playerProperties = playerProperties;
        _values = new Values(FindPlayer);
        LocalPlayer = new RoomPlayer(this);
    }

    // --- what the game sets once ---

    public string Host { get; set; } = "127.0.0.1";
    public int Port { get; set; } = 5551;

    /// <summary>Makes the object of a view: sets <see cref="View.Object"/>, then wakes it. Leaves it empty when there is no such template.</summary>
    public Action<View> Create { get; set; } = _ => { };

    /// <summary>Asked anew for each notice.</summary>
    public IEnumerable<IRoomListener> Listeners { get; set; } = [];

    public Action<string> Log { get; set; } = _ => { };

    /// <summary>The clock of rooms without a server; a game that runs faster than life has its own.</summary>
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
    private bool IsLost { get { lock (_inbox) return _lost != null; } }

    public RoomPlayer? FindPlayer(int actorNumber)
    {
        foreach (RoomPlayer player in _players)
        {
            if (player.ActorNumber == actorNumber) return player;
        }
        return null;
    }

    public View? FindView(int id) => _views.GetValueOrDefault(id);

    /// <summary>Off: what others send waits, in order; the picture of the room stays as it is. Own actions work. Leaving a room switches it on.</summary>
    public bool Dispatch { get; set; } = true;

    /// <summary>Without a server: a room of one, in this program. Switching it on ends a connection.</summary>
    public bool OfflineMode
    {
        get => _offline;
        set
        {
            if (value == _offline) return;
            Disconnect();
            _lastTime = 0;
            if (!value) return;
            GoingOffline();
            _offline = true;
            Enter(new LocalLink(new Hub(_roomProperties, _playerProperties, OfflineClock)), "");
            TakeAll();      // the list of other rooms, which nobody wants to hear of
            State = RoomState.InLobby;
        }
    }

    // --- time ---

    private static double Now() => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    /// <summary>Seconds, the same for everybody in a room; 0 until it is known.</summary>
    public double Time
    {
        get
        {
            double time;
            if (_offline) time = OfflineClock() + 1;
            else lock (_inbox) time = _clockOffset == 0 ? 0 : Now() + _clockOffset;
            return _lastTime = Math.Max(_lastTime, time);
        }
    }

    public void RefreshTime()
    {
        lock (_inbox)
        {
            _bestTrip = double.MaxValue;
            _probesLeft = TimeProbes;
        }
        SendTimeProbe();
    }

    private void SendTimeProbe()
    {
        Span<byte> probe = stackalloc byte[11];
        probe[0] = (byte)Message.Time;
        BitConverter.TryWriteBytes(probe[3..], _lastProbe = Now());
        _link?.Send(probe, reliable: false);
    }

    /// <summary>On the link's thread, so that a slow frame doesn't count as a long way.</summary>
    private void TakeTime(ReadOnlySpan<byte> message)
    {
        if (message.Length < 19) return;
        double now = Now(), trip = now - BitConverter.ToDouble(message[3..]), server = BitConverter.ToDouble(message[11..]);
        bool more;
        lock (_inbox)
        {
            if (trip < _bestTrip && trip >= 0)
            {
                _bestTrip = trip;
                _clockOffset = server + trip / 2 - now;
            }
            more = --_probesLeft > 0;
        }
        if (more) SendTimeProbe();
    }

    // --- connecting ---

    /// <summary>Enters the lobby of everybody who plays the same version.</summary>
    public void Connect(string version) => Connect(new SocketLink(Host, Port), version);

    /// <summary>The same, to a hub in this program.</summary>
    public void Connect(Hub hub, string version) => Connect(new LocalLink(hub), version);

    internal void Connect(Link link, string version)
    {
        Disconnect();
        Enter(link, version);
    }

    private void Enter(Link link, string version)
    {
        lock (_inbox)
        {
            _lost = null;
            _clockOffset = 0;
        }
        _lastTime = 0;
        _wasConnected = false;
        Dispatch = true;
        State = RoomState.Connecting;
        _link = link;
        link.Open(this, version, UserId);
    }

    /// <summary>Ends the connection or the offline room. From another thread the server hears of it at once, the game with its next frame.</summary>
    public void Disconnect()
    {
        if (Environment.CurrentManagedThreadId != _mainThread)
        {
            _link?.Close();
            Lost(0);
            return;
        }
        if (_link != null) End();
    }

    private void End()
    {
        _link?.Close();
        _link = null;
        LeaveLocally();
        lock (_inbox)
        {
            while (_inbox.TryDequeue(out var message)) ArrayPool<byte>.Shared.Return(message.Bytes);
            _lost = null;
        }
        _roomList.Clear();
        State = RoomState.Disconnected;
        if (!_offline) _ownNotices.Add(() => Notify(listener => listener.OnDisconnectedFromPhoton()));
        _offline = false;
    }

    // called by links, from any thread

    internal void Arrived(ReadOnlySpan<byte> message)
    {
        if (message.Length < 3) return;
        if (message[0] == (byte)Message.Time)
        {
            TakeTime(message);
            return;
        }
        byte[] copy = ArrayPool<byte>.Shared.Rent(message.Length);
        message.CopyTo(copy);
        lock (_inbox) _inbox.Enqueue((copy, message.Length));
    }

    internal void Lost(int cause)
    {
        lock (_inbox) _lost ??= cause;
    }

    // --- rooms ---

    public void JoinRoom(string name)
    {
        if (!StartEntering(Message.Join)) return;
        _out.Write(name);
        Send();
    }

    /// <param name="name">empty: the service finds one</param>
    public void CreateRoom(string name, RoomOptions options)
    {
        if (!StartEntering(Message.Create)) return;
        _out.Write(name);
        _out.Write(options.IsVisible);
        _out.Write(options.IsOpen);
        _out.Write(options.PublishUserIds);
        _out.Write(options.MaxPlayers);
        Values.WriteTable(_out, options.Properties);
        _out.Write((byte)options.LobbyProperties.Length);
        foreach (string key in options.LobbyProperties) _out.Write(key);
        Send();
        if (_offline) TakeAll();
    }

    private bool StartEntering(Message how)
    {
        if (State != RoomState.InLobby)
        {
            Log($"no way into a room: {State}");
            return false;
        }
        State = RoomState.Entering;
        _out.Start(how).Write(LocalPlayer.Name);
        Values.WriteTable(_out, LocalPlayer.Properties);
        return true;
    }

    public void LeaveRoom()
    {
        if (!InRoom) return;
        _out.Start(Message.Leave);
        Send();
        LeaveLocally();
        State = RoomState.Leaving;
        if (!_offline) return;
        TakeAll();
        State = RoomState.InLobby;
    }

    private void LeaveLocally()
    {
        foreach (View view in _views.Values.ToArray()) RemoveView(view);
        _players.Clear();
        _others.Clear();
        _ownNotices.Clear();
        Room = null;
        MasterNumber = 0;
        LocalPlayer.ActorNumber = 0;
        LocalPlayer.Table.Reset(new(LocalPlayer.Table.Values));
        Dispatch = true;
    }

    public void SetMaster(RoomPlayer player)
    {
        _out.Start(Message.Master).Write((ushort)player.ActorNumber);
        Send();
    }

    public void SetRoomVisible(bool visible) => SetFlags(visible, Room?.IsOpen ?? false);
    public void SetRoomOpen(bool open) => SetFlags(Room?.IsVisible ?? false, open);

    private void SetFlags(bool visible, bool open)
    {
        if (Room == null) return;
        (Room.IsVisible, Room.IsOpen) = (visible, open);
        _out.Start(Message.Flags).Write(visible);
        _out.Write(open);
        Send();
    }

    /// <summary>The local player's name; kept for the next room outside one.</summary>
    public void SetName(string name)
    {
        LocalPlayer.Name = name.Length <= Limits.Text ? name : name[..Limits.Text];
        if (!InRoom) return;
        _out.Start(Message.Name).Write(LocalPlayer.Name);
        Send();
    }

    // --- properties ---

    /// <summary>Anybody in a room may write anybody's; the local player's are kept for the next room outside one.</summary>
    public void SetProperties(RoomPlayer player, Dictionary<string, object> changes)
    {
        changes = Checked(changes, _playerProperties);
        if (player.ActorNumber == 0)
        {
            if (!player.IsLocal) return;
            var all = new Dictionary<string, object>(player.Table.Values);
            foreach ((string key, object value) in changes) all[key] = value;
            player.Table.Reset(all);
            return;
        }
        WriteProperties(player.ActorNumber, player.Table, changes);
        _ownNotices.Add(() => Notify(listener => listener.OnPhotonPlayerPropertiesChanged([player, changes])));
    }

    public void SetRoomProperties(Dictionary<string, object> changes)
    {
        if (Room == null) return;
        changes = Checked(changes, _roomProperties);
        WriteProperties(0, Room.Table, changes);
        _ownNotices.Add(() => Notify(listener => listener.OnRoomPropertiesChanged(changes)));
    }

    /// <summary>A copy that holds what the others will read: enums as their numbers.</summary>
    private Dictionary<string, object> Checked(Dictionary<string, object> changes, IReadOnlyDictionary<string, Type> known)
    {
        var plain = changes.ToDictionary(change => change.Key, change => Values.Plain(change.Value)!);
        foreach ((string key, object value) in plain)
        {
            if (known.GetValueOrDefault(key) != value?.GetType()) Log($"property \"{key}\" can't be {value} ({value?.GetType()}): the room will refuse it");
        }
        return plain;
    }

    private void WriteProperties(int actor, SharedTable table, Dictionary<string, object> changes)
    {
        _out.Start(Message.Properties).Write((ushort)actor);
        Values.WriteTable(_out, changes);
        table.Write(changes);
        Send();
    }

    /// <summary>Counts on where others count too: no point is lost when two score at once.</summary>
    public void AddToRoomProperty(string key, int amount)
    {
        if (Room == null) return;
        _out.Start(Message.Add).Write(key);
        _out.Write(amount);
        Room.Table.Write(new() { [key] = amount }, adds: true);
        Send();
        var changes = new Dictionary<string, object> { [key] = Room.Properties[key] };
        _ownNotices.Add(() => Notify(listener => listener.OnRoomPropertiesChanged(changes)));
    }

    // --- objects ---

    public bool RegisterType(Type type, byte code, Func<object, byte[]> write, Func<byte[], object> read) => _values.Register(type, code, write, read);

    /// <summary>An object of the local player: made before the call returns, gone when he leaves.</summary>
    public View Instantiate(string template, Vector3 position, Quaternion rotation, params object?[] data) =>
        Make(LocalPlayer.ActorNumber * 1000 + NextFree(ref _lastOwnView, LocalPlayer.ActorNumber * 1000), template, position, rotation, data)!;

    /// <summary>An object of the room, which outlives its maker. Only the master makes them, others get nothing.</summary>
    public View? InstantiateRoomObject(string template, Vector3 position, Quaternion rotation, params object?[] data) =>
        IsMaster ? Make(NextFree(ref _lastRoomView, 0), template, position, rotation, data) : null;

    private int NextFree(ref int last, int first)
    {
        for (int tries = 0; tries < Limits.RoomViews; tries++)
        {
            last = last % Limits.RoomViews + 1;
            if (!_views.ContainsKey(first + last)) return last;
        }
        throw new InvalidOperationException("too many objects");
    }

    private View? Make(int id, string template, Vector3 position, Quaternion rotation, object?[] data)
    {
        if (!InRoom) throw new InvalidOperationException($"no room to put \"{template}\" in");
        _out.Start(Message.Instantiate).Write(id);
        _out.Write(template);
        _out.Write(position);
        _out.Write(rotation);
        int start = _out.Length;
        _values.Write(_out, data);
        data = (object?[])Copy(start)!;
        Send();
        View view = Wake(new View(this) { Id = id, Template = template, Position = position, Rotation = rotation, Data = data, CreatorNumber = LocalPlayer.ActorNumber, Owner = id > Limits.RoomViews ? LocalPlayer : null });
        if (view.Object != null) return view;
        Destroy(view);
        throw new ArgumentException($"there is no template \"{template}\"");
    }

    /// <summary>What was just written, read back: who sends to himself gets what the others get.</summary>
    private object? Copy(int start) => _values.Read(new MessageReader().Open(_out.Written[start..].ToArray(), 0, _out.Length - start));

    private View Wake(View view)
    {
        if (_views.TryGetValue(view.Id, out View? other)) RemoveView(other);
        _views[view.Id] = view;
        Create(view);
        return view;
    }

    /// <summary>Removes an object everywhere; the owner's right, or the master's for the room's.</summary>
    public void Destroy(View view)
    {
        if (!view.IsMine || !_views.ContainsValue(view)) return;
        _out.Start(Message.Destroy).Write(view.Id);
        Send();
        RemoveView(view);
    }

    /// <summary>The object ended here by itself, with its scene: nothing more reaches it.</summary>
    public void Forget(View view)
    {
        if (_views.GetValueOrDefault(view.Id) == view) _views.Remove(view.Id);
    }

    private void RemoveView(View view)
    {
        _views.Remove(view.Id);
        view.Object?.Remove();
    }

    internal void Call(View view, string name, To target, object?[] arguments)
    {
        bool toOwner = target == To.Owner, here = target == To.All || toOwner && view.IsMine;
        object? copy = WriteCall(view, name, toOwner ? ToOwner : ToOthers, arguments, here);
        if (!(toOwner && here)) Send();
        if (here) view.Object?.OnCall(name, (object?[])copy!, LocalPlayer);
    }

    internal void Call(View view, string name, RoomPlayer target, object?[] arguments)
    {
        object? copy = WriteCall(view, name, target.ActorNumber, arguments, target.IsLocal);
        if (target.IsLocal) view.Object?.OnCall(name, (object?[])copy!, LocalPlayer);
        else Send();
    }

    private object? WriteCall(View view, string name, int target, object?[] arguments, bool here)
    {
        _out.Start(Message.Call).Write(view.Id);
        _out.Write((ushort)target);
        _out.Write(name);
        int start = _out.Length;
        _values.Write(_out, arguments);
        return here ? Copy(start) : null;
    }

    /// <summary>Tells the listeners of everybody else.</summary>
    public void RaiseEvent(byte code, object? content)
    {
        _out.Start(Message.Event).Write(code);
        _values.Write(_out, content);
        Send();
    }

    private void Send()
    {
        if (_out.Length > Limits.MessageBytes) throw new ArgumentException($"{_out.Length} bytes are too much for one message");
        if (State != RoomState.Disconnected) _link?.Send(_out.Written, reliable: true);
    }

    // --- once a frame ---

    /// <summary>Hands out what has arrived and sends the state of what moves here.</summary>
    public void Pump()
    {
        if (Connected && _probesLeft > 0 && Now() - _lastProbe > ProbePatience) SendTimeProbe();       // lost on its way
        _mainThread = Environment.CurrentManagedThreadId;
        if (Dispatch)
        {
            TellOwn();
            TakeAll();
        }
        int? lost;
        lock (_inbox) lost = _lost;
        if (lost is { } cause) Fail(cause);
        else if (_others.Count > 0 && Now() >= _nextState)
        {
            _nextState = Now() + StateInterval;
            SendStates();
        }
    }

    private void Fail(int cause)
    {
        bool was = _wasConnected;
        End();
        if (cause == 0) return;
        if (was) Notify(listener => listener.OnConnectionFail(cause));
        else Notify(listener => listener.OnFailedToConnectToPhoton(cause));
        TellOwn();
    }

    private void TellOwn()
    {
        if (_ownNotices.Count == 0) return;
        List<Action> notices = _ownNotices;
        _ownNotices = [];
        foreach (Action notice in notices) notice();
    }

    private void SendStates()
    {
        StartStates();
        int empty = _states.Length;
        foreach (View view in _views.Values)
        {
            if (!view.IsMine || view.Object == null) continue;
            int before = _states.Length;
            _states.Write(view.Id);
            _states.Write((ushort)0);
            view.Object.WriteState(_states);
            int length = _states.Length - before - 6;
            _states.Patch(before + 4, (ushort)length);
            if (length == 0) _states.Truncate(before);
            if (_states.Length <= Limits.StateBytes) continue;

            byte[] rest = _states.Written[before..].ToArray();
            _states.Truncate(before);
            if (before > empty) _link?.Send(_states.Written, reliable: false);
            StartStates();
            if (empty + rest.Length <= Limits.StateBytes) _states.Write(rest);
            else Log($"state of \"{view.Template}\" is too long to send: {rest.Length} bytes");
        }
        if (_states.Length > empty) _link?.Send(_states.Written, reliable: false);
    }

    private void StartStates()
    {
        _states.Start(Message.State).Write(++_stateNumber);
        _states.Write(Time);
    }

    /// <summary>Takes what is there now; what a handler brings about waits for the next frame.</summary>
    private void TakeAll()
    {
        int count;
        lock (_inbox) count = _inbox.Count;
        for (; count > 0 && Dispatch; count--)
        {
            (byte[] Bytes, int Length) message;
            lock (_inbox)
            {
                if (!_inbox.TryDequeue(out message)) return;      // a handler has ended the connection
            }
            try
            {
                _in.Open(message.Bytes, 0, message.Length);
                Take((Message)_in.ReadByte(), _in.ReadUInt16());
            }
            catch (Exception problem)
            {
                // one message that can't be read or handled must not cost the others of this frame
                Log($"room message {(Message)message.Bytes[0]}: {problem}");
            }
            ArrayPool<byte>.Shared.Return(message.Bytes);
        }
    }

    private void Notify(Action<IRoomListener> tell)
    {
        foreach (IRoomListener listener in Listeners.ToArray())
        {
            try
            {
                tell(listener);
            }
            catch (Exception problem)
            {
                Log($"{listener}: {problem}");      // the others must hear of it all the same
            }
        }
    }

    // --- what the server says ---

    private void Take(Message kind, int senderNumber)
    {
        if (kind == Message.RoomList) TakeRoomList();
        else if (kind == Message.Joined && State == RoomState.Entering) TakeJoined();
        else if (kind is Message.JoinFailed or Message.CreateFailed) TakeFailure(kind);
        else if (InRoom && Room != null) TakeRoomMessage(kind, senderNumber, FindPlayer(senderNumber), Room);
    }

    private void TakeRoomList()
    {
        bool entered = _in.ReadBool();
        if (entered) _roomList.Clear();
        while (_in.Left > 0)
        {
            var room = new RoomInfo { Name = _in.ReadString(), IsVisible = _in.ReadBool(), IsOpen = _in.ReadBool(), PlayerCount = _in.ReadByte(), MaxPlayers = _in.ReadByte() };
            room.Table.Reset(Values.ReadTable(_in));
            int known = _roomList.FindIndex(other => other.Name == room.Name);
            if (known >= 0) _roomList.RemoveAt(known);
            if (room.IsVisible) _roomList.Insert(known >= 0 ? known : _roomList.Count, room);
        }
        if (_offline || State is RoomState.InRoom) return;
        if (entered)
        {
            State = RoomState.InLobby;
            if (!_wasConnected) RefreshTime();
            _wasConnected = true;
            Notify(listener => listener.OnJoinedLobby());
        }
        Notify(listener => listener.OnReceivedRoomListUpdate());
    }

    private void TakeFailure(Message kind)
    {
        short code = _in.ReadInt16();
        string message = _in.ReadString();
        State = RoomState.InLobby;
        if (kind == Message.JoinFailed) Notify(listener => listener.OnPhotonJoinRoomFailed(code, message));
        else Notify(listener => listener.OnPhotonCreateRoomFailed(code, message));
    }

    private void TakeJoined()
    {
        Room = new RoomInfo { Name = _in.ReadString(), IsVisible = _in.ReadBool(), IsOpen = _in.ReadBool(), MaxPlayers = _in.ReadByte() };
        Room.Table.Reset(Values.ReadTable(_in));
        _lastRoomView = _in.ReadUInt16();
        _lastOwnView = 0;
        LocalPlayer.ActorNumber = _in.ReadUInt16();
        MasterNumber = _in.ReadUInt16();
        string name = LocalPlayer.Name;
        var own = new Dictionary<string, object>(LocalPlayer.Properties);
        for (int count = _in.ReadByte(); count > 0; count--) TakePlayer();
        State = RoomState.InRoom;

        // what was written while the answer was under way
        if (LocalPlayer.Name != name) SetName(name);
        foreach ((string key, object value) in LocalPlayer.Properties)
        {
            if (own.TryGetValue(key, out object? mine) && mine.Equals(value)) own.Remove(key);
        }
        if (own.Count > 0) SetProperties(LocalPlayer, own);

        if (!_offline) Notify(listener => listener.OnLeftLobby());
        Notify(listener => listener.OnJoinedRoom());
    }

    private RoomPlayer TakePlayer()
    {
        int number = _in.ReadUInt16();
        RoomPlayer player = number == LocalPlayer.ActorNumber ? LocalPlayer : new RoomPlayer(this) { ActorNumber = number };
        player.UserId = _in.ReadString();
        player.Name = _in.ReadString();
        player.Table.Reset(Values.ReadTable(_in));
        _players.Add(player);
        if (!player.IsLocal) _others.Add(player);
        Room!.PlayerCount = _players.Count;
        return player;
    }

    private void TakeRoomMessage(Message kind, int senderNumber, RoomPlayer? sender, RoomInfo room)
    {
        switch (kind)
        {
            case Message.PlayerJoined:
                RoomPlayer newcomer = TakePlayer();
                Notify(listener => listener.OnPhotonPlayerConnected(newcomer));
                break;
            case Message.PlayerLeft:
                if (FindPlayer(_in.ReadUInt16()) is { } leaver) TakeLeaving(leaver, _in.ReadUInt16(), room);
                break;
            case Message.Master:
                TakeMaster(_in.ReadUInt16());
                break;
            case Message.Flags:
                (room.IsVisible, room.IsOpen) = (_in.ReadBool(), _in.ReadBool());
                break;
            case Message.Name when sender != null:
                sender.Name = _in.ReadString();
                break;
            case Message.Properties:
                TakeProperties(sender, _in.ReadUInt16(), room);
                break;
            case Message.Instantiate:
                int made = _in.ReadInt32();
                var view = new View(this)
                {
                    Id = made,
                    CreatorNumber = senderNumber,
                    Owner = made > Limits.RoomViews ? sender : null,
                    Template = _in.ReadString(),
                    Position = _in.ReadVector3(),
                    Rotation = _in.ReadQuaternion(),
                    Data = _values.Read(_in) as object?[] ?? [],
                };
                // numbers go round: only one that lies ahead is the latest
                if (view.IsRoomObject && (made - _lastRoomView + Limits.RoomViews) % Limits.RoomViews < Limits.RoomViews / 2) _lastRoomView = made;
                if (Wake(view).Object != null) break;
                _views.Remove(view.Id);
                Log($"there is no template \"{view.Template}\"");
                break;
            case Message.Refused when _views.TryGetValue(_in.ReadInt32(), out View? refused):
                if (refused.CreatorNumber == LocalPlayer.ActorNumber) RemoveView(refused);     // else the new master's has already taken its place
                break;
            case Message.Destroy when _views.TryGetValue(_in.ReadInt32(), out View? destroyed):
                RemoveView(destroyed);
                break;
            case Message.Call when sender != null:
                int id = _in.ReadInt32();
                _in.ReadUInt16();
                string name = _in.ReadString();
                if (_views.TryGetValue(id, out View? called)) called.Object?.OnCall(name, _values.Read(_in) as object?[] ?? [], sender);
                else Log($"call \"{name}\" for an object that isn't there ({id})");
                break;
            case Message.Event when sender != null:
                byte code = _in.ReadByte();
                object? content = _values.Read(_in);
                Notify(listener => listener.OnRoomEvent(code, content, sender));
                break;
            case Message.State:
                TakeStates();
                break;
        }
    }

    /// <summary>Whoever hears that somebody leaves still finds his objects and his rank; they go right after.</summary>
    private void TakeLeaving(RoomPlayer leaver, int master, RoomInfo room)
    {
        _players.Remove(leaver);
        _others.Remove(leaver);
        room.PlayerCount = _players.Count;
        Notify(listener => listener.OnPhotonPlayerDisconnected(leaver));
        foreach (View view in _views.Values.Where(view => view.Owner == leaver).ToArray()) RemoveView(view);
        TakeMaster(master);
    }

    private void TakeMaster(int number)
    {
        if (number == MasterNumber) return;
        MasterNumber = number;
        if (Master is { } master) Notify(listener => listener.OnMasterClientSwitched(master));
    }

    private void TakeProperties(RoomPlayer? writer, int actor, RoomInfo room)
    {
        Dictionary<string, object> changes = Values.ReadTable(_in);
        RoomPlayer? player = FindPlayer(actor);
        if ((actor == 0 ? room.Table : player?.Table) is not { } table) return;
        table.Confirm(changes, writer == LocalPlayer);
        if (writer == LocalPlayer) return;      // told when it was written
        if (player == null) Notify(listener => listener.OnRoomPropertiesChanged(changes));
        else Notify(listener => listener.OnPhotonPlayerPropertiesChanged([player, changes]));
    }

    private void TakeStates()
    {
        while (_in.Left > 0)
        {
            int sender = _in.ReadUInt16(), end = _in.ReadUInt16() + _in.Position;
            ushort number = _in.ReadUInt16();
            double time = _in.ReadDouble();
            while (_in.Position < end)
            {
                int id = _in.ReadInt32(), next = _in.ReadUInt16() + _in.Position;
                if (_views.TryGetValue(id, out View? view) && !view.IsMine && view.Object != null
                    && (view.LastState.Sender != sender || (short)(number - view.LastState.Number) > 0))
                {
                    view.LastState = (sender, number);
                    view.Object.ReadState(_in, time);
                }
                _in.Position = next;
            }
        }
    }
}
