namespace Grimwall;

/// What bots are called.
public static class BotNameGenerator
{
    private static int _counter;

    /// In the player's very first battle they are numbered, so that he knows them for what they are.
    public static string RandomName()
    {
        if (UserData.PlayerProfile.TotalBattlesCount == 0 && !BattleController.IsInsanity) return Texts.Format("bot_name", ++_counter);
        return Random.Shared.Next(2) == 1 ? SecondWay() : FirstWay();
    }
    public static string FirstWay() => $"{DB.BotNickname.FirstHalf.GetRandomElement()} {DB.BotNickname.SecondHalf.GetRandomElement()}";
    public static string SecondWay() => DB.BotNickname.Alone.GetRandomElement()!;

    public static void Reset() => _counter = 0;
    public static void AddListeners() => Events.onQuitBattle += Reset;
    public static void RemoveListeners() => Events.onQuitBattle -= Reset;
}
