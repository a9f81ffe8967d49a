namespace DataTransfer.NadirDataModel.Catalog;

public static class Extensions
{
    /// The level that the player owns, or the first.
    public static WeaponLevel GetCurrentLevel(this Weapon weapon) => DB.Weapons.GetUserItemLevel(weapon.Id);
}
