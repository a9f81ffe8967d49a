namespace Grimwall;

/// <summary>Not built yet: the role of a survival-mode bot. It behaves like an ordinary bot.</summary>
public class InsanityCharacterBot(BotController player) : CharacterBot(player);
