namespace Grimwall;

/// What the menu has to know of the last battle.
public static class MainMenuHelper
{
    public static WindowRewardParameters? lastBattleReward;
}
