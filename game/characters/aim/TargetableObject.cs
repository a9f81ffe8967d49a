using System.Numerics;

namespace Aim;

public delegate void TargetableObjectDelegate(TargetableObject target);

/// Marks an object as a target for aim assistance, automatic fire and bots.
public sealed class TargetableObject : NetworkComponent
{
    public enum Type { MAN = 0, BOT_MAN = 1, TRAP = 2 }
    public enum ZoneType { Head = 0, Body = 1 }

    private Node _headOrigin, _bodyOrigin;
    /// These colliders only give the sizes of the aim zones.
    private CapsuleCollider _colliderZoneBody;
    private SphereCollider _colliderZoneHead;
    public Type type;

    public TargetableObjectDelegate onDestroy = delegate { }, onDeath = delegate { };
    private bool _deathEventSent;
    private VirtualPlayer? _virtualPlayer;
    private TargetZone _zoneBody, _zoneHead;

    public VirtualPlayer? VirtualPlayer => _virtualPlayer ??=
        Players.GetPlayer(type == Type.BOT_MAN ? BattlePoolBots.GetBotId(NetworkView) : NetworkView.Owner?.ActorNumber ?? 0);

    public void Init()
    {
        _zoneBody = new(_colliderZoneBody.Radius, _colliderZoneBody.Height);
        _zoneHead = new(_colliderZoneHead.Radius, 2 * _colliderZoneHead.Radius);
        _colliderZoneBody.Enabled = _colliderZoneHead.Enabled = false;
        TeamController.AddTarget(this);
    }

    public bool IsEnemy() => VirtualPlayer is { IsAlly: false };
    public bool IsValid() => type switch
    {
        Type.MAN => VirtualPlayer is { IsDead: false } && Node.Parent is null,
        Type.BOT_MAN => true,
        _ => false,
    };
    public int GetTargetId() => VirtualPlayer?.Id ?? 0;

    /// On the screen, from its top left corner.
    public Box GetScreenRect(ZoneType zone) => zone == ZoneType.Head ? _zoneHead.GetScreenRectMan(_headOrigin.Position) : _zoneBody.GetScreenRectMan(_bodyOrigin.Position);

    protected override void OnFrame()
    {
        if (VirtualPlayer is not { IsDead: true }) _deathEventSent = false;
        else if (!_deathEventSent)
        {
            _deathEventSent = true;
            onDeath(this);
        }
    }
    protected override void OnDestroy()
    {
        onDestroy(this);
        TeamController.RemoveTarget(this);
    }
}

/// An aim zone: the upright box round a head or a body.
public sealed class TargetZone
{
    private readonly Vector3[] zone = new Vector3[8];
    private readonly Vector3 zoneParams;
    private readonly float zoneOffset;

    public TargetZone(float radius, float height) => (zoneParams, zoneOffset) = (CalcColliderParams(radius, height), CalcOffset(height));

    public static Vector3 CalcColliderParams(float radius, float height) => new(radius / 3, height * 0.88f, radius / 3);
    public static float CalcOffset(float height) => height * 0.5f;

    public Box GetScreenRectMan(Vector3 position)
    {
        if (GlobalVariables.MyPlayerController?.PlayerCamera.Alive() is not { } camera) return default;
        Box onScreen = Box.None;
        foreach (Vector3 corner in GetBoundsPoints(position))
        {
            Vector3 point = camera.WorldToScreen(corner);
            onScreen.Add(new(point.X, Screen.Height - point.Y));
        }
        return onScreen;
    }
    private Vector3[] GetBoundsPoints(Vector3 position)
    {
        Vector3 middle = position + new Vector3(0, zoneOffset, 0), min = middle - zoneParams / 2, max = middle + zoneParams / 2;
        (zone[0], zone[7]) = (min, max);
        (zone[1], zone[2], zone[3]) = (min with { X = max.X }, min with { Y = max.Y }, min with { Z = max.Z });
        (zone[4], zone[5], zone[6]) = (max with { Z = min.Z }, max with { X = min.X }, max with { Y = min.Y });
        return zone;
    }
}

/// A candidate for aim assistance in this frame.
public readonly struct RectPriority(TargetableObject target, float distanceSqr, float fovByDistance)
{
    public TargetableObject TargetObject { get; } = target;
    public Box MaxPriorityZone { get; } = target.GetScreenRect(TargetableObject.ZoneType.Head);
    public Box SimplePriorityZone { get; } = target.GetScreenRect(TargetableObject.ZoneType.Body);
    public float DistanceSqr { get; } = distanceSqr;
    /// Degrees.
    public float FovByDistance { get; } = fovByDistance;
}
