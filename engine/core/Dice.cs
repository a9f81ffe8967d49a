namespace Engine;

/// <summary>The one source of chance in a running game, so that a seed can make a run repeatable.</summary>
public static class Dice
{
    /// <summary>For the main thread only.</summary>
    public static Random Shared { get; private set; } = new();

    public static void Seed(int seed) => Shared = new(seed);
}
