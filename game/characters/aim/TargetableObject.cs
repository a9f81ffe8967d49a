/*
 * Ties a networked object to its player, its two aim zones and its life events. Init must run
 * before GetScreenRect, as it builds the zones; it also registers the object with TeamController,
 * and OnDestroy takes it off again. OnFrame watches the player's death flag and raises onDeath
 * once for a death.
 */
namespace Aim;

public delegate void TargetableObjectDelegate(TargetableObject target);

/// <summary>Marks an object as a target for aim assistance, automatic fire and bots.</summary>
public sealed class TargetableObject : NetworkComponent
{
    public enum Type
    {
        MAN = 0,
        BOT_MAN = 1,
        TRAP = 2,
    }

    public enum ZoneType
    {
        Head = 0,
        Body = 1,
    }

    [FromTemplate]
    private Node _headOrigin;

    [FromTemplate]
    private Node _bodyOrigin;

    /// <summary>These colliders only give the sizes of the aim zones.</summary>
    [FromTemplate]
    private CapsuleCollider _colliderZoneBody;

    [FromTemplate]
    private SphereCollider _colliderZoneHead;
    public Type type;

    public event TargetableObjectDelegate onDestroy = delegate { };
    public event TargetableObjectDelegate onDeath = delegate { };
    private bool _deathEventSent;
    private VirtualPlayer? _virtualPlayer;
    private TargetZone _zoneBody;
    private TargetZone _zoneHead;

    /// <summary>
    /// Looked up until a player is found, then kept. Bots get their id from the pool; other objects
    /// use the owner's number, or 0 without an owner.
    /// </summary>
    public VirtualPlayer? VirtualPlayer =>
        _virtualPlayer ??= Players.GetPlayer(
            type == Type.BOT_MAN ? BattlePoolBots.GetBotId(NetworkView) : NetworkView.Owner?.ActorNumber ?? 0
        );

    public void Init()
    {
        _zoneBody = new(_colliderZoneBody.Radius, _colliderZoneBody.Height);
        // A sphere is treated as a capsule whose height is its diameter.
        _zoneHead = new(_colliderZoneHead.Radius, 2 * _colliderZoneHead.Radius);
        // The sizes have been read by now, so the colliders can be switched off and don't take
        // part in physics.
        _colliderZoneBody.Enabled = _colliderZoneHead.Enabled = false;
        TeamController.AddTarget(this);
    }

    public bool IsEnemy() => VirtualPlayer is { IsAlly: false };

    /// <summary>
    /// A man must be alive and his node must have no parent; a bot passes without a check, a trap
    /// fails.
    /// </summary>
    public bool IsValid() =>
        type switch
        {
            Type.MAN => VirtualPlayer is { IsDead: false } && Node.Parent is null,
            Type.BOT_MAN => true,
            _ => false,
        };

    public int GetTargetId() => VirtualPlayer?.Id ?? 0;

    /// <summary>On the screen, from its top left corner.</summary>
    public Box GetScreenRect(ZoneType zone) =>
        zone == ZoneType.Head
            ? _zoneHead.GetScreenRectMan(_headOrigin.Position)
            : _zoneBody.GetScreenRectMan(_bodyOrigin.Position);

    protected override void OnFrame()
    {
        // An unknown player counts as not dead. Leaving the dead state rearms the event for the
        // next death.
        if (VirtualPlayer is not { IsDead: true })
            _deathEventSent = false;
        else if (!_deathEventSent)
        {
            _deathEventSent = true;
            onDeath(this);
        }
    }

    protected override void OnDestroy()
    {
        // Listeners are told first, while the object is still registered as a target.
        onDestroy(this);
        TeamController.RemoveTarget(this);
    }
}
