namespace Grimwall;

/// The battle that this client plays.
public static class BattleController
{
    public static BaseBattleController? Controller;
    public static BattleModeType CurrentMode;
    public static bool TeamMode { get; internal set; }

    public static bool IsBattleActive => false;

    public static void FinishBattle() { }
    public static void QuitBattle() { }
}
