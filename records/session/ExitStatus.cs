namespace Corvid.Protocol.Operations;

public static class ExitStatus
{
    public const int LengthResponse = 3;
    public const int StatusIndex = 2;

    public static byte[] WriteRequest(ExitType type) => WriteRequest((byte)type);

    public static byte[] WriteRequest(byte type) => [Options.ApiVers, (byte)ClientEventType.Exit, type];
}
