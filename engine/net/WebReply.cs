using System.Net;

namespace Engine;

/// The result of an HTTP request. `Error` is null if the server answered with a status below 400.
public readonly record struct WebReply(string Text, int Status = 0, string? Error = null);
