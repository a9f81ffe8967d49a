using System.Globalization;
using System.Numerics;

namespace Engine;

/// Calls the named method on the components of the animator's node when the clip reaches `Time`.
public sealed class AnimationEvent
{
    public float Time;
    public string Method = "";
}
