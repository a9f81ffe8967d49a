namespace BotLogic;

/// Uses every quiet moment to load, and to take up the better weapon again.
public sealed class KeepLoaded : Calculation
{
    /// Of a full clip.
    private float _loadsBelow = 0.7f;

    public override void UpdateCalculation()
    {
        if (Variables.TargetIsVisible || controller.WeaponController is not { CurrentWeapon: { Reloading: false } weapon } hands) return;
        if (hands.ActiveSlot == Slot.Secondary && controller.Inventory?.PrimaryLogic is { } primary && primary.Ammo.Total > 0) hands.SwitchSlot();
        else if (weapon.Ammo.InClip < weapon.LevelData.AmmoInClip * _loadsBelow) hands.Reload(false);
    }
}
