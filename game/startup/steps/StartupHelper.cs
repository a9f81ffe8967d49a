/*
 * Execute runs one step in a loop: an ordinary exception is reported and followed by a pause and
 * another attempt, while a FatalStartupException holds the loop for good. Steps under way are kept
 * in _stepsInProgress, from which the loading message is taken. Because the same step object is
 * executed again, a step must reset whatever state it keeps between attempts.
 */
namespace Grimwall;

/// <summary>Runs start-up steps, retrying each until it succeeds, and raises events for their progress.</summary>
public static class StartupHelper
{
    private const int REPEAT_COOLDOWN = 2500;
    private const string KEY_LOCALIZATION_STEP = "loading_step_";
    /// <summary>
    /// Message numbers run from 1 to 32 and then wrap: ID 5 gives loading_step_6, ID 31 gives
    /// loading_step_32 and ID 32 gives loading_step_1 again.
    /// </summary>
    private const int MESSAGES = 32;

    public static event Action<IStartupStep> OnStepStart = delegate { };

    /// <summary>Raised when a step succeeds, with the milliseconds that its last attempt took.</summary>
    public static event Action<IStartupStep, double> OnStepComplete = delegate { };
    public static event Action<IStartupStep, string> OnStepError = delegate { };
    public static event Action<IStartupStep, string> OnStepFatalError = delegate { };

    private static readonly List<IStartupStep> _stepsInProgress = [];

    public static async Task Execute(IStartupStep step)
    {
        while (true)
        {
            DateTime begin = DateTime.Now;
            // A repeated step is still listed, so it keeps its place and isn't entered twice.
            if (!_stepsInProgress.Contains(step))
                _stepsInProgress.Add(step);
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
                // Listeners get the text only if the thrower asked for it to be shown; the log
                // gets it either way.
                OnStepFatalError(step, fatal.ShowErrorMessage ? fatal.Message : "");
                Log.Error($"Step:{GetName(step)}.FatalError for EXIT: {fatal.Message}");
                // Nothing completes this task, so the caller never gets past the step.
                await new TaskCompletionSource().Task; // now it can only be closed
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
        // The name of a generic type ends in a backquote and a count, which are cut off: a
        // StepDataLoad of User gives Grimwall.StepDataLoad<User>.
        return type.IsGenericType
            ? $"{type.Namespace}.{type.Name[..type.Name.IndexOf('`')]}<{string.Join(", ", type.GetGenericArguments().Select(t => t.Name))}>"
            : type.FullName!;
    }

    /// <summary>The loading message of the step that has been running longest.</summary>
    public static string GetStepInProgressMessage() =>
        _stepsInProgress.Count == 0
            ? ""
            : $"{_stepsInProgress[0].ID}:{Texts.Get(KEY_LOCALIZATION_STEP + (_stepsInProgress[0].ID % MESSAGES + 1))}";
}
