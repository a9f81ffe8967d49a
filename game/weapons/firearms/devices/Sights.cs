/*
 * The two sealed sights hand the weapon their own aim point when applied, and the telescopic one
 * also registers its overlay in SightContainer under the device id of the sight mount. That id is
 * read from the mount at each call, so CancelModification has to run while the mount still holds
 * this sight.
 */
namespace Firearm.Devices;

public class Sight : Device
{
    public override void CancelModification(WeaponLogic weapon) { }
}

/// <summary>An open sight: the weapon stays in view while aiming.</summary>
public sealed class SimpleSight : Sight
{
    [FromTemplate]
    private Node _aimPoint;

    public override void ApplyModification(WeaponLogic weapon)
    {
        base.ApplyModification(weapon);
        weapon.VisualData.AimPoint = _aimPoint;
    }
}

/// <summary>A telescopic sight, which shows a full-screen overlay while aiming.</summary>
public sealed class TelescopicSight : Sight
{
    [FromTemplate]
    private Template _sight;

    [FromTemplate]
    private Node _aimPoint;
    private WeaponLogic _weapon;

    public override void ApplyModification(WeaponLogic weapon)
    {
        base.ApplyModification(weapon);
        weapon.VisualData.AimPoint = _aimPoint;
        // Stored before the call below, which reads this field. While it is null, a cancel does
        // nothing.
        _weapon = weapon;
        SetTelescopicSight(_sight);
    }

    public override void CancelModification(WeaponLogic weapon) => SetTelescopicSight(null);

    /// <summary>Sets the overlay, for the local player only.</summary>
    private void SetTelescopicSight(Template? picture)
    {
        if (!_weapon.IsAlive() || !_weapon.Player.IsMine || _weapon.Player is BotController)
            return;
        if (_weapon.GetExtension(WeaponDeviceSlot.Sight) is not { Data: { Id: not 0 } sight })
            return;
        if (picture is not null)
            SightContainer.AddSight(sight.Id, picture);
        else
            SightContainer.RemoveSight(sight.Id);
    }
}
