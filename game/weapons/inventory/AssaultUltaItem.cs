/*
 * Plays the use of a syringe as one awaited Equip: the hands rise, the sound plays, and a timer of
 * one second sets _done. The inventory awaits this task and, since InstantUse is true, then
 * chooses the slot to equip next.
 */
using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters.Names;

namespace Equipment.Items;

/// <summary>The assault's ultimate item: a syringe that is injected and thrown away.</summary>
public sealed class AssaultUltaItem : HandsItem
{
    private readonly AssaultStimulantLogic? _logic;
    private Routine? _wait;
    private bool _done;

    public AssaultUltaItem(PlayerController player, Slot slot)
        : base(player, slot)
    {
        myGameObject = WeaponFactory.SpawnUltaWeapon("Syringe");
        _logic = myGameObject?.Get<AssaultStimulantLogic>();
        _logic?.Init(player);
    }

    public override bool InstantUse => true;
    public override float ShowTime => 0.05f;
    public override float HideTime => 0.2f;

    public override async Task Equip(CancellationToken end, bool pickedUp)
    {
        // The item can be used again, and a flag left from the last use would end the wait at
        // once.
        _done = false;
        TakeInHand(WeaponController.WeaponPointRight);
        // Hidden for the frame in which the animator takes up the trigger.
        if (myGameObject.IsAlive())
            myGameObject.Active = false;
        Player.animator.Animator?.SetFloat(UltaProjectileItem.CharacterNumber, (float)NamesEnum.Assault);
        Player.animator.Animator?.SetTrigger(UltaProjectileItem.UltaPausedStart);
        await Tasks.NextFrame();
        if (myGameObject.IsAlive())
            myGameObject.Active = true;
        await WeaponController.Hands.ShowHands(ShowTime, end);
        _logic?.PlayActionSound();
        Player.animator.Animator?.SetTrigger(UltaProjectileItem.UltaPausedEnd);
        if (WeaponFactory.BodyMode == BodyModeType.Arms)
            WeaponController.NetworkView.Call(nameof(WeaponController.Equip), To.Others, Slot);
        _wait = CoroutineContainer.DelayAction(1, () => _done = true);
        // Death ends the wait early, so the timer may still be running and is stopped below.
        await Tasks.Until(() => _done || Player.IsDead, end);
        CoroutineContainer.Stop(_wait);
    }
}
