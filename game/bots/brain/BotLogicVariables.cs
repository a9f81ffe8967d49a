namespace Grimwall;

/// <summary>A bot's blackboard: the state that its calculations, conditions and actions share.</summary>
public sealed class BotLogicVariables
{
    public EntityWithState<PlayerController> DamageDealer { get; } = new();

    /// <summary>The enemy that the bot is after.</summary>
    public EntityWithState<TargetableObject> Target { get; } = new();
    public bool TargetIsVisible { get; set; }

    /// <summary>The capture point that the bot is to take or to defend.</summary>
    public CapturePoint? Point { get; set; }

    /// <summary>Where its patrol leads, so that its teammates can go elsewhere.</summary>
    public Vector3? PatrolGoal { get; set; }

    public Node? TargetNode => Target.Entity.Alive()?.Node;

    internal void Listen()
    {
        Events.OnPlayerDisconnected += OnPlayerDisconnect;
        Events.OnBotDisconnect += OnPlayerDisconnect;
    }

    internal void StopListening()
    {
        Events.OnPlayerDisconnected -= OnPlayerDisconnect;
        Events.OnBotDisconnect -= OnPlayerDisconnect;
    }

    public void Clear()
    {
        Target.Reset();
        TargetIsVisible = false;
        Point = null;
        PatrolGoal = null;
        DamageDealer.Reset();
    }

    public void OnPlayerDisconnect(VirtualPlayer? player)
    {
        if (player?.PlayerController is not { } character)
            return;
        if (ReferenceEquals(character, DamageDealer.Entity))
            DamageDealer.Reset();
        if (ReferenceEquals(character.targetableObject, Target.Entity))
            Target.Reset();
    }
}
