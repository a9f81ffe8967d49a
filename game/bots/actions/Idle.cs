namespace BotLogic;

/// Leaves everything to its ways to move.
public sealed class Idle : Action;

/// Only looks at its target.
public sealed class ObserveEnemy : AimingAction;
