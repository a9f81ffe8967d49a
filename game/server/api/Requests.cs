namespace Dal.Transport;

/// <summary>Builds the kinds of request that the API classes send. Fields are named as the server reads them.</summary>
internal static class Requests
{
    /// <summary>Sends a request that needs no sign-in.</summary>
    public static IResponseHandler<T> Open<T>(string route) => ClientApi.PostServerAsync<T>(new TransportTask(route));

    /// <summary>Reads what belongs to the signed-in player.</summary>
    public static IResponseHandler<T> ForUser<T>(string route, params (string Name, object Value)[] fields) =>
        Post<T>(route, Param.UserId, fields);

    /// <summary>Acts for the signed-in player.</summary>
    public static IResponseHandler<T> Signed<T>(string route, params (string Name, object Value)[] fields) =>
        Post<T>(route, Param.Token, fields);

    /// <summary>Acts for the signed-in player, sending a whole record as JSON.</summary>
    public static IResponseHandler<T> Send<T>(string route, object request) =>
        ClientApi.PostServerAsync<T>(new TransportTask(route) { ParamsInfo = Param.Token, SomeRequest = request });

    private static IResponseHandler<T> Post<T>(string route, Param param, (string, object)[] fields) =>
        ClientApi.PostServerAsync<T>(new TransportTask(route) { ParamsInfo = param, PostParams = Fields(fields) });

    public static OrderedDictionary<string, string> Fields((string Name, object Value)[] fields)
    {
        var texts = new OrderedDictionary<string, string>();
        foreach (var (name, value) in fields)
            texts.Add(name, ClientApi.Text(value));
        return texts;
    }
}
