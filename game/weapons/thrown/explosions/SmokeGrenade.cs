using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace Grimwall;

/// <summary>A smoke grenade: once at rest it releases a cloud that poisons whoever enters or leaves it.</summary>
public sealed class SmokeGrenade : ExplosionBase
{
    /// <summary>Metres a second.</summary>
    private const float SPEED_TO_EXPLODE = 0.6f;
    private const int STEPS = 10;
    private const int TICKS_INSIDE = 100;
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
    private int _obstacleId = -1;
    private readonly List<int> _playersEnteredSphere = [];
    private readonly List<int> _playersLeavesSphere = [];
    private float _timeBeforeExplode;
    private float _timeAfterExplode;
    private float _maxRadius;
    private float _minRadius;
    private float _zoneGrowTime;
    private float _damageInFog;
    private float _damageOutOfFog;
    private float _tickDuration;
    private int _tickCountOutOfFog;

    private static float Parameter(string key) =>
        DB.Characters.GetCharacterByName(Names.Viper)?.GetParameterValue(key) ?? 0;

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
    }

    public override void AwakeIsClone(object?[] instantiationData) => _rigidbody?.Destroy();

    protected override void OnDestroy()
    {
        Events.OnMatchStarted -= DestroyGrenade;
        RespawnObstacleController.RemoveObstacle(_obstacleId);
    }

    private void DestroyGrenade() => Network.Destroy(Node);

    protected override void OnFrame()
    {
        if (!_photonView.IsMine)
            return;
        if (_exploded)
        {
            _timeAfterExplode -= Clock.Delta;
            if (_timeAfterExplode <= 0)
                DestroyGrenade();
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

    // ---- who breathes it

    protected override void OnTriggerEnter(Collider other) => Touch(other, isInside: true);

    protected override void OnTriggerExit(Collider other) => Touch(other, isInside: false);

    private void Touch(Collider other, bool isInside)
    {
        if (!_photonView.IsMine || !_exploded || !DamageColliders.IsEnemy(other))
            return;
        if (DamageColliders.All[other] is not DamageGetterPlayer { VirtualPlayer: { } victim })
            return;
        (List<int> to, List<int> from) = isInside
            ? (_playersEnteredSphere, _playersLeavesSphere)
            : (_playersLeavesSphere, _playersEnteredSphere);
        from.Remove(victim.Id);
        if (to.Contains(victim.Id))
            return;
        to.Add(victim.Id);

        float divisor = isInside ? _damageInFog : _damageOutOfFog;
        if (divisor <= 0 || victim.PlayerController.Alive() is not { } body)
            return;
        if (other.Node.GetAbove<DamageOverTimeController>() is not { } poison)
            return;
        var info = new DamageInfo(
            body.Health.MaximumHP / divisor,
            DamageType.SmokeDOT,
            body.Node.Position,
            GetterType.Common,
            _photonView.Owner?.ActorNumber ?? 0,
            Data!.Id,
            0
        );
        poison.TakeDamageOverTime(
            info,
            _tickDuration,
            new RayHit { Point = other.Node.Position, Collider = other },
            isInside ? TICKS_INSIDE : _tickCountOutOfFog
        );
    }
}
