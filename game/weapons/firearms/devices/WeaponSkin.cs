/*
 * A skin is one material put on the listed renderers: SetData loads it by the device's prefab
 * name, and Clear returns to the weapon's default. OnStart finds that default through the
 * WeaponSimple above this node, so WeaponSimple.Init must have set ItemData by then.
 */
namespace VisualExtensions;

/// <summary>The mount that applies a skin to a firearm.</summary>
public sealed class WeaponSkin : WeaponVisualExtensionBase
{
    [FromTemplate]
    private List<Renderer> _meshRenderer = [];
    private Material? _defaultMaterial;
    private Device? _deviceData;

    /// <summary>True if a skin was set before the first frame, so the default must not replace it.</summary>
    private bool _isSetAnySkin;

    public override WeaponDeviceSlot Slot => WeaponDeviceSlot.Skin;
    public override Device Data => _deviceData ??= DB.Devices.GetEmptyModel(WeaponDeviceSlot.Skin);

    /// <summary>
    /// Null makes WeaponSimple.DetachDevice call Clear, which puts the default material back,
    /// instead of attaching a device.
    /// </summary>
    public override Device? GetDefaultDevice() => null;

    public override void SetData(Device device)
    {
        _isSetAnySkin = true;
        if (device.IsEmpty())
        {
            Clear();
            return;
        }
        _deviceData = device;
        SetMaterial(PrefabLoader.LoadObject<Material>(PrefabLoader.WEAPON_SKIN, device.Prefab));
    }

    public override void Clear()
    {
        _deviceData = DB.Devices.GetEmptyModel(WeaponDeviceSlot.Skin);
        SetMaterial(_defaultMaterial);
    }

    public void SetMaterial(Material? material)
    {
        foreach (Renderer part in _meshRenderer)
            if (part.IsAlive())
                part.SharedMaterial = material;
    }

    protected override void OnStart()
    {
        // A weapon prefab named Rifle gives the material name Rifle_Skin_1.
        _defaultMaterial = PrefabLoader.LoadObject<Material>(
            PrefabLoader.WEAPON_SKIN,
            $"{Node.GetAbove<WeaponSimple>()?.ItemData.Prefab}_Skin_1"
        );
        if (!_isSetAnySkin)
            Clear();
    }
}
