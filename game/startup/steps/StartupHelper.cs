namespace Grimwall;

/// Thrown by a step to stop start-up for good, without a retry.
public sealed class FatalStartupException(bool showErrorMessage = false) : ApplicationException
{
    public bool ShowErrorMessage { get; } = showErrorMessage;
}

/// The server refused with an error number.
public sealed class ServerResponseException(string message, int code) : Exception(message)
{
    public int Code { get; } = code;
}

/// Runs start-up steps, retrying each until it succeeds, and raises events for their progress.
public static class StartupHelper
{
    private const int REPEAT_COOLDOWN = 2500;
    private const string KEY_LOCALIZATION_STEP = "loading_step_";
    private const int MESSAGES = 32;

    public static event Action<IStartupStep> OnStepStart = delegate { };
    /// Raised when a step succeeds, with the milliseconds that its last attempt took.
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
    /// The loading message of the step that has been running longest.
    public static string GetStepInProgressMessage() =>
        _stepsInProgress.Count == 0 ? "" : $"{_stepsInProgress[0].ID}:{Texts.Get(KEY_LOCALIZATION_STEP + (_stepsInProgress[0].ID % MESSAGES + 1))}";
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
