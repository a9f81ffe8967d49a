namespace Grimwall;

/// <summary>A navigation agent that keeps chasing its target.</summary>
public sealed class YardFollower : Component
{
    [FromTemplate]
    private readonly Node? _target = null;

    public float Walked { get; private set; }

    protected override void OnFrame()
    {
        NavAgent agent = Get<NavAgent>()!;
        if (Clock.Frames % 10 == 0)
            agent.SetDestination(_target!.Position);
        Walked += agent.Velocity.Length() * Clock.Delta;
    }
}
