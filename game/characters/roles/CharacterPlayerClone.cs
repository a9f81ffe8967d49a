namespace CharacterPrefabSystem;

/// <summary>The role of a remote human's copy. Hits are sent to his client, unless his game is minimised.</summary>
public sealed class CharacterPlayerClone(PlayerController player) : CharacterBase(player)
{
    private const float WALK = 1.2f;
    private const float RESPAWN_DELAY = 5;

    /// <summary>Wakes a silent player who has been killed.</summary>
    private Routine? _respawn;

    /// <summary>The local player's hit of which a silent player lies dead.</summary>
    private DamageInfo? _myKill;

    public override void Init()
    {
        UpdateCharacter();
        Player.Node.Persistent = true;
        Player.SetAimGetters(false);
        StopEnemies();
        Player.PlayerCamera.Node.Active = false;
        if (Player.audioListener.IsAlive())
            Player.audioListener.Enabled = false;
        Player.objectTarget.Init(Player.VirtualPlayer, Player.photonSync);
        Player.rigidBody!.IsKinematic = true;
        Player.capsuleCollider.Enabled = false;
        Events.PlayerEnteredToBattle(Player.VirtualPlayer);
        MinimizeDetector = new MinimizeDetectorClone(Player);
        TellHealth();
        Player.IsAppMinimized.OnValueChange += (_, minimized) =>
        {
            if (minimized)
                TakeOverHealth();
        };
        Events.OnMatchCompleted += OnFinish;
        Inventory = new CloneInventory(Player);
    }

    public override void OnDestroy() => Events.OnMatchCompleted -= OnFinish;

    /// <summary>Loads the character named in the player's room properties, which may not be set yet.</summary>
    public void UpdateCharacter()
    {
        RoomPlayer? owner = Player.NetworkView.Owner;
        short id = PropManager.GetPlayerProp<short>(owner, PhotonKeys.PLAYER_CHARACTER);
        ZQDebug.Log($"Character: {id}", LogContext.Battle);
        if (id == 0)
            return;
        Player.characterLoader.UpdateCharacter(
            Player,
            id,
            PropManager.GetPlayerProp<short>(owner, PhotonKeys.PLAYER_HEAD),
            PropManager.GetPlayerProp<short>(owner, PhotonKeys.PLAYER_BODY),
            PropManager.GetPlayerProp<int>(owner, PhotonKeys.PLAYER_TEAM)
        );
        if (Player.Get<RigidbodyFirstPersonController>() is { } motor)
            motor.Enabled = false;
        Player.TakeBody(null);
    }

    public override void Update() => MinimizeDetector?.Update();

    public override void LateUpdate()
    {
        if (Player.isDisable)
            Player.Node.Position = disablePosition;
        if (Player.IsDead)
        {
            Player.animator.VerAimAngle = Player.WeaponController.StartVerAimAngle;
            return;
        }
        if (Player.WeaponController.Ready)
            Player.animator.VerAimAngle =
                Player.photonSync.GetArmsAngleLerp() + Player.WeaponController.StartVerAimAngle;
        Player.SetMoveAnimations(GetNormalizedMovement());
    }

    public Vector3 GetNormalizedMovement() => Player.photonSync.GetMoveVectorLerp() / WALK;

    public override void RPC_Heal(HealInfo healInfo) =>
        Player.NetworkView.Call(nameof(PlayerController.Heal), To.Owner, healInfo);

    public override void RPC_DeathClone(DamageInfo damageInfo, RoomPlayer sender, Vector3 direction)
    {
        ForgetKillOnPause();
        Player.PhotonTransformView.Enabled = false;
        Player.Ragdoll.ActivateRagdoll(damageInfo);
        Player.IsDead = true;
        SetCollision(false);
        Player.animator.RandomDeath = Dice.Shared.NextSingle() * CharacterAnimator.COUNT_DEATHS_ANIMATIONS;
        Player.animator.IsDead = true;
        Player.WeaponController.Dead();
        Player.SetDamageColliders(false);
        Events.RealPlayerDied(Player, damageInfo);
    }

    private void ForgetKillOnPause()
    {
        Player.StopRoutine(_respawn);
        _respawn = null;
        _myKill = null;
    }

    public override void RPC_Rebirth(Vector3 position)
    {
        ForgetKillOnPause();
        Player.Ragdoll.DeactivateRagdoll();
        Player.animator.IsDead = false;
        Player.Node.Position = position;
        Player.photonSync.UnshownShots = 0; // those that came after his death
        Player.Health.RestoreToFull();
        TellHealth();
        Player.animator.ResetTransform();
        StopEnemies();
        Player.damageOverTime.RemoveEffectsOnResp();
        Player.SetDamageColliders(true);
        Player.IsDead = false;
        Player.StartGodMode();
        Player.CharacterEvents.OnRespawn();
        Player.FollowAgainSoon();
    }

    public override void RPC_CorrectPosition(Vector3 position, Vector3 rotation)
    {
        if (_respawn is not null)
            RPC_Rebirth(position); // his killer's five seconds were over first
        Player.Node.Position = position;
        Player.Node.Euler = rotation;
    }

    public override void RPC_SetClonePlayerData(PlayerWeaponData data)
    {
        if (data is null)
            return;
        if (Player.CharacterBody is null)
            UpdateCharacter(); // he has chosen since
        Player.WeaponController.Init(data);
        Player.WeaponController.Equip(data.ActiveSlot);
    }

    public override void RPC_Leader(bool active, float walkModifier) => Player.EnableCrown(active);

    public void OnFinish()
    {
        if (Player.CharacterBody is { } body)
            body.Active = false;
    }

    // ---- his machine doesn't answer: everybody's copy of him takes the hits

    /// <summary>The copy's health counts only while he is silent. It begins where he has left it.</summary>
    private void TakeOverHealth()
    {
        int percent = Math.Max((int)Player.photonSync.HealthPercent.Value, 1);
        Player.Health.Set(Player.Health.MaximumHP * percent / 100);
    }

    /// <summary>
    /// Hits on a silent player reach all copies in the same order. Only who deals one says that it was lethal, and the
    /// first to say so has killed him.
    /// </summary>
    public override void RPC_GetDamageOnPause(DamageInfo damageInfo)
    {
        if (damageInfo.VictimPlayerId != 0)
            DieOnPause(damageInfo);
        else if (!Player.CanNotChangeHealth)
            Hurt(damageInfo);
    }

    private void Hurt(DamageInfo damageInfo)
    {
        float least = Network.Caller.IsLocal ? 0 : 1;
        Player.Health.Set(Math.Max(Player.Health - damageInfo.damage, least));
        TellHealth();
        if (!Player.Health.Ended)
            return;
        damageInfo.VictimPlayerId = Player.VirtualPlayer.Id;
        Player.NetworkView.Call(nameof(PlayerController.GetDamageOnPause), To.AllInOrder, damageInfo);
    }

    private void DieOnPause(DamageInfo damageInfo)
    {
        if (Player.IsDead)
            return;
        RoomPlayer owner = Player.NetworkView.Owner!;
        Player.NoteKillOnPause();
        RPC_DeathClone(damageInfo, owner, Vector3.Zero);
        BattleEvents.CountKill(Player.VirtualPlayer, damageInfo);
        bool isKiller = Network.Caller.IsLocal;
        if (isKiller)
        {
            int deaths = PropManager.GetPlayerProp<int>(owner, PhotonKeys.PLAYER_DEATHS);
            PropManager.SetPlayerProp(owner, PhotonKeys.PLAYER_DEATHS, deaths + 1);
            _myKill = damageInfo;
        }
        _respawn = CoroutineContainer.DelayAction(RESPAWN_DELAY, () => RespawnOnPause(isKiller), Player);
    }

    /// <summary>Everybody wakes him somewhere, and who has killed him says where he stands.</summary>
    private void RespawnOnPause(bool isKiller)
    {
        Vector3 place = RespawnFacade.GetRespawn(Player.VirtualPlayer.team).Position;
        RPC_Rebirth(place);
        if (isKiller)
            Player.NetworkView.Call(nameof(PlayerController.CorrectPosition), To.All, place, Vector3.Zero);
    }

    /// <summary>A silent player can't tell a newcomer that he lies dead: who has killed him does.</summary>
    public override void PhotonPlayerConnected(RoomPlayer player)
    {
        if (_myKill is { } kill)
            Player.NetworkView.Call(nameof(PlayerController.GetDamageOnPause), player, kill);
    }

    private void TellHealth() => Player.photonSync.HealthPercent.Value = (short)Player.Health.HealthPointPercent;
}
