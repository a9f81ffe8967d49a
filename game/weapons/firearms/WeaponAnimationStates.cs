namespace Grimwall;

/// <summary>The names of the animation clips of a firearm's moving parts.</summary>
public static class WeaponAnimationStates
{
    public const string IDLE = "idle";
    public const string IDLE_EMPTY = "idle_empty";
    public const string IDLE_ACTION_TEMPLATE = "idle_action";
    public const string SHOOT = "shoot";
    public const string SHOOT_START = "shoot_start";
    public const string SHOT_STOP = "shoot_stop";
    public const string RELOAD = "reload";
}
