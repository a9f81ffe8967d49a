/*
 * Passes the room's callbacks on to the static Events and keeps track of who the master is.
 * OnStart registers the node and notes the master's number; when the player with that number
 * disconnects, the time is kept, and the next OnMasterClientSwitched gives it to the analytics and
 * clears the flag.
 */
namespace Grimwall;

/// <summary>Forwards the room's callbacks to the game's events.</summary>
public sealed class PhotonListener : Component, IRoomListener
{
    private bool _masterLeaves;
    private DateTime _masterLeavesTime;
    private int _master;

    protected override void OnStart()
    {
        PropManager.AddToPhotonMessageList(Node);
        _master = Network.Client.Master?.ActorNumber ?? 0;
    }

    public void OnPlayerPropertiesChanged(object[] playerAndChanges) => Events.PlayerPropertiesChange(playerAndChanges);

    public void OnRoomPropertiesChanged(IReadOnlyDictionary<string, object> changes) =>
        Events.CustomRoomPropertiesChange();

    public void OnPhotonPlayerConnected(RoomPlayer player)
    {
        Log.Info("OnPhotonPlayerConnected " + player.UserId);
        Events.RealPlayerConnected(Players.GetPlayer(player.ActorNumber));
        Events.PhotonPlayerConnected(player);
    }

    public void OnPhotonPlayerDisconnected(RoomPlayer player)
    {
        Events.PhotonPlayerDisconnected(player);
        Events.RealPlayerDisconnected(Players.GetPlayer(player.ActorNumber));
        if (player.ActorNumber == _master)
        {
            _masterLeaves = true;
            _masterLeavesTime = ServerDateTime.UTCTime;
        }
    }

    public void OnMasterClientSwitched(RoomPlayer newMaster)
    {
        _master = newMaster.ActorNumber;
        Events.MasterClientSwitched(newMaster);
        // A switch while the old master stays in the room, as when PhotonController.OnPause hands
        // it over, is not reported.
        if (_masterLeaves)
            AnalyticsManager.MasterSwitchTimeout(_masterLeavesTime);
        _masterLeaves = false;
    }
}
