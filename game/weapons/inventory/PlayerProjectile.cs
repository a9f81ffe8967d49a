/*
 * Throws a grenade as part of equipping it. Equip starts the raising of the hands and the throw
 * routine side by side, then waits until the routine sets projectileThrowDone or the player dies.
 * Subclasses can replace the routine but must still see that the flag gets set.
 */
namespace Equipment.Items;

public class PlayerProjectile : ProjectileItem
{
    private const float TIME_WITHOUT_CLIP = 0.3f;

    public PlayerProjectile(short? id, Slot slot, PlayerController player)
        : base(id, slot, player) { }

    protected PlayerProjectile(PlayerController player, Slot slot)
        : base(player, slot) { }

    public override async Task Equip(CancellationToken end, bool pickedUp)
    {
        TellOthers(Slot.Grenade);
        // Must come before the wait, or the flag of the last throw would end it at once.
        projectileThrowDone = false;
        logic!.SetActive(true);
        base.Equip(end, pickedUp).Forget();
        PrepareForUse();
        await UntilThrown(end);
    }

    public void PrepareForUse()
    {
        // Stays set until Unequip clears it.
        WeaponController.ExplosiveInAction = true;
        consumption!.Apply();
        throwRoutine?.Stop();
        throwRoutine = Player.StartRoutine(ThrowsActionRoutine());
    }

    protected virtual IEnumerator ThrowsActionRoutine()
    {
        float allTime = Player.animator.TimeOfAnimationClip(THROW_CLIP) ?? TIME_WITHOUT_CLIP;
        // Without a mark in the clip the projectile leaves at its end: 0.3 s with no clip, and the
        // second wait is 0.
        float throwTime = ThrowTime ?? allTime;
        Player.animator.PlayThrowState();
        yield return Yielders.WaitForSeconds(throwTime);
        myGameObject!.Active = false;
        LeaveHand();
        yield return Yielders.WaitForSeconds(allTime - throwTime);
        projectileThrowDone = true;
        Events.GrenadeThrowAlpha(true);
    }

    /// <summary>The map stays for a moment when its room has been left; nothing can be thrown there.</summary>
    protected void LeaveHand()
    {
        if (Network.Client.InRoom)
            logic!.CreateProjectile();
    }
}
