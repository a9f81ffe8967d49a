namespace BotLogic;

/// Bot action: aims at the target without attacking.
public sealed class ObserveEnemy : AimingAction;
