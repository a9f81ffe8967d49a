/// <summary>A fixture that puts the local player alone in an offline room, as its master.</summary>
public sealed class OfflineRoom : IDisposable
{
    public OfflineRoom()
    {
        Network.Client.OfflineMode = true;
        Network.Client.SetName("Ann");
        Network.Client.CreateRoom("", new RoomOptions { IsOpen = false, IsVisible = false });
        Wait.Until(() => Network.Client.InRoom, 5);
    }

    public void Dispose()
    {
        Players.ClearLists();
        Network.Client.OfflineMode = false;
    }
}
