namespace DataTransfer.NadirDataModel.Catalog;

public static class Extensions
{
    /// <summary>The level that the player owns, or the first.</summary>
    public static WeaponLevel GetCurrentLevel(this Weapon weapon) => DB.Weapons.GetUserItemLevel(weapon.Id);
}
