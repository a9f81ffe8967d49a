using System.Globalization;
using System.Text.Json;

namespace Backend;

/// Thrown to refuse a request: nothing is saved and the game receives the error code.
public sealed class Refusal(ErrorCode code) : Exception(code.ToString())
{
    public ErrorCode Code => code;
}
