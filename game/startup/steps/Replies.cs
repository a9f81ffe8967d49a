namespace Grimwall;

/// <summary>The server refused with an error number.</summary>
public sealed class ServerResponseException(string message, int code) : Exception(message)
{
    public int Code { get; } = code;
}

/// <summary>The probe found the server gone while a step waited for it.</summary>
public sealed class ServerLostException() : IOException("The server was lost");

/// <summary>Lets start-up steps await a server request.</summary>
internal static class Replies
{
    /// <summary>Waits for the server, but not through the minutes of retries: throws once the probe says no.</summary>
    public static async Task Until(Func<bool> hasAnswered)
    {
        await Tasks.Until(() => hasAnswered() || !Connection.IsExist);
        if (!hasAnswered())
            throw new ServerLostException();
    }

    /// <summary>Returns a document's text, or throws when it didn't come.</summary>
    public static async Task<string> Document(string address)
    {
        Task<WebReply> request = Web.Get(address);
        await Until(() => request.IsCompleted);
        if (request.Result.Error is not { } error)
            return request.Result.Text;
        ZQDebug.LogError(error, LogContext.Startup);
        // counts as a lost connection: the services may come back, and the step is repeated
        throw new IOException(error);
    }

    /// <summary>Returns the request's result, or throws when the request failed.</summary>
    public static async Task<T> Answer<T>(this IResponseHandler<T> request)
    {
        await Until(() => request.IsDone);
        if (request.Exception is { } failure)
            throw new IOException(failure.Message);
        if (request.Error != ErrorCode.NotError)
            throw new ServerResponseException(request.Error.ToString(), (int)request.Error);
        return request.Result;
    }
}
