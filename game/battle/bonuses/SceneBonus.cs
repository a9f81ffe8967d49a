using System.Numerics;

namespace Grimwall;

/// Something that lies there for a while and can be picked up.
public class SceneBonus : Component
{
    protected Trigger trigger;
    protected AudioClip? pickupSound;

    public BonusInfo BonusInfo { get; private set; }
    /// Told who had it, when it goes.
    public event Action<PlayerController?> onPickUp = delegate { };
    /// Whoever of this machine's characters stands in it.
    protected PlayerController? collector;
    protected bool pickedUp;

    protected override void OnWake() => Events.OnMatchCompleted += OnMatchCompleted;
    protected override void OnDestroy() => Events.OnMatchCompleted -= OnMatchCompleted;
    private void OnMatchCompleted() { if (Network.Client.IsMaster) SceneBonusController.DeleteBonus(BonusInfo.Id); }

    public virtual void Init(BonusInfo info)
    {
        BonusInfo = info;
        Node.Position = info.Position;
        Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Random.Shared.NextSingle() * MathF.Tau);
        After((float)(info.DeathTime - Network.Client.Time), OnEndLifetime);
    }
    private void OnEndLifetime() => SceneBonusController.DeleteBonus(BonusInfo.Id);

    public virtual void Delete()
    {
        onPickUp(collector);
        Node.Destroy();
    }

    /// One that this machine moves. The dead take nothing, but leave.
    protected PlayerController? OwnCharacter(Collider collider, bool leaves = false) =>
        !pickedUp && collider.Node.Root.Get<PlayerController>() is { } player && (leaves || !player.VirtualPlayer.IsDead) && player.IsMine ? player : null;
}
