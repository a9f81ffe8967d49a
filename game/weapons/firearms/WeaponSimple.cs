using VisualExtensions;

namespace Grimwall;

/// <summary>
/// A firearm's model, as shown in the shop, in a figure's hands or on the ground. Base of WeaponLogic.
/// </summary>
public class WeaponSimple : Component
{
    private static readonly int _weaponNumber = Animator.Hash("WeaponNumber");
    private Animator? _characterAnimation;

    /// <summary>Its attachment points.</summary>
    public readonly List<WeaponVisualExtensionBase> Devices = [];
    public VisualData VisualData;
    public Weapon ItemData { get; protected set; }

    /// <summary>Binds the model to its catalog weapon. The character is null when nobody holds it.</summary>
    public void Init(Weapon weapon, Character? character)
    {
        ItemData = weapon;
        if (Get<VisualData>() is not { } visual)
        {
            ZQDebug.Log($"VisualData component is missing on {Node.Name}", LogContext.System);
            return;
        }
        VisualData = visual;
        if (character is not null)
            VisualData.LoadAnimationData(weapon.Prefab);
        Devices.Clear();
        CollectDevices(Node);
    }

    /// <summary>Collects the mounts that are active in the model itself, even while its container is hidden.</summary>
    private void CollectDevices(Node node)
    {
        foreach (Component component in node.Components)
            if (component is WeaponVisualExtensionBase point)
                Devices.Add(point);
        foreach (Node child in node.Children)
            if (child.Active)
                CollectDevices(child);
    }

    public WeaponVisualExtensionBase? GetExtension(WeaponDeviceSlot slot)
    {
        foreach (WeaponVisualExtensionBase point in Devices)
            if (point.Slot == slot)
                return point;
        return null;
    }

    public WeaponDevice? GetDevice(WeaponDeviceSlot slot) => GetExtension(slot) as WeaponDevice;

    public ShopParameters GetShopParams() => VisualData.ShopParams;

    /// <summary>Into the hands of a figure that only shows it.</summary>
    public virtual void SetAnimations()
    {
        _characterAnimation ??= Node.Parent?.GetAbove<Animator>();
        if (!_characterAnimation.IsAlive() || VisualData.AnimationData is not { } held)
            return;
        Node.LocalPosition = held.WeaponPosition;
        Node.LocalEuler = held.WeaponRotation;
        _characterAnimation.SetFloat(_weaponNumber, VisualData.WeaponAnimationNumber);
    }

    /// <summary>Mounts the chosen devices. All other mounts keep their default one.</summary>
    public void MountDevices(IEnumerable<short> ids)
    {
        List<Device?> chosen = [.. ids.Select(id => DB.Devices.GetItem(id))];
        foreach (WeaponVisualExtensionBase point in Devices)
            if (chosen.Find(device => device?.Slot == point.Slot) is { } device)
                AttachDevice(device);
            else
                DetachDevice(point.Slot);
    }

    public virtual void AttachDevice(Device device) => GetExtension(device.Slot)?.SetData(device);

    /// <summary>Takes a device off. The mount's default one takes its place.</summary>
    public virtual void DetachDevice(WeaponDeviceSlot slot)
    {
        if (GetExtension(slot) is not { } point)
            return;
        if (point.GetDefaultDevice() is { } usual)
            AttachDevice(usual);
        else
            point.Clear();
    }
}
