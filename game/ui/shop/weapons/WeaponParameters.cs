/*
 * Draws a weapon's figures as a power label and bars. ResetWeaponInfo sets the base values and the
 * range of the bars, and ShowDifferences then lays a second set of figures over them for
 * comparison. The reset therefore comes first, and another reset is what restores the plain view.
 */
namespace Grimwall;

/// <summary>A weapon's power and its six bars.</summary>
public sealed class WeaponParameters : Component
{
    [FromTemplate]
    private Label _power;

    [FromTemplate]
    private Label _powerMax;

    [FromTemplate]
    private Label? _powerNext;

    [FromTemplate]
    private ProgressBarChangeWithText _damageBar;

    [FromTemplate]
    private ProgressBarChangeWithText _accuracyBar;

    [FromTemplate]
    private ProgressBarChangeWithText _distanceBar;

    [FromTemplate]
    private ProgressBarChangeWithText _fireRateBar;

    [FromTemplate]
    private ProgressBarChangeWithText _mobilityBar;

    [FromTemplate]
    private ProgressBarChangeWithText _controlBar;

    public void ResetWeaponInfo(WeaponShopParameters figures, int maxPower = 0)
    {
        // Power is written as it stands, while the bars below get figures converted to percent.
        SetPower(figures.Power, maxPower);
        WeaponShopParameters shown = WeaponDPS.TransformParamsToPercent(figures);
        // The upper ends come in the same percent scale as the values, so figure and range must
        // both be converted or neither.
        WeaponShopParameters highest = WeaponDPS.HighestShopParamsInPercent;
        _damageBar.SetValuesRounded(shown.Damage, 0, highest.Damage);
        _accuracyBar.SetValuesRounded(shown.Accuracy, 0, highest.Accuracy);
        _distanceBar.SetValuesRounded(shown.Distance, 0, highest.Distance);
        _fireRateBar.SetValuesRounded(shown.FireRate, 0, highest.FireRate);
        _mobilityBar.SetValuesRounded(shown.Mobility, 0, highest.Mobility);
        _controlBar.SetValuesRounded(shown.Control, 0, highest.Control);
    }

    public void ShowDifferences(WeaponShopParameters figures)
    {
        WeaponShopParameters shown = WeaponDPS.TransformParamsToPercent(figures);
        _damageBar.SetChangeValueRounded(shown.Damage);
        _accuracyBar.SetChangeValueRounded(shown.Accuracy);
        _distanceBar.SetChangeValueRounded(shown.Distance);
        _fireRateBar.SetChangeValueRounded(shown.FireRate);
        _mobilityBar.SetChangeValueRounded(shown.Mobility);
        _controlBar.SetChangeValueRounded(shown.Control);
        // Without a label for the next power, the main one is overwritten, and the base power
        // returns with the next reset.
        if (_powerNext.IsAlive())
            _powerNext.Text = $"{figures.Power}";
        else
            SetPower(figures.Power, 0);
    }

    private void SetPower(int power, int maxPower)
    {
        _power.Text = $"<sprite name=\"power\"> {power}";
        // A maximum of 0 means none was given, and the label keeps its previous text. With 900 it
        // reads "MAX 900".
        if (maxPower > 0)
            _powerMax.Text = $"MAX {maxPower}";
    }
}
