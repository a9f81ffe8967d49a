namespace Grimwall;

/// <summary>The offline notice with its reconnect button, shown only in offline mode.</summary>
public sealed class OfflineWidget : Component
{
    protected override void OnWake()
    {
        Connection.onChangeConnection += Show;
        Show();
    }

    protected override void OnDestroy() => Connection.onChangeConnection -= Show;

    private void Show() => Node.Active = Offline.Settings.IsOffline;

    public void OnConnectClick() => OfflineConnection.TryConnection();
}
