/*
 * Plays the local player's character and tells the other clients what happens to it. Init
 * subscribes to events and leaves the character disabled until UpdateCharacter has loaded a body
 * and a loadout, enabled it and raised a replay, which OnReplay answers with a respawn. Each frame
 * Update settles a pending lethal hit and LateUpdate moves, replicates and animates. Damage runs
 * from RPC_GetDamage to Death, and RPC_Rebirth reverses what Death has set. CharacterBot builds on
 * this class and replaces many of these steps.
 */
namespace CharacterPrefabSystem;

/// <summary>The role of the local player's character.</summary>
public class CharacterPlayer(PlayerController player) : CharacterBase(player)
{
    /// <summary>Below this height a character or a grenade has fallen out of the map.</summary>
    public const float LOWER_EDGE = -30;

    /// <summary>
    /// Set by CharacterBot.StartDeathTimer; this class itself only stops it.
    /// </summary>
    protected Routine? deathCoroutine;
    /// <summary>
    /// Kept so that a respawn during the short delay can stop it.
    /// </summary>
    private Routine? _corpseFall;

    /// <summary>Another player's hit that was lethal in this frame.</summary>
    private DamageInfo? _lastHit;

    public override void Init()
    {
        Events.OnReplay += OnReplay;
        Events.OnChangeCharacterMine += UpdateCharacter;
        Events.OnMatchCompleted += OnFinish;
        Events.OnPlayerControlsChanged += ChangePlayerControlsState;
        Player.SetAimGetters(true);
        Player.movement.Init(Player);
        Player.Node.Layer = GameLayers.LocalPlayer;
        SetCollision(false);
        InterfaceController.Instance?.ActivatePanelPlayer(true);
        Player.CameraEffects.Init(Player.PlayerCamera, Player.CameraAnimator);
        // There is no character yet, so the body waits at disablePosition until UpdateCharacter
        // enables it.
        SwitchPlayerState(false);
        LoadWeaponLight();
        MinimizeDetector = new MinimizeDetectorOriginal(Player);
        AutoHealer = new(Player);
        Inventory = new PlayerInventory(Player);
    }

    public override void OnDestroy()
    {
        // Each subscription made in Init must be removed here, or the events would keep this role
        // alive and call it after its player is gone.
        StopDeathTimer();
        Events.OnReplay -= OnReplay;
        Events.OnChangeCharacterMine -= UpdateCharacter;
        Events.OnMatchCompleted -= OnFinish;
        Events.OnPlayerControlsChanged -= ChangePlayerControlsState;
        GlobalVariables.myPlayerExists = false;
        AutoHealer?.OnDestroy();
    }

    public void LoadWeaponLight() => PrefabLoader.GetMapSettings()?.WeaponLight?.Instantiate(Player.PlayerCamera.Node);

    /// <summary>Applies the character and skins chosen for this battle.</summary>
    public void UpdateCharacter(short characterId, short headId, short bodyId)
    {
        // Must come first: the body and the model read below are what the loader sets.
        Player.characterLoader.UpdateCharacter(Player, characterId, headId, bodyId, GlobalVariables.myTeam);
        Node? body = Player.CharacterBody;
        body?.SetLayer(GameLayers.Arms);
        if (body?.Get<WarriorVisualData>() is { } visual)
            Player.PlayerCamera.Node.LocalPosition = visual.FPSCameraPos;
        // The body may still be inactive at this point, so the search includes inactive nodes. The
        // same holds for the damage getters below.
        Player.animator.Init(body?.GetBelow<Animator>(inactive: true));
        Player.animator.CullingMode = AnimatorCulling.Always;
        // Remote copies read these properties to load the character. They are set before the
        // loadout is sent, because a copy that has no body yet looks them up when that message
        // arrives.
        PropManager.SetPlayerProps(
            Network.Client.LocalPlayer,
            new()
            {
                [PhotonKeys.PLAYER_CHARACTER] = Player.CharacterModel!.Id,
                [PhotonKeys.PLAYER_HEAD] = headId,
                [PhotonKeys.PLAYER_BODY] = bodyId,
                [PhotonKeys.PLAYER_ARMOR_LEVEL] = DB.Armors.GetCurrentArmorLevel().Id,
            }
        );
        PlayerWeaponData loadout = PlayerWeaponData.GetDataOfEquippedWeapon();
        Player.WeaponController.Init(loadout);
        Player.NetworkView.Call(nameof(PlayerController.SetClonePlayerData), To.Others, loadout);
        if (body is not null)
        {
            body.Active = true;
            Player.damageGetters = [.. body.GetAllBelow<DamageGetterPlayer>(inactive: true)];
            Player.SetDamageColliders(false);
        }
        // Enables the character before the replay, whose respawn then takes it from the waiting
        // place to a spawn point.
        SwitchPlayerState(true);
        Events.Replay();
    }

    public void ChangePlayerControlsState(bool enable) => CameraController.IsCanControl = enable;

    public void DisablePlayer() => SwitchPlayerState(false);

    public void EnablePlayer() => SwitchPlayerState(true);

    /// <summary>
    /// Disabled also means dead here, so Update and LateUpdate skip their work for a living
    /// character. The body is kinematic meanwhile, so gravity doesn't pull at it while it waits.
    /// </summary>
    public virtual void SwitchPlayerState(bool state)
    {
        Player.isDisable = !state;
        Player.IsDead = !state;
        Player.PlayerCamera.Node.Active = state;
        Player.rigidBody!.IsKinematic = !state;
    }

    public void OnReplay()
    {
        // The zero vector is only a filler, as RPC_Rebirth picks the spawn point.
        Player.Rebirth(Vector3.Zero);
        // A timer still running would cause a second respawn.
        StopDeathTimer();
    }

    public void OnFinish()
    {
        SwitchPlayerState(false);
        StopDeathTimer();
        InterfaceController.Instance?.ActivatePanelPlayer(false);
        Player.movement.MoveDirection = Vector3.Zero;
    }

    public void StopDeathTimer()
    {
        Player.StopRoutine(deathCoroutine);
        deathCoroutine = null;
    }

    // ---- each frame

    public override void Update()
    {
        MinimizeDetector?.Update();
        // RPC_GetDamage leaves another player's lethal hit here for the next Update. A respawn
        // message handled in between clears it through RPC_Rebirth, and the IsDead check keeps one
        // death from counting twice.
        if (_lastHit is { } lastHit && !Player.IsDead)
            Death(lastHit);
        _lastHit = null;
        RescueFallen();
        if (Player.IsDead)
            return;
        UpdateCameraEffects();
        AutoHealer?.Update();
    }

    /// <summary>Respawns a character that fell out of the map, without counting a death.</summary>
    protected void RescueFallen()
    {
        bool hasFallen = !Player.IsDead && Player.Node.Position.Y < LOWER_EDGE;
        // The waiting place at -1000 lies below the edge of -30 as well, so a body parked there
        // must be left alone.
        if (hasFallen && !Space.Same(Player.Node.Position, disablePosition))
            Player.Rebirth(Vector3.Zero);
    }

    protected virtual void UpdateCameraEffects() => Player.CameraEffects.Update();

    public override void LateUpdate()
    {
        if (Player.isDisable)
            Player.Node.Position = disablePosition;
        if (Player.IsDead)
            return;
        Player.movement.Move();
        // Health and armour are cut to whole per cents, so 0.6 is sent as 0. For that reason a
        // copy that takes over the health starts from at least 1.
        TellState();
        Vector3 way = Player.photonSync.MoveVector;
        Player.SetMoveAnimations(way);
        // Turns the world direction into one relative to the body: walking along +X with a heading
        // of 90 degrees becomes +Z, which is straight ahead. The blend step of 6 per second makes
        // 0.12 at a delta of 0.02 s.
        Player.animator.SetLerpMoveAnimations(
            Vector3.Transform(way, Quaternion.Inverse(Player.Node.Rotation)),
            Clock.Delta * 6
        );
        Player.animator.SetLerpCameraAnimations(CameraController.LastRotate, Clock.Delta * 2);
    }

    /// <summary>Updates the state that is replicated to the other clients.</summary>
    protected void TellState() =>
        Player.photonSync.UpdateCharacter(
            (short)Player.Health.HealthPointPercent,
            (short)Player.DamageResister.ArmorPointPercent,
            Player.movement.MoveDirection
        );

    // ---- hits

    public override void RPC_GetDamage(DamageInfo damageInfo)
    {
        // A hit is dropped when its dealer's object no longer exists; the blood and damage effects
        // below need it for their direction.
        if (Player.CanNotChangeHealth || damageInfo.DamageDealer?.PlayerGameObject.Alive() is not { } dealer)
            return;
        float before = Player.Health.HealthPointPercent;
        // Changes the damage in place, so it must precede Minus. The events are raised between the
        // two, so listeners still see the health from before the hit.
        Player.DamageResister.Reduce(ref damageInfo);
        Player.CharacterEvents.OnGetDamage(damageInfo);
        Player.Health.Minus(damageInfo.damage);
        Events.HealthChanged(Player.Health.Value);
        ShowBloodyAngle.Instance.Alive()?.StartBlood(dealer);
        ScreenEffectsManager? effects = ScreenEffectsManager.Instance.Alive();
        effects?.StartEffect(EffectType.InputDamage, dealer);
        assists.UpdateAssistDamage(damageInfo.DamageDealerId, before - Player.Health.HealthPointPercent);
        // Damage over time comes in many small ticks, which should not each play a ricochet sound.
        bool isTick = damageInfo.DamageType is DamageType.SmokeDOT or DamageType.AssaultUltaDOT;
        if (!isTick && Player.ricochets.GetRandomElement() is { } ricochet)
            Sound.PlayAt(ricochet, Player.Node.Position, GlobalVariables.SoundsF);
        // Without an effects manager the comparison yields false, so the next line is not reached
        // with null. An effect already running is not started again.
        if (Player.Health.IsLow && effects?.IsEffectActive(EffectType.LowHealth) == false)
            effects.StartEffect(EffectType.LowHealth);

        // A survivor only has the assist timers refreshed. A lethal hit from this client kills at
        // once, while one from another client waits in _lastHit for the next Update.
        if (!Player.Health.Ended)
            assists.UpdateAssistTimers(damageInfo.DamageDealerId);
        else if (Network.Caller.IsLocal)
            Death(damageInfo);
        else
            _lastHit = damageInfo; // if his game was silent, he may hear next that he has died long ago
    }

    /// <summary>
    /// Comes late, from the time when his game was silent. If he has died of it, the others have seen and counted that,
    /// and he goes on at a respawn point.
    /// </summary>
    public override void RPC_GetDamageOnPause(DamageInfo damageInfo)
    {
        // Zero means that nobody has called the hit lethal. The damage is then capped to leave at
        // least 1: with 30 health, a hit of 50 becomes 29. With less than 1 left the outer Max
        // makes it 0, so the hit can't heal.
        if (damageInfo.VictimPlayerId == 0)
        {
            // its dealer says next whether it was lethal, and both would count the death
            damageInfo.damage = Math.Min(damageInfo.damage, Math.Max(Player.Health - 1, 0));
            RPC_GetDamage(damageInfo);
            return;
        }
        // Being dead already, he has had this death counted.
        if (Player.IsDead)
            return;
        // Does the part of Death that concerns his own record and respawns directly. Calling Death
        // would send the kill event and DeathClone again.
        Player.VirtualPlayer.lastKillerId = damageInfo.DamageDealerId;
        StatisticEvents.Death();
        Player.NoteKillOnPause();
        RPC_Rebirth(Vector3.Zero);
    }

    /// <summary>
    /// Applies the death here and sends DeathClone only to the others, unlike a bot, which handles
    /// its own. No respawn timer is started: he stays dead until a replay or another Rebirth call.
    /// What is switched off here must be switched on again in RPC_Rebirth.
    /// </summary>
    protected virtual void Death(DamageInfo damageInfo)
    {
        Player.characterLoader.SwitchMyBody(true);
        Player.VirtualPlayer.lastKillerId = damageInfo.DamageDealerId;
        Player.WeaponController.Dead();
        StatisticEvents.Death();
        Player.animator.IsDead = true;
        Player.CameraEffects.StopEffect(CameraAnimationType.MOVE);
        PropManager.SetPlayerProp(Network.Client.LocalPlayer, PhotonKeys.PLAYER_IS_DEAD, true);
        Player.Health.ResetToZero();
        Player.IsDead = true;
        Player.ultimate.Deactivate(null);
        InterfaceController.Instance?.ActivatePanelPlayer(false);
        Player.NetworkView.Call(
            nameof(PlayerController.DeathClone),
            To.Others,
            damageInfo,
            Network.Client.LocalPlayer,
            Vector3.Zero
        );
        Player.movement.MoveDirection = Vector3.Zero;
        // The kill event needs the victim's id, so it is set before sending.
        damageInfo.VictimPlayerId = Player.VirtualPlayer.Id;
        BattleEvents.Instance?.SendKillEvent(damageInfo);
        Player.SetAimGetters(false);
        if (!BattleController.IsInsanity)
            SceneBonusController.CreateBonusOnDeath(Player);
        ScreenEffectsManager.Instance.Alive()?.StopEffectByType(EffectType.LowHealth);
        Events.RealPlayerDied(Player, damageInfo);
        assists.ResetOnDeath();
        // The camera turns towards the dealer. If he is gone, the player's own position stands in
        // and the difference is zero.
        Vector3 dealer = damageInfo.DamageDealer?.PlayerGameObject.Alive()?.Position ?? Player.Node.Position;
        CameraController.SetRotationOnDeath(Space.Normal(dealer - Player.Node.Position));
        if (Player.audioListener.IsAlive())
            Player.audioListener.Enabled = false;
        Events.MyPlayerKilled(damageInfo.DamageDealer);
        _corpseFall = Player.StartRoutine(CorpseFallDelay(damageInfo));
        Player.CharacterEvents.OnDeath();
    }

    /// <summary>
    /// Waits one frame, switches the camera off, then waits four more before the ragdoll takes
    /// over. RPC_Rebirth has to stop it, or it would fell a character that is alive again.
    /// </summary>
    protected IEnumerator CorpseFallDelay(DamageInfo damageInfo)
    {
        yield return null;
        Player.PlayerCamera.Node.Active = false;
        yield return Yielders.WaitFrames(4);
        Player.Ragdoll.ActivateRagdoll(damageInfo);
        Player.rigidBody!.IsKinematic = true; // the corpse falls by itself
        Player.animator.CorpseRandomDeath = Dice.Shared.Next(CharacterAnimator.COUNT_DEATHS_ANIMATIONS);
        Player.animator.CorpseIsDead = true;
    }

    /// <summary>Ignores the position: the local player always picks his own spawn point.</summary>
    public override void RPC_Rebirth(Vector3 position)
    {
        // A hit left over from the last life would otherwise kill him in the next Update.
        _lastHit = null;
        Player.StopRoutine(_corpseFall);
        Player.characterLoader.SwitchMyBody(false);
        Player.Ragdoll.DeactivateRagdoll();
        Player.animator.IsDead = Player.animator.CorpseIsDead = false;
        Node point = RespawnFacade.GetRespawn(Player.VirtualPlayer.team);
        Player.Node.Position = point.Position;
        // Without this the speed of a fall out of the map would carry over to the spawn point.
        Player.rigidBody!.Velocity = Vector3.Zero;
        // Sent only after the position is set, because the copies place themselves at the position
        // it carries.
        Player.NetworkView.Call(nameof(PlayerController.Rebirth), To.Others, Player.Node.Position);
        Player.movement.MoveDirection = Vector3.Zero;
        Player.Health.RestoreToFull();
        // who fell out of the map comes back without a death, which would have ended these
        ScreenEffectsManager.Instance.Alive()?.StopEffectByType(EffectType.LowHealth);
        ShowBloodyAngle.Instance.Alive()?.FinishAll();
        Player.CameraEffects.Reset();
        Player.CameraEffects.StartEffect(CameraAnimationType.MOVE, new MovementAnimationEffect.Data(Player));
        PropManager.SetPlayerProp(Network.Client.LocalPlayer, PhotonKeys.PLAYER_IS_DEAD, false);
        Events.HealthChanged(Player.Health.Value);
        Player.SetAimGetters(true);
        if (Player.audioListener.IsAlive())
            Player.audioListener.Enabled = true;
        Player.PlayerCamera.Node.ResetPlace();
        Player.PlayerCamera.Node.Active = true;
        SceneBonusUI.DestroySlot(); // what lay before him when he died
        InterfaceController.Instance?.ActivatePanelPlayer(true);
        Player.Node.Euler = Player.Node.Euler with { X = 0, Z = 0 }; // the view has made up for his heading
        // Clears isDisable, or LateUpdate would put him back at the waiting place, and lets
        // physics move the body again.
        SwitchPlayerState(true);
        RespawnObstacleController.RemoveObstacle(Player.respawnObstacleId); // he may have fallen out of the map at once
        // Marks the spawn point as occupied for his team. The old obstacle is removed first
        // because its id is overwritten here.
        Player.respawnObstacleId = RespawnObstacleController.AddObstacle(Player.Team, Player.Node.Position);
        Player.WeaponController.Rebirth();
        // The view takes its heading from the spawn point; the body's own was kept above.
        CameraController.SetRotation(point.Euler);
        Player.IsDead = false;
        Player.StartGodMode();
        CrossPlatformMoveController.instance.Alive()?.Reset();
        Player.CharacterEvents.OnRespawn();
    }

    public override void RPC_Heal(HealInfo healInfo)
    {
        if (Player.CanNotChangeHealth)
            return;
        ScreenEffectsManager? effects = ScreenEffectsManager.Instance.Alive();
        Player.Health.Heal(
            healInfo,
            () =>
            {
                // The id is kept twice. Through the field a later overheal can stop this effect,
                // while the local copy makes the end of this reduction stop its own effect and not
                // a newer one. Without an effects manager the id is 0.
                effects?.StopEffectById(Player.overhealEffectId);
                int effect = Player.overhealEffectId = effects?.StartEffect(EffectType.Overheal) ?? 0;
                Player.Health.ReduceToNormal(() => effects?.StopEffectById(effect), true);
            },
            true
        );
        // The warning ends only once the heal has lifted him out of the low range; a small heal
        // leaves it on.
        if (!Player.Health.IsLow && effects?.IsEffectActive(EffectType.LowHealth) == true)
            effects.StopEffectByType(EffectType.LowHealth);
    }

    public override void RPC_Leader(bool active, float walkModifier)
    {
        // Giving up the lead multiplies by the inverse: with a modifier of 1.25 the speeds are
        // scaled by 1.25 and later by 0.8, which restores them. Both calls need the same nonzero
        // modifier, and two activations in a row would scale twice.
        ScaleSpeed(active ? walkModifier : 1 / walkModifier);
        Player.NetworkView.Call(nameof(PlayerController.SetLeader), To.Others, active, walkModifier);
    }

    protected void ScaleSpeed(float factor)
    {
        Player.movement.MaxForwardSpeed *= factor;
        Player.movement.MaxBackwardsSpeed *= factor;
        Player.movement.MaxSidewaysSpeed *= factor;
    }

    public override void RPC_CorrectPosition(Vector3 position, Vector3 rotation)
    {
        // Also reached after a death during his silence, when the killer's client tells everybody
        // where he now stands.
        Player.Node.Position = position;
        Player.Node.Euler = rotation;
    }

    public override void RPC_DisableUltimate(float seconds) => Player.ultimate.UltimateScenario.Disable(seconds);

    public override void OnMeleeTrigger(bool state) => Events.MeleeAvailabilityChanged(state);

    /// <summary>Sends this player's position and loadout to a newcomer.</summary>
    public override void PhotonPlayerConnected(RoomPlayer player)
    {
        Player.NetworkView.Call(
            nameof(PlayerController.CorrectPosition),
            player,
            Player.Node.Position,
            Player.Node.Euler
        );
        // No character is chosen yet. The newcomer gets the loadout later, when UpdateCharacter
        // sends it to all the others.
        if (Player.CharacterModel is not { Id: not 0 })
            return;
        if (Player.WeaponController.CurrentWeaponData is not { } loadout)
            return;
        // The loadout must arrive before Equip, since it initialises the copy's weapon controller.
        // Equip then names the slot in use now.
        Player.NetworkView.Call(nameof(PlayerController.SetClonePlayerData), player, loadout);
        Player.NetworkView.Call(nameof(WeaponController.Equip), player, Inventory!.ActiveSlot);
    }
}
