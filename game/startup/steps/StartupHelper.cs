namespace Grimwall;

/// Start-up must not go on.
public sealed class FatalStartupException(bool showErrorMessage = false) : ApplicationException
{
    public bool ShowErrorMessage { get; } = showErrorMessage;
}

/// The server refused with an error number.
public sealed class ServerResponseException(string message, int code) : Exception(message)
{
    public int Code { get; } = code;
}

/// Runs steps until they succeed, and tells how they do.
public static class StartupHelper
{
    private const int REPEAT_COOLDOWN = 2500;
    private const string KEY_LOCALIZATION_STEP = "loading_step_";
    private const int MESSAGES = 32;

    public static event Action<IStartupStep> OnStepStart = delegate { };
    /// With the milliseconds of the attempt that succeeded.
    public static event Action<IStartupStep, double> OnStepComplete = delegate { };
    public static event Action<IStartupStep, string> OnStepError = delegate { };
    public static event Action<IStartupStep, string> OnStepFatalError = delegate { };

    private static readonly List<IStartupStep> _stepsInProgress = [];

    public static async Task Execute(IStartupStep step)
    {
        while (true)
        {
            DateTime begin = DateTime.Now;
            if (!_stepsInProgress.Contains(step)) _stepsInProgress.Add(step);
            OnStepStart(step);
            try
            {
                await step.ExecuteAsync();
                _stepsInProgress.Remove(step);
                OnStepComplete(step, (DateTime.Now - begin).TotalMilliseconds);
                return;
            }
            catch (FatalStartupException fatal)
            {
                OnStepFatalError(step, fatal.ShowErrorMessage ? fatal.Message : "");
                Log.Error($"Step:{GetName(step)}.FatalError for EXIT: {fatal.Message}");
                await new TaskCompletionSource().Task;      // now it can only be closed
            }
            catch (Exception failure)
            {
                OnStepError(step, failure.Message);
                Log.Error($"Step:{GetName(step)}. Error for REPEAT: {failure.Message}");
            }
            await Tasks.Delay(REPEAT_COOLDOWN);
        }
    }

    public static string GetName(IStartupStep step)
    {
        Type type = step.GetType();
        return type.IsGenericType ? $"{type.Namespace}.{type.Name[..type.Name.IndexOf('`')]}<{string.Join(", ", type.GetGenericArguments().Select(t => t.Name))}>" : type.FullName!;
    }
    /// Of the one that has been under way longest.
    public static string GetStepInProgressMessage() =>
        _stepsInProgress.Count == 0 ? "" : $"{_stepsInProgress[0].ID}:{Texts.Get(KEY_LOCALIZATION_STEP + (_stepsInProgress[0].ID % MESSAGES + 1))}";
}

/// How steps wait for the server.
internal static class Replies
{
    /// Ends with the answer, or fails as the request did.
    public static async Task<T> Answer<T>(this IResponseHandler<T> request)
    {
        await Tasks.Until(() => request.IsDone);
        if (request.Exception is { } failure) throw new IOException(failure.Message);
        if (request.Error != ErrorCode.NotError) throw new ServerResponseException(request.Error.ToString(), (int)request.Error);
        return request.Result;
    }
}
