namespace Grimwall;

/// Named layer masks for physics queries.
public static class LayerMaskContainer
{
    /// What a bot's strike hits.
    public static int AllRigidBodiesForBot { get; } = Layers.Mask("Default", "Bot", "Player", "LocalPlayer", "Terrain");
    public static int AllRigidBodiesForMyPlayer { get; } = Layers.Mask("Default", "Bot", "Player", "Terrain");
    public static int Default { get; } = Layers.Mask("Default");
    public static int AllTerain { get; } = Layers.Mask("Default", "Ground");
}
