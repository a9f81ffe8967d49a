namespace Grimwall;

/// <summary>Named layer masks for physics queries.</summary>
public static class LayerMaskContainer
{
    /// <summary>What a bot's strike hits.</summary>
    public static int AllRigidBodiesForBot { get; } = Layers.Mask("Default", "Bot", "Player", "LocalPlayer", "Terrain");
    public static int AllRigidBodiesForMyPlayer { get; } = Layers.Mask("Default", "Bot", "Player", "Terrain");
    public static int Default { get; } = Layers.Mask("Default");
    public static int AllTerain { get; } = Layers.Mask("Default", "Ground");
}
