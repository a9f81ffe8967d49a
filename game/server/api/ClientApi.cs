/*
 * Turns a TransportTask into one posted request and its reply into a ResponseHandler.
 * PostServerAsync builds the headers from Settings, hands the task to WebController and returns
 * the handler to be filled later by OnReply or OnFail. A good reply passes through TryRead, then
 * the caller's afterAction, and only then becomes Result. Trouble ends up in the handler's Error
 * or Exception, and IsDone is set last on both paths.
 */
using System.Globalization;
using Dal.Core;

namespace Dal.Transport;

public static class ClientApi
{
    /// <summary>Sends the request and returns at once. Throws when it needs a sign-in that hasn't happened.</summary>
    public static IResponseHandler<TResponse> PostServerAsync<TResponse>(
        TransportTask task,
        Action<TResponse>? afterAction = null
    )
    {
        var handler = new ResponseHandler<TResponse>();
        // Replaces whatever headers the task carried, so anything put there by the caller is lost.
        task.HeadParams = [];
        // VersionId throws until a sign-in has stored it, hence the check; after that even
        // requests without ParamsInfo carry it.
        if (Settings.IsAuthorized)
            task.HeadParams[DefaultParamsWeb.CapVers] = Text(Settings.VersionId);
        if (task.ParamsInfo is { } info)
        {
            // ForUser's Param.UserId (2) yields both the user id and the token header, Signed's
            // Param.Token (1) the token alone.
            string? userId = info.HasFlag(Param.UserId) ? Text(Settings.UserId) : null;
            // a user id alone proves nothing, so the token goes with it
            if (info.HasFlag(Param.Token) || userId is not null)
                task.HeadParams[DefaultParamsWeb.CapToken] = Settings.Token;
            if (userId is not null)
                task.HeadParams[DefaultParamsWeb.CapUserId] = userId;
            if (info.HasFlag(Param.Store))
                task.HeadParams[DefaultParamsWeb.CapStoreId] = Text(Settings.Store);
        }
        task.HeadParams[DefaultParamsWeb.CapRequestId] = Guid.NewGuid().ToString("N");
        // A record goes as JSON in one field, beside any fields the task already has.
        if (task.SomeRequest is not null)
            (task.PostParams ??= [])[DefaultParamsWeb.CapData] = Json.Write(task.SomeRequest);

        WebController.RequestToServerAsync(
            task,
            (text, status) => OnReply(handler, task, afterAction, text, status),
            message => OnFail(handler, message)
        );
        return handler;
    }

    /// <summary>How a value is written in headers and form fields.</summary>
    internal static string Text(object value) =>
        value switch
        {
            Enum member => member.ToString("D"),
            IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
            _ => value.ToString()!,
        };

    private static void OnReply<TResponse>(
        ResponseHandler<TResponse> handler,
        TransportTask task,
        Action<TResponse>? afterAction,
        string text,
        int status
    )
    {
        try
        {
            handler.HttpStatusCode = status;
            if (status != 200)
            {
                // A body of "17" gives (ErrorCode)17, while one that is no number, such as an HTML
                // page, gives UnknownErrorCode.
                handler.Error = int.TryParse(text, out int code) ? (ErrorCode)code : ErrorCode.UnknownErrorCode;
                return;
            }
            if (!TryRead(handler, task, text, out TResponse result))
                return;
            try
            {
                // Runs before Result is set, so if storing a sign-in throws, the caller gets the
                // exception and no result.
                afterAction?.Invoke(result);
            }
            catch (Exception failure)
            {
                handler.Exception = failure;
                return;
            }
            if (Settings.IsLogResponses && !HoldsToken(task))
                LogResponse(result);
            handler.Result = result;
        }
        finally
        {
            handler.IsDone = true;
        } // whatever a callback did
    }

    private static bool TryRead<TResponse>(
        ResponseHandler<TResponse> handler,
        TransportTask task,
        string text,
        out TResponse result
    )
    {
        result = default!;
        if (string.IsNullOrWhiteSpace(text))
        {
            // The caller then gets the default, which is null for a record, and the reply still
            // counts as a success.
            if (task.IsEmptyPossible)
                return true;
            handler.Error = ErrorCode.EmptyResult;
            InnerLogger.Log.Error("EmptyResult:" + task.Address);
            return false;
        }
        try
        {
            result = Json.Read<TResponse>(text)!;
            return true;
        }
        catch (Exception failure)
        {
            // the services refuse with a bare code, also where a record is expected
            bool isRefusal = int.TryParse(text, out int code) && code > 0;
            // A body of 17 where an array is expected fails to parse and becomes code 17; broken
            // JSON becomes NotDeserializeResponse.
            handler.Error = isRefusal ? (ErrorCode)code : ErrorCode.NotDeserializeResponse;
            InnerLogger.Log.Error(
                $"Error parse. Actual: {typeof(TResponse).FullName} Result: {(HoldsToken(task) ? "" : text)}. Message: {failure.Message} "
            );
            return false;
        }
    }

    private static void OnFail<TResponse>(ResponseHandler<TResponse> handler, string message)
    {
        try
        {
            // The transport reports a failure as text only, so it is wrapped in an exception here;
            // Error is left alone.
            handler.Exception = new IOException(message);
        }
        finally
        {
            handler.IsDone = true;
        }
    }

    /// <summary>
    /// Keeps the sign-in reply, which carries the token, out of the log; another route that returns
    /// a token must be added here.
    /// </summary>
    private static bool HoldsToken(TransportTask task) => task.Address == RoutePath.Auth.Authorize;

    private static void LogResponse<TResponse>(TResponse result)
    {
        InnerLogger.Log.Information("handler.Data=" + result);
        InnerLogger.Log.Information("type of TResponse=" + typeof(TResponse).Name);
        InnerLogger.Log.Information("Finish=" + Json.Write(result));
    }
}
