namespace Engine;

/// Callbacks for entering and leaving a state. One instance serves all animators that share the controller.
public abstract class StateBehaviour
{
    protected internal virtual void OnEnter(Animator animator, int layer) { }
    protected internal virtual void OnExit(Animator animator, int layer) { }
    /// Called when the state machine stops: the animator is disabled, destroyed or given another controller.
    protected internal virtual void OnMachineExit(Animator animator, int layer) { }
}
