using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace Grimwall;

/// <summary>A proximity mine: beeps and explodes when an enemy comes near. It can be shot.</summary>
public sealed class ClaymoreMine : ExplosionBase, IDamageGetter
{
    private const int BEEPS = 6;
    private const float BEEP_TIME = 0.2f;

    [FromTemplate]
    private ObjectTarget? _objectTarget;

    [FromTemplate]
    private AudioClip? _beepAudioClip;

    [FromTemplate]
    private Trigger? _mineTrigger;

    [FromTemplate]
    private Node? _light;

    [FromTemplate]
    private Collider _collider;
    private RoomPlayer? _ourPlayer;
    private Routine? _explosionCoroutine;
    private float _healthPoint;
    private int _obstacleId = -1;

    private static float Parameter(string key) =>
        DB.Characters.GetCharacterByName(Names.Claymore)?.GetParameterValue(key) ?? 0;

    public static Grenade GetGrenadeModel() =>
        new()
        {
            Name = "ClaymoreMine",
            Icon = "ClaymoreMine",
            Radius = Parameter(ParameterNames.COMMON_ULTA_GRENADE_RADIUS),
            DamageModifier = Parameter(ParameterNames.COMMON_ULTA_GRENADE_DAMAGE),
        };

    // ---- life

    protected override void OnWake()
    {
        RegisterCollider();
        _ourPlayer = NetworkView.Owner;
        if (Scenes.Active != "MainMenu")
            AddObstacle(Scenes.Active);
        else
            Scenes.ActiveChanged += AddObstacle;
        base.OnWake();
        if (Players.GetPlayer(_ourPlayer?.ActorNumber ?? 0) is { } owner)
            _objectTarget?.Init(owner, null);
        Data ??= GetGrenadeModel();
        CoroutineContainer.DelayRealtimeAction(
            1,
            () =>
            {
                if (this.IsAlive())
                    Node.Layer = GameLayers.DamagableObjects;
            }
        );
    }

    private void AddObstacle(string scene)
    {
        Scenes.ActiveChanged -= AddObstacle;
        _obstacleId = RespawnObstacleController.AddObstacle(Team, Node.Position);
    }

    public override void AwakeIsMine(object?[] instantiationData)
    {
        _mineTrigger?.OnEnter += OnMineTrigger;
        _healthPoint = HealthFrom(instantiationData);
        Events.OnMatchStarted += DestroyMine;
    }

    public override void AwakeIsClone(object?[] instantiationData)
    {
        Node.Persistent = true;
        Get<Body>()?.Destroy();
        _healthPoint = HealthFrom(instantiationData);
    }

    private static float HealthFrom(object?[] data) => data is [_, float health, ..] ? health : 0;

    public void DestroyMine()
    {
        StopRoutine(_explosionCoroutine);
        if (NetworkView.IsMine)
            Network.Destroy(Node);
    }

    protected override void OnDestroy()
    {
        UnregisterCollider();
        Scenes.ActiveChanged -= AddObstacle;
        Events.OnMatchStarted -= DestroyMine;
        RespawnObstacleController.RemoveObstacle(_obstacleId);
    }

    // ---- the trap

    private void OnMineTrigger(Collider other)
    {
        if (!DamageColliders.IsEnemy(other))
            return;
        _mineTrigger!.OnEnter -= OnMineTrigger;
        NetworkView.Call(nameof(Triggered), To.All);
    }

    [RemoteCall]
    public void Triggered()
    {
        if (NetworkView.IsCallFromOwner)
            _explosionCoroutine = StartRoutine(Countdown());
    }

    private IEnumerator Countdown()
    {
        for (int i = 0; i < BEEPS; i++)
        {
            if (_light.IsAlive())
                _light.Active = !_light.Active;
            InterfaceSoundController.Instance?.PlaySound(_beepAudioClip, i * 0.1f);
            yield return Yielders.WaitForSeconds(BEEP_TIME);
        }
        Explode(true);
    }

    // ---- as a target

    private int Team => PropManager.GetPlayerProp<int>(_ourPlayer, PhotonKeys.PLAYER_TEAM);
    public GetterType TargetType => GetterType.Common;
    public bool IsRealPlayer => false;
    public bool IsDead => false;

    public bool IsEnemy() => Team != GlobalVariables.myTeam;

    public bool IsEnemyForPlayer(VirtualPlayer? player) =>
        player is not null && NetworkView.IsAlive() && player.team != Team;

    public void RegisterCollider() => DamageColliders.All[_collider] = this;

    public void UnregisterCollider()
    {
        if (ReferenceEquals(DamageColliders.All.GetValueOrDefault(_collider), this))
            DamageColliders.All.Remove(_collider);
    }

    public void TakeDamage(DamageInfo damageInfo, RayHit hit) => SendDamage(damageInfo, false);

    public void TakeClearDamage(DamageInfo damageInfo, RayHit hit) => SendDamage(damageInfo, true);

    private void SendDamage(DamageInfo info, bool isClear)
    {
        if (IsEnemyForPlayer(info.DamageDealer))
            NetworkView.Call(nameof(MineGetDamage), To.Owner, info.damage, isClear);
    }

    [RemoteCall]
    public void MineGetDamage(ObscuredFloat damage, bool isClearDamage)
    {
        if (!NetworkView.IsMine || !(damage >= 0))
            return;
        _healthPoint -= damage;
        if (_healthPoint <= 0)
            Explode(true);
    }
}
