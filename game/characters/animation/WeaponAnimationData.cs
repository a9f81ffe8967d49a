using System.Numerics;

namespace GrimwallAnimator;

/// How a weapon is held.
public sealed class WeaponAnimationData : Asset
{
    /// In the hand.
    public Vector3 WeaponPosition, WeaponRotation;
    public float HorAimAngle, VerAimAngle;
}
