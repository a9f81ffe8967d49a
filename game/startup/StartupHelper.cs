/*
 * Runs a start-up step until it succeeds. Any exception is logged and the step is executed again
 * after a pause, without limit, so steps must bear repetition.
 */
namespace Grimwall;

public static class StartupHelper
{
    private const int REPEAT_COOLDOWN = 2500;

    /// Ends when the step has succeeded.
    public static async Task Execute(IStartupStep step)
    {
        while (true)
        {
            try
            {
                await step.ExecuteAsync();
                return;
            }
            catch (Exception failure) { Log.Error($"{step}: {failure.Message}"); }
            await Tasks.Delay(REPEAT_COOLDOWN);
        }
    }
}
