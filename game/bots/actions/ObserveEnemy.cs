namespace BotLogic;

/// <summary>Bot action: aims at the target without attacking.</summary>
public sealed class ObserveEnemy : AimingAction;
