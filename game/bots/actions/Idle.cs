namespace BotLogic;

/// Bot action: does nothing itself, so only its movement sub-actions run.
public sealed class Idle : Action;

/// Bot action: aims at the target without attacking.
public sealed class ObserveEnemy : AimingAction;
