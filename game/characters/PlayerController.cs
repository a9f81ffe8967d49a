namespace CharacterPrefabSystem;

/// <summary>
/// The root component of every character. Holds its parts and forwards events to its role on this client.
/// </summary>
public class PlayerController : NetworkComponent, INetworkState
{
    private const float GOD_MODE_DURATION = 2;
    private const int MOST_HEAL_TICKS = 100;

    /// <summary>Real seconds after killing a minimised player during which the attacker may respawn him.</summary>
    private const double CORRECTION_TIME = 10;

    /// <summary>Metres from walkable ground within which a position counts as on the map.</summary>
    private const float MAP_MARGIN = 3;

    [FromTemplate]
    private NetworkTransform _photonTransformView;

    [FromTemplate]
    private DamageOverTimeController _dotController;
    public AutoaimGetter[] aimGetters = [];

    /// <summary>One of them is heard when the own player is hit.</summary>
    public AudioClip[] ricochets = [];
    public AudioListener? audioListener;

    /// <summary>Blocks enemies; teammates pass through.</summary>
    public Collider? collisionCollider;
    public UltimateComponent ultimate;
    public CharacterAnimator animator;
    public CharacterMaterialController materialController;
    public CharacterLoader characterLoader;
    public Body? rigidBody;
    public CapsuleCollider capsuleCollider;
    public PlayerPhotonSerialization photonSync;
    public MovementTranslator movement;
    public WeaponController WeaponController;

    /// <summary>The local player's camera; on other characters it only marks the eye position.</summary>
    public Camera PlayerCamera;
    public ObjectTarget objectTarget;
    public Node weaponContainer;
    public DamageGetterPlayer damageGetterPlayer;
    public PlayerCameras? camerasHandler;
    public Ragdoll Ragdoll;
    public Node? LeaderCrown;
    public Animator? CameraAnimator;
    public Trajectory? trajectory;
    public TargetableObject targetableObject;
    public DamageOverTimeController damageOverTime;
    public AbilitiesController abilitiesController;
    public AudioManager AudioManager;

    public CameraEffectsController CameraEffects { get; } = new();

    /// <summary>True while the player doesn't answer pings, so that his game counts as minimised.</summary>
    public ReactiveParameter<ObscuredBool> IsAppMinimized { get; } = new(false);
    public VirtualPlayer VirtualPlayer { get; protected set; }
    public HealthPoint Health { get; protected set; }
    public CharacterEvents CharacterEvents { get; protected set; }
    public DamageResister DamageResister { get; protected set; }
    public ObscuredInt Team { get; protected set; }

    /// <summary>The hitboxes of the loaded body.</summary>
    internal DamageGetterPlayer[] damageGetters = [];

    /// <summary>True while the character is deactivated.</summary>
    internal ObscuredBool isDisable;
    internal int overhealEffectId;
    internal int respawnObstacleId = -1;
    public CharacterBase? character { get; protected set; }
    private ObscuredBool _godMode;
    private bool _isDead;
    private Routine? _godModeRoutine;
    private (int Attacker, double Time)? _killOnPause;

    public bool IsDead
    {
        get => _isDead;
        set
        {
            _isDead = value;
            materialController.SetDead(value);
            if (BattleController.ModeWithLeader)
                CheckLeadership();
        }
    }
    public bool IsMine => NetworkView.IsMine;
    public Inventory? Inventory => character?.Inventory;
    public Character? CharacterModel => characterLoader.Character;
    public Node? CharacterBody => characterLoader.CharacterBody.Alive();
    public DamageOverTimeController DOTController => _dotController;
    public NetworkTransform PhotonTransformView => _photonTransformView;
    public virtual BodyModeType BodyMode => IsMine ? BodyModeType.Arms : BodyModeType.FullBody;

    // a remote player names his ranks, and the catalogs say what they are worth
    private ProgressLevel Level =>
        IsMine
            ? DB.ProgressLevels.GetCurrentLevelModel()
            : DB.ProgressLevels.GetLevelModel(
                PropManager.GetPlayerProp<int>(NetworkView.Owner, PhotonKeys.PLAYER_LEVEL)
            );
    protected virtual ArmorLevel WornArmor =>
        IsMine
            ? DB.Armors.GetCurrentArmorLevel()
            : DB.Armors.GetItemLevel(
                PropManager.GetPlayerProp<short>(NetworkView.Owner, PhotonKeys.PLAYER_ARMOR_LEVEL)
            );

    public bool CanNotChangeHealth => _godMode || _isDead || isDisable || Health.Ended;

    // ---- life

    protected override void OnWake()
    {
        Init();
        IsAppMinimized.OnValueChange += (_, minimized) => _photonTransformView.Enabled = !minimized;
    }

    protected virtual void Init()
    {
        CharacterEvents = new(this);
        DamageResister = new DamageResisterPlayer(this, WornArmor);
        Ragdoll.Init();
        CreateCharacter();
        PropManager.AddToPhotonMessageList(Node);
        EnableCrown(false);
        int owner = NetworkView.Owner?.ActorNumber ?? 0;
        Node.Name = $"Player{owner}";
        damageGetterPlayer.Init(this, null);
        Health = new((WornArmor.ImproveHp / 100 + 1) * Level.Hp);
        Team = PropManager.GetPlayerProp<int>(NetworkView.Owner, PhotonKeys.PLAYER_TEAM);
        VirtualPlayer = Players.GetPlayer(owner)!;
        VirtualPlayer.UpdateOnInit(NetworkView.Owner!);
        targetableObject.Init();
        damageOverTime.Init();
        character!.Init();
        abilitiesController.Init(this);
        ultimate.Init(this);
        Events.OnPhotonPlayerDisconnected += PhotonPlayerDisconnected;
        Events.OnPhotonPlayerConnected += PhotonPlayerConnected;
    }

    protected virtual void CreateCharacter() =>
        character ??= IsMine ? new CharacterPlayer(this) : new CharacterPlayerClone(this);

    protected override void OnDestroy()
    {
        StopAllRoutines();
        character?.OnDestroy();
        DamageResister?.OnDestroy();
        Health?.OnDestroy();
        Events.OnPhotonPlayerDisconnected -= PhotonPlayerDisconnected;
        Events.OnPhotonPlayerConnected -= PhotonPlayerConnected;
    }

    protected override void OnFrame()
    {
        character?.Update();
        if (BattleController.ModeWithLeader)
            CheckLeadership(); // anybody's kill, arrival or leaving may move the crown
    }

    protected override void OnLateFrame() => character?.LateUpdate();

    public void WriteState(MessageWriter state) => photonSync.WriteStream(state);

    public void ReadState(MessageReader state, double time) => photonSync.ReadStream(state, time);

    public void PhotonPlayerConnected(RoomPlayer player) => character?.PhotonPlayerConnected(player);

    public void PhotonPlayerDisconnected(RoomPlayer player) => character?.PhotonPlayerDisconnected(player);

    // ---- calls from other machines. Anybody in the room can send them: who may mean one is asked here.

    /// <summary>
    /// True if the damage is valid and the sender dealt it himself, or is the master sending a bot's hit.
    /// </summary>
    private static bool IsHonest(DamageInfo hit) => float.IsFinite(hit.damage) && hit.damage >= 0 && IsFromDealer(hit);

    private static bool IsFromDealer(DamageInfo hit) =>
        hit.DamageDealerId == Network.Caller.ActorNumber
        || (Network.Caller.IsMaster && hit.DamageDealer is { PlayerType: PlayerType.Bot });

    /// <summary>True if the running remote call came from a player of another team than this character's.</summary>
    public bool IsCallFromEnemy => Players.GetPlayer(Network.Caller.ActorNumber)?.team != VirtualPlayer.team;

    [RemoteCall]
    public void GetDamage(DamageInfo damageInfo)
    {
        if (IsMine && IsHonest(damageInfo))
            character?.RPC_GetDamage(damageInfo);
    }

    /// <summary>A record that names its victim says that he has died of it.</summary>
    [RemoteCall]
    public void GetDamageOnPause(DamageInfo damageInfo)
    {
        if (!NetworkView.IsRoomObject && IsHonest(damageInfo))
            character?.RPC_GetDamageOnPause(damageInfo);
    }

    /// <summary>The running call's hit has killed this minimised player: its sender may place him, once.</summary>
    internal void NoteKillOnPause() => _killOnPause = (Network.Caller.ActorNumber, Clock.RealTime);

    [RemoteCall]
    public void Heal(HealInfo healInfo)
    {
        bool isNonNegative = healInfo.InstantAmount >= 0 && healInfo.TickAmount >= 0 && healInfo.TickDuration >= 0;
        bool isFinite = float.IsFinite(healInfo.InstantAmount + healInfo.TickAmount + healInfo.TickDuration);
        bool mayHeal = Network.Caller.IsLocal || (IsMine && !IsCallFromEnemy);
        if (!isNonNegative || !isFinite || !mayHeal)
            return;
        character?.RPC_Heal(
            new(
                healInfo.InstantAmount,
                healInfo.TickAmount,
                healInfo.TickDuration,
                Math.Min(healInfo.TicksCount, MOST_HEAL_TICKS),
                healInfo.Overheal
            )
        );
    }

    [RemoteCall]
    public void DisableUltimate(float seconds)
    {
        if (IsMine && IsCallFromEnemy && seconds is > 0 and < 60)
            character?.RPC_DisableUltimate(seconds);
    }

    [RemoteCall]
    public void DeathClone(DamageInfo damageInfo, RoomPlayer sender, Vector3 direction)
    {
        if (NetworkView.IsCallFromOwner)
            character?.RPC_DeathClone(damageInfo, sender, direction);
    }

    /// <summary>The zero vector stands for a respawn point of its team.</summary>
    [RemoteCall]
    public void Rebirth(Vector3 position)
    {
        if (!NetworkView.IsCallFromOwner)
            return;
        if (position == Vector3.Zero)
            position = RespawnFacade.GetRespawn(VirtualPlayer.team).Position;
        character?.RPC_Rebirth(position);
    }

    [RemoteCall]
    public void SetLeader(bool active, float walkModifier)
    {
        if (NetworkView.IsCallFromOwner)
            character?.RPC_Leader(active, walkModifier);
    }

    [RemoteCall]
    public void CorrectPosition(Vector3 position, Vector3 rotation)
    {
        if (!NetworkView.IsCallFromOwner)
        {
            if (!IsCallFromKillerOnPause || !Navigation.NearestPoint(position, MAP_MARGIN, out _))
                return;
            _killOnPause = null;
        }
        character?.RPC_CorrectPosition(position, rotation);
    }

    private bool IsCallFromKillerOnPause =>
        _killOnPause is { } kill
        && kill.Attacker == Network.Caller.ActorNumber
        && Clock.RealTime - kill.Time < CORRECTION_TIME;

    [RemoteCall(Builds = true)]
    public void SetClonePlayerData(PlayerWeaponData data)
    {
        if (!NetworkView.IsCallFromOwner || data is not { Primary.IsInCatalog: true, Secondary.IsInCatalog: true })
            return;
        character?.RPC_SetClonePlayerData(data);
    }

    [RemoteCall]
    public void EquipCloneItem(Slot slot)
    {
        if (NetworkView.IsCallFromOwner && slot != Slot.Ulta)
            Inventory?.Equip(slot, false, null);
    }

    [RemoteCall]
    public void CheckAppActivity() => (character?.MinimizeDetector as MinimizeDetectorOriginal)?.Respond();

    [RemoteCall]
    public void ConfirmAppActivity()
    {
        if (NetworkView.IsCallFromOwner)
            (character?.MinimizeDetector as MinimizeDetectorClone)?.Confirm();
    }

    // ---- what its parts and its role ask of it

    public void EnableCrown(bool active)
    {
        if (LeaderCrown.IsAlive())
            LeaderCrown.Active = active;
    }

    /// <summary>
    /// In modes with a leader, makes this player the leader while he is alive and has the most kills.
    /// </summary>
    public void CheckLeadership()
    {
        if (VirtualPlayer is null)
            return;
        bool leads = !IsDead && VirtualPlayer.kills > 0 && VirtualPlayer.kills >= Players.MostKills;
        if (leads == VirtualPlayer.wasLeader)
            return;
        VirtualPlayer.wasLeader = leads;
        character?.RPC_Leader(leads, BattleController.LeaderSpeedModifier);
    }

    /// <summary>Starts the short invulnerability after a spawn.</summary>
    public void StartGodMode()
    {
        StopRoutine(_godModeRoutine);
        _godModeRoutine = StartRoutine(TempGodMode());
    }

    private IEnumerator TempGodMode()
    {
        _godMode = true;
        materialController.EnableMaterial(EffectMaterialType.Immortal);
        yield return Yielders.WaitForSeconds(GOD_MODE_DURATION);
        _godMode = false;
        materialController.DisableMaterial(EffectMaterialType.Immortal);
        if (BattleController.ModeWithLeader)
            CheckLeadership();
        RespawnObstacleController.RemoveObstacle(respawnObstacleId);
        respawnObstacleId = -1; // the next mine may get this id
    }

    /// <summary>Sets the walk animation from the movement, relative to the body.</summary>
    public void SetMoveAnimations(Vector3 moveVector)
    {
        if (CharacterBody is { } body)
            animator.SetMoveAnimations(Vector3.Transform(moveVector, Quaternion.Inverse(body.Rotation)));
    }

    /// <summary>Loads the third-person body.</summary>
    internal void TakeBody(VirtualPlayer? owner)
    {
        if (CharacterBody is not { } body)
            return;
        animator.Init(body.GetBelow<Animator>(inactive: true));
        animator.CullingMode = AnimatorCulling.Completely;
        body.Active = true;
        damageGetters = [.. body.GetAllBelow<DamageGetterPlayer>(inactive: true)];
        foreach (DamageGetterPlayer part in damageGetters)
            part.Init(this, owner);
    }

    /// <summary>
    /// Resumes transform replication after a delay, so that updates with the old position are skipped.
    /// </summary>
    internal void FollowAgainSoon() =>
        CoroutineContainer.DelayAction(
            0.1f,
            () =>
            {
                if (this.IsAlive())
                    _photonTransformView.Enabled = !IsAppMinimized.Value;
            }
        );

    public void OnMeleeTrigger(bool state) => character?.OnMeleeTrigger(state);

    public void SetDamageColliders(bool enabled)
    {
        foreach (DamageGetterPlayer part in damageGetters)
            part.SetCollider(enabled);
    }

    public void SetAimGetters(bool enabled)
    {
        foreach (AutoaimGetter getter in aimGetters)
            getter.IsOn = enabled;
    }
}
