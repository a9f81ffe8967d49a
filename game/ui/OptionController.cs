namespace Grimwall;

/// The options in force.
public sealed class OptionController : Component
{
    public static OptionController? Instance;
    public float soundsF = 1;
    public bool music = true;
}
