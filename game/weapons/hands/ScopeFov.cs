/*
 * Zooms both cameras by dividing their default fields of view by the weapon's magnification.
 * SetWeapon computes the two end points and must come first; Start picks the goal, and UpdateFov
 * blends towards it by a progress from 0 to 1. The current value is not stored: Now reads and
 * writes the cameras themselves.
 */
namespace Hands;

/// <summary>Narrows the field of view while scoped.</summary>
public sealed class ScopeFov
{
    private readonly record struct Fov(float playerFov, float weaponFov);

    /// <summary>The minimum magnification.</summary>
    private const float DEFAULT_AIM_FACTOR = 1.5f;

    private PlayerCameras _cameras;
    private Fov _default;
    private Fov _aim;
    private Fov _from;
    private Fov _to;

    public void SetWeapon(PlayerCameras cameras, float magnification)
    {
        // A default of 60 becomes 15 at magnification 4, and 40 at magnification 1, which is
        // raised to 1.5.
        float factor = Math.Max(magnification, DEFAULT_AIM_FACTOR);
        _cameras = cameras;
        _default = new(cameras.DefaultPlayerFOV, cameras.DefaultWeaponFOV);
        _aim = new(_default.playerFov / factor, _default.weaponFov / factor);
        Now = _default;
    }

    public void Start(bool state)
    {
        // Starting from what the cameras show lets a reversal halfway go on without a jump.
        _from = Now;
        _to = state ? _aim : _default;
    }

    public void UpdateFov(float progress)
    {
        progress = Math.Clamp(progress, 0, 1);
        Now = new(
            _from.playerFov + (_to.playerFov - _from.playerFov) * progress,
            _from.weaponFov + (_to.weaponFov - _from.weaponFov) * progress
        );
    }

    private Fov Now
    {
        get => new(_cameras.PlayerCamera.FieldOfView, _cameras.WeaponCamera.FieldOfView);
        set
        {
            _cameras.PlayerCamera.FieldOfView = value.playerFov;
            _cameras.WeaponCamera.FieldOfView = value.weaponFov;
        }
    }
}
