namespace Grimwall;

/// <summary>Bot AI values that can be tuned while the game runs. They apply in every mode.</summary>
public static class TestRangeBotSettings
{
    /// <summary>A bot picks a new aim error once its aim is this close to the target (a cosine).</summary>
    public static float DOT_ROTATION_FOR_NEXT_TARGET = 0.99f;
}
