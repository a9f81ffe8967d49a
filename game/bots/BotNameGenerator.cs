namespace Grimwall;

/// <summary>Generates bots' names.</summary>
public static class BotNameGenerator
{
    private const int Tries = 20;
    private static readonly HashSet<string> _given = [];
    private static int _counter;

    /// <summary>In the player's first battle bots are numbered, so that he recognises them as bots.</summary>
    public static string RandomName()
    {
        if (UserData.PlayerProfile.TotalBattlesCount == 0 && !BattleController.IsInsanity)
            return Texts.Format("bot_name", ++_counter);
        string name = "";
        // no two alike in a battle
        for (int i = 0; i < Tries && !_given.Add(name = Dice.Shared.Next(2) == 1 ? SecondWay() : FirstWay()); i++) { }
        return name;
    }

    public static string FirstWay() =>
        $"{DB.BotNickname.FirstHalf.GetRandomElement()} {DB.BotNickname.SecondHalf.GetRandomElement()}";

    public static string SecondWay() => DB.BotNickname.Alone.GetRandomElement()!;

    public static void Reset()
    {
        _counter = 0;
        _given.Clear();
    }

    public static void AddListeners() => Events.onQuitBattle += Reset;

    public static void RemoveListeners() => Events.onQuitBattle -= Reset;
}
