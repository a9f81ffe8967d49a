namespace BotTrees;

/// <summary>
/// A tree of tasks that drives its owner, ticked on demand. It begins again whenever its root has answered, until it is
/// completed. The bots of a battle don't use one: they think with <see cref="BotLogicController"/>.
/// </summary>
public sealed class BehaviorTree
{
    private readonly TreeTask _root;

    public BehaviorTree(Node owner, TreeTask root)
    {
        Owner = owner;
        _root = root;
        root.Wake(this);
    }

    public Node Owner { get; }

    /// <summary>Seconds between two ticks; null when the tree isn't ticked at a fixed interval.</summary>
    public float? TickInterval { get; init; }

    public TaskResult Tick() => _root.Tick();

    /// <summary>Ends the tree, so that its tasks stop listening.</summary>
    public void Complete()
    {
        _root.Abort();
        _root.OnTreeComplete();
    }
}
