namespace Grimwall;

/// Bot AI values that can be tuned while the game runs. They apply in every mode.
public static class TestRangeBotSettings
{
    /// A bot picks a new aim error once its aim is this close to the target (a cosine).
    public static float DOT_ROTATION_FOR_NEXT_TARGET = 0.99f;
}
