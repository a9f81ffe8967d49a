namespace Grimwall;

/// <summary>A start-up step with an offline fallback, which is repeated online after reconnecting.</summary>
public abstract class OfflineStep : IStartupStep
{
    private static Task? _waitForServer;

    /// <summary>Set while the step is repeated after reconnecting, when it must not fall back to the cache.</summary>
    internal bool MustBeOnline;

    /// <summary>Whether the player was playing offline already, so that the step can wait for the next reconnection.</summary>
    private bool CanStayOffline => MustBeOnline && OfflineConnection.IsReconnecting;

    public virtual async Task ExecuteAsync()
    {
        while (MustBeOnline || !Offline.Settings.IsOffline)
        {
            try
            {
                await Onlined();
                return;
            }
            catch (ServerLostException)
            {
                Log.Warning($"{StartupHelper.GetName(this)}: the server was lost");
            }
            if (CanStayOffline)
            {
                Offline.Settings.Enter();
                return;
            }
        }
        await Offlined();
    }

    public abstract short ID { get; }
    protected abstract Task ExecuteAsyncBase();
    protected abstract Task ExecuteAsyncOffline();

    private async Task Onlined()
    {
        if (!Connection.IsExist && CanStayOffline)
            throw new ServerLostException();
        if (!Connection.IsExist)
            await WaitForServer();
        await ExecuteAsyncBase();
    }

    private async Task Offlined()
    {
        OfflineConnection.AddUncompletedStep(this);
        try
        {
            await ExecuteAsyncOffline();
            return;
        }
        catch (Exception failure)
        {
            Log.Error($"OfflineStep {GetType().Name} has an error");
            ZQDebug.LogError(failure.Message, LogContext.Startup);
        }
        await WaitForServer();
        await OfflineConnection.ExecuteUncompletedSteps(); // this step is among them
    }

    /// <summary>Steps that wait at the same time show one window.</summary>
    private static Task WaitForServer() =>
        _waitForServer is { IsCompleted: false } ? _waitForServer : _waitForServer = AskForPatience();

    private static async Task AskForPatience()
    {
        await Tasks.NextFrame();
        (string title, string message) = NoServer.Cause ?? (Texts.Get("wipe_title"), Texts.Get("offline_error"));
        LoadingMenu.Hide(); // the spinner of a reconnection would lie over the window
        WindowsController.Show(
            WindowType.Question,
            new ParametersQuestion(title, message, Texts.Get("label_ok"), "", Quit, Quit, true)
        );
        await Tasks.Until(() => Connection.IsExist);
        WindowsController.Close(WindowType.Question);
    }

    /// <summary>
    /// Quits only if still offline: the window also answers "no" when it closes because the server is back.
    /// </summary>
    private static void Quit()
    {
        if (!Connection.IsExist)
            App.Quit();
    }
}

/// <summary>Keeps what the next start without a server needs, and sends what was changed without one.</summary>
public sealed class StepOfflineCache(short id) : OfflineStep
{
    public override short ID => id;

    protected override Task ExecuteAsyncBase()
    {
        Offline.Settings.Update();
        return CacheChanges.CheckAndSendToDB();
    }

    protected override Task ExecuteAsyncOffline() => Task.CompletedTask;
}
