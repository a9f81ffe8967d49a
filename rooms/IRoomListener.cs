namespace Rooms;

/// <summary>Receives lobby and room events. All are raised when the client is pumped, once a frame.</summary>
public interface IRoomListener
{
    void OnJoinedLobby() { }
    void OnReceivedRoomListUpdate() { }
    void OnLeftLobby() { }
    void OnJoinedRoom() { }
    void OnPhotonCreateRoomFailed(short code, string message) { }
    void OnPhotonJoinRoomFailed(short code, string message) { }
    void OnFailedToConnectToPhoton(int cause) { }
    void OnConnectionFail(int cause) { }
    void OnDisconnectedFromPhoton() { }
    void OnPhotonPlayerConnected(RoomPlayer player) { }
    void OnPhotonPlayerDisconnected(RoomPlayer player) { }

    /// <summary>The array holds the room player, then the table of what changed.</summary>
    void OnPlayerPropertiesChanged(object[] playerAndChanges) { }

    void OnRoomPropertiesChanged(IReadOnlyDictionary<string, object> changes) { }
    void OnMasterClientSwitched(RoomPlayer newMaster) { }
    void OnRoomEvent(byte code, object? content, RoomPlayer sender) { }
}
