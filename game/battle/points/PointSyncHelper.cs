namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// <summary>The state of a capture point, for those who join later.</summary>
public struct PointSyncHelper(PlayerInfo[] playersProgress, int id, int owner)
{
    public PointSyncHelper(Dictionary<VirtualPlayer, PlayerInfo> playersInfo, int id, int owner)
        : this([.. playersInfo.Values], id, owner) { }

    public PlayerInfo[] PlayersProgress { get; private set; } = playersProgress;

    /// <summary>The view id of the point.</summary>
    public int Id { get; private set; } = id;

    /// <summary>The team that owns it, or -1.</summary>
    public int Owner { get; private set; } = owner;
}
