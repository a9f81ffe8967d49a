/*
 * Builds a table of two groups of rows, each headed by a switch. The value rows read and write
 * static members of PlayerAutoaim and AutoFire, so an edit applies to the running game. The two
 * flags decide which group's rows are visible, and flipping one fills the whole table again.
 */
namespace Grimwall;

/// <summary>Tunes the aim assistance and the automatic fire.</summary>
public sealed class TestRangeAutoAimSettings : TestRangeSettings
{
    /// <summary>
    /// Within this class the flag only shows or hides rows; flipping it changes no value of
    /// PlayerAutoaim.
    /// </summary>
    public bool IsPlayerAutoAim;
    public bool IsPlayerAutoFire;

    public override string GetName => "AutoAim Autofire Camera";

    protected override void FillTable()
    {
        ShowCaption(Texts.Get("range_aim_options"));
        ShowSwitch("PlayerAutoaim", IsPlayerAutoAim, isOn => IsPlayerAutoAim = isOn);
        // The callback runs at each keystroke that leaves a valid number: typing 12 writes 1 first
        // and then 12. While the flag is off the row is still created, but inactive.
        ShowValue(
            "MIN_RESULT_MAGNITUDE",
            PlayerAutoaim.MIN_RESULT_MAGNITUDE,
            value => PlayerAutoaim.MIN_RESULT_MAGNITUDE = value,
            IsPlayerAutoAim
        );
        ShowValue(
            "MAX_RESULT_MAGNITUDE",
            PlayerAutoaim.MAX_RESULT_MAGNITUDE,
            value => PlayerAutoaim.MAX_RESULT_MAGNITUDE = value,
            IsPlayerAutoAim
        );
        ShowValue(
            "SCOPE_COEFF",
            PlayerAutoaim.SCOPE_COEFF,
            value => PlayerAutoaim.SCOPE_COEFF = value,
            IsPlayerAutoAim
        );
        ShowValue(
            "TIME_FOR_CURRENT_TARGET",
            PlayerAutoaim.TIME_FOR_CURRENT_TARGET,
            value => PlayerAutoaim.TIME_FOR_CURRENT_TARGET = value,
            IsPlayerAutoAim
        );
        ShowValue(
            "CURRENT_TARGET_STICKING_COEFF",
            PlayerAutoaim.CURRENT_TARGET_STICKING_COEFF,
            value => PlayerAutoaim.CURRENT_TARGET_STICKING_COEFF = value,
            IsPlayerAutoAim
        );
        ShowValue(
            "SHOOTING_COEFF_Y",
            PlayerAutoaim.SHOOTING_COEFF_Y,
            value => PlayerAutoaim.SHOOTING_COEFF_Y = value,
            IsPlayerAutoAim
        );
        // An empty caption serves as a gap between the groups.
        ShowCaption("");
        ShowSwitch("AutoFire", IsPlayerAutoFire, isOn => IsPlayerAutoFire = isOn);
        ShowValue(
            "PREFIRE_RECT_SCALE",
            AutoFire.PREFIRE_RECT_SCALE,
            value => AutoFire.PREFIRE_RECT_SCALE = value,
            IsPlayerAutoFire
        );
        ShowValue(
            "POSTFIRE_TIMER",
            AutoFire.POSTFIRE_TIMER,
            value => AutoFire.POSTFIRE_TIMER = value,
            IsPlayerAutoFire
        );
    }
}
