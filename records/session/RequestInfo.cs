namespace Corvid;

/// <summary>The data that a client sends to register with the session service.</summary>
public struct RequestInfo
{
    public string Token;
    public byte Store;
    public byte Platform;
    public Guid SessionId;
    public long UserId;
    public short VersionId;
    public byte Rogue;
}
