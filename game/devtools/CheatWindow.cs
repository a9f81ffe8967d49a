namespace Grimwall;

public static class CheatWindow
{
    /// A developer joins any room.
    public static bool FastConnect => false;
}
