using VisualExtensions;

namespace Grimwall;

/// The model of a firearm: in the shop, in a figure's hands, on the ground; and what a firing one is built on.
public class WeaponSimple : Component
{
    /// Its attachment points.
    public List<WeaponVisualExtensionBase> Devices = [];
    public VisualData VisualData;
    public Weapon ItemData { get; protected set; }

    public void Init(Weapon weapon, Character? character) => ItemData = weapon;
    public WeaponVisualExtensionBase? GetExtension(WeaponDeviceSlot slot) => Devices.Find(point => point.Slot == slot);
    public WeaponDevice? GetDevice(WeaponDeviceSlot slot) => GetExtension(slot) as WeaponDevice;
    public ShopParameters GetShopParams() => VisualData.Alive()?.ShopParams ?? new();
    public void AttachDevice(short id) { }

    public virtual void SetAnimations() { }
    public virtual void AttachDevice(Device device) { }
    public virtual void DetachDevice(WeaponDeviceSlot slot) { }
}
