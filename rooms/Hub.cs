/*
 * Keeps the rooms of a game server and passes on what their members send. A guest enters the
 * lobby, moves into a room by Create or Join, and comes back by Leave. Receive takes each message,
 * charges the sender and gives it to Handle, whose helpers check it, change the room and send the
 * result. One reader and one writer serve every message, so a handler must send what it has
 * written before anything else starts the writer again. States are the exception: they collect in
 * the room's own writer until SendStates is called.
 */
namespace Rooms;

/// <summary>
/// The room server's logic: membership, shared state and permissions. It has no sockets or threads;
/// its host passes in one message at a time, and every client sees them in that order.
/// </summary>
public sealed class Hub(
    IReadOnlyDictionary<string, SharedProperty> roomProperties,
    IReadOnlyDictionary<string, SharedProperty> playerProperties,
    Func<double> clock
)
{
    /// <summary>
    /// Compared before an entry is added, so a piece may exceed this by one entry.
    /// </summary>
    private const int RoomListPieceBytes = 16 * 1024;
    /// <summary>
    /// Counts the stored messages of a player's objects that still exist; destroying one makes room
    /// again.
    /// </summary>
    private const int StoredBytesPerPlayer = 64 * 1024;

    /// <summary>
    /// What must arrive queues up on a slow line, so each of its bytes costs as much as several of a state. Nine who send
    /// all that they may are then not too much for the line of the tenth. A master with nine bots sends 2 kB of it a second.
    /// </summary>
    private const int ReliableCost = 5;

    /// <summary>
    /// In messages, what it costs to come back to the lobby. Its list of rooms may be long, and who asked for it without end
    /// would fill the server's memory.
    /// </summary>
    private const int ListCost = 300;

    /// <summary>
    /// The version is part of the key, so clients of two versions can each have a room of the same
    /// name.
    /// </summary>
    private readonly Dictionary<(string Version, string Name), HubRoom> _rooms = [];
    private readonly List<Guest> _lobby = [];
    /// <summary>
    /// A room whose states went out early, because the message was full, may stand here twice in
    /// one round. The second time its writer is empty and it is passed over.
    /// </summary>
    private readonly List<HubRoom> _roomsWithStates = [];
    private readonly MessageReader _in = new();
    /// <summary>
    /// Start and Stamp overwrite what it holds, and Written is only a view of it. Whatever must
    /// last longer has to be copied.
    /// </summary>
    private readonly MessageWriter _out = new();

    /// <summary>
    /// The version must be set first, since the list of rooms sent on entering is chosen by it.
    /// </summary>
    internal void Enter(Guest guest, string version, string userId)
    {
        guest.Version = version;
        guest.UserId = userId;
        EnterLobby(guest);
    }

    /// <summary>
    /// Works from the lobby and from a room, and a second call for the same guest changes nothing.
    /// </summary>
    internal void Leave(Guest guest)
    {
        LeaveRoom(guest);
        _lobby.Remove(guest);
    }

    /// <summary>
    /// A message that makes no sense costs its sender the connection; one that comes too late is passed over.
    /// </summary>
    internal void Receive(Guest guest, byte[] bytes, int start, int length)
    {
        try
        {
            if (length > Limits.MessageBytes)
                throw new BadMessageException("message too long");
            _in.Open(bytes, start, length);
            var kind = (Message)_in.ReadByte();
            // Charged before the body is read, so a malformed body is paid for too. A state of 100
            // bytes costs 100, any other message of that length 500. The longest message costs
            // 327,680, which a full allowance of 500,000 still covers.
            Charge(guest, kind == Message.State ? length : length * ReliableCost);
            _in.ReadUInt16();
            Handle(guest, kind, bytes.AsSpan(start, length));
        }
        catch (Exception bad)
        {
            // a fault of ours must not end the rooms of all others either
            if (bad is not BadMessageException)
                Console.Error.WriteLine($"rooms: {bad}");
            // The guest is taken out before he is expelled, so the others in his room hear that he
            // left and no later broadcast reaches him.
            Leave(guest);
            guest.Expel(bad.Message);
        }
    }

    /// <summary>
    /// Takes one message and the given bytes from two separate allowances. If either runs short the
    /// exception ends in Receive, which expels the guest.
    /// </summary>
    private void Charge(Guest guest, int bytes)
    {
        double now = clock();
        if (!guest.Messages.TrySpend(1, now) || !guest.Bytes.TrySpend(bytes, now))
            throw new BadMessageException("too many messages");
    }

    /// <summary>
    /// Time, Create and Join are dealt with first because they need no room. The handlers read the
    /// fields through the shared reader, while the raw bytes are kept for those messages that are
    /// passed on as they came.
    /// </summary>
    private void Handle(Guest guest, Message kind, ReadOnlySpan<byte> message)
    {
        switch (kind)
        {
            case Message.Time:
                // The sender's own number goes back in front of the hub's clock, so the answer
                // shows which question it belongs to.
                _out.Start(Message.Time).Write(_in.ReadDouble());
                _out.Write(clock());
                guest.Send(_out.Written, reliable: false);
                return;
            case Message.Create when guest.Room == null:
                Create(guest);
                return;
            case Message.Join when guest.Room == null:
                Join(guest);
                return;
            case Message.Create or Message.Join:
                throw new BadMessageException("already in a room");
        }
        // Stands before the test for a room, so that a kind outside this range costs the
        // connection in the lobby too.
        if (kind is not (Message.Leave or Message.Name or (>= Message.Properties and <= Message.State)))
            throw new BadMessageException($"unknown message {kind}");
        // A guest may have left while his message was on its way, so it is dropped without
        // penalty.
        if (guest.Room is not { } room)
            return;
        switch (kind)
        {
            case Message.Leave:
                LeaveRoom(guest);
                EnterLobby(guest);
                // With the message itself a return costs 301 of 3000. Spend may leave a debt, and
                // then the next message is refused unless enough has been refilled by that time.
                guest.Messages.Spend(ListCost);
                break;
            case Message.Properties:
                SetProperties(guest, room);
                break;
            case Message.Add:
                Add(guest, room);
                break;
            case Message.Flags:
                SetFlags(guest, room);
                break;
            case Message.Name:
                guest.Name = _in.ReadString();
                Relay(guest, room, message);
                break;
            case Message.Master:
                // A request by somebody who isn't master, or for a player who has gone, is ignored
                // rather than punished: the master may have changed in the meantime.
                if (room.Find(_in.ReadUInt16()) is { } next && guest == room.Master)
                    SetMaster(room, next);
                break;
            case Message.Instantiate:
                Instantiate(guest, room, message);
                break;
            case Message.Destroy:
                Destroy(guest, room, message);
                break;
            case Message.Call:
                Call(guest, room, message);
                break;
            case Message.Event:
                // The content is read only to check it. Bad values throw here, before anybody else
                // receives them.
                _in.ReadByte();
                Values.Skip(_in);
                Relay(guest, room, message);
                break;
            case Message.State:
                State(guest, room);
                break;
            default:
                // Refused lies within the range accepted above, but only the hub sends it, so from
                // a member of a room it ends here.
                throw new BadMessageException($"unknown message {kind}");
        }
    }

    // --- lobby ---

    private void EnterLobby(Guest guest)
    {
        _lobby.Add(guest);
        // The list is a First piece, as many Further ones as needed, and an End. First is sent
        // even if no room is listed.
        _out.Start(Message.RoomList).Write((byte)RoomListPiece.First);
        foreach (HubRoom room in _rooms.Values)
        {
            if (!room.IsVisible || room.Version != guest.Version)
                continue;
            // Tested before the entry is written, so no entry is split between two pieces.
            if (_out.Length > RoomListPieceBytes)
            {
                guest.Send(_out.Written, reliable: true);
                _out.Start(Message.RoomList).Write((byte)RoomListPiece.Further);
            }
            WriteEntry(room);
        }
        guest.Send(_out.Written, reliable: true);
        _out.Start(Message.RoomList).Write((byte)RoomListPiece.End);
        guest.Send(_out.Written, reliable: true);
    }

    /// <summary>A small change may mean a long message to everybody in the lobby: whoever makes it is charged for that.</summary>
    private void Announce(HubRoom room, bool wasVisible, Guest changer)
    {
        // A hidden room is announced only if it was visible until now, so that the lobby can drop
        // it. Callers that don't touch visibility pass false.
        if (!room.IsVisible && !wasVisible)
            return;
        _out.Start(Message.RoomList).Write((byte)RoomListPiece.Change);
        WriteEntry(room);
        // Charged once, however many are in the lobby, and only after the change is made, so it
        // can leave a debt but not undo the change.
        changer.Bytes.Spend(_out.Length * ReliableCost);
        foreach (Guest guest in _lobby)
        {
            if (guest.Version == room.Version)
                guest.Send(_out.Written, reliable: true);
        }
    }

    private void WriteEntry(HubRoom room)
    {
        _out.Write(room.Name);
        // False tells the lobby to drop the room, either because it is hidden or because its last
        // guest has left.
        _out.Write(room.IsVisible && room.Guests.Count > 0);
        _out.Write(room.IsOpen);
        // Join lets nobody in beyond MaxPlayers, itself a byte, so the cast loses nothing.
        _out.Write((byte)room.Guests.Count);
        _out.Write(room.MaxPlayers);
        Values.WriteTable(
            _out,
            room.Properties.Where(property => room.LobbyProperties.Contains(property.Key)).ToDictionary()
        );
    }

    // --- coming and going ---

    private void Create(Guest guest)
    {
        ReadPlayer(guest);
        string name = _in.ReadString();
        if (name == "")
            name = Guid.NewGuid().ToString();
        // Initializers run in the order written, and that order is the layout of the message:
        // moving a line would read the wrong bytes. Of the lobby's property names at most 64 are
        // read.
        var room = new HubRoom
        {
            Version = guest.Version,
            Name = name,
            IsVisible = _in.ReadBool(),
            IsOpen = _in.ReadBool(),
            PublishUserIds = _in.ReadBool(),
            MaxPlayers = _in.ReadByte(),
            Properties = Values.ReadTable(_in),
            LobbyProperties = new string[Math.Min((int)_in.ReadByte(), Limits.Properties)],
        };
        for (int i = 0; i < room.LobbyProperties.Length; i++)
            room.LobbyProperties[i] = _in.ReadString();
        // TryAdd both checks the name and registers the room, so it comes last: a room with a
        // forbidden property must not take the name.
        if (!IsKnown(roomProperties, room.Properties))
            Fail(guest, Message.CreateFailed, RoomError.Refused, "a property of the room isn't allowed");
        else if (!_rooms.TryAdd((room.Version, name), room))
            Fail(guest, Message.CreateFailed, RoomError.NameTaken, "a room of this name exists");
        else
        {
            // Admit writes the master's number into its answer, so the master must be set before.
            room.Master = guest;
            Admit(guest, room);
        }
    }

    /// <summary>
    /// Each refusal leaves the guest in the lobby. The allowance for admissions is tried last, so
    /// that a closed or full room doesn't use it up. A room for ten can take ten joins at once,
    /// then one a second. Actor numbers aren't used twice and travel in two bytes, so a room that
    /// has given out 65,535 counts as full.
    /// </summary>
    private void Join(Guest guest)
    {
        ReadPlayer(guest);
        if (!_rooms.TryGetValue((guest.Version, _in.ReadString()), out HubRoom? room))
            Fail(guest, Message.JoinFailed, RoomError.Gone, "the room no longer exists");
        else if (!room.IsOpen)
            Fail(guest, Message.JoinFailed, RoomError.Closed, "the room is closed");
        else if (room.Guests.Count >= room.MaxPlayers || room.LastActor == ushort.MaxValue)
            Fail(guest, Message.JoinFailed, RoomError.Full, "the room is full");
        else if (!room.Admissions.TrySpend(1, clock()))
            Fail(guest, Message.JoinFailed, RoomError.Full, "too many have joined just now");
        else
            Admit(guest, room);
    }

    /// <summary>
    /// One property that isn't allowed discards the whole table, but the guest may still go on with
    /// none.
    /// </summary>
    private void ReadPlayer(Guest guest)
    {
        guest.Name = _in.ReadString();
        Dictionary<string, object> properties = Values.ReadTable(_in);
        guest.Properties = IsKnown(playerProperties, properties) ? properties : [];
    }

    private void Fail(Guest guest, Message what, short code, string message)
    {
        _out.Start(what).Write(code);
        _out.Write(message);
        guest.Send(_out.Written, reliable: true);
    }

    /// <summary>
    /// The newcomer gets the room first, then its objects in the order of their making; the others
    /// get only his entry. He leaves the lobby before the announcement, so it doesn't reach him.
    /// </summary>
    private void Admit(Guest guest, HubRoom room)
    {
        // The first number is 1, which leaves 0 to mean the room itself in messages about
        // properties. As numbers only rise, adding at the end keeps the guests in order.
        guest.Actor = ++room.LastActor;
        guest.Room = room;
        room.Guests.Add(guest);
        _lobby.Remove(guest);

        _out.Start(Message.Joined).Write(room.Name);
        _out.Write(room.IsVisible);
        _out.Write(room.IsOpen);
        _out.Write(room.MaxPlayers);
        Values.WriteTable(_out, room.Properties);
        _out.Write((ushort)room.LastRoomView);
        _out.Write((ushort)guest.Actor);
        _out.Write((ushort)room.Master.Actor);
        _out.Write((byte)room.Guests.Count);
        // The newcomer is already among the guests, so he finds himself in this list.
        foreach (Guest player in room.Guests)
            WritePlayer(room, player);
        guest.Send(_out.Written, reliable: true);
        // These messages were stamped when stored and still carry their creator's number, even if
        // he has left.
        foreach (HubObject thing in room.Objects.Values)
            guest.Send(thing.Message, reliable: true);

        _out.Start(Message.PlayerJoined);
        WritePlayer(room, guest);
        SendToAll(room, except: guest);
        Announce(room, wasVisible: false, guest);
    }

    private void WritePlayer(HubRoom room, Guest player)
    {
        _out.Write((ushort)player.Actor);
        // The field is written in either case, so the layout stays the same.
        _out.Write(room.PublishUserIds ? player.UserId : "");
        _out.Write(player.Name);
        Values.WriteTable(_out, player.Properties);
    }

    /// <summary>
    /// Doesn't put the guest into the lobby; Handle does that when he asked to leave, and Leave
    /// must not.
    /// </summary>
    private void LeaveRoom(Guest guest)
    {
        if (guest.Room is not { } room)
            return;
        guest.Room = null;
        room.Guests.Remove(guest);
        if (room.Guests.Count == 0)
            _rooms.Remove((room.Version, room.Name));
        else
        {
            // A player's objects are numbered from his actor number: those of actor 7 are 7001 to
            // 7999. The room's, up to 999, stay. The keys are copied first, since the collection
            // can't be changed while it is being enumerated.
            foreach (
                int view in room
                    .Objects.Keys.Where(view => view / 1000 == guest.Actor && view > Limits.RoomViews)
                    .ToArray()
            )
                room.Objects.Remove(view);
            // The guests are in actor order and the leaver is already removed, so the one who has
            // been here longest takes over.
            if (room.Master == guest)
                room.Master = room.Guests[0];
            _out.Start(Message.PlayerLeft).Write((ushort)guest.Actor);
            _out.Write((ushort)room.Master.Actor);
            SendToAll(room);
        }
        // For an emptied room this still sends an entry, which tells the lobby to drop it.
        Announce(room, wasVisible: false, guest);
    }

    // --- what a room shares ---

    private void SetProperties(Guest guest, HubRoom room)
    {
        int actor = _in.ReadUInt16();
        Dictionary<string, object> changes = Values.ReadTable(_in);
        // Null for actor 0, the room, and for a player who has left; the next line tells the two
        // apart.
        Guest? owner = room.Find(actor);
        Dictionary<string, object>? table = actor == 0 ? room.Properties : owner?.Properties;
        // All changes are checked before one is made, so a table is taken whole or not at all. A
        // refusal goes to the writer alone, as an empty table.
        if (table == null || !MayWrite(guest, room, owner, changes))
        {
            SendProperties(guest, room, actor, [], onlyTo: guest);
            return;
        }
        foreach ((string key, object value) in changes)
            table[key] = value;
        SendProperties(guest, room, actor, changes);
    }

    private void Add(Guest guest, HubRoom room)
    {
        string key = _in.ReadString();
        int amount = _in.ReadInt32();
        // A missing value, or one that isn't an int, counts as 0. Adding here keeps two players
        // from overwriting each other: from 5, two additions of 1 give 6 and then 7.
        int sum = (room.Properties.GetValueOrDefault(key) as int? ?? 0) + amount;
        var change = new Dictionary<string, object> { [key] = sum };
        if (!MayWrite(guest, room, null, change))
        {
            SendProperties(guest, room, 0, [], onlyTo: guest);
            return;
        }
        room.Properties[key] = sum;
        // Sends the sum and not the amount, so clients handle it like any other changed property.
        SendProperties(guest, room, 0, change);
    }

    private void SendProperties(
        Guest writer,
        HubRoom room,
        int actor,
        Dictionary<string, object> changes,
        Guest? onlyTo = null
    )
    {
        _out.Start(Message.Properties).Write((ushort)actor);
        // Puts the writer's number into the two bytes after the kind, which Start left at 0.
        _out.Patch(1, (ushort)writer.Actor);
        Values.WriteTable(_out, changes);
        if (onlyTo != null)
            onlyTo.Send(_out.Written, reliable: true);
        else
            SendToAll(room);
        // Comes after the sending, because Announce reuses the writer. An empty table announces
        // nothing.
        if (actor == 0 && changes.Keys.Any(room.LobbyProperties.Contains))
            Announce(room, wasVisible: false, writer);
    }

    /// <summary>
    /// Types must match exactly: a long sent for an int fails. One bad entry fails the table; an
    /// empty table passes.
    /// </summary>
    private static bool IsKnown(IReadOnlyDictionary<string, SharedProperty> known, Dictionary<string, object> table) =>
        table.All(entry => known.GetValueOrDefault(entry.Key).Type == entry.Value.GetType());

    /// <summary>The owner is the player whose properties these are. The room's have none.</summary>
    private bool MayWrite(Guest writer, HubRoom room, Guest? owner, Dictionary<string, object> changes)
    {
        IReadOnlyDictionary<string, SharedProperty> known = owner == null ? roomProperties : playerProperties;
        Dictionary<string, object> table = owner == null ? room.Properties : owner.Properties;
        // The order matters: IsWriter looks each name up directly, which would throw for one that
        // isn't known.
        return IsKnown(known, changes) && changes.Keys.All(IsWriter);

        bool IsWriter(string key)
        {
            // Only null and the int 0 count as unset; false or a zero of another type doesn't. The
            // master can therefore give such a property its first value but not change it
            // afterwards.
            bool isUnset = table.GetValueOrDefault(key) is null or 0;
            // The room's properties have no owner, so for them Owner admits nobody and
            // OwnerOrMaster only the master.
            return known[key].Writer switch
            {
                Writer.Master => isUnset && writer == room.Master,
                Writer.Owner => writer == owner,
                Writer.OwnerOrMaster => writer == owner || (isUnset && writer == room.Master),
                Writer.Anybody => true,
                _ => false,
            };
        }
    }

    private void SetFlags(Guest guest, HubRoom room)
    {
        bool visible = _in.ReadBool(),
            open = _in.ReadBool(),
            wasVisible = room.IsVisible;
        // anybody may hide or close a room (it has ended, or is broken); only the master shows and opens it
        room.IsVisible = visible && (guest == room.Master || room.IsVisible);
        room.IsOpen = open && (guest == room.Master || room.IsOpen);
        // Everybody, the sender too, gets the flags as they now stand, which may differ from what
        // he asked for.
        _out.Start(Message.Flags).Write(room.IsVisible);
        _out.Write(room.IsOpen);
        SendToAll(room);
        Announce(room, wasVisible, guest);
    }

    /// <summary>
    /// Nothing else has to be handed over: who drives the room's objects is decided by comparing
    /// with Master each time.
    /// </summary>
    private void SetMaster(HubRoom room, Guest next)
    {
        room.Master = next;
        _out.Start(Message.Master).Write((ushort)next.Actor);
        SendToAll(room);
    }

    // --- objects ---

    private void Instantiate(Guest guest, HubRoom room, ReadOnlySpan<byte> message)
    {
        int view = _in.ReadInt32();
        _in.ReadString();
        _in.ReadVector3();
        _in.ReadQuaternion();
        Values.Skip(_in);
        bool ofRoom = view is > 0 and <= Limits.RoomViews;
        // Actor 7 may use 7001 to 7999, but not 7000 or 8001. This costs the connection, while the
        // cases below can happen to an honest client whose message crossed another and are merely
        // refused.
        if (!ofRoom && (view / 1000 != guest.Actor || view % 1000 == 0))
            throw new BadMessageException("an object with somebody else's number");
        int stored = room
            .Objects.Values.Where(thing => thing.Creator == guest.Actor)
            .Sum(thing => thing.Message.Length);
        bool needsMaster = ofRoom && guest != room.Master;
        bool exceedsQuota = stored + message.Length > StoredBytesPerPlayer;
        if (needsMaster || room.Objects.ContainsKey(view) || exceedsQuota)
        {
            _out.Start(Message.Refused).Write(view);
            guest.Send(_out.Written, reliable: true);
            return;
        }
        // Stamp returns a view of the shared writer, so the message must be copied to be kept.
        var made = new HubObject { Creator = guest.Actor, Message = Stamp(guest, message).ToArray() };
        room.Objects.Add(view, made);
        if (ofRoom)
            room.LastRoomView = view;
        // The writer still holds the stamped message; nothing may write to it between Stamp and
        // here.
        SendToAll(room, except: guest);
    }

    private void Destroy(Guest guest, HubRoom room, ReadOnlySpan<byte> message)
    {
        int view = _in.ReadInt32();
        // Someone else may have destroyed it first, so an unknown number is no error.
        if (!room.Objects.TryGetValue(view, out HubObject? thing))
            return;
        if (room.Drives(guest, view))
        {
            room.Objects.Remove(view);
            Relay(guest, room, message);
        }
        else
            // a former master has removed it only on his side, so he gets it back
            guest.Send(thing.Message, reliable: true);
    }

    private void Call(Guest guest, HubRoom room, ReadOnlySpan<byte> message)
    {
        int view = _in.ReadInt32(),
            target = _in.ReadUInt16();
        _in.ReadString();
        Values.Skip(_in);
        if (!room.Objects.ContainsKey(view))
            return;
        // To others leaves out the sender, who gets nothing back. In order includes him, so his
        // own call reaches him in the same sequence as everybody else's.
        if (target == RoomClient.ToOthers)
            Relay(guest, room, message);
        else if (target == RoomClient.ToAllInOrder)
        {
            Stamp(guest, message);
            SendToAll(room);
        }
        else
        {
            // The owner of object 7003 is actor 7; for numbers up to 999 it is the current master.
            // If the target has left, the call is dropped.
            if (target == RoomClient.ToOwner)
                target = view <= Limits.RoomViews ? room.Master.Actor : view / 1000;
            room.Find(target)?.Send(Stamp(guest, message), reliable: true);
        }
    }

    /// <summary>
    /// States go on without waiting for lost ones, those of a room together. What the sender doesn't drive (any more) is left out.
    /// </summary>
    private void State(Guest guest, HubRoom room)
    {
        if (room.Guests.Count == 1)
            return;
        if (_in.Left > Limits.StateBytes)
            throw new BadMessageException("state too long");
        MessageWriter states = room.States;
        // The 4 bytes are the sender's number and the block's length, added below. With 600 bytes
        // waiting and 400 to come, 1004 would exceed the datagram, so the 600 go out first.
        if (states.Length + _in.Left + 4 > Limits.Datagram)
            SendStates(room);
        if (states.Length == 0)
        {
            states.Start(Message.State);
            _roomsWithStates.Add(room);
        }
        int start = states.Length;
        try
        {
            states.Write((ushort)guest.Actor);
            // Holds the place of the block's length, known only once the states that aren't the
            // sender's are left out.
            states.Write((ushort)0);
            states.Write(_in.ReadUInt16());
            states.Write(_in.ReadDouble());
            while (_in.Left > 0)
            {
                int view = _in.ReadInt32();
                int length = _in.ReadUInt16();
                ReadOnlySpan<byte> state = _in.ReadBytes(length);
                // Tested after the bytes are read, so that the reader already stands at the next
                // state.
                if (!room.Drives(guest, view))
                    continue;
                states.Write(view);
                states.Write((ushort)length);
                states.Write(state);
            }
            // The length leaves out its own 4 bytes: a block from 3 to 43 is given as 36.
            states.Patch(start + 2, (ushort)(states.Length - start - 4));
        }
        catch (BadMessageException)
        {
            // Takes back the unfinished block, so the states of others in the same message stay
            // readable, and lets Receive expel the sender.
            states.Truncate(start);
            throw;
        }
    }

    /// <summary>Everybody gets the same message and passes over what he drives himself.</summary>
    internal void SendStates()
    {
        foreach (HubRoom room in _roomsWithStates)
            SendStates(room);
        _roomsWithStates.Clear();
    }

    private static void SendStates(HubRoom room)
    {
        if (room.States.Length == 0)
            return;
        foreach (Guest guest in room.Guests)
            guest.Send(room.States.Written, reliable: false);
        // An empty writer is the sign for State to start a new message and list the room again.
        room.States.Truncate(0);
    }

    // --- sending ---

    private ReadOnlySpan<byte> Stamp(Guest sender, ReadOnlySpan<byte> message)
    {
        // Overwrites whatever number the client put there, so nobody can speak in another's name.
        _out.Truncate(0);
        _out.Write(message);
        _out.Patch(1, (ushort)sender.Actor);
        return _out.Written;
    }

    private void Relay(Guest sender, HubRoom room, ReadOnlySpan<byte> message)
    {
        Stamp(sender, message);
        SendToAll(room, except: sender);
    }

    /// <summary>
    /// Sends what the shared writer holds at this moment, so the caller must have filled it just
    /// before.
    /// </summary>
    private void SendToAll(HubRoom room, Guest? except = null, bool reliable = true)
    {
        foreach (Guest guest in room.Guests)
        {
            if (guest != except)
                guest.Send(_out.Written, reliable);
        }
    }
}
