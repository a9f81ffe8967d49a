namespace Corvid.Protocol;

public struct RegistrationResult
{
    public Guid SessionId;
    public bool Success;
}
