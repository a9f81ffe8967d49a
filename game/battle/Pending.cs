namespace Grimwall;

// What of the bots and of the survival mode characters call, until it is there.

public class InsanityCharacterBot(BotController player) : CharacterBot(player);
[Dormant("Not built yet: the survival mode and its bots.")]
public class InsanityBotBoss : BotController;
