namespace Backend;

/// <summary>Thrown to refuse a request: nothing is saved and the game receives the error code.</summary>
public sealed class Refusal(ErrorCode code) : Exception(code.ToString())
{
    public ErrorCode Code => code;
}
