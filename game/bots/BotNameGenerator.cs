namespace Grimwall;

/// <summary>Generates bots' names.</summary>
public static class BotNameGenerator
{
    private const int Tries = 20;
    private static int _counter;

    /// <summary>In the player's first battle bots are numbered, so that he recognises them as bots.</summary>
    public static string RandomName()
    {
        if (UserData.PlayerProfile.TotalBattlesCount == 0 && !BattleController.IsInsanity)
            return Texts.Format("bot_name", ++_counter);
        string name = RandomWay();
        for (int i = 1; i < Tries && IsTaken(name); i++)
            name = RandomWay();
        return name;
    }

    private static string RandomWay() => Dice.Shared.Next(2) == 1 ? SecondWay() : FirstWay();

    /// <summary>Nobody in a battle, human or bot, shares his name with a bot.</summary>
    private static bool IsTaken(string name) =>
        Players.AllPlayers.Exists(player => name.Equals(player.nickname, StringComparison.OrdinalIgnoreCase));

    public static string FirstWay() =>
        $"{DB.BotNickname.FirstHalf.GetRandomElement()} {DB.BotNickname.SecondHalf.GetRandomElement()}";

    public static string SecondWay() => DB.BotNickname.Alone.GetRandomElement()!;

    public static void Reset() => _counter = 0;

    public static void AddListeners() => Events.onQuitBattle += Reset;

    public static void RemoveListeners() => Events.onQuitBattle -= Reset;
}
