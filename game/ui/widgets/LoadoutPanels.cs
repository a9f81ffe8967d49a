/*
 * Shows a weapon on a panel, either plainly or with its device slots. A call with an id looks the
 * weapon up in DB.Weapons and does nothing if it isn't found; the record then reaches Fill, which
 * writes the title, icon and rank. WeaponPanelDevices follows Fill with a pass over its
 * DevicePanels, giving each the device for its slot.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>Shows a firearm's name, icon and rank.</summary>
public class WeaponPanelSimple : Component
{
    [FromTemplate]
    protected Label Title;

    [FromTemplate]
    protected Label Rank;

    [FromTemplate]
    protected Image Icon;

    public virtual void SetUserWeapon(short id)
    {
        if (DB.Weapons.GetItem(id) is { } weapon)
            SetWeapon(weapon, DB.Weapons.GetUserItemLevelNum(id));
    }

    public virtual void SetWeapon(Weapon weapon, int rank) => Fill(weapon, rank);

    /// <summary>
    /// Holds the part that both kinds of panel share, so that the override of SetWeapon can use it
    /// without calling its base.
    /// </summary>
    protected void Fill(Weapon weapon, int rank)
    {
        SetEmpty(false);
        Title.Key = weapon.Prefab + "Title";
        Icon.Sprite = PrefabLoader.GetUserWeaponIcon(weapon) ?? Content.Load<Sprite>("UI/Icons/Gun");
        // The number shown is that of the level record found for this rank, not the rank argument
        // itself.
        Rank.Text = DB.Weapons.GetItemLevel(weapon, rank).Number.ToString(CultureInfo.InvariantCulture);
    }

    public void SetEmpty(bool empty) => Icon.Node.Active = !empty;
}

/// <summary>A weapon panel that also shows which device slots are filled.</summary>
public sealed class WeaponPanelDevices : WeaponPanelSimple
{
    [FromTemplate]
    private List<DevicePanel> _devices = [];

    public override void SetUserWeapon(short id) =>
        SetWeapon(id, DB.Weapons.GetUserItemLevelNum(id), DB.Devices.GetWeaponEquippedDevicesID(id));

    /// <summary>
    /// No devices are known here, so each slot is drawn as empty.
    /// </summary>
    public override void SetWeapon(Weapon weapon, int rank) => SetWeapon(weapon, rank, []);

    public void SetWeapon(short id, int rank, IEnumerable<short> devices)
    {
        // An id without a device gives null, which OfType drops, so the list holds real devices
        // only.
        if (DB.Weapons.GetItem(id) is { } weapon)
            SetWeapon(weapon, rank, [.. devices.Select(device => DB.Devices.GetItem(device)).OfType<Device>()]);
    }

    private void SetWeapon(Weapon weapon, int rank, List<Device> devices)
    {
        Fill(weapon, rank);
        // The loop runs over the panels, not the devices, so a slot without a match gets the empty
        // model and loses the colour left by the weapon shown before.
        foreach (DevicePanel panel in _devices)
            panel.SetDevice(devices.Find(device => device.Slot == panel.Slot) ?? DB.Devices.GetEmptyModel(panel.Slot));
    }
}

/// <summary>Shows by its colour whether one device slot is filled.</summary>
public sealed class DevicePanel : Component
{
    [FromTemplate]
    private Graphic _background;

    [FromTemplate]
    private WeaponDeviceSlot _slot;

    [FromTemplate]
    private Color _activeColor = "#FFC931";

    [FromTemplate]
    private Color _inactiveColor = "#F6EFE02A";

    public WeaponDeviceSlot Slot => _slot;

    public void SetDevice(Device device) => _background.Color = device.IsEmpty() ? _inactiveColor : _activeColor;
}
