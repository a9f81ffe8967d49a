/*
 * Takes the client from the lobby into a room and out again. StartEntering moves InLobby to
 * Entering, and the server's answer, read by TakeJoined or TakeFailure, leads to InRoom or back.
 * LeaveRoom clears the room at once and stays in Leaving until the list of rooms has come. Offline
 * there is no waiting for Pump: the answers are taken within the call.
 */
namespace Rooms;

// Creating, joining and leaving rooms.
public sealed partial class RoomClient
{
    public void JoinRoom(string name)
    {
        if (!StartEntering(Message.Join))
            return;
        _out.Write(name);
        Send();
    }

    /// <summary>Creates a room and enters it. For an empty name the service chooses one.</summary>
    public void CreateRoom(string name, RoomOptions options)
    {
        if (!StartEntering(Message.Create))
            return;
        _out.Write(name);
        _out.Write(options.IsVisible);
        _out.Write(options.IsOpen);
        _out.Write(options.PublishUserIds);
        _out.Write(options.MaxPlayers);
        Values.WriteTable(_out, options.Properties);
        _out.Write((byte)options.LobbyProperties.Length);
        foreach (string key in options.LobbyProperties)
            _out.Write(key);
        Send();
        if (_offline)
            TakeAll();
    }

    /// <summary>
    /// Refuses a second attempt while one is under way. On true the message is begun in _out with
    /// name and properties, and the caller adds the rest and sends it.
    /// </summary>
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
        if (!InRoom)
            return;
        _out.Start(Message.Leave);
        Send();
        LeaveLocally();
        State = RoomState.Leaving;
        if (!_offline)
            return;
        TakeAll();
        // Set by hand, because TakeRoomList leaves the state alone when offline.
        State = RoomState.InLobby;
    }

    /// <summary>
    /// Used by LeaveRoom and End; sends nothing. Name and properties of the local player stay for
    /// the next room.
    /// </summary>
    private void LeaveLocally()
    {
        foreach (View view in _views.Values.ToArray())
            RemoveView(view);
        _players.Clear();
        _others.Clear();
        // Notices still waiting are about the room that is gone.
        _ownNotices.Clear();
        Room = null;
        MasterNumber = 0;
        // With 0, SetProperties only stores changes and sends none.
        LocalPlayer.ActorNumber = 0;
        LocalPlayer.Table.Reset(new(LocalPlayer.Table.Values));
        // If it stayed off, Pump would not take the list that ends Leaving.
        Dispatch = true;
    }

    /// <summary>
    /// Changes nothing here: MasterNumber follows when the server's message arrives.
    /// </summary>
    public void SetMaster(RoomPlayer player)
    {
        _out.Start(Message.Master).Write((ushort)player.ActorNumber);
        Send();
    }

    public void SetRoomVisible(bool visible) => SetFlags(visible, Room?.IsOpen ?? false);

    public void SetRoomOpen(bool open) => SetFlags(Room?.IsVisible ?? false, open);

    /// <summary>
    /// The message carries both flags, so each setter fills in the other from the room.
    /// </summary>
    private void SetFlags(bool visible, bool open)
    {
        if (Room == null)
            return;
        Room.IsVisible = visible;
        Room.IsOpen = open;
        _out.Start(Message.Flags).Write(visible);
        _out.Write(open);
        Send();
    }

    /// <summary>The local player's name; kept for the next room outside one.</summary>
    public void SetName(string name)
    {
        LocalPlayer.Name = name.Length <= Limits.Text ? name : name[..Limits.Text];
        if (!InRoom)
            return;
        _out.Start(Message.Name).Write(LocalPlayer.Name);
        Send();
    }
}
