namespace Engine;

/// <summary>
/// Callbacks for entering and leaving a state. One instance serves all animators that share the controller.
/// </summary>
public abstract class StateBehaviour
{
    protected internal virtual void OnEnter(Animator animator, int layer) { }

    protected internal virtual void OnExit(Animator animator, int layer) { }

    /// <summary>
    /// Called when the state machine stops: the animator is disabled, destroyed or given another controller.
    /// </summary>
    protected internal virtual void OnMachineExit(Animator animator, int layer) { }
}
