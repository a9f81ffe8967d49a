using System.Numerics;

namespace GrimwallAnimator;

/// The settings for how a character holds a weapon.
public sealed class WeaponAnimationData : Asset
{
    /// In the hand.
    public Vector3 WeaponPosition, WeaponRotation;
    public float HorAimAngle, VerAimAngle;
}
