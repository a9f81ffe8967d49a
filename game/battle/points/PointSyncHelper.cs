namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// The state of a capture point, for those who join later.
public struct PointSyncHelper(PlayerInfo[] playersProgress, int id, int owner)
{
    public PointSyncHelper(Dictionary<VirtualPlayer, PlayerInfo> playersInfo, int id, int owner) : this([.. playersInfo.Values], id, owner) { }

    public PlayerInfo[] PlayersProgress { get; private set; } = playersProgress;
    /// The view id of the point.
    public int Id { get; private set; } = id;
    /// The team that owns it, or -1.
    public int Owner { get; private set; } = owner;
}
