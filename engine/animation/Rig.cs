using System.Numerics;

namespace Engine;

/// Applies a pose's channels to the transforms of nodes.
public abstract class Rig : Component
{
    /// Sets the animator parameters that clips drive. Called before the IK goals are set.
    protected internal virtual void WriteParameters(Animator animator, Pose pose) { }
    protected internal abstract void Apply(Animator animator, Pose pose);
}
