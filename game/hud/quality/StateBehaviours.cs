namespace Grimwall;

/// Ends an animation that needn't go on.
public sealed class DisableAnimator : StateBehaviour
{
    protected override void OnEnter(Animator animator, int layer) => animator.Enabled = false;
}

public sealed class DisableTrigger : StateBehaviour
{
    public string TriggerName = "";
    protected override void OnEnter(Animator animator, int layer) => animator.ResetTrigger(TriggerName);
}

/// Lets an effect play as the quality level allows.
public sealed class GetQualityOnEnable : StateBehaviour
{
    private string _qualityKey = "Quality";
    protected override void OnEnter(Animator animator, int layer) => animator.SetInt(_qualityKey, (int)QualityEffectsController.currentQualityLevel);
}

public sealed class SetInt : StateBehaviour
{
    public string IntName = "";
    public int IntValue;
    protected override void OnEnter(Animator animator, int layer) => animator.SetInt(IntName, IntValue);
}
