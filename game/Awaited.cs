#pragma warning disable IDE0060, CA1822, CS0067
namespace Grimwall;

// Small stand-ins for what others are building right now: whoever brings the real thing removes its line.

public static class MainMenuHelper { public static WindowRewardParameters? lastBattleReward; }
