/*
 * Sends a task through the installed delegate or, without one in use, with a single post of its
 * own. In the built-in path an exception while sending or reading goes to failResult, but an HTTP
 * error status still goes to callback. The callback must therefore look at its second argument
 * before it treats the text as a reply.
 */
using System.Net;
using Dal.Core;
using DAL.Transport;

namespace Dal.Transport
{
    /// <summary>Hands requests to the transport that was installed, else posts them itself.</summary>
    public static class WebController
    {
        public static bool UseCustomTransport { get; set; }
        public static CustomTransport? PostTransporter { get; set; }

        public static void RequestToServerAsync(
            TransportTask task,
            Action<string, int>? callback,
            Action<string>? failResult
        )
        {
            // The flag alone decides, so PostTransporter must be set before it is switched on.
            if (UseCustomTransport)
                PostTransporter!(task, callback, failResult);
            else
                Tasks.Outside(Post(task, callback, failResult)).Forget();
        }

        public static IEnumerable<KeyValuePair<string, string>> GetPostParams(TransportTask task) =>
            task.PostParams ?? [];

        private static async Task Post(TransportTask task, Action<string, int>? callback, Action<string>? failResult)
        {
            // Declared outside the try block so that callback runs after it; an exception thrown
            // by callback is then not reported as a failed request.
            string text;
            HttpStatusCode status;
            try
            {
                using var client = new MyWebClient();
                foreach (var (name, value) in task.HeadParams ?? [])
                    client.DefaultRequestHeaders.TryAddWithoutValidation(name, value);
                using HttpResponseMessage reply = await client.PostAsync(
                    Settings.WebHost + task.Address,
                    new FormUrlEncodedContent(GetPostParams(task))
                );
                text = await reply.Content.ReadAsStringAsync();
                status = reply.StatusCode;
            }
            catch (Exception failure)
            {
                InnerLogger.Log.Error($"Inner DAL Exep{failure.Message}, failResAction:{failResult is not null}");
                failResult?.Invoke(failure.Message);
                return;
            }
            // A reply of 204 arrives as its text with 200, while 404 arrives as "NotFound" with
            // 404: callers see one success code, and the real code only for errors.
            if ((int)status < 400)
            {
                callback?.Invoke(text, 200);
                return;
            }
            InnerLogger.Log.Error($"p:{task.Address} Status:{(int)status} name:{status}");
            callback?.Invoke(status.ToString(), (int)status);
        }
    }
}

namespace DAL.Transport
{
    /// <summary>An HTTP client that accepts compressed replies.</summary>
    public sealed class MyWebClient()
        : HttpClient(
            new HttpClientHandler { AutomaticDecompression = DecompressionMethods.GZip | DecompressionMethods.Deflate }
        );
}
