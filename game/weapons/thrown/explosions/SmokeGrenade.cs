using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace Grimwall;

/// <summary>A smoke grenade: once at rest it releases a cloud that poisons whoever enters or leaves it.</summary>
public sealed class SmokeGrenade : ExplosionBase
{
    /// <summary>Metres a second.</summary>
    private const float SPEED_TO_EXPLODE = 0.6f;
    private const int STEPS = 10;
    private const float TIME_AT_MAXIMUM = 4;

    [FromTemplate]
    private Body? _rigidbody;

    [FromTemplate]
    private NetworkView _photonView;

    [FromTemplate]
    private SphereCollider _hitCollider;

    /// <summary>Blocks aim assistance through the cloud.</summary>
    [FromTemplate]
    private SphereCollider _aimObstacleCollider;

    [FromTemplate]
    private AudioSource? _gasAudioSource;
    private RoomPlayer? _ourPlayer;
    private bool _exploded;

    /// <summary>The room's time at which the cloud opened; null while this client knows of no cloud.</summary>
    private double? _openedAt;
    private int _obstacleId = -1;

    /// <summary>The hit boxes that touch the zone, whether it is open yet or not.</summary>
    private readonly List<Collider> _boxesInside = [];

    /// <summary>The enemies whose running poison is that of the inside.</summary>
    private readonly List<PlayerController> _playersEnteredSphere = [];
    private float _timeBeforeExplode;
    private float _timeAfterExplode;
    private float _maxRadius;
    private float _minRadius;
    private float _zoneGrowTime;
    private float _damageInFog;
    private float _damageOutOfFog;
    private float _tickDuration;
    private int _tickCountOutOfFog;

    private static float Parameter(string key) => DB.Characters.GetParameter(Names.Viper, key);

    public static Grenade GetGrenadeModel() =>
        new()
        {
            Name = "Grenade_Smoke",
            Icon = "Grenade_Smoke",
            Radius = Parameter(ParameterNames.COMMON_ULTA_GRENADE_RADIUS),
            DamageModifier = Parameter(ParameterNames.COMMON_ULTA_GRENADE_DAMAGE),
        };

    protected override void OnWake()
    {
        base.OnWake();
        _timeBeforeExplode = Parameter("SmokeTimeBeforeExplode");
        _timeAfterExplode = Parameter("SmokeTimeAfterExplode");
        _maxRadius = Parameter("SmokeMaxRadius");
        _minRadius = Parameter("SmokeMinRadius");
        _zoneGrowTime = Parameter("SmokeZoneGrowTime");
        _damageInFog = Parameter("SmokeDamageInFog");
        _damageOutOfFog = Parameter("SmokeDamageOutOfFog");
        _tickDuration = Parameter("SmokeTickDuration");
        _tickCountOutOfFog = (int)Parameter("SmokeTickCountOutOfFog");
        Data ??= GetGrenadeModel();
    }

    public override void AwakeIsMine(object?[] instantiationData)
    {
        _ourPlayer = _photonView.Owner;
        Events.OnMatchStarted += DestroyGrenade;
        Events.OnMatchCompleted += DestroyGrenade;
        Events.OnPhotonPlayerConnected += TellNewcomer;
        Trigger zone = _hitCollider.Get<Trigger>()!;
        zone.OnEnter += _boxesInside.Add;
        zone.OnExit += box => _boxesInside.Remove(box);
    }

    public override void AwakeIsClone(object?[] instantiationData)
    {
        Node.Persistent = true; // a joiner gets it while his map still loads, and the map must not take it away
        _rigidbody?.Destroy();
    }

    protected override void OnDestroy()
    {
        Events.OnMatchStarted -= DestroyGrenade;
        Events.OnMatchCompleted -= DestroyGrenade;
        Events.OnPhotonPlayerConnected -= TellNewcomer;
        RespawnObstacleController.RemoveObstacle(_obstacleId);
    }

    /// <summary>The end of the cloud counts as leaving it.</summary>
    private void DestroyGrenade()
    {
        foreach (PlayerController victim in _playersEnteredSphere)
            if (victim.IsAlive())
                Poison(victim, _damageOutOfFog, _tickCountOutOfFog);
        _playersEnteredSphere.Clear();
        Network.Destroy(Node);
    }

    protected override void OnFrame()
    {
        if (!_photonView.IsMine)
            return;
        if (_exploded)
        {
            _timeAfterExplode -= Clock.Delta;
            if (_timeAfterExplode <= 0)
                DestroyGrenade();
            else
                UpdateVictims();
            return;
        }
        _timeBeforeExplode -= Clock.Delta;
        if (_timeBeforeExplode <= 0 && (!_rigidbody.IsAlive() || _rigidbody.Velocity.Length() <= SPEED_TO_EXPLODE))
            Open();
    }

    private void Open()
    {
        _rigidbody?.Destroy();
        _exploded = true;
        Explode(false);
        _obstacleId = RespawnObstacleController.AddObstacle(
            PropManager.GetPlayerProp<int>(_ourPlayer, PhotonKeys.PLAYER_TEAM),
            Node.Position
        );
        StartRoutine(Grow());
        _gasAudioSource?.Play();
    }

    private IEnumerator Grow()
    {
        float step = (_maxRadius - _minRadius) / STEPS;
        for (int i = 1; i <= STEPS; i++)
        {
            SetRadius(_minRadius + step * i);
            yield return Yielders.WaitForSeconds(_zoneGrowTime / STEPS);
        }
        SetRadius(_maxRadius);
        yield return Yielders.WaitForSeconds(TIME_AT_MAXIMUM);
        for (int i = 1; i <= STEPS; i++)
        {
            SetRadius(_maxRadius - step * i);
            yield return Yielders.WaitForSeconds(_zoneGrowTime / STEPS);
        }
        SetRadius(_minRadius);
    }

    private void SetRadius(float radius) => _hitCollider.Radius = _aimObstacleCollider.Radius = radius;

    // ---- who sees it

    protected override void ShowEffects(Vector3 explosionPosition)
    {
        if (_openedAt is not null)
            return;
        if (!GlobalVariables.myPlayerExists)
        {
            CloudStands(explosionPosition, Network.Client.Time);
            return;
        }
        _openedAt = Network.Client.Time;
        base.ShowEffects(explosionPosition);
    }

    private void TellNewcomer(RoomPlayer newcomer)
    {
        if (_openedAt is { } time)
            NetworkView.Call(nameof(CloudStands), newcomer, Node.Position, time);
    }

    /// <summary>The cloud opened before this player stood in the battle. It poisons him too, so he must see it.</summary>
    [RemoteCall]
    private void CloudStands(Vector3 position, double openedAt)
    {
        if (!NetworkView.IsCallFromOwner || _openedAt is not null || !double.IsFinite(openedAt))
            return;
        _openedAt = openedAt;
        StartRoutine(ShowCloudOnArrival(position, openedAt));
    }

    private IEnumerator ShowCloudOnArrival(Vector3 position, double openedAt)
    {
        yield return Yielders.WaitMainPlayer;
        ShowRemains(position, (float)Math.Max(Network.Client.Time - openedAt, 0));
    }

    // ---- who breathes it

    /// <summary>
    /// An enemy is inside while any of his hit boxes is. A change waits for his next tick, because a new poison ticks
    /// at once, and who stands at the edge would else suffer more than in the middle.
    /// </summary>
    private void UpdateVictims()
    {
        for (int i = _playersEnteredSphere.Count - 1; i >= 0; i--)
        {
            PlayerController victim = _playersEnteredSphere[i];
            if (!victim.IsAlive() || victim.IsDead)
                _playersEnteredSphere.RemoveAt(i);
            else if (IsTickDue(victim) && !IsInside(victim))
            {
                _playersEnteredSphere.RemoveAt(i);
                Poison(victim, _damageOutOfFog, _tickCountOutOfFog);
            }
        }
        for (int i = _boxesInside.Count - 1; i >= 0; i--)
        {
            if (
                GetEnemy(_boxesInside[i]) is not { } enemy
                || _playersEnteredSphere.Contains(enemy)
                || !IsTickDue(enemy)
            )
                continue;
            _playersEnteredSphere.Add(enemy);
            Poison(enemy, _damageInFog, DamageOverTimeController.TICKS_DEFAULT);
        }
    }

    private static bool IsTickDue(PlayerController victim) => victim.DOTController.IsTickDue(DamageType.SmokeDOT);

    private bool IsInside(PlayerController victim)
    {
        foreach (Collider box in _boxesInside)
            if (GetEnemy(box) == victim)
                return true;
        return false;
    }

    /// <summary>The living enemy whose hit box this is, or null.</summary>
    private static PlayerController? GetEnemy(Collider box) =>
        DamageColliders.IsEnemy(box) && box.Node.Root.Get<PlayerController>() is { IsDead: false } enemy ? enemy : null;

    /// <summary>Each tick takes the victim's maximum health divided by the divisor.</summary>
    private void Poison(PlayerController victim, float divisor, int ticks)
    {
        if (divisor <= 0)
            return;
        var info = new DamageInfo(
            victim.Health.MaximumHP / divisor,
            DamageType.SmokeDOT,
            victim.Node.Position,
            GetterType.Common,
            _photonView.Owner?.ActorNumber ?? 0,
            Data!.Id,
            0
        );
        victim.DOTController.TakeDamageOverTime(
            info,
            _tickDuration,
            new RayHit { Point = victim.Node.Position },
            ticks
        );
    }
}
