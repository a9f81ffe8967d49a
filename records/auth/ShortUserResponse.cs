namespace Halcyon.Auth;

/// <summary>The profile bound to an account; empty when there is none.</summary>
public struct ShortUserResponse
{
    public long? UserId { get; set; }
    public byte? Level { get; set; }
    public string? Name { get; set; }
    public DateTime? LastEventTime { get; set; }
    public DateTime? CreationDate { get; set; }
}
