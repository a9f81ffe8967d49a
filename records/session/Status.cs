namespace Corvid.Protocol.Operations;

public static class Status
{
    public const int LengthResponse = 3;
    public const int StatusIndex = 2;

    public static byte[] WriteRequest(byte status) => [Options.ApiVers, (byte)ClientEventType.SetStatus, status];
}
