using System.Globalization;

namespace Grimwall;

/// Shows a firearm's name, icon and rank.
public class WeaponPanelSimple : Component
{
    protected Label Title, Rank;
    protected Image Icon;

    public virtual void SetUserWeapon(short id) { if (DB.Weapons.GetItem(id) is { } weapon) SetWeapon(weapon, DB.Weapons.GetUserItemLevelNum(id)); }
    public virtual void SetWeapon(Weapon weapon, int rank) => Fill(weapon, rank);
    protected void Fill(Weapon weapon, int rank)
    {
        SetEmpty(false);
        Title.Key = weapon.Prefab + "Title";
        Icon.Sprite = PrefabLoader.GetUserWeaponIcon(weapon) ?? Content.Load<Sprite>("UI/Icons/Gun");
        Rank.Text = (rank + 1).ToString(CultureInfo.InvariantCulture);
    }
    public void SetEmpty(bool empty) => Icon.Node.Active = !empty;
}

/// A weapon panel that also shows which device slots are filled.
public sealed class WeaponPanelDevices : WeaponPanelSimple
{
    private List<DevicePanel> _devices = [];

    public override void SetUserWeapon(short id) => SetWeapon(id, DB.Weapons.GetUserItemLevelNum(id), DB.Devices.GetWeaponEquippedDevicesID(id));
    public override void SetWeapon(Weapon weapon, int rank) => SetWeapon(weapon, rank, []);
    public void SetWeapon(short id, int rank, IEnumerable<short> devices)
    {
        if (DB.Weapons.GetItem(id) is { } weapon) SetWeapon(weapon, rank, [.. devices.Select(device => DB.Devices.GetItem(device)).OfType<Device>()]);
    }
    private void SetWeapon(Weapon weapon, int rank, List<Device> devices)
    {
        Fill(weapon, rank);
        foreach (DevicePanel panel in _devices) panel.SetDevice(devices.Find(device => device.Slot == panel.Slot) ?? DB.Devices.GetEmptyModel(panel.Slot));
    }
}

/// Shows by its colour whether one device slot is filled.
public sealed class DevicePanel : Component
{
    private Graphic _background;
    private WeaponDeviceSlot _slot;
    private Color _activeColor = "#FFC931", _inactiveColor = "#F6EFE02A";

    public WeaponDeviceSlot Slot => _slot;
    public void SetDevice(Device device) => _background.Color = device.IsEmpty() ? _inactiveColor : _activeColor;
}

/// Shows the name, portrait and weapons of the killer or the spectated player.
public sealed class PlayerInfoPanel : Component
{
    private Label _playerName;
    private Image _character;
    private WeaponPanelDevices _primaryWeapon, _secondaryWeapon;
    private ObjectTarget? _currentTarget;

    public void SetTarget(ObjectTarget? target, PlayerWeaponData data, bool isKiller)
    {
        ClearTarget();
        if (!target.IsAlive())
        {
            Node.Active = false;
            return;
        }
        try
        {
            _currentTarget = target;
            VirtualPlayer player = target.Player!;
            _playerName.Text = player.nickname;
            if (DB.Characters.GetItem(player.Character) is { } character && PrefabLoader.GetCharacterIcon(character.Prefab) is { } face) _character.Sprite = face;
            _primaryWeapon.SetWeapon(data.Primary.Id, data.Primary.Rank, data.Primary.Mods);
            _secondaryWeapon.SetWeapon(data.Secondary.Id, data.Secondary.Rank, data.Secondary.Mods);
            Node.Active = true;
        }
        catch (Exception failure)
        {
            Node.Active = false;
            Log.Error("PlayerInfoPanel.SetTarget: Exception: " + failure.Message);
        }
    }
    public void ClearTarget() => _currentTarget = null;
}
