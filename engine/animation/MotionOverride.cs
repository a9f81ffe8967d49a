namespace Engine;

/// <summary>Replaces the motion of the base controller's states of the given name.</summary>
public sealed class MotionOverride
{
    public string State = "";
    public Motion Motion = null!;
}
