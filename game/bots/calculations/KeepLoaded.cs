namespace BotLogic;

/// <summary>Makes the bot reload, and switch back to its primary weapon, while it sees no target.</summary>
public sealed class KeepLoaded : Calculation
{
    /// <summary>The share of a full clip below which the bot reloads.</summary>
    private float _loadsBelow = 0.7f;

    public override void UpdateCalculation()
    {
        if (Variables.TargetIsVisible)
            return;
        if (controller.WeaponController is not { CurrentWeapon: { Reloading: false } weapon } hands)
            return;
        if (
            hands.ActiveSlot == Slot.Secondary
            && controller.Inventory?.PrimaryLogic is { } primary
            && primary.Ammo.Total > 0
        )
            hands.SwitchSlot();
        else if (weapon.Ammo.InClip < weapon.LevelData.AmmoInClip * _loadsBelow)
            hands.Reload(false);
    }
}
