/*
 * Kinds of indicator that UIFollowTargetController hands out; 0 is none.
 */
namespace Grimwall;

public enum FollowType
{
    AllyNickname = 1,
    EnemyNickname = 2,
    Trap = 3,
    CapturePoint = 4,
    Token = 5,
    BotLogic = 6,
    InsanityBot = 7,
}
