namespace Grimwall;

// What of the bots and of the survival mode characters call, until it is there.

public class InsanityCharacterBot(BotController player) : CharacterBot(player);
public class InsanityBotBoss : BotController;
