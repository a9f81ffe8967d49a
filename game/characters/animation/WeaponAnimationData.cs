namespace GrimwallAnimator;

/// <summary>The settings for how a character holds a weapon.</summary>
public sealed class WeaponAnimationData : Asset
{
    /// <summary>In the hand.</summary>
    public Vector3 WeaponPosition;
    public Vector3 WeaponRotation;
    public float HorAimAngle;
    public float VerAimAngle;
}
