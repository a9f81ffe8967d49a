namespace Grimwall.Scripts;

/// <summary>A request to spawn a bot.</summary>
public readonly record struct BotCreationData(BotRule Rule, string TemplateName, int Team, short? CharacterId);
