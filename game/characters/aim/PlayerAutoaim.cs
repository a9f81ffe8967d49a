/*
 * Computes a small turn of the view toward a target. CalculateAutoAim advances the timers, picks a
 * target through TryGetTarget, measures the screen offset to its nearer zone and turns it into an
 * angle whose strength falls toward the edge of the aim cone. Coefficients that climb back to 1
 * scale the pull, and a lock in AutoaimTools.CurrentTarget changes it further. Call it once a
 * frame, because a second call would advance the timers again.
 */
namespace Aim;

/// <summary>Aim assistance: pulls the local player's view slightly toward an enemy near the crosshair.</summary>
public sealed class PlayerAutoaim
{
    public const float MAX_SCALED_DISTANCE = 15;
    /// <summary>
    /// Used on the squared distance: at 10 units the divisor is 100 * 0.04 + 1 = 5, a fifth of the
    /// field of view. From about 18.7 units on, the limit of 15 holds.
    /// </summary>
    public const float SCALED_DISTANCE_COEF = 0.04f;

    /// <summary>The tuning window writes these.</summary>
    public static float MAX_RESULT_MAGNITUDE = 0.2f;
    public static float MIN_RESULT_MAGNITUDE = 0.1f;
    public static float SCOPE_COEFF = 0.75f;
    public static float TIME_FOR_CURRENT_TARGET = 2;
    public static float CURRENT_TARGET_STICKING_COEFF = 6;
    public static float SHOOTING_COEFF_Y;

    /// <summary>Set when automatic fire starts, to suspend the vertical pull for a moment.</summary>
    public static bool IsResetAimByY;

    private float _timeForCurrentTarget;
    private float _defaultCoef;
    private float _defaultCoefY;

    /// <summary>Degrees of this frame.</summary>
    public Vector3 CalculateAutoAim(Vector3 playerInput)
    {
        // Both timers run before the early returns, so a lock expires and the pull recovers even
        // while there is no target.
        CheckCurrentTargetTime();
        CheckDefaultCoef();
        if (TeamController.EnemyTargets.Count == 0)
            return Vector3.Zero;
        if (!CameraController.TryGetCamera(out Camera? camera) || !TryGetTarget(out RectPriority target))
            return Vector3.Zero;
        Vector2 way = AutoaimTools.CalculateDirection(AutoaimTools.GetNearestZone(target));
        // auto-aim doesn't hold back a player who turns away from the target
        if (playerInput.X * way.X + playerInput.Y * way.Y < 0)
        {
            // After the player turns away the pull starts from nothing and takes about a second to
            // regain full strength.
            _defaultCoef = 0;
            return Vector3.Zero;
        }
        float coef = _defaultCoef;
        if (target.TargetObject == AutoaimTools.CurrentTarget)
            coef *= CURRENT_TARGET_STICKING_COEFF;
        if (CameraController.IsScopeEnabled)
            coef *= SCOPE_COEFF;
        if (IsResetAimByY)
        {
            _defaultCoefY = SHOOTING_COEFF_Y;
            IsResetAimByY = false;
        }

        float width = CameraController.CurrentResolution.X;
        float height = CameraController.CurrentResolution.Y;
        float lens = camera.FieldOfView,
            nx = way.X / height,
            ny = way.Y / width,
            cone = target.FovByDistance / lens;
        // Strongest at the target and weakest from the cone's edge outward. At half the cone the
        // squared ratio is 0.25, so the defaults give 0.2 - 0.25 * 0.1 = 0.175.
        float pull =
            MAX_RESULT_MAGNITUDE
            + Math.Min((nx * nx + ny * ny) / (cone * cone), 1) * (MIN_RESULT_MAGNITUDE - MAX_RESULT_MAGNITUDE);
        Vector3 turn = Space.Normal(new(nx, ny, 0)) * (coef * pull);
        // The second arguments are the remaining offset as an angle. Since height / width * nx
        // equals way.X / width, both axes turn pixels into degrees at the same rate.
        return new(
            CustomExtensions.ClampAbs(_defaultCoefY * turn.X, height / width * nx * lens),
            CustomExtensions.ClampAbs(turn.Y, ny * lens),
            0
        );
    }

    /// <summary>Finds the enemy under the crosshair, else the last one that was, else the nearest.</summary>
    public bool TryGetTarget(out RectPriority target)
    {
        if (!AutoaimTools.TryGetTargetInAim(out target, AutoFire.PREFIRE_RECT_SCALE))
            return AutoaimTools.TryGetCurrentTarget(out target) || AutoaimTools.TryGetNearestTarget(out target);
        // A target under the crosshair takes the lock and restarts its time; the two fallbacks
        // above leave both alone.
        AutoaimTools.CurrentTarget = target.TargetObject;
        _timeForCurrentTarget = TIME_FOR_CURRENT_TARGET;
        return true;
    }

    public void CheckCurrentTargetTime()
    {
        // A negative time means that the lock has already been released, so it isn't cleared
        // again.
        if (_timeForCurrentTarget < 0)
            return;
        _timeForCurrentTarget -= Clock.Delta;
        if (_timeForCurrentTarget < 0)
            AutoaimTools.CurrentTarget = null;
    }

    public void CheckDefaultCoef()
    {
        _defaultCoef = Math.Clamp(_defaultCoef + Clock.Delta, 0, 1);
        _defaultCoefY = Math.Clamp(_defaultCoefY + Clock.Delta, 0, 1);
    }
}
