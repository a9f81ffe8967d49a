/*
 * Runs a bot on the machine that controls it, reusing the local player's role without its camera
 * and screen effects. Update rescues and heals the bot, then LateUpdate moves it, replicates its
 * state and animates it. A lethal hit goes from RPC_GetDamage through Death and Fall to a
 * DeathClone call, whose handler RPC_DeathClone marks the bot dead. Death also starts the timer
 * whose Rebirth call leads to RPC_Rebirth and LiveAgain. The test range variant keeps this cycle
 * but leaves the brains off and returns to its first position.
 */
namespace CharacterPrefabSystem;

/// <summary>The role of a bot on the master's client, which controls all bots.</summary>
public class CharacterBot(BotController player) : CharacterPlayer(player)
{
    protected BotMovementTranslator? _botMovement;
    /// <summary>
    /// Smoothed movement of the last frame, from which LateUpdate blends towards the current one.
    /// </summary>
    private Vector3 _lastMoveVector;

    public BotController BotPrefab => (BotController)Player;

    /// <summary>
    /// Leaves out base.Init on purpose of the role: that would subscribe the bot to the local
    /// player's events and set up his camera and panel. What is subscribed here must be undone in
    /// OnDestroy.
    /// </summary>
    public override void Init()
    {
        Events.OnMatchCompleted += DisablePlayer;
        _botMovement = Player.movement as BotMovementTranslator;
        AutoHealer = new(Player);
        Inventory = new BotInventory(Player);
    }

    public override void OnDestroy()
    {
        StopDeathTimer();
        Events.OnMatchCompleted -= DisablePlayer;
        AutoHealer?.OnDestroy();
    }

    /// <summary>
    /// Overrides the player's version, which would send the newcomer a position and a loadout.
    /// </summary>
    public override void PhotonPlayerConnected(RoomPlayer player) { }

    /// <summary>
    /// Also runs when the match is completed, through the inherited DisablePlayer. The bot may be
    /// destroyed by then, hence the check.
    /// </summary>
    public override void SwitchPlayerState(bool state)
    {
        if (!BotPrefab.IsAlive())
            return;
        Player.isDisable = !state;
        Player.IsDead = !state;
        BotPrefab.SwitchBrains(state);
        if (Player.CharacterBody is { } body)
            body.Active = state;
        BotPrefab.logicController.Disable();
    }

    public override void Update()
    {
        RescueFallen();
        if (!Player.IsDead)
            AutoHealer?.Update();
    }

    protected override void UpdateCameraEffects() { }

    public override void LateUpdate()
    {
        // Repeated each frame while the bot is disabled, so that nothing else can move the body
        // away.
        if (Player.isDisable)
            Player.Node.Position = disablePosition;
        // A dead bot neither moves nor replicates its state, and its head stops following the look
        // target.
        if (Player.IsDead)
        {
            Player.animator.iKHandler?.SetLookWeight(0);
            Player.animator.VerAimAngle = 0;
            return;
        }
        if (Player.WeaponController.Alive() is { Ready: true } weapons)
            Player.animator.VerAimAngle = Player.photonSync.GetArmsAngleLerp() + weapons.StartVerAimAngle;
        Player.movement.Move();
        TellState();
        // Closes part of the gap each frame: at a delta of 0.02 s it is a fifth. From 0.1 s on the
        // clamp gives 1, so a slow frame lands on the target and doesn't overshoot.
        _lastMoveVector = Vector3.Lerp(_lastMoveVector, GetNormalizedMovement(), Math.Clamp(Clock.Delta * 10, 0, 1));
        Player.SetMoveAnimations(_lastMoveVector);
        if (!Player.characterLoader.Loaded)
            return;
        Player.animator.iKHandler?.SetLookWeight(1);
        Player.animator.iKHandler?.SetLookPosition(Player.PlayerCamera.Node);
    }

    /// <summary>1 at his full speed.</summary>
    public Vector3 GetNormalizedMovement() =>
        _botMovement is { MaxSpeed: > 0 } movement
            ? Player.photonSync.GetMoveVectorLerp() / movement.MaxSpeed
            : Vector3.Zero;

    public override void OnMeleeTrigger(bool state) => BotPrefab.meleeTriggered = state;

    public override void RPC_GetDamage(DamageInfo damageInfo)
    {
        if (Player.CanNotChangeHealth)
            return;
        // Taken before the hit, because the dealer is credited with the share of health really
        // lost after the reduction. A drop from 80 to 55 per cent counts as 25.
        float before = Player.Health.HealthPointPercent;
        Player.DamageResister.Reduce(ref damageInfo);
        Player.Health.Minus(damageInfo.damage);
        Player.CharacterEvents.OnGetDamage(damageInfo);
        assists.UpdateAssistDamage(damageInfo.DamageDealerId, before - Player.Health.HealthPointPercent);
        if (Player.Health.Ended)
            Death(damageInfo);
        else
            assists.UpdateAssistTimers(damageInfo.DamageDealerId);
    }

    /// <summary>
    /// Wraps Fall with what belongs to a normal death: the bonus, the respawn timer and the reset
    /// of the assists.
    /// </summary>
    protected override void Death(DamageInfo damageInfo)
    {
        SceneBonusController.CreateBonusOnDeath(Player);
        Fall(damageInfo);
        StartDeathTimer();
        assists.ResetOnDeath();
        Player.CharacterEvents.OnDeath();
    }

    /// <summary>Stops the bot and tells the room of its death.</summary>
    protected void Fall(DamageInfo damageInfo)
    {
        Player.Health.ResetToZero();
        Player.ultimate.Alive()?.Deactivate(null);
        Player.movement.MoveDirection = Vector3.Zero;
        // Must be set before the kill event and the DeathClone call, which both carry it.
        damageInfo.VictimPlayerId = Player.VirtualPlayer.Id;
        BattleEvents.Instance?.SendKillEvent(damageInfo);
        Player.VirtualPlayer.lastKillerId = damageInfo.DamageDealerId;
        BattlePoolBots.OnDeath(Player.VirtualPlayer);
        // Goes to all, this client included, because IsDead, the ragdoll and the death animation
        // are set in RPC_DeathClone and not here.
        Player.NetworkView.Call(
            nameof(PlayerController.DeathClone),
            To.All,
            damageInfo,
            Network.Client.LocalPlayer,
            Vector3.Zero
        );
        BotPrefab.SwitchBrains(false);
        SetCollision(false);
        BotPrefab.logicController.Disable();
    }

    public override void RPC_DeathClone(DamageInfo damageInfo, RoomPlayer sender, Vector3 direction)
    {
        Player.Ragdoll.ActivateRagdoll(damageInfo);
        Player.IsDead = true;
        SetCollision(false);
        Player.animator.RandomDeath = Dice.Shared.Next(CharacterAnimator.COUNT_DEATHS_ANIMATIONS);
        Player.animator.IsDead = true;
        Player.WeaponController.Alive()?.Dead();
        Player.SetDamageColliders(false);
        Events.BotDie(Player.VirtualPlayer, damageInfo.DamageDealer);
    }

    /// <summary>
    /// Keeps the routine so that StopDeathTimer can cancel the respawn when the bot is destroyed.
    /// </summary>
    public virtual void StartDeathTimer() => deathCoroutine = Player.StartRoutine(DeathTimer());

    private IEnumerator DeathTimer()
    {
        yield return Yielders.WaitForSeconds(DB.Config.GetValue("BattleRespawnSeconds", 0));
        // Forgotten before the call, since the routine is about to end and there is nothing left
        // to stop.
        deathCoroutine = null;
        Player.NetworkView.Call(nameof(PlayerController.Rebirth), To.All, Vector3.Zero);
    }

    public override void RPC_Rebirth(Vector3 position)
    {
        Player.Ragdoll.DeactivateRagdoll();
        Player.animator.ResetTransform();
        Player.movement.MoveDirection = Vector3.Zero;
        // The agent is moved before the brains are switched on, so that they start from the new
        // place.
        BotPrefab.WarpNavMeshAgent(position);
        Player.PhotonTransformView.Enabled = true; // off if it died as the last master's
        Player.WeaponController.Alive()?.Rebirth();
        BotPrefab.SwitchBrains(true);
        BattlePoolBots.OnBotChangeStateDeath(Player.VirtualPlayer.Id, false);
        LiveAgain();
        BotPrefab.logicController.Enable();
    }

    /// <summary>The part of a respawn that bots and their remote copies share.</summary>
    protected void LiveAgain()
    {
        // Undoes what RPC_DeathClone and SwitchPlayerState(false) have set. Damage over time is
        // removed too, or effects from the last life would run on into the new one. The collider
        // comes back through StopEnemies, so an ally's stays off.
        Player.CharacterEvents.OnRespawn();
        Player.photonSync.UnshownShots = 0; // those that came after its death
        Player.damageOverTime.RemoveEffectsOnResp();
        Player.SetDamageColliders(true);
        Player.Health.RestoreToFull();
        Player.animator.IsDead = false;
        Player.isDisable = false;
        Player.IsDead = false;
        StopEnemies();
        Player.StartGodMode();
    }

    public override void RPC_Heal(HealInfo healInfo)
    {
        // The callback brings excess health back to normal. A bot has no screen effect to end, so
        // it passes null where the local player passes an action.
        if (!Player.CanNotChangeHealth)
            Player.Health.Heal(healInfo, () => Player.Health.ReduceToNormal(null, false), false);
    }

    public override void RPC_Leader(bool active, float walkModifier)
    {
        Player.EnableCrown(active);
        // The base scales the speeds and tells the other clients, whose copies only show the
        // crown.
        base.RPC_Leader(active, walkModifier);
    }
}

/// <summary>The role of a test range target: a bot that stands still and respawns in place.</summary>
public sealed class CharacterTestRangeBot : CharacterBot
{
    /// <summary>
    /// Remembered at construction, because RPC_Rebirth ignores the position it is given.
    /// </summary>
    private readonly Vector3 _startPosition;

    public CharacterTestRangeBot(BotController player)
        : base(player)
    {
        _startPosition = player.Node.Position;
        player.SwitchBrains(false);
    }

    /// <summary>
    /// Differs from the base in that it sets the position directly instead of warping the agent,
    /// and leaves the brains and the logic controller off.
    /// </summary>
    public override void RPC_Rebirth(Vector3 position)
    {
        Player.Ragdoll.DeactivateRagdoll();
        Player.animator.ResetTransform();
        Player.movement.MoveDirection = Vector3.Zero;
        Player.Node.Position = _startPosition;
        Player.WeaponController.Alive()?.Rebirth();
        BattlePoolBots.OnBotChangeStateDeath(Player.VirtualPlayer.Id, false);
        LiveAgain();
        BotPrefab.SwitchBrains(false);
    }
}
