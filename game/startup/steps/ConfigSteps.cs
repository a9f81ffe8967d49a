namespace Grimwall;

public sealed class StepConfigLoading(short id) : OfflineStep
{
    private const string KEY = nameof(StepConfigLoading);
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        string address = ServerConnectSettings.GetConfigLocation();
        ZQDebug.Log("Loading config from " + address, LogContext.Startup);
        WebReply reply = await Web.Get(address);
        if (reply.Error is not null)
        {
            ZQDebug.LogError(reply.Error, LogContext.Startup);
            throw new IOException(reply.Error);     // it may have gone this very moment, and come back
        }
        CacheData.SaveDataToPrefs(KEY, reply.Text);
        Config.SetConfig(reply.Text);
    }
    protected override Task ExecuteAsyncOffline()
    {
        string text = CacheData.LoadDataFromPrefs(KEY);
        if (text == "") throw new FatalStartupException(showErrorMessage: true);
        Config.SetConfig(text);
        return Task.CompletedTask;
    }
}

/// Stops start-up when the server's configuration has switched the game off.
public sealed class StartupAvailableStep(short id) : IStartupStep
{
    public short ID => id;
    public Task ExecuteAsync()
    {
        if (Config.Instance!.StartupAvailable) return Task.CompletedTask;
        StartUpGUI.ShowUnavailableMessage();
        throw new FatalStartupException();
    }
}

/// Stops start-up and offers the store link when the game is older than the minimum version.
public sealed class StepVersionCheck(short id) : IStartupStep
{
    public short ID => id;
    public Task ExecuteAsync()
    {
        Version current = Version.Parse(App.Version), minimum = Version.Parse(Config.Instance!.MinVersion!);
        ZQDebug.Log($"Comparing current version {current} with latest supported {minimum}", LogContext.Startup);
        if (current >= minimum) return Task.CompletedTask;
        StartUpGUI.ShowOpenStoreButton();
        throw new FatalStartupException();
    }
}
