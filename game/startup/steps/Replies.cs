namespace Grimwall;

/// <summary>The server refused with an error number.</summary>
public sealed class ServerResponseException(string message, int code) : Exception(message)
{
    public int Code { get; } = code;
}

/// <summary>Lets start-up steps await a server request.</summary>
internal static class Replies
{
    /// <summary>Returns the request's result, or throws when the request failed.</summary>
    public static async Task<T> Answer<T>(this IResponseHandler<T> request)
    {
        await Tasks.Until(() => request.IsDone);
        if (request.Exception is { } failure)
            throw new IOException(failure.Message);
        if (request.Error != ErrorCode.NotError)
            throw new ServerResponseException(request.Error.ToString(), (int)request.Error);
        return request.Result;
    }
}
