namespace Grimwall;

public enum PlayerType
{
    Player = 0,
    Bot = 1,
}
