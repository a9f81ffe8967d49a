namespace Grimwall;

// Marker types that do nothing.
[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class BattleUltimatePanel : Component;
