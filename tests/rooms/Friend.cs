/// <summary>A test player that records the events and objects it receives.</summary>
sealed class Friend : IRoomListener
{
    /// <summary>
    /// Gives each key its type and who may write it. The mode is a short, unlike the int of the
    /// kill count.
    /// </summary>
    public static readonly Dictionary<string, SharedProperty> RoomProperties = new()
    {
        ["Map"] = new(typeof(string), Writer.Anybody),
        ["Mode"] = new(typeof(short), Writer.Anybody),
        ["KillCount"] = new(typeof(int), Writer.Anybody),
    };
    public static readonly Dictionary<string, SharedProperty> PlayerProperties = new()
    {
        ["Team"] = new(typeof(int), Writer.Anybody),
        ["Kills"] = new(typeof(int), Writer.Anybody),
    };

    public readonly RoomClient Client = new(RoomProperties, PlayerProperties);
    /// <summary>
    /// One entry for each event in order of arrival, until Take empties the list.
    /// </summary>
    public readonly List<string> Heard = [];
    public readonly List<string> Log = [];

    public Friend(string name)
    {
        // The listener, the log and Create are in place before Connect can be called, so nothing
        // that follows from connecting goes unheard.
        Client.Listeners = [this];
        Client.Log = Log.Add;
        Client.SetName(name);
        Client.Create = view =>
        {
            // A template whose name starts with "no" plays an object that this player can not
            // make: the view gets no object and nothing is recorded.
            if (view.Template.StartsWith("no"))
                return;
            view.Object = new Thing(this, view);
            // A view of his own with the template Ball and the id 7 is recorded as +Ball7(mine).
            Heard.Add($"+{view.Template}{view.Id}{(view.IsMine ? "(mine)" : "")}");
        };
    }

    public static Friend Connect(string name, int port)
    {
        var friend = new Friend(name);
        // The port has to be set before Connect, which is given only the version text.
        friend.Client.Port = port;
        friend.Client.Connect("1");
        return friend;
    }

    public void Pump() => Client.Pump();

    /// <summary>
    /// Returns what was heard since the last call, joined by spaces, and forgets it. An empty
    /// string means that nothing came.
    /// </summary>
    public string Take()
    {
        string all = string.Join(' ', Heard);
        Heard.Clear();
        return all;
    }

    public void OnJoinedLobby() => Heard.Add("lobby");

    public void OnReceivedRoomListUpdate() => Heard.Add("list");

    public void OnLeftLobby() => Heard.Add("left-lobby");

    public void OnJoinedRoom() => Heard.Add("joined");

    public void OnPhotonCreateRoomFailed(short code, string message) => Heard.Add($"create-failed:{code}");

    public void OnPhotonJoinRoomFailed(short code, string message) => Heard.Add($"join-failed:{code}");

    public void OnFailedToConnectToPhoton(int cause) => Heard.Add("no-connection");

    public void OnConnectionFail(int cause) => Heard.Add("connection-lost");

    public void OnDisconnectedFromPhoton() => Heard.Add("disconnected");

    public void OnPhotonPlayerConnected(RoomPlayer player) => Heard.Add($"joined:{player.Name}");

    public void OnPhotonPlayerDisconnected(RoomPlayer player) =>
        Heard.Add($"left:{player.Name}{(player.IsMaster ? "(master)" : "")}");

    /// <summary>
    /// The array holds the player first and his changed properties second, and the casts throw on
    /// anything else.
    /// </summary>
    public void OnPlayerPropertiesChanged(object[] change) =>
        Heard.Add($"{((RoomPlayer)change[0]).Name}:{Text((IReadOnlyDictionary<string, object>)change[1])}");

    public void OnRoomPropertiesChanged(IReadOnlyDictionary<string, object> changes) =>
        Heard.Add($"room:{Text(changes)}");

    public void OnMasterClientSwitched(RoomPlayer master) => Heard.Add($"master:{master.Name}");

    /// <summary>
    /// The content has to be an array of objects: another type fails in the cast, and null fails in
    /// Join. Code 5 with 1 and 2 from Ann reads event5:1,2:Ann.
    /// </summary>
    public void OnRoomEvent(byte code, object? content, RoomPlayer sender) =>
        Heard.Add($"event{code}:{string.Join(',', (object[])content!)}:{sender.Name}");

    private static string Text(IReadOnlyDictionary<string, object> table) =>
        string.Join(',', table.Select(property => $"{property.Key}={property.Value}"));

    /// <summary>
    /// Stands behind one created view. Calls and the removal go to the friend's Heard, whereas
    /// states pass through Moves and Seen and leave no entry there.
    /// </summary>
    private sealed class Thing(Friend friend, View view) : INetworkObject
    {
        public void OnCall(string name, object?[] arguments, RoomPlayer sender) =>
            friend.Heard.Add($"{name}({string.Join(',', arguments)}){view.Id}:{sender.Name}");

        public void WriteState(MessageWriter state) => state.Write(friend.Moves);

        /// <summary>
        /// Must read exactly what WriteState writes, one vector. A later state replaces the earlier
        /// one of the same view.
        /// </summary>
        public void ReadState(MessageReader state, double time) => friend.Seen[view.Id] = state.ReadVector3();

        public void Remove() => friend.Heard.Add($"-{view.Template}{view.Id}");
    }

    /// <summary>
    /// Set by a test and written as the state of each thing this friend holds, so they share one
    /// position.
    /// </summary>
    public Vector3 Moves;
    public readonly Dictionary<int, Vector3> Seen = [];
}
