namespace Grimwall;

/// <summary>Bot AI values that can be tuned while the game runs. They apply in every mode.</summary>
public static class TestRangeBotSettings
{
    /// <summary>A bot picks a new aim error once its aim is this close to the target (a cosine).</summary>
    public static float DOT_ROTATION_FOR_NEXT_TARGET = 0.99f;

    /// <summary>A behaviour tree spares a player who faces more than this the way the bot does (a cosine).</summary>
    public static float BOT_IGNORE_PLAYER_ANGLE;

    /// <summary>Per cent of health at which a behaviour tree turns on the attacker who has hit it most.</summary>
    public static float HEALTH_FOR_DANGEROUS = 50;
}
