/*
 * Builds the rows that show the held weapon's spread and the sight point's settings. FillTable
 * serves a weapon already in hand, and OnWeaponChange builds the rows for the weapon it is given.
 * A value row pairs the current number with a callback that writes an edit straight back to where
 * the number was read.
 */
using Firearm;

namespace Grimwall;

/// <summary>Tunes the held weapon's spread and the point of its sight.</summary>
public sealed class TestRangeSpreadSettings : TestRangeSettings
{
    public override string GetName => "Spread";

    protected override void FillTable()
    {
        if (HeldWeapon is { } weapon)
            OnWeaponChange(weapon);
    }

    protected override void OnWeaponChange(WeaponLogic weapon)
    {
        ShowLabel("Name: ", weapon.Node.Name);
        ShowCaption("");
        // An owner that isn't a Player leaves this null: the rows then get no value and their
        // callbacks do nothing. The callbacks hold on to this object, so edits reach the spread
        // that was current when the rows were built.
        Spread? spread = (weapon.Owner as Player)?.Spread.Current;
        ShowValue("StandSpreadMin", spread?.ValueInDegrees, value => spread?.SetAccuracy(value));
        ShowValue("SpreadPerShot", spread?.shotInc, value => spread?.shotInc = value);
        ShowValue("SpreadPerShotCenterSpeed", spread?.shotDec, value => spread?.shotDec = value);
        ShowValue("StandSpreadMax", spread?.shotMax, value => spread?.shotMax = value);
        ShowValue("SpreadOutSpeed", spread?.moveInc, value => spread?.moveInc = value);
        ShowValue("SpreadCenterSpeed", spread?.moveDec, value => spread?.moveDec = value);
        ShowValue("RunSpreadMin", spread?.moveMax, value => spread?.moveMax = value);
        // Static, like the sight point's numbers below: an edit isn't bound to this weapon and
        // works without a player.
        ShowValue("DecreaseCoeff", Spread.decreaseCoeff, value => Spread.decreaseCoeff = value);
        ShowValue(
            "PointMoveDuration",
            SightPointController.moveDuration,
            value => SightPointController.moveDuration = value
        );
        ShowValue(
            "PointResetDuration",
            SightPointController.resetDuration,
            value => SightPointController.resetDuration = value
        );
        ShowValue("Amplitude", SightPointController.amplitude, value => SightPointController.amplitude = value);
    }
}
