namespace Corvid.Protocol.Operations;

public static class ChatPrevention
{
    public const int PreventionIndex = 2;
    public const int MinLength = 3;

    public static byte ReadResponse(byte[] body) => body.Length >= MinLength ? body[PreventionIndex] : (byte)0;
}
