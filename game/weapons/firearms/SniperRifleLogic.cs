namespace Grimwall;

/// <summary>A sniper rifle, which fires automatically only while scoped.</summary>
public sealed class SniperRifleLogic : WeaponLogic
{
    // on other machines the shot has been decided already
    public override bool IsShotPossible() => !IsAutoFiringUnscoped && base.IsShotPossible();

    private bool IsAutoFiring => !IsFireButtonPressed && Owner.IsShooting;
    private bool IsAutoFiringUnscoped => IsAutoFiring && Player.IsMine && !CameraController.IsScopeEnabled;

    public override void ToggleScope(bool enable) =>
        InterfaceController.Instance?.ActivateFireButton(enable && OptionController.Instance is { AutoShooting: true });
}
