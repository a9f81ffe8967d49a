/*
 * When a player touches the weapon, it is taken, turned into ammunition or offered on a panel,
 * depending on his primary weapon and what he holds.
 */
namespace Grimwall;

/// <summary>A weapon laid out for a survival wave. An empty hand takes it at once; its twin gives a clip.</summary>
public sealed class InsanitySceneBonus : WeaponBonus
{
    protected override void OnEnterTrigger(Collider collider)
    {
        if (OwnCharacter(collider) is not { VirtualPlayer.PlayerType: PlayerType.Player } player)
            return;
        collector = player;
        WeaponLogic? primary = player.Inventory!.PrimaryLogic;
        // A missing rifle and one without ammunition count alike.
        bool isEmpty = primary is null || primary.Ammo.Empty;
        bool holdsFirearm = player.WeaponController.CurrentWeapon is not null;
        if (isEmpty && holdsFirearm)
        {
            pickedUp = true;
            SceneBonusController.PickUpBonus(this);
        }
        else if (!isEmpty && primary!.ItemData.Id == BonusInfo.WeaponData!.Id)
        {
            pickedUp = true;
            // The same model as his own yields one clip, and the bonus is deleted instead of being
            // picked up.
            primary.Ammo.AddAmmoInPocketToOneClip();
            player.AudioManager.PlayLimitedSound(pickupSound, 1, 1);
            SceneBonusController.DeleteBonus(BonusInfo.Id);
        }
        else
            SceneBonusUI.ShowPanel(this);
    }
}
