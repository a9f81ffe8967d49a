namespace Corvid.Protocol;

public enum ExitType : byte
{
    NormalExit = 1,
    Pause = 2,
}
