namespace Grimwall;

/// Something that can be aimed at.
public class TargetableObject : NetworkComponent
{
    public VirtualPlayer? VirtualPlayer => Players.GetPlayer(NetworkView.Owner?.ActorNumber ?? 0);
    public bool IsEnemy() => VirtualPlayer is { IsAlly: false };
    public bool IsValid() => true;
}
