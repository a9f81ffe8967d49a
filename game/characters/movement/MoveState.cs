/*
 * Grades the local player's movement, as chosen by MainPlayerMovementTranslator.GetMoveState from
 * the input's squared length.
 */
namespace Grimwall;

public enum MoveState : byte
{
    DoNotMove = 0,
    Go = 1,
    Run = 2,
}
