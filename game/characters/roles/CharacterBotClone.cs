/*
 * Shows a bot that another machine controls, by reading the replicated state where CharacterBot
 * would write it. LateUpdate takes aim and movement from photonSync and calls neither Move nor
 * TellState. Death and respawn reuse the base's shared parts, but stop following the network
 * position while the corpse lies.
 */
namespace CharacterPrefabSystem;

/// <summary>The role of a bot's remote copy, on every client but the master's.</summary>
public sealed class CharacterBotClone(BotController player) : CharacterBot(player)
{
    public override void Init()
    {
        base.Init();
        // Replaces the BotInventory that the base has just created.
        Inventory = new CloneInventory(Player);
    }

    public override void LateUpdate()
    {
        if (Player.isDisable)
            Player.Node.Position = disablePosition;
        float start = Player.WeaponController.StartVerAimAngle;
        if (Player.IsDead)
        {
            Player.animator.VerAimAngle = start;
            return;
        }
        if (Player.WeaponController.Ready)
            Player.animator.VerAimAngle = Player.photonSync.GetArmsAngleLerp() + start;
        Player.movement.MoveDirection = Player.photonSync.MoveVector;
        // Divides the replicated vector by the bot's top speed: 2 at a MaxSpeed of 4 gives 0.5.
        Player.SetMoveAnimations(GetNormalizedMovement());
    }

    /// <summary>Forwards the heal to the master, who owns the bot's health.</summary>
    public override void RPC_Heal(HealInfo healInfo) =>
        Player.NetworkView.Call(nameof(PlayerController.Heal), To.Owner, healInfo);

    public override void RPC_DeathClone(DamageInfo damageInfo, RoomPlayer sender, Vector3 direction)
    {
        // Switched off first, so that arriving positions don't drag the ragdoll about.
        Player.PhotonTransformView.Enabled = false;
        base.RPC_DeathClone(damageInfo, sender, direction);
    }

    public override void RPC_Rebirth(Vector3 position)
    {
        Player.Ragdoll.DeactivateRagdoll();
        Player.animator.ResetTransform();
        Player.Node.Position = position;
        LiveAgain();
        Player.FollowAgainSoon();
    }

    /// <summary>
    /// Skips the base, which would scale the speed and send the message on once more.
    /// </summary>
    public override void RPC_Leader(bool active, float walkModifier) => Player.EnableCrown(active);
}
