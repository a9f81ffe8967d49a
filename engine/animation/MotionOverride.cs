namespace Engine;

/// Replaces the motion of the base controller's states of the given name.
public sealed class MotionOverride
{
    public string State = "";
    public Motion Motion = null!;
}
