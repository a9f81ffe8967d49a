namespace BotLogic;

/// <summary>Bot action: goes to its capture point and holds it. Its sub-action does the walking.</summary>
public sealed class TakePoint : Action;
