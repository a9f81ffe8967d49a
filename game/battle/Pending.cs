namespace Grimwall;

/// Not built yet: the role of a survival-mode bot. It behaves like an ordinary bot.
public class InsanityCharacterBot(BotController player) : CharacterBot(player);

/// Not built yet: the survival mode's boss. It behaves like an ordinary bot.
[Dormant("Not built yet: the survival mode and its bots.")]
public class InsanityBotBoss : BotController;
