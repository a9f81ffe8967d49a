namespace BotLogic;

/// <summary>Bot action: does nothing itself, so only its movement sub-actions run.</summary>
public sealed class Idle : Action;
