/*
 * Builds one list of visible enemies for a frame and answers aim questions from it.
 * GetAvailableTargets filters TeamController.EnemyTargets by life, angle, distance and line of
 * sight, and keeps the result in static fields until IsAvailableTargetsActually is cleared. The
 * aim queries compare the targets' screen rectangles with AimPoint, so that point and the reach
 * from SetDistances must be set beforehand. The angle, distance and ray checks further down take
 * their input from the caller and don't touch the list.
 */
namespace Aim;

/// <summary>Target queries shared by aim assistance, automatic fire and bots.</summary>
public static class AutoaimTools
{
    public enum LayerMaskType
    {
        Common = 0,
        ForBots = 1,
    }

    private static readonly int aimMaskCommon = Layers.Mask("Default", "Player", "Bot", "AimObstacle");
    private static readonly int aimMaskBots = aimMaskCommon | Layers.Mask("BotAimObstacle");
    private static readonly RayHit[] _hits = new RayHit[50];
    /// <summary>
    /// One instance is refilled at a refresh, so a caller that keeps the returned list sees its
    /// contents change.
    /// </summary>
    private static readonly List<RectPriority> _availableTargets = [];
    private static (bool Found, RectPriority Target) _currentRect;
    private static float _distanceForAutoAim;

    /// <summary>On the screen, from its top left corner.</summary>
    public static Vector2 AimPoint;

    /// <summary>The target that aim assistance is locked on, or null.</summary>
    public static TargetableObject? CurrentTarget
    {
        get => field.Alive();
        set;
    }

    /// <summary>True if the cached target list is from this frame.</summary>
    public static bool IsAvailableTargetsActually;

    public static void SetDistances(float distance) => _distanceForAutoAim = distance;

    /// <summary>Enemies before the camera, within reach and in sight. Looked for once in a frame.</summary>
    public static IReadOnlyList<RectPriority> GetAvailableTargets()
    {
        if (IsAvailableTargetsActually)
            return _availableTargets;
        // Set before the work, so a frame without a camera also counts as done and yields an empty
        // list.
        IsAvailableTargetsActually = true;
        _availableTargets.Clear();
        _currentRect = default;
        if (!CameraController.TryGetCamera(out Camera? camera))
            return _availableTargets;
        Vector3 eye = camera.Node.Position;
        IReadOnlyList<TargetableObject> enemies = TeamController.EnemyTargets;
        for (int i = 0; i < enemies.Count; i++)
        {
            TargetableObject enemy = enemies[i];
            if (!enemy.IsAlive() || enemy.type == TargetableObject.Type.TRAP)
                continue;
            // The pattern also rejects an enemy whose player isn't known yet.
            if (enemy.VirtualPlayer is not { IsDead: false })
                continue;
            float distanceSqr = Vector3.DistanceSquared(eye, enemy.Node.Position),
                cone = GetFovByDistance(distanceSqr, camera);
            bool isCurrent = enemy == CurrentTarget;
            // The locked target may stray over the camera's full angle, while others must be
            // inside the narrower cone. This keeps the lock from dropping at the cone's edge.
            bool isCurrentInView = isCurrent && InAngle(enemy, camera.Node, camera.FieldOfView);
            if (!isCurrentInView && !InAngle(enemy, camera.Node, cone))
                continue;
            if (!TargetIsClose(distanceSqr, _distanceForAutoAim))
                continue;
            if (!PlayerIsVisibleForRay(enemy, eye, LayerMaskType.Common))
                continue;
            // Built after the checks because its constructor projects both aim zones onto the
            // screen.
            var target = new RectPriority(enemy, distanceSqr, cone);
            _availableTargets.Add(target);
            if (isCurrent)
                _currentRect = (true, target);
        }
        return _availableTargets;
    }

    // ---- who of them

    public static bool TryGetTargetInAim(out RectPriority target, float coef)
    {
        IReadOnlyList<RectPriority> targets = GetAvailableTargets();
        for (int i = 0; i < targets.Count; i++)
        {
            if (!TargetRectInMyAim(targets[i], coef))
                continue;
            target = targets[i];
            return true;
        }
        target = default;
        return false;
    }

    public static bool TargetRectInMyAim(RectPriority target, float coef) =>
        IsAimInZone(target.SimplePriorityZone, coef) || IsAimInZone(target.MaxPriorityZone, coef);

    /// <summary>
    /// With a coefficient of 1 the zone itself is tested, otherwise a square round its middle. A
    /// zone 40 wide and 100 high with 1.5 gives a half side of 100 * 1.5 / 2 = 75, so a square of
    /// 150.
    /// </summary>
    public static bool IsAimInZone(Box zone, float coef)
    {
        if (coef == 1)
            return zone.Contains(AimPoint);
        Vector2 half = new(Math.Max(zone.Size.X, zone.Size.Y) * coef / 2),
            middle = Middle(zone);
        return new Box(middle - half, middle + half).Contains(AimPoint);
    }

    /// <summary>
    /// Doesn't refresh the list: the answer dates from the last GetAvailableTargets, which must
    /// have run in this frame.
    /// </summary>
    public static bool TryGetCurrentTarget(out RectPriority target)
    {
        target = _currentRect.Target;
        return _currentRect.Found;
    }

    /// <summary>
    /// Measures to the middle of the body zone. Squared distances keep the order without a root,
    /// equal ones leave the earlier target, and an empty list gives false.
    /// </summary>
    public static bool TryGetNearestTarget(out RectPriority target)
    {
        target = default;
        float nearest = float.MaxValue;
        IReadOnlyList<RectPriority> targets = GetAvailableTargets();
        for (int i = 0; i < targets.Count; i++)
        {
            float distance = FromAim(targets[i].SimplePriorityZone);
            if (distance < nearest)
            {
                nearest = distance;
                target = targets[i];
            }
        }
        return nearest < float.MaxValue;
    }

    public static Box GetNearestZone(RectPriority target) =>
        FromAim(target.SimplePriorityZone) < FromAim(target.MaxPriorityZone)
            ? target.SimplePriorityZone
            : target.MaxPriorityZone;

    /// <summary>
    /// The direction from the aim to the zone, as pitch and yaw; zero on an axis that is close enough.
    /// </summary>
    public static Vector2 CalculateDirection(Box zone)
    {
        Vector2 way = Middle(zone) - AimPoint;
        // The axes swap here: the vertical offset becomes X (pitch), the horizontal one Y (yaw).
        // For a zone 40 wide and 100 high whose middle lies 30 right of and 15 below the aim, 15
        // is within 100 / 5 and 30 exceeds 20, so the result is (0, 30).
        return new(MathF.Abs(way.Y) > zone.Size.Y / 5 ? way.Y : 0, MathF.Abs(way.X) > zone.Size.X * 0.5f ? way.X : 0);
    }

    private static Vector2 Middle(Box zone) => (zone.Min + zone.Max) / 2;

    private static float FromAim(Box zone) => Vector2.DistanceSquared(Middle(zone), AimPoint);

    // ---- in the world

    public static bool InAngle(Component target, Node source, float fov) =>
        Angle(source.Forward, target.Node.Position - source.Position) < fov;

    /// <summary>
    /// Drops the height on both sides, so a target far above or below still counts if its bearing
    /// fits.
    /// </summary>
    public static bool InAngleProjected(Component target, Node source, float fov) =>
        Angle(source.Forward with { Y = 0 }, (target.Node.Position - source.Position) with { Y = 0 }) < fov;

    /// <summary>
    /// A vector without length has no direction; the answer 0 makes a target at the source's own
    /// position count as straight ahead.
    /// </summary>
    private static float Angle(Vector3 a, Vector3 b) =>
        Space.Normal(a) == Vector3.Zero || Space.Normal(b) == Vector3.Zero ? 0 : Space.Angle(a, b);

    public static bool TargetIsClose(float distanceSqr, float maxDistance) => distanceSqr <= maxDistance * maxDistance;

    /// <summary>The angle of the aim cone, which narrows with distance.</summary>
    public static float GetFovByDistance(float distanceSqr, Camera camera) =>
        camera.FieldOfView
        / Math.Clamp(distanceSqr * PlayerAutoaim.SCALED_DISTANCE_COEF + 1, 1, PlayerAutoaim.MAX_SCALED_DISTANCE);

    public static bool PlayerIsVisibleForRay(Component target, Vector3 from, LayerMaskType mask)
    {
        const float FARTHEST = 200;
        // Aims one unit above the target's position. The first thing hit must be the target or a
        // node below it, so any other collider on the mask blocks the view.
        return Physics.Ray(
                from,
                target.Node.Position + Vector3.UnitY - from,
                out RayHit hit,
                FARTHEST,
                MaskFor(mask, target.Node)
            ) && IsPartOf(hit.Node, target.Node);
    }

    /// <summary>Checks the line of sight between two characters, ignoring the viewer's own colliders.</summary>
    public static bool PlayerIsVisibleForRay(Node me, Node target, float maxDistance, LayerMaskType mask)
    {
        Vector3 from = me.Position + new Vector3(0, 1.4f, 0);
        int count = Physics.RayAll(
            from,
            target.Position + Vector3.UnitY - from,
            _hits,
            maxDistance,
            MaskFor(mask, target)
        );
        // The loop below takes the first foreign hit as the nearest, so the hits must be in order
        // of distance. With no hits the range is 0 to -1 and the sort returns at once.
        HitArrayQuickSort(_hits, 0, count - 1);
        for (int i = 0; i < count; i++)
            if (!IsPartOf(_hits[i].Node, me))
                return IsPartOf(_hits[i].Node, target);
        return false;
    }

    /// <summary>
    /// Adds the target's own layer, since a target on a layer outside the mask could not be hit.
    /// The shift binds tighter than the bar, so layer 9 adds the bit 512.
    /// </summary>
    private static int MaskFor(LayerMaskType type, Node target) =>
        (type == LayerMaskType.ForBots ? aimMaskBots : aimMaskCommon) | 1 << target.Layer;

    private static bool IsPartOf(Node node, Node whole) => node == whole || node.IsBelow(whole);

    /// <summary>Nearest first.</summary>
    public static void HitArrayQuickSort(RayHit[] hits, int first, int last)
    {
        if (first >= last)
            return;
        // The pivot is a copied distance, not an index, so it stays the same while entries are
        // swapped. The strict comparisons below stop at equal distances, which keeps both scans
        // inside the range.
        float middle = hits[(first + last) / 2].Distance;
        int low = first,
            high = last;
        while (low <= high)
        {
            while (hits[low].Distance < middle)
                low++;
            while (hits[high].Distance > middle)
                high--;
            // Once the scans have crossed, a swap would undo the partition.
            if (low > high)
                break;
            (hits[low], hits[high]) = (hits[high], hits[low]);
            low++;
            high--;
        }
        HitArrayQuickSort(hits, first, high);
        HitArrayQuickSort(hits, low, last);
    }
}
