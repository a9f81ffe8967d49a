using System.Numerics;

namespace GrimwallAnimator;

/// The settings for how a character holds a weapon.
public sealed class WeaponAnimationData : Asset
{
    /// In the hand.
    public Vector3 WeaponPosition;
    public Vector3 WeaponRotation;
    public float HorAimAngle;
    public float VerAimAngle;
}
