/*
 * Switches its own node off when the component wakes.
 */
namespace Grimwall;

[Dormant("Templates switch an object off with its Active attribute.")]
public sealed class DisableOnAwake : Component
{
    protected override void OnWake() => Node.Active = false;
}
