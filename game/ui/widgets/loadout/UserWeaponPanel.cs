/*
 * Presents a weapon by handing each part of it to its own element: title, rank, icon, upgrade
 * mark, device strip and rarity. SetWeapon overwrites them all, so one panel can be given another
 * weapon at any time.
 */
namespace Grimwall;

/// <summary>One of the player's two weapons, with the strip of its devices.</summary>
public class UserWeaponPanel : Component
{
    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private RankElement _rank;

    [FromTemplate]
    private Image _icon;

    [FromTemplate]
    private Image _upgradeAvailable;

    [FromTemplate]
    private UserWeaponDevicePanel _weaponDevices;

    [FromTemplate]
    private RarityElement _rarity;

    public virtual void SetWeapon(Weapon weapon)
    {
        _title.Key = weapon.Prefab + "Title";
        _rank.SetRank(weapon.GetCurrentLevel().Number);
        _icon.Sprite = PrefabLoader.GetWeaponIcon(weapon.Prefab);
        _upgradeAvailable.Node.Active = DB.Weapons.IsUpgradeAvailable(weapon.Id);
        // Only the id is passed on; the strip looks up ownership and mounted devices itself.
        _weaponDevices.SetupByWeapon(weapon.Id);
        _rarity.SetRarity((int)weapon.Rarity);
    }
}
