/*
 * Records both cameras' fields of view on waking, so that ToDefault and ScopeFov can return to
 * them after a zoom.
 */
namespace Grimwall;

/// <summary>The local player's two cameras: one for the world, one for the held item.</summary>
public sealed class PlayerCameras : Component
{
    [FromTemplate]
    private Camera playerCamera;

    [FromTemplate]
    private Camera weaponCamera;

    public float DefaultPlayerFOV { get; private set; }
    public float DefaultWeaponFOV { get; private set; }
    public Camera PlayerCamera => playerCamera;
    public Camera WeaponCamera => weaponCamera;
    /// <summary>
    /// The weapon camera stands in when the world camera is missing or not running.
    /// </summary>
    public Camera ActiveCamera => playerCamera is { IsRunning: true } ? playerCamera : weaponCamera;
    public Vector3 PlayerViewDirection => ActiveCamera.Node.Forward;

    protected override void OnWake()
    {
        DefaultPlayerFOV = playerCamera.FieldOfView;
        // Without a weapon camera the world camera's value is taken.
        DefaultWeaponFOV = weaponCamera.Alive()?.FieldOfView ?? playerCamera.FieldOfView;
    }

    public void ToDefault()
    {
        playerCamera.FieldOfView = DefaultPlayerFOV;
        if (weaponCamera.IsAlive())
            weaponCamera.FieldOfView = DefaultWeaponFOV;
    }
}
