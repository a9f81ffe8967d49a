namespace Grimwall;

/// Fires by itself only while one looks through its sight.
public sealed class SniperRifleLogic : WeaponLogic
{
    // on other machines the shot has been decided already
    public override bool IsShotPossible() =>
        (IsFireButtonPressed || !Owner.IsShooting || !Player.IsMine || CameraController.IsScopeEnabled) && base.IsShotPossible();

    public override void ToggleScope(bool enable) => InterfaceController.Instance?.ActivateFireButton(enable && OptionController.Instance is { AutoShooting: true });
}
