namespace Engine;

/// <summary>Applies a pose's channels to the transforms of nodes.</summary>
public abstract class Rig : Component
{
    /// <summary>Sets the animator parameters that clips drive. Called before the IK goals are set.</summary>
    protected internal virtual void WriteParameters(Animator animator, Pose pose) { }

    protected internal abstract void Apply(Animator animator, Pose pose);
}
