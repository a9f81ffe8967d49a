/*
 * Shows one weapon at a time and moves the view between the whole weapon and one device slot.
 * SetWeapon finds or makes the model through Show, and SetUserWeapon then mounts the equipped
 * devices on it. FocusOnDevice works out a position for the container and one for the pivot
 * _rotate, and Fly moves both there together.
 */
using VisualExtensions;

namespace Grimwall;

/// <summary>The menu's display model of a weapon, with its devices.</summary>
public sealed class ShopWeapon : ShopObject
{
    private const float FLIGHT = 0.2f;
    /// <summary>
    /// The distance from the camera, in world units, at which FocusOnDevice puts the pivot.
    /// </summary>
    private const float BEFORE_THE_EYE = 0.5f;

    [FromTemplate]
    private Node _container;

    [FromTemplate]
    private Node _rotate;

    [FromTemplate]
    private Node _camera;
    private readonly List<Node> _loadedModels = [];
    private Tweening? _containerFlight;
    private Tweening? _pivotFlight;

    public Node RotationObject => _rotate;
    public Weapon? WeaponModel { get; private set; }
    public WeaponSimple? WeaponLogic { get; private set; }

    public void SetWeapon(Weapon weapon)
    {
        WeaponModel = weapon;
        // Models are kept by prefab name, so weapons that share a prefab share a model. When no
        // model comes back, WeaponLogic keeps its last value.
        WeaponLogic =
            Show(
                _loadedModels,
                weapon.Prefab,
                () => PrefabLoader.TryGetShopFirearm(weapon, _container, out WeaponSimple? model) ? model.Node : null
            )
                ?.Get<WeaponSimple>()
            ?? WeaponLogic;
    }

    /// <summary>Shows a weapon with the devices that the player has equipped on it.</summary>
    public void SetUserWeapon(Weapon weapon)
    {
        SetWeapon(weapon);
        if (WeaponLogic.IsAlive())
            WeaponLogic.MountDevices(DB.Devices.GetWeaponEquippedDevicesID(weapon.Id));
    }

    public void SetModelPosition(Vector3 position) => Node.LocalPosition = position;

    /// <summary>Zooms in on a device slot; for the skin slot, shows the whole weapon.</summary>
    public void FocusOnDevice(WeaponDeviceSlot slot)
    {
        if (slot is WeaponDeviceSlot.Skin or WeaponDeviceSlot.Undefined)
        {
            Fly(default, default);
            return;
        }
        // A weapon without an extension for this slot leaves the view as it is.
        if (_container.GetAllBelow<WeaponVisualExtensionBase>().Find(point => point.Slot == slot) is not { } found)
            return;
        // A device is centred on its logic's centre point; another kind of extension, or a device
        // without a live centre point, on its own node.
        Node focus = (found as WeaponDevice)?.GetLogic()?.CenterPoint.Alive() ?? found.Node;
        Vector3 eye = _camera.Position,
            way = Node.Position - eye;
        // A vector of almost no length has no usable direction, so zero is taken and the pivot
        // goes to the camera's own position.
        way = way.Length() > 1e-5f ? Vector3.Normalize(way) : default;
        // The container moves by the negated local position of the focus: (0.3, 0, 0) gives (-0.3,
        // 0, 0).
        Fly(-_container.ToLocal(focus.Position), Node.ToLocal(eye + way * BEFORE_THE_EYE));
    }

    private void Fly(Vector3 container, Vector3 pivot)
    {
        // Old flights are stopped so that they don't write the same positions as the new ones,
        // which start from wherever the old ones got to.
        _containerFlight?.StopTweening();
        _pivotFlight?.StopTweening();
        if (!Node.ActiveInScene)
        {
            _container.LocalPosition = container;
            _rotate.LocalPosition = pivot;
            return;
        }
        _containerFlight = this.TweenVector3(
            0,
            FLIGHT,
            _container.LocalPosition,
            container,
            true,
            at => _container.LocalPosition = at
        );
        _pivotFlight = this.TweenVector3(
            0,
            FLIGHT,
            _rotate.LocalPosition,
            pivot,
            true,
            at => _rotate.LocalPosition = at
        );
    }
}
