/*
 * Fills one window with three groups of rows, for movement, landing and shots. Each group shows
 * its switch, looks up its animation effect in the player's CameraEffects and adds rows that edit
 * that effect directly. The flags control only the visibility of the rows, and flipping one
 * rebuilds all three groups.
 */
namespace Grimwall;

/// <summary>Tunes how the camera moves with steps, landings and shots.</summary>
public sealed class TestRangeCameraEffectsSettings : TestRangeSettings
{
    public bool IsMovementEffect;
    public bool IsGroundedEffect;
    public bool IsShootEffect;

    public override string GetName => "Настройки эффектов камеры";

    /// <summary>
    /// Usable only between Init, which sets myPlayer before it calls FillTable, and Release, which
    /// clears it.
    /// </summary>
    private CameraEffectsController Effects => myPlayer!.CameraEffects;

    protected override void FillTable()
    {
        FillMovement();
        FillLanding();
        FillShot();
    }

    private void FillMovement()
    {
        ShowSwitch("Movement Effects", IsMovementEffect, isOn => IsMovementEffect = isOn);
        // If the player has no such effect, the group consists of its switch alone; the other
        // groups are still filled, as each does its own lookup.
        if (!Effects.TryGetEffect(CameraAnimationType.MOVE, out MovementAnimationEffect? effect))
            return;
        // The callbacks hold the effect found in this pass, so edits go to that object until
        // FillTable runs again and looks it up anew.
        ShowValue("Move Fire Coeff", effect.fireCoeff, value => effect.fireCoeff = value, IsMovementEffect);
        ShowValue("Move Scope Coeff", effect.scopeCoeff, value => effect.scopeCoeff = value, IsMovementEffect);
        ShowValue(
            "Move Run Steps Coeff",
            effect.runStepsCoeff,
            value => effect.runStepsCoeff = value,
            IsMovementEffect
        );
        ShowValue(
            "Move Run Amplitude Coeff",
            effect.runAmplitudeCoeff,
            value => effect.runAmplitudeCoeff = value,
            IsMovementEffect
        );
        ShowValue("Move Down X Offset", effect.downXOffset, value => effect.downXOffset = value, IsMovementEffect);
        ShowValue("Move Up Y Offset", effect.upYOffset, value => effect.upYOffset = value, IsMovementEffect);
    }

    private void FillLanding()
    {
        ShowSwitch("Grounded Effects", IsGroundedEffect, isOn => IsGroundedEffect = isOn);
        // The lookup gives both the effect and its concrete type, so the key and the type of the
        // out variable must match.
        if (!Effects.TryGetEffect(CameraAnimationType.GROUNDED, out GroundedAnimationEffect? effect))
            return;
        ShowValue(
            "Ground Duration to default",
            effect.durationToDefault,
            value => effect.durationToDefault = value,
            IsGroundedEffect
        );
        ShowValue(
            "Ground Duration to offset",
            effect.durationToOffset,
            value => effect.durationToOffset = value,
            IsGroundedEffect
        );
        ShowValue("Ground offset Y", effect.offsetY, value => effect.offsetY = value, IsGroundedEffect);
    }

    private void FillShot()
    {
        ShowSwitch("Shoot Effects", IsShootEffect, isOn => IsShootEffect = isOn);
        if (!Effects.TryGetEffect(CameraAnimationType.SHOOT_ANIMATION, out ShootAnimationEffect? effect))
            return;
        ShowValue("Shoot Power Coeff", effect.Power_Coeff, value => effect.Power_Coeff = value, IsShootEffect);
        ShowValue("Shoot Offset X Coeff", effect.Offset_X_Coeff, value => effect.Offset_X_Coeff = value, IsShootEffect);
        // The title is shorter than the member: this row edits Random_Offset_Y_Coeff, while the X
        // row above edits Offset_X_Coeff.
        ShowValue(
            "Shoot Offset Y Coeff",
            effect.Random_Offset_Y_Coeff,
            value => effect.Random_Offset_Y_Coeff = value,
            IsShootEffect
        );
    }
}
