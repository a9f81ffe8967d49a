using System.Net;

namespace Engine;

/// <summary>HTTP requests. They never throw, and their awaiters continue on the main thread.</summary>
public static class Web
{
    private static readonly HttpClient Client = new(
        new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All }
    )
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    public static Task<WebReply> Get(string address, CancellationToken end = default) =>
        Send(HttpMethod.Get, address, null, null, end);

    /// <summary>Downloads a file. <c>Error</c> is null on success.</summary>
    public static Task<(byte[] Bytes, string? Error)> GetBytes(string address) =>
        Tasks.Outside(
            Task.Run<(byte[], string?)>(async () =>
            {
                try
                {
                    return (await Client.GetByteArrayAsync(address), null);
                }
                catch (Exception failure)
                {
                    return ([], failure.Message);
                }
            })
        );

    /// <summary>Sends a HEAD request with a timeout, to check whether a server answers.</summary>
    public static async Task<WebReply> Head(string address, float seconds = 10)
    {
        using var end = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
        return await Send(HttpMethod.Head, address, null, null, end.Token);
    }

    /// <summary>Posts the fields as a URL-encoded form.</summary>
    public static Task<WebReply> Post(
        string address,
        IEnumerable<KeyValuePair<string, string>> fields,
        IEnumerable<KeyValuePair<string, string>> headers,
        CancellationToken end = default
    ) => Send(HttpMethod.Post, address, fields, headers, end);

    private static Task<WebReply> Send(
        HttpMethod method,
        string address,
        IEnumerable<KeyValuePair<string, string>>? fields,
        IEnumerable<KeyValuePair<string, string>>? headers,
        CancellationToken end
    ) =>
        Tasks.Outside(
            Task.Run(async () =>
            {
                try
                {
                    using var request = new HttpRequestMessage(method, address);
                    if (fields is not null)
                        request.Content = new FormUrlEncodedContent(fields);
                    foreach (var (name, value) in headers ?? [])
                        request.Headers.TryAddWithoutValidation(name, value);
                    using HttpResponseMessage reply = await Client.SendAsync(request, end);
                    string text = await reply.Content.ReadAsStringAsync(end);
                    return new WebReply(
                        text,
                        (int)reply.StatusCode,
                        (int)reply.StatusCode < 400 ? null : $"HTTP {(int)reply.StatusCode} {reply.ReasonPhrase}"
                    );
                }
                catch (Exception failure)
                {
                    return new WebReply("", 0, failure.Message);
                }
            })
        );
}
