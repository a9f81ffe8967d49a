/*
 * Equips the healer's device in the left hand, then splits by body mode. A full body puts the
 * device away by a timer, while other modes aim and wait for the throw.
 */
namespace Equipment.Items;

/// <summary>The healer's device, which is placed with the left hand.</summary>
public sealed class HealerUltaProjectileItem(PlayerController player, Grenade grenadeModel)
    : UltaProjectileItem(player, grenadeModel)
{
    public override float WaitTimeAfterEquip => 0.4f;
    public override float WaitTimeAfterThrow => 0.3f;
    public override float ShowTime => 0;
    public override float HideTime => 0.2f;

    public override async Task Equip(CancellationToken end, bool pickedUp)
    {
        TakeInHand(WeaponController.WeaponPointLeft);
        StartAnimation();
        if (myGameObject.IsAlive())
            myGameObject.Active = false;
        await Tasks.NextFrame();
        if (myGameObject.IsAlive())
            myGameObject.Active = true;
        await WeaponController.Hands.ShowHands(ShowTime, end);
        logic!.PlayStartSound();
        if (WeaponFactory.BodyMode == BodyModeType.FullBody)
        {
            // Equip returns before this runs. The -1 selects HideTime, so hiding takes 0.2 s.
            CoroutineContainer.DelayAction(HIDE_CLONE, () => Unequip(end, -1).Forget());
            return;
        }
        Aim();
        // Ends at once if a cancel came before Aim, which then did nothing.
        await UntilThrown(end);
    }
}
