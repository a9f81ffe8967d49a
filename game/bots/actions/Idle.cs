namespace BotLogic;

/// Bot action: does nothing itself, so only its movement sub-actions run.
public sealed class Idle : Action;
