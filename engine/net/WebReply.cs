namespace Engine;

/// <summary>
/// The result of an HTTP request. <c>Error</c> is null if the server answered with a status below 400.
/// </summary>
public readonly record struct WebReply(string Text, int Status = 0, string? Error = null);
