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
            throw new IOException(reply.Error); // it may have gone this very moment, and come back
        }
        CacheData.SaveDataToPrefs(KEY, reply.Text);
        Config.SetConfig(reply.Text);
    }

    protected override Task ExecuteAsyncOffline()
    {
        string text = CacheData.LoadDataFromPrefs(KEY);
        if (text == "")
            throw new FatalStartupException(showErrorMessage: true);
        Config.SetConfig(text);
        return Task.CompletedTask;
    }
}
