namespace Cobalt.Battles;

public enum PlayerBattleState : byte
{
    Pending = 0,
    Complete = 1,
    Canceled = 2,
}
