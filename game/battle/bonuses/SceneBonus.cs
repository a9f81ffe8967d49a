namespace Grimwall;

/// <summary>Base of the pickups that lie on the map for a limited time.</summary>
public class SceneBonus : Component
{
    [FromTemplate]
    protected Trigger trigger;

    [FromTemplate]
    protected AudioClip? pickupSound;

    public BonusInfo BonusInfo { get; private set; }

    /// <summary>Raised when the pickup disappears, with the character who took it, if any.</summary>
    public event Action<PlayerController?> onPickUp = delegate { };

    /// <summary>The locally controlled character that stands in the pickup.</summary>
    protected PlayerController? collector;
    protected bool pickedUp;

    protected override void OnWake() => Events.OnMatchCompleted += OnMatchCompleted;

    protected override void OnDestroy() => Events.OnMatchCompleted -= OnMatchCompleted;

    private void OnMatchCompleted()
    {
        if (Network.Client.IsMaster)
            SceneBonusController.DeleteBonus(BonusInfo.Id);
    }

    public virtual void Init(BonusInfo info)
    {
        BonusInfo = info;
        Node.Position = info.Position;
        Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Dice.Shared.NextSingle() * MathF.Tau);
        After((float)(info.DeathTime - Network.Client.Time), OnEndLifetime);
    }

    private void OnEndLifetime()
    {
        if (Network.Client.InRoom) // the map stays for a moment when the connection is lost
            SceneBonusController.DeleteBonus(BonusInfo.Id);
    }

    public virtual void Delete()
    {
        onPickUp(collector);
        Node.Destroy();
    }

    /// <summary>
    /// The collider's character if this client controls it, else null. A dead one counts only when leaving.
    /// </summary>
    protected PlayerController? OwnCharacter(Collider collider, bool leaves = false)
    {
        if (pickedUp || collider.Node.Root.Get<PlayerController>() is not { } player)
            return null;
        bool counts = leaves || !player.IsDead;
        return counts && player.IsMine ? player : null;
    }
}
