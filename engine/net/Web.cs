/*
 * Sends HTTP requests through one shared client and turns failures into return values. Get and
 * Post both go through Send, which works on the thread pool and packs the answer or the exception
 * into a WebReply; GetBytes does the same for raw bytes. The public methods hand their tasks to
 * Tasks.Outside before returning them. Post also keeps a count of unfinished posts, on which
 * FinishPosts waits.
 */
using System.Net;

namespace Engine;

/// <summary>HTTP requests. They never throw, and their awaiters continue on the main thread.</summary>
public static class Web
{
    private static readonly HttpClient Client = new(
        new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All }
    )
    {
        // The client sets no time limit, so a request lasts until it is answered, it fails or the
        // caller's token is cancelled.
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>
    /// Raised by callers of Post and lowered on pool threads, hence the Interlocked and Volatile
    /// access.
    /// </summary>
    private static int _postsUnderWay;

    public static Task<WebReply> Get(string address, CancellationToken end = default) =>
        Tasks.Outside(Send(HttpMethod.Get, address, null, null, end));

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

    /// <summary>Blocks until no post is under way, or the time is up. For the program's end.</summary>
    public static void FinishPosts(TimeSpan patience) =>
        SpinWait.SpinUntil(() => Volatile.Read(ref _postsUnderWay) == 0, patience);

    /// <summary>Posts the fields as a URL-encoded form.</summary>
    public static Task<WebReply> Post(
        string address,
        IEnumerable<KeyValuePair<string, string>> fields,
        IEnumerable<KeyValuePair<string, string>> headers,
        CancellationToken end = default
    )
    {
        // Counted before the request starts, so that a FinishPosts right after Post already waits
        // for it.
        Interlocked.Increment(ref _postsUnderWay);
        Task<WebReply> post = Send(HttpMethod.Post, address, fields, headers, end);
        // Hangs on the inner task and runs on the pool, so the count still falls while FinishPosts
        // blocks the calling thread.
        post.ContinueWith(_ => Interlocked.Decrement(ref _postsUnderWay), TaskScheduler.Default);
        return Tasks.Outside(post);
    }

    private static Task<WebReply> Send(
        HttpMethod method,
        string address,
        IEnumerable<KeyValuePair<string, string>>? fields,
        IEnumerable<KeyValuePair<string, string>>? headers,
        CancellationToken end
    ) =>
        Task.Run(async () =>
        {
            try
            {
                using var request = new HttpRequestMessage(method, address);
                // The fields are read here on a pool thread, so the caller must not change the
                // collection after calling Post.
                if (fields is not null)
                    request.Content = new FormUrlEncodedContent(fields);
                foreach (var (name, value) in headers ?? [])
                    request.Headers.TryAddWithoutValidation(name, value);
                using HttpResponseMessage reply = await Client.SendAsync(request, end);
                string text = await reply.Content.ReadAsStringAsync(end);
                // An error status keeps its body: a 404 gives the page's text, Status 404 and an
                // Error such as "HTTP 404 Not Found".
                return new WebReply(
                    text,
                    (int)reply.StatusCode,
                    (int)reply.StatusCode < 400 ? null : $"HTTP {(int)reply.StatusCode} {reply.ReasonPhrase}"
                );
            }
            catch (Exception failure)
            {
                // Status 0 means that no complete reply was read. Cancellation ends here too, as
                // an Error and not as a cancelled task.
                return new WebReply("", 0, failure.Message);
            }
        });
}
