namespace Grimwall;

/// <summary>The aim button: aims down the sight while held, or toggles aiming with a tap.</summary>
public sealed class ScopeButton : Component
{
    private WeaponController? _weaponController;

    protected override void OnStart() => StartRoutine(WaitForPlayer());

    private IEnumerator WaitForPlayer()
    {
        yield return Yielders.WaitMainPlayer;
        _weaponController = GlobalVariables.MyWeaponController;
    }

    [CallFromUI]
    public void OnPress(bool pressed)
    {
        if (pressed != CameraController.IsScopeEnabled)
            _weaponController?.ToggleScope();
    }

    [CallFromUI]
    public void OnClick() => _weaponController?.ToggleScope();
}
