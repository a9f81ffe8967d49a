namespace Grimwall;

/// <summary>
/// Base of the placed devices that have health: enemies can shoot them, and don't spawn beside them.
/// </summary>
public abstract class DestructibleDevice : ExplosionBase, IDamageGetter
{
    /// <summary>Real seconds from the throw until the device has settled.</summary>
    private const float SETTLE_TIME = 1;

    [FromTemplate]
    protected Collider _collider;
    protected RoomPlayer? _ourPlayer;
    protected float _health;
    private int _obstacleId = -1;

    protected override void OnWake()
    {
        if (NetworkView.InstantiationData is not [_, float health and > 0 and < float.PositiveInfinity, ..])
        {
            Node.Destroy();
            return;
        }
        _health = health;
        _ourPlayer = NetworkView.Owner;
        RegisterCollider();
        if (Scenes.Active != "MainMenu")
            AddObstacle(Scenes.Active);
        else
            Scenes.ActiveChanged += AddObstacle;
        base.OnWake();
        OnPlaced();
        StartRoutine(CoroutineContainer.DelayActionRoutine(Yielders.WaitForSecondsRealtime(SETTLE_TIME), OnSettled));
    }

    protected abstract void OnPlaced();
    protected abstract void OnSettled();

    private void AddObstacle(string scene)
    {
        Scenes.ActiveChanged -= AddObstacle;
        _obstacleId = RespawnObstacleController.AddObstacle(Team, Node.Position);
    }

    public override void AwakeIsMine(object?[] instantiationData) => Events.OnMatchStarted += DestroyMine;

    public override void AwakeIsClone(object?[] instantiationData)
    {
        Node.Persistent = true; // a joiner gets it while his map still loads, and the map must not take it away
        Get<Body>()?.Destroy();
    }

    /// <summary>Removes the device for everybody. Does nothing on a copy.</summary>
    public virtual void DestroyMine()
    {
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

    /// <summary>Who keeps count of the device's health.</summary>
    protected abstract To HealthKeepers { get; }

    private void SendDamage(DamageInfo info, bool isClear)
    {
        if (IsEnemyForPlayer(info.DamageDealer))
            NetworkView.Call(nameof(MineGetDamage), HealthKeepers, info.damage, isClear);
    }

    /// <summary>Counts only from an enemy of the owner, or from the master, who runs the bots.</summary>
    [RemoteCall]
    public void MineGetDamage(ObscuredFloat damage, bool isClearDamage)
    {
        bool mayHarm = Network.Caller.IsMaster || IsEnemyForPlayer(Players.GetPlayer(Network.Caller.ActorNumber));
        if (!mayHarm || !float.IsFinite(damage) || damage < 0 || _health <= 0)
            return;
        _health -= damage;
        OnDamaged();
    }

    protected abstract void OnDamaged();
}
