namespace Grimwall;

/// Name and score over one of the best players.
public sealed class MVPPlayerBlock : UIFollowTarget
{
    public void Setup(int index, VirtualPlayer? player) { }
    public void UpdateVisible() { }
}
