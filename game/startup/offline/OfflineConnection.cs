namespace Grimwall;

/// <summary>
/// Reconnects after offline play: repeats the start-up steps that ran offline and sends the cached changes.
/// </summary>
public static class OfflineConnection
{
    private const int MAX_WAITINGS = 4;

    private static bool _isWaitNow;
    private static readonly Queue<OfflineStep> _unCompletedSteps = new();
    private static Task? _replay;

    /// <summary>Whether a player who plays offline is trying to reach the server. He can go on without it.</summary>
    internal static bool IsReconnecting => _isWaitNow;

    public static void AddUncompletedStep(OfflineStep step) => _unCompletedSteps.Enqueue(step);

    /// <summary>Repeats online the steps that ran offline. Concurrent callers wait for the same run.</summary>
    public static Task ExecuteUncompletedSteps() => _replay is { IsCompleted: false } ? _replay : _replay = Replay();

    private static async Task Replay()
    {
        Offline.Settings.Leave();
        try
        {
            while (_unCompletedSteps.TryPeek(out OfflineStep? step))
            {
                step.MustBeOnline = true;
                await StartupHelper.Execute(step);
                step.MustBeOnline = false;
                if (IsReconnecting && Offline.Settings.IsOffline)
                    return; // lost again; this step and the next stay queued
                _unCompletedSteps.Dequeue();
            }
        }
        catch (Exception failure)
        {
            Offline.Settings.Enter();
            Log.Error($"OfflineConnection.Connect we catch ex: {failure}");
        }
    }

    public static void TryConnection()
    {
        if (_isWaitNow || !Offline.Settings.IsOffline)
            return;
        if (Connection.IsExist)
            Connect().Forget();
        else
            WaitConnection().Forget();
    }

    public static async Task Connect()
    {
        _isWaitNow = true;
        LoadingMenu.Show();
        await ExecuteUncompletedSteps();
        ServerDateTime.GetServerTime(); // offline, the device's clock stood in for it
        await CacheChanges.CheckAndSendToDB();
        if (Offline.Settings.IsOffline)
            SayThatHeStaysOffline();
        LoadingMenu.Hide();
        _isWaitNow = false;
        SceneLoader.LoadScene(Storage.Scene.MAIN_MENU);
    }

    public static async Task WaitConnection()
    {
        _isWaitNow = true;
        LoadingMenu.Show();
        for (int polls = MAX_WAITINGS; !Connection.IsExist && polls > 0; polls--)
            await Tasks.Seconds(1);
        _isWaitNow = false;
        LoadingMenu.Hide();
        if (Connection.IsExist)
            TryConnection();
        else
            SayThatHeStaysOffline();
    }

    private static void SayThatHeStaysOffline() =>
        GlobalMessage.instance.Alive()?.ShowRefusal(NoServer.Notice ?? Texts.Get("offline_no_answer"));
}
