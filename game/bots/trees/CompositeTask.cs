namespace BotTrees;

/// <summary>
/// Runs its children in turn while they give the answer <c>goesOn</c>. A condition before the running child that changes
/// its answer aborts that child.
/// </summary>
public abstract class CompositeTask(TaskResult goesOn, TreeTask[] children) : TreeTask
{
    private int _current;

    internal override void Wake(BehaviorTree tree)
    {
        base.Wake(tree);
        foreach (TreeTask child in children)
            child.Wake(tree);
    }

    protected override void OnStart() => _current = 0;

    protected override TaskResult OnTick()
    {
        for (int i = 0; i < _current; i++)
        {
            if (children[i] is not ConditionalTask)
                continue;
            TaskResult answer = children[i].Tick();
            if (answer == goesOn)
                continue;
            children[_current].Abort();
            return answer;
        }
        for (; _current < children.Length; _current++)
        {
            TaskResult result = children[_current].Tick();
            if (result != goesOn)
                return result;
        }
        return goesOn;
    }

    protected override void OnConditionalAbort() => children[_current].Abort();

    protected internal override void OnTreeComplete()
    {
        foreach (TreeTask child in children)
            child.OnTreeComplete();
    }
}

/// <summary>Succeeds when all its children have; fails with the first that fails.</summary>
public sealed class Sequence(params TreeTask[] children) : CompositeTask(TaskResult.Success, children);

/// <summary>Succeeds with the first child that does; fails when all have.</summary>
public sealed class Selector(params TreeTask[] children) : CompositeTask(TaskResult.Failure, children);
