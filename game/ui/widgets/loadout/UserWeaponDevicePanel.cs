/*
 * Fills a row of device slots for one weapon id and remembers that weapon, so that a later click
 * can open its customisation. SetupByWeapon has to come first: until it has found an owned weapon,
 * OpenArsenal does nothing.
 */
namespace Grimwall;

/// <summary>The strip that shows what is mounted on a weapon. Slots for which there is nothing are hidden.</summary>
public sealed class UserWeaponDevicePanel : Component
{
    [FromTemplate]
    private List<LoadoutViews.UserDevice> _devices = [];
    private bool _hasWeapon;
    private SlotType _weaponSlot;
    private short _weaponId;

    public void SetupByWeapon(short weaponId)
    {
        _hasWeapon = DB.Weapons.IsUserHaveItem(weaponId);
        if (_hasWeapon)
        {
            // Stored only for an owned weapon. Otherwise older values remain, but OpenArsenal
            // returns before it reads them.
            _weaponId = weaponId;
            _weaponSlot = DB.Weapons.GetItem(weaponId)!.Slot;
        }
        List<Device> mounted = DB.Devices.GetEquippedDevices(weaponId);
        foreach (LoadoutViews.UserDevice place in _devices)
        {
            // A weapon the user doesn't have shows all its places.
            place.Node.Active = !_hasWeapon || DB.Devices.AvailableForWeapon(weaponId, place.Slot);
            // Find gives null for a slot with nothing mounted, which brings up the default icon.
            place.SetDevice(mounted.Find(device => device.Slot == place.Slot));
        }
    }

    public void OpenArsenal()
    {
        if (!_hasWeapon)
            return;
        WindowsController.Close(WindowType.GunShop);
        WindowsController.Show(
            WindowType.CustomizeWeapon,
            new ParametersCustomizeWeapon(_weaponSlot, WeaponType.Undefined, _weaponId)
        );
    }
}
