namespace Grimwall;

/// <summary>Disables the animator when it enters this state.</summary>
public sealed class DisableAnimator : StateBehaviour
{
    protected override void OnEnter(Animator animator, int layer) => animator.Enabled = false;
}

public sealed class DisableTrigger : StateBehaviour
{
    public string TriggerName = "";

    protected override void OnEnter(Animator animator, int layer) => animator.ResetTrigger(TriggerName);
}

/// <summary>Passes the quality level to the animator as a parameter when it enters this state.</summary>
public sealed class GetQualityOnEnable : StateBehaviour
{
    [FromTemplate]
    private string _qualityKey = "Quality";

    protected override void OnEnter(Animator animator, int layer) =>
        animator.SetInt(_qualityKey, (int)QualityEffectsController.currentQualityLevel);
}

public sealed class SetInt : StateBehaviour
{
    public string IntName = "";
    public int IntValue;

    protected override void OnEnter(Animator animator, int layer) => animator.SetInt(IntName, IntValue);
}
