/*
 * Decides in each fixed step whether the weapon should fire by itself. OnFixedStep looks for an
 * enemy through IsEnemyUnderAim, paints the reticle and sets IsHaveEnemy, which IsShooting
 * combines with the player's option. EnemyTransform and IsHaveEnemy are static, so instances share
 * them, and constructing or resetting one clears them for the others too.
 */
namespace Grimwall;

/// <summary>
/// Detects an enemy under the local player's crosshair, and fires automatically if that option is on.
/// </summary>
public sealed class AutoFire
{
    /// <summary>The tuning window writes both.</summary>
    public static float PREFIRE_RECT_SCALE = 0.9f;
    public static float POSTFIRE_TIMER = 0.25f;
    private static readonly int _fireMask = Layers.Mask(
        "Bot",
        "Player",
        "Default",
        "Scope",
        "TransparentFX",
        "CharactersAndWeapons",
        "AimObstacle"
    );

    /// <summary>The enemy last found under the aim.</summary>
    public static Node? EnemyTransform
    {
        get => field.Alive();
        private set;
    }
    public static bool IsHaveEnemy { get; private set; }

    private readonly IHandsController _handsController;
    private Camera? _mainCamera;
    private double _shootTimer;
    private bool _isOnTarget;

    public AutoFire(IHandsController handsController)
    {
        _handsController = handsController;
        Reset();
    }

    public void Reset()
    {
        // So far back that the grace period after a lost target can't apply before a first
        // sighting.
        _shootTimer = double.MinValue;
        EnemyTransform = null;
        IsHaveEnemy = false;
    }

    public bool IsShooting => IsHaveEnemy && OptionController.Instance is { AutoShooting: true };

    public void OnFixedStep()
    {
        // Cleared before the early returns, so that death, an open window or locked hands end the
        // firing at once, even within the grace period.
        _isOnTarget = IsHaveEnemy = false;
        if (GlobalVariables.MyPlayerController is not { IsDead: false })
            return;
        if (WindowsController.IsOpenAny || _handsController.IsLocked)
            return;
        _isOnTarget = IsEnemyUnderAim();
        ReticleController.Instance?.PaintOnAiming(_isOnTarget);
        if (_isOnTarget)
        {
            IsHaveEnemy = true;
            // Renewed while the target is seen: if that was last at 10.0, IsHaveEnemy still holds
            // at 10.2 but no longer at 10.25.
            _shootTimer = Clock.RealTime;
            PlayerAutoaim.IsResetAimByY = true;
        }
        else if (Clock.RealTime - _shootTimer < POSTFIRE_TIMER)
            IsHaveEnemy = true;
    }

    private bool IsEnemyUnderAim()
    {
        if (!_mainCamera.IsAlive() && !CameraController.TryGetCamera(out _mainCamera))
            return false;
        // fast weapons begin a little before the aim is there
        bool prefires =
            GlobalVariables.TryGetMyCurrentWeapon(out WeaponLogic? weapon)
            && !CameraController.IsScopeEnabled
            && weapon.ItemData.Type is WeaponType.SMG or WeaponType.AssaultRifle;
        // For these weapons a target within the scaled rectangle is enough, and the ray below is
        // then not cast.
        if (prefires && AutoaimTools.TryGetTargetInAim(out RectPriority found, PREFIRE_RECT_SCALE))
        {
            if (found.TargetObject.IsAlive())
                EnemyTransform = found.TargetObject.Node;
            return true;
        }
        (var from, var direction) = _mainCamera!.ScreenRay(AutoaimTools.AimPoint);
        if (!Physics.Ray(from, direction, out RayHit hit, mask: _fireMask) || !DamageColliders.IsEnemy(hit.Collider))
            return false;
        // crates and barrels can be shot, but never draw fire by themselves
        if (DamageColliders.All[hit.Collider] is SceneObject)
            return false;
        EnemyTransform = hit.Node.Root;
        return true;
    }
}
