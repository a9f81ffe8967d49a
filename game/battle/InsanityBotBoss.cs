namespace Grimwall;

/// <summary>Not built yet: the survival mode's boss. It behaves like an ordinary bot.</summary>
[Dormant("Not built yet: the survival mode and its bots.")]
public class InsanityBotBoss : BotController;
