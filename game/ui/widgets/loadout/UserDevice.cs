/*
 * Draws one device slot as either the mounted device's icon or a default sprite from the template.
 * UserWeaponDevicePanel calls SetDevice on its slots at each refill, null included, so an override
 * must replace whatever the previous weapon left behind.
 */
namespace Grimwall.LoadoutViews;

/// <summary>One slot of a weapon's device strip. Records have a <c>UserDevice</c> too, hence the namespace.</summary>
public class UserDevice : Component
{
    [FromTemplate]
    protected Image _icon;

    [FromTemplate]
    private Sprite _default;

    [FromTemplate]
    private WeaponDeviceSlot _slot;

    public WeaponDeviceSlot Slot => _slot;

    public virtual void SetDevice(Device? device)
    {
        if (device is null)
            SetDefaultIcon();
        else
            _icon.Sprite = PrefabLoader.GetDeviceIcon(device);
    }

    protected void SetDefaultIcon() => _icon.Sprite = _default;
}

public sealed class UserSkin : UserDevice
{
    [FromTemplate]
    private Image _skinIcon;

    public override void SetDevice(Device? device)
    {
        // The two images exclude each other: the default shows in the inherited _icon, a skin in
        // _skinIcon.
        _icon.Node.Active = device is null;
        _skinIcon.Node.Active = device is not null;
        if (device is null)
            SetDefaultIcon();
        else
            _skinIcon.Sprite = PrefabLoader.GetDeviceIcon(device);
    }
}
