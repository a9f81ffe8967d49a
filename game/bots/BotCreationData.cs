namespace Grimwall.Scripts;

/// A request to spawn a bot.
public readonly record struct BotCreationData(BotRule Rule, string TemplateName, int Team, short? CharacterId);
