namespace Grimwall;

/// Not built yet: the role of a survival-mode bot. It behaves like an ordinary bot.
public class InsanityCharacterBot(BotController player) : CharacterBot(player);
