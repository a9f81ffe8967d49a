/*
 * Watches the connection during a battle. WaitForRoom registers for room messages and keeps the
 * room's name. OnFrame quits the battle once the client is no longer connected, while the room
 * callbacks rejoin by that name and, if a battle is still active, restore the player's properties
 * and reload the scene.
 */
namespace Grimwall;

/// <summary>Leaves the battle when the connection to its room is lost.</summary>
public sealed class DisconnectAFK : Component, IRoomListener
{
    private Dictionary<string, object> _myProperties = [];
    private string _roomName = "";

    /// <summary>Set before an intended disconnect, so that it isn't treated as a loss.</summary>
    public static bool IsDisabled;

    protected override void OnStart() => StartRoutine(WaitForRoom());

    private IEnumerator WaitForRoom()
    {
        while (!Network.Client.InRoom)
            yield return Yielders.EndOfFrame;
        PropManager.AddToPhotonMessageList(Node);
        // Kept because OnJoinedLobby needs the name when the client is no longer in the room.
        _roomName = Network.Client.Room!.Name;
    }

    protected override void OnPause(bool paused)
    {
        if (IsDisabled)
            return;
        if (paused)
        {
            if (BattleController.IsBattleActive)
                WatchDog.Start();
            return;
        }
        if (BattleController.IsBattleActive)
            BattleController.Controller!.OpenPauseMenu();
        Network.Client.RefreshTime();
        WatchDog.Stop();
    }

    protected override void OnFrame()
    {
        if (IsDisabled || Network.Client.Connected || !BattleController.IsBattleActive)
            return;
        WindowsController.CloseAll();
        BattleController.QuitBattle();
        GlobalMessage.instance.Alive()?.ShowMessage(Texts.Get("0135"));
        // Stops further frame updates, so that the battle is quit and the message shown only once.
        Enabled = false;
    }

    public void OnPlayerPropertiesChanged(object[] playerAndChanges)
    {
        // Keeps a copy for OnJoinedRoom with the death mark cleared, so that a player who was dead
        // comes back as living.
        if (playerAndChanges is [RoomPlayer { IsLocal: true } me, ..])
            _myProperties = new(me.Properties) { [PhotonKeys.PLAYER_IS_DEAD] = false };
    }

    public void OnJoinedLobby()
    {
        if (_roomName != "")
            Network.Client.JoinRoom(_roomName);
    }

    public void OnJoinedRoom()
    {
        if (!BattleController.IsBattleActive)
            return;
        PropManager.SetPlayerProps(Network.Client.LocalPlayer, _myProperties);
        SceneLoader.LoadScene(Scenes.Active);
    }

    public void OnPhotonJoinRoomFailed(short code, string message)
    {
        if (BattleController.IsBattleActive)
            BattleController.QuitBattle();
    }
}
