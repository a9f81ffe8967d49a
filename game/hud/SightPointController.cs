using System.Numerics;

namespace Grimwall;

/// The point of a collimator or holographic sight, which jumps with each shot.
public sealed class SightPointController : Component
{
    public static SightPointController? Instance;
    public static float moveDuration, resetDuration = 0.02f, amplitude = 0.2f;

    public void SetScopeMode(bool state) { }
    public void Move(Vector3 shotOffset) { }
    public void Reset() { }
}
