namespace Grimwall;

/// Where the test range puts its player and its bots.
public static class TestRangeObjects
{
    public static Node? PlayerSpawn;
    public static readonly Queue<Node> BotSpawns = [];
}
