/*
 * Projects the target's head and body zones once, on construction, so that the frame's queries
 * share the same rectangles. The target's Init must have run before.
 */
namespace Aim;

/// <summary>A candidate for aim assistance in this frame.</summary>
public readonly struct RectPriority(TargetableObject target, float distanceSqr, float fovByDistance)
{
    public TargetableObject TargetObject { get; } = target;
    public Box MaxPriorityZone { get; } = target.GetScreenRect(TargetableObject.ZoneType.Head);
    public Box SimplePriorityZone { get; } = target.GetScreenRect(TargetableObject.ZoneType.Body);
    public float DistanceSqr { get; } = distanceSqr;

    /// <summary>Degrees.</summary>
    public float FovByDistance { get; } = fovByDistance;
}
