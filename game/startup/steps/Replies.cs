namespace Grimwall;

/// The server refused with an error number.
public sealed class ServerResponseException(string message, int code) : Exception(message)
{
    public int Code { get; } = code;
}

/// Lets start-up steps await a server request.
internal static class Replies
{
    /// Returns the request's result, or throws when the request failed.
    public static async Task<T> Answer<T>(this IResponseHandler<T> request)
    {
        await Tasks.Until(() => request.IsDone);
        if (request.Exception is { } failure) throw new IOException(failure.Message);
        if (request.Error != ErrorCode.NotError) throw new ServerResponseException(request.Error.ToString(), (int)request.Error);
        return request.Result;
    }
}
