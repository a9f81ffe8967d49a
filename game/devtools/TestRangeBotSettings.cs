namespace Grimwall;

/// How bots think, for whoever tunes them while the game runs. Read in every mode.
public static class TestRangeBotSettings
{
    /// A bot whose aim is as near as this (a cosine) draws a new error for it.
    public static float DOT_ROTATION_FOR_NEXT_TARGET = 0.99f;
}
