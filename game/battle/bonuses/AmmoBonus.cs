/*
 * Refills the weapon in hand when this client's human player walks into the box. OnEnterTrigger
 * demands an active primary or secondary weapon that is below its limit, adds the rounds and has
 * the box deleted on all clients. If a test fails, the box stays for a later entry.
 */
namespace Grimwall;

/// <summary>An ammunition box with one magazine, dropped for the player who made the kill.</summary>
public sealed class AmmoBonus : SceneBonus
{
    protected override void OnWake()
    {
        base.OnWake();
        trigger.OnEnter += OnEnterTrigger;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        trigger.OnEnter -= OnEnterTrigger;
    }

    private void OnEnterTrigger(Collider collider)
    {
        if (
            OwnCharacter(collider)
            is not { VirtualPlayer.PlayerType: PlayerType.Player, WeaponController.CurrentWeapon: not null } player
        )
            return;
        if (
            player.Inventory is not { ActiveSlot: Slot.Primary or Slot.Secondary } inventory
            || inventory.CurrentWeapon is not { } weapon
        )
            return;
        AmmoBase ammo = weapon.Ammo;
        if (ammo.Total >= weapon.LevelData.AmmoMax)
            return;
        // With 85 rounds, a magazine of 30 and a limit of 100 the total becomes 100, not 115.
        ammo.Total = Math.Min(ammo.Total + weapon.LevelData.AmmoMag, weapon.LevelData.AmmoMax);
        // Set before the deletion, because Delete hands it to onPickUp.
        collector = player;
        Events.TotalAmmoChanged(ammo.Total);
        Sound.PlayAt(pickupSound, Node.Position, GlobalVariables.SoundsF);
        SceneBonusController.DeleteBonus(BonusInfo.Id);
        Events.AmmoPickedUp();
        pickedUp = true;
    }
}
