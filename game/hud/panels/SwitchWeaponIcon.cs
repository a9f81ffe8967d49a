namespace Grimwall;

/// <summary>Toggles the switch button's icon between the primary and the secondary weapon.</summary>
[Dormant("The battle display has no switch button with two pictures.")]
public sealed class SwitchWeaponIcon : Component
{
    [FromTemplate]
    private Node _mainWeapon;

    [FromTemplate]
    private Node _secondaryWeapon;

    protected override void OnEnable()
    {
        _mainWeapon.Active = true;
        _secondaryWeapon.Active = false;
    }

    public void OnSwitchClick() =>
        (_mainWeapon.Active, _secondaryWeapon.Active) = (!_mainWeapon.Active, _mainWeapon.Active);
}
