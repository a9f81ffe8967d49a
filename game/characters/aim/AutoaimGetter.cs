/*
 * Copies the aim source's local pitch, yaw or whole rotation to its own node in the late frame,
 * leaving the other axes as they were.
 */
namespace Aim;

/// <summary>Turns a part of a body with the aim.</summary>
public sealed class AutoaimGetter : Component
{
    public enum AxisType
    {
        HORIZONTAL = 0,
        VERTICAL = 1,
        BOTH = 2,
    }

    public AxisType AimGetterType = AxisType.BOTH;
    public bool IsOn { get; set; } = true;
    private Node? _proxy;

    protected override void OnLateFrame()
    {
        // The source is kept while it lives and looked up again once it is gone; without one the
        // node keeps its rotation.
        if (!IsOn || (!_proxy.IsAlive() && !CameraController.TryGetAimSource(out _proxy)))
            return;
        Vector3 aim = _proxy.LocalEuler,
            own = Node.LocalEuler;
        Node.LocalEuler = AimGetterType switch
        {
            AxisType.HORIZONTAL => own with { Y = aim.Y },
            AxisType.VERTICAL => own with { X = aim.X },
            _ => aim,
        };
    }
}
