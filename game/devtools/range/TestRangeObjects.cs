/*
 * Publishes the spawn points set in the template through static members as it wakes, in whatever
 * mode. Its child nodes are active only in a debug build's Test mode.
 */
namespace Grimwall;

/// <summary>The test range's spawn points for the player and the bots.</summary>
public sealed class TestRangeObjects : Component
{
    public static Node? PlayerSpawn;
    public static readonly Queue<Node> BotSpawns = [];

    [FromTemplate]
    private readonly Node? _playerSpawn;

    [FromTemplate]
    private readonly Node[] _botSpawns = [];

    protected override void OnWake()
    {
        PlayerSpawn = _playerSpawn;
        foreach (Node spawn in _botSpawns)
            BotSpawns.Enqueue(spawn);
        bool isRange = GameSettings.Settings.isDebug && BattleController.CurrentMode == BattleModeType.Test;
        foreach (Node child in Node.Children.ToArray())
            child.Active = isRange;
    }

    /// <summary>
    /// The queue is static and outlives the scene, so its nodes must not stay in it.
    /// </summary>
    protected override void OnDestroy() => BotSpawns.Clear();
}
