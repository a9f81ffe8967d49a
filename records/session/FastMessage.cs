namespace Corvid.Protocol.Operations;

public static class FastMessage
{
    public const int MaxLengthResponse = 33;
    public const int MinLengthResponse = 3;
    public const int MaxLengthMessage = 30;
    public const int MessageLengthIndex = 2;
    public const int MessageStartIndex = 3;
    public const string DefaultMessage = "";

    public static string ReadResponse(byte[] body)
    {
        if (body.Length > MaxLengthResponse)
        {
            Options.Logger?.Info("FastMessage too long");
            return DefaultMessage;
        }
        int length = body.Length < MinLengthResponse ? 0 : body[MessageLengthIndex];
        if (length > 0 && MessageStartIndex + length <= body.Length)
            return System.Text.Encoding.UTF8.GetString(body, MessageStartIndex, length);
        Options.Logger?.Info("FastMessage too short");
        return DefaultMessage;
    }
}
