namespace Grimwall;

/// Fires by itself while an enemy is under the aim.
public sealed class AutoFire
{
    /// The tuning window writes both.
    public static float PREFIRE_RECT_SCALE = 0.9f, POSTFIRE_TIMER = 0.25f;
    public static Node? EnemyTransform { get; private set; }
    public static bool IsHaveEnemy { get; private set; }
}
