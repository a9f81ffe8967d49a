namespace Grimwall.Scripts;

/// A bot that is wanted.
public readonly record struct BotCreationData(BotRule Rule, string TemplateName, int Team, short? CharacterId);
