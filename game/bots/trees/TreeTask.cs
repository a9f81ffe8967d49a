namespace BotTrees;

public enum TaskResult
{
    Failure,
    Success,
    Running,
}

/// <summary>A value that several tasks of a tree read and write.</summary>
public sealed class Shared<T>
{
    public T? Value;
}

/// <summary>A node of a behaviour tree.</summary>
public abstract class TreeTask
{
    private bool _isRunning;

    protected BehaviorTree Tree { get; private set; }
    protected Node Owner => Tree.Owner;

    /// <summary>Once, before the tree's first tick.</summary>
    protected virtual void OnWake() { }

    /// <summary>Each time the task's branch is entered.</summary>
    protected virtual void OnStart() { }

    protected abstract TaskResult OnTick();

    /// <summary>A condition has changed while the task was running.</summary>
    protected virtual void OnConditionalAbort() { }

    /// <summary>The whole tree has ended.</summary>
    protected internal virtual void OnTreeComplete() { }

    internal virtual void Wake(BehaviorTree tree)
    {
        Tree = tree;
        OnWake();
    }

    internal TaskResult Tick()
    {
        if (!_isRunning)
            OnStart();
        TaskResult result = OnTick();
        _isRunning = result == TaskResult.Running;
        return result;
    }

    internal void Abort()
    {
        if (_isRunning)
            OnConditionalAbort();
        _isRunning = false;
    }
}

/// <summary>A task that senses. It answers at once, and is asked again while a later task of its branch runs.</summary>
public abstract class ConditionalTask : TreeTask
{
    protected abstract bool Holds();

    protected sealed override TaskResult OnTick() => Holds() ? TaskResult.Success : TaskResult.Failure;
}

/// <summary>A task that moves its owner's navigation agent.</summary>
public abstract class ActionTask : TreeTask
{
    protected NavAgent? _agent;

    protected override void OnWake() => _agent = Owner.Get<NavAgent>();

    protected bool IsNear(Vector3 point, float sqrDistance) =>
        Vector3.DistanceSquared(Owner.Position, point) < sqrDistance;
}
