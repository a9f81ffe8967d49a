namespace TestRange;

/// <summary>Records the player's shots weapon by weapon. While it is enabled, each session ends as a file.</summary>
public sealed class Logger
{
    private bool _enabled;

    public WeaponSession CurrentWeaponSession { get; private set; } = WeaponSession.Empty;

    public void SetEnabled(bool enabled) => _enabled = enabled;

    public void OnSendDamage(DamageInfo hit, VirtualPlayer victim)
    {
        // the knife and the grenades have numbers of their own, which are also those of firearms
        if (hit.DamageType == DamageType.Common && DB.Weapons.GetItem(hit.WeaponId) is { } weapon)
            LogNewShot(weapon.Prefab, hit.damage, hit.Distance);
    }

    public void OnMissedShot(string weaponName) => LogNewShot(weaponName, 0, 0);

    public void LogNewShot(string weaponName, float damage, float distance)
    {
        if (weaponName != CurrentWeaponSession.WeaponName)
        {
            EndSession();
            CurrentWeaponSession = new(weaponName);
        }
        CurrentWeaponSession.Shots.Add(new(damage, distance, DateTime.Now));
    }

    public void EndSession()
    {
        if (_enabled)
            CurrentWeaponSession.Save();
        CurrentWeaponSession = WeaponSession.Empty;
    }
}
