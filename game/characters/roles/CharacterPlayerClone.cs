namespace CharacterPrefabSystem;

/// <summary>The role of a remote human's copy. Hits are sent to his client, unless his game is minimised.</summary>
public sealed class CharacterPlayerClone(PlayerController player) : CharacterBase(player)
{
    private const float WALK = 1.2f;
    private const float RESPAWN_DELAY = 5;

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

    public override void RPC_Rebirth(Vector3 position)
    {
        Player.Ragdoll.DeactivateRagdoll();
        Player.animator.IsDead = false;
        Player.Node.Position = position;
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

    /// <summary>
    /// Applies a hit on a minimised player on the attacker's client, which also handles death and respawn.
    /// </summary>
    public void GetDamageOnPauseOnCurrentDevice(DamageInfo damageInfo)
    {
        if (!Hurt(damageInfo))
            return;
        RoomPlayer owner = Player.NetworkView.Owner!;
        PropManager.SetPlayerProp(
            owner,
            PhotonKeys.PLAYER_DEATHS,
            PropManager.GetPlayerProp<int>(owner, PhotonKeys.PLAYER_DEATHS) + 1
        );
        CoroutineContainer.DelayAction(
            RESPAWN_DELAY,
            () =>
            {
                Vector3 place = RespawnPlace();
                RPC_Rebirth(place);
                Player.NetworkView.Call(nameof(PlayerController.CorrectPosition), To.All, place, Vector3.Zero);
            },
            Player
        );
    }

    public override void RPC_GetDamageOnPause(DamageInfo damageInfo)
    {
        if (!Hurt(damageInfo))
            return;
        Vector3 place = RespawnPlace();
        CoroutineContainer.DelayAction(RESPAWN_DELAY, () => RPC_Rebirth(place), Player);
    }

    /// <summary>Returns true if the hit was lethal.</summary>
    private bool Hurt(DamageInfo damageInfo)
    {
        if (Player.CanNotChangeHealth)
            return false;
        Player.Health.Minus(damageInfo.damage);
        TellHealth();
        if (!Player.Health.Ended)
            return false;
        Player.NoteKillOnPause();
        RPC_DeathClone(damageInfo, Player.NetworkView.Owner!, Vector3.Zero);
        return true;
    }

    private void TellHealth() => Player.photonSync.HealthPercent.Value = (short)Player.Health.HealthPointPercent;

    private Vector3 RespawnPlace() => RespawnFacade.GetRespawn(Player.VirtualPlayer.team).Position;
}
