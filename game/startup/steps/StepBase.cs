namespace Grimwall;

public enum State
{
    Ready = 0,
    Success = 1,
    Fail = 2,
}

/// <summary>Base of a step that reports its outcome through its state instead of a task.</summary>
public abstract class StepBase
{
    public State State { get; protected set; }

    public virtual string StepName => GetType().Name;
    public virtual string ErrorText => "failed to perform " + StepName;
    public abstract bool RepeatAfterFail { get; }
    public virtual bool SkipAfterFail { get; set; }
    protected abstract void OnExecute();

    public void Execute()
    {
        State = State.Ready;
        OnExecute();
    }
}
