namespace Engine;

/// <summary>
/// Calls the named method on the components of the animator's node when the clip reaches <c>Time</c>.
/// </summary>
public sealed class AnimationEvent
{
    public float Time;
    public string Method = "";
}
