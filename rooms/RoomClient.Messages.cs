/*
 * Turns the messages that TakeAll opens in _in into changes to the client's picture of lobby and
 * room, and then into notices for the listeners. Take picks a reader by kind and state, and what
 * concerns a room goes on to TakeRoomMessage. The readers share the one _in and take its fields in
 * the order they were written, so no read can be moved or left out by itself. MayAct and MayBuild
 * charge other players for the work they cause, and what goes beyond their allowance is passed
 * over.
 */
namespace Rooms;

// Reading the server's messages.
public sealed partial class RoomClient
{
    /// <summary>
    /// Kind and sender are already read from _in. Joined counts only while State is Entering, and
    /// messages of a room only while InRoom, so those still under way after a leave are dropped.
    /// </summary>
    private void Take(Message kind, int senderNumber)
    {
        if (kind == Message.RoomList)
            TakeRoomList();
        else if (kind == Message.Joined && State == RoomState.Entering)
            TakeJoined();
        else if (kind is Message.JoinFailed or Message.CreateFailed)
            TakeFailure(kind);
        else if (InRoom && Room != null)
            TakeRoomMessage(kind, senderNumber, FindPlayer(senderNumber), Room);
    }

    /// <summary>
    /// A list comes in pieces whose entries are matched by name. A known room keeps its place
    /// (found at 2, it is removed at 2 and the new entry inserted at 2), a new one goes to the end,
    /// and one that is no longer visible disappears.
    /// </summary>
    private void TakeRoomList()
    {
        var piece = (RoomListPiece)_in.ReadByte();
        if (piece == RoomListPiece.First)
            _roomList.Clear();
        while (_in.Left > 0)
        {
            var room = new RoomInfo
            {
                Name = _in.ReadString(),
                IsVisible = _in.ReadBool(),
                IsOpen = _in.ReadBool(),
                PlayerCount = _in.ReadByte(),
                MaxPlayers = _in.ReadByte(),
            };
            room.Table.Reset(Values.ReadTable(_in));
            int known = _roomList.FindIndex(other => other.Name == room.Name);
            if (known >= 0)
                _roomList.RemoveAt(known);
            if (room.IsVisible)
                _roomList.Insert(known >= 0 ? known : _roomList.Count, room);
        }
        // First and Further belong to a list that is still under way, so nobody hears of them. In
        // a room the list is kept up silently; offline, OfflineMode and LeaveRoom set the state
        // themselves.
        if (_offline || State is RoomState.InRoom || piece is RoomListPiece.First or RoomListPiece.Further)
            return;
        if (piece == RoomListPiece.End)
        {
            // The end of a list completes connecting as well as leaving a room. The clock is
            // probed only at the first one of a connection.
            State = RoomState.InLobby;
            if (!_wasConnected)
                RefreshTime();
            // Fail picks its notice by this: a connection that broke, or one that never came
            // about.
            _wasConnected = true;
            Notify(listener => listener.OnJoinedLobby());
        }
        Notify(listener => listener.OnReceivedRoomListUpdate());
    }

    private void TakeFailure(Message kind)
    {
        short code = _in.ReadInt16();
        string message = _in.ReadString();
        // Set before the notice, so that a listener can try another room at once: StartEntering
        // accepts only InLobby.
        State = RoomState.InLobby;
        if (kind == Message.JoinFailed)
            Notify(listener => listener.OnPhotonJoinRoomFailed(code, message));
        else
            Notify(listener => listener.OnPhotonCreateRoomFailed(code, message));
    }

    /// <summary>
    /// Builds the room from the answer to a join or a create. The local ActorNumber must be set
    /// before the players are read, because TakePlayer recognises the local one by it.
    /// </summary>
    private void TakeJoined()
    {
        Room = new RoomInfo
        {
            Name = _in.ReadString(),
            IsVisible = _in.ReadBool(),
            IsOpen = _in.ReadBool(),
            MaxPlayers = _in.ReadByte(),
        };
        Room.Table.Reset(Values.ReadTable(_in));
        // NextFree counts on from these two: objects of the room after the number the server
        // names, own ones from 1 again.
        _lastRoomView = _in.ReadUInt16();
        _lastOwnView = 0;
        LocalPlayer.ActorNumber = _in.ReadUInt16();
        MasterNumber = _in.ReadUInt16();
        // TakePlayer overwrites the local name and properties with the server's, so the present
        // ones are put aside. If a value was 1 on entering and was set to 2 while waiting, the
        // server's table says 1, the copy keeps 2, and 2 is sent again. Equal values are struck
        // out.
        string name = LocalPlayer.Name;
        var own = new Dictionary<string, object>(LocalPlayer.Properties);
        for (int count = _in.ReadByte(); count > 0; count--)
            TakePlayer();
        // Has to come before SetName, which sends only in a room.
        State = RoomState.InRoom;

        // properties that were set here while the answer was under way
        if (LocalPlayer.Name != name)
            SetName(name);
        foreach ((string key, object value) in LocalPlayer.Properties)
        {
            if (own.TryGetValue(key, out object? mine) && mine.Equals(value))
                own.Remove(key);
        }
        if (own.Count > 0)
            SetProperties(LocalPlayer, own);

        // Offline no listener was told of a lobby, so none is told of leaving it.
        if (!_offline)
            Notify(listener => listener.OnLeftLobby());
        Notify(listener => listener.OnJoinedRoom());
    }

    /// <summary>
    /// Needs Room to be set. The local player keeps his object from room to room and stays out of
    /// _others; while that list is empty, Pump sends no states.
    /// </summary>
    private RoomPlayer TakePlayer()
    {
        int number = _in.ReadUInt16();
        RoomPlayer player =
            number == LocalPlayer.ActorNumber ? LocalPlayer : new RoomPlayer(this) { ActorNumber = number };
        player.UserId = _in.ReadString();
        player.Name = _in.ReadString();
        player.Table.Reset(Values.ReadTable(_in));
        _players.Add(player);
        if (!player.IsLocal)
            _others.Add(player);
        Room!.PlayerCount = _players.Count;
        return player;
    }

    private void TakeRoomMessage(Message kind, int senderNumber, RoomPlayer? sender, RoomInfo room)
    {
        // Whatever is sent while this message is handled, Send charges to this player. TakeAll
        // clears the field afterwards.
        _answering = sender;
        switch (kind)
        {
            case Message.PlayerJoined:
                RoomPlayer newcomer = TakePlayer();
                newcomer.StartWithLittle(OfflineClock());
                Notify(listener => listener.OnPhotonPlayerConnected(newcomer));
                break;
            case Message.PlayerLeft:
                if (FindPlayer(_in.ReadUInt16()) is { } leaver)
                    TakeLeaving(leaver, _in.ReadUInt16(), room);
                break;
            case Message.Master:
                TakeMaster(_in.ReadUInt16());
                break;
            case Message.Flags:
                room.IsVisible = _in.ReadBool();
                room.IsOpen = _in.ReadBool();
                break;
            case Message.Name when sender != null:
                sender.Name = _in.ReadString();
                break;
            case Message.Properties:
                TakeProperties(sender, _in.ReadUInt16(), room);
                break;
            case Message.Instantiate:
                // The check below works on a circle. Were RoomViews 100 and the last number 98,
                // then 3 gives (3 - 98 + 100) % 100 = 5, which is under 50 and becomes the latest;
                // 95 gives 97 and changes nothing. A later master thus goes on from the right
                // number.
                int made = _in.ReadInt32();
                // The initializer reads _in from top to bottom, in the order in which Make writes,
                // so its reading lines can't change places. Ids up to RoomViews are the room's and
                // have no owner.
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
                if (
                    view.IsRoomObject
                    && (made - _lastRoomView + Limits.RoomViews) % Limits.RoomViews < Limits.RoomViews / 2
                )
                    _lastRoomView = made;
                // the master answers for what those before him have left in the room
                if ((sender ?? Master) is { } maker && !MayBuild(maker))
                    break;
                // Wake registers the view before Create looks for the template, so a view that got
                // no object has to be taken out again.
                if (Wake(view).Object != null)
                    break;
                _views.Remove(view.Id);
                Complain($"player {senderNumber} can't instantiate \"{view.Template}\"");
                break;
            // The guard itself reads the id, and it runs only for this kind. An id that is unknown
            // here matches no case and the message has no effect.
            case Message.Refused when _views.TryGetValue(_in.ReadInt32(), out View? refused):
                if (refused.CreatorNumber == LocalPlayer.ActorNumber)
                    RemoveView(refused); // an object of the new master may have taken its place already
                break;
            case Message.Destroy when _views.TryGetValue(_in.ReadInt32(), out View? destroyed):
                RemoveView(destroyed);
                break;
            case Message.Call when sender != null && MayAct(sender):
                int id = _in.ReadInt32();
                // The receiver that WriteCall put in; it doesn't matter any more once the call is
                // here.
                _in.ReadUInt16();
                // The arguments are read only when there is an object to call. They may stay
                // unread, since TakeAll opens _in anew for each message.
                string name = _in.ReadString();
                // others may call an object until they hear that it was destroyed here
                if (_views.TryGetValue(id, out View? called))
                    called.Object?.OnCall(name, _values.Read(_in) as object?[] ?? [], sender);
                break;
            case Message.Event when sender != null && MayAct(sender):
                byte code = _in.ReadByte();
                object? content = _values.Read(_in);
                Notify(listener => listener.OnRoomEvent(code, content, sender));
                break;
            case Message.State:
                TakeStates();
                break;
        }
    }

    /// <summary>
    /// Charges a player for what his message makes the game do. False when he has sent or caused too much: then he is
    /// passed over.
    /// </summary>
    private bool MayAct(RoomPlayer player) =>
        player.IsLocal || player.Calls.TrySpend(1, OfflineClock()) && player.Answers.TrySpend(0, OfflineClock());

    /// <summary>Charges a player for an object or a model that the game builds because of him.</summary>
    public bool MayBuild(RoomPlayer player) => player.IsLocal || player.Objects.TrySpend(1, OfflineClock());

    /// <summary>Whoever hears that somebody leaves still finds his objects and his rank; they go right after.</summary>
    private void TakeLeaving(RoomPlayer leaver, int master, RoomInfo room)
    {
        // Taken out before the notice, so that listeners already find Players and PlayerCount
        // without him.
        _players.Remove(leaver);
        _others.Remove(leaver);
        room.PlayerCount = _players.Count;
        Notify(listener => listener.OnPhotonPlayerDisconnected(leaver));
        // RemoveView changes _views, hence the copy.
        foreach (View view in _views.Values.Where(view => view.Owner == leaver).ToArray())
            RemoveView(view);
        TakeMaster(master);
    }

    private void TakeMaster(int number)
    {
        // Every leave names the master, changed or not; listeners hear only of a change.
        if (number == MasterNumber)
            return;
        MasterNumber = number;
        if (Master is { } master)
            Notify(listener => listener.OnMasterClientSwitched(master));
    }

    private void TakeProperties(RoomPlayer? writer, int actor, RoomInfo room)
    {
        Dictionary<string, object> changes = Values.ReadTable(_in);
        RoomPlayer? player = FindPlayer(actor);
        // Actor 0 is the room. Changes for a player who isn't here find no table and are dropped.
        if ((actor == 0 ? room.Table : player?.Table) is not { } table)
            return;
        table.Confirm(changes, writer == LocalPlayer);
        if (writer == LocalPlayer)
            return; // listeners heard of it when it was written
        // The table was confirmed above, so a writer without allowance costs the listeners a
        // notice but doesn't leave this client with old values.
        if (writer != null && !MayAct(writer))
            return;
        if (player == null)
            Notify(listener => listener.OnRoomPropertiesChanged(changes));
        else
            Notify(listener => listener.OnPlayerPropertiesChanged([player, changes]));
    }

    /// <summary>
    /// Each block holds sender, length, number and time, then for each view its id, a length and
    /// the state. The first length counts all that follows it: one state of 8 bytes makes 2 + 8 + 6
    /// + 8 = 24.
    /// </summary>
    private void TakeStates()
    {
        while (_in.Left > 0)
        {
            // Position is read after the length has been, so the end is counted from behind the
            // length field. The same holds for each view's below.
            int sender = _in.ReadUInt16(),
                end = _in.ReadUInt16() + _in.Position;
            ushort number = _in.ReadUInt16();
            double time = _in.ReadDouble();
            while (_in.Position < end)
            {
                int id = _in.ReadInt32(),
                    next = _in.ReadUInt16() + _in.Position;
                // States travel unreliably and may come late or twice, so one sender's must have a
                // higher number than the last. The cast to short lets numbers wrap: 2 after 65535
                // gives 3 and is newer, 65535 after 2 gives -3 and is dropped. Another sender
                // counts for himself, so his first state is taken without comparing.
                if (
                    _views.TryGetValue(id, out View? view)
                    && !view.IsMine
                    && view.Object != null
                    && (view.LastState.Sender != sender || (short)(number - view.LastState.Number) > 0)
                )
                {
                    view.LastState = (sender, number);
                    TakeState(view, time);
                }
                // Goes to the next view whether this state was skipped, read in part or read too
                // far.
                _in.Position = next;
            }
        }
    }

    /// <summary>One message holds the states of many players: a bad one must not cost the others theirs.</summary>
    private void TakeState(View view, double time)
    {
        // Only a BadMessageException stops here. Another exception reaches TakeAll and ends the
        // whole message.
        try
        {
            view.Object!.ReadState(_in, time);
        }
        catch (BadMessageException bad)
        {
            Complain($"state of \"{view.Template}\": {bad.Message}");
        }
    }
}
