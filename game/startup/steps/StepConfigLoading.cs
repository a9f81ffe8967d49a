/*
 * Applies the configuration downloaded from the server, or the copy cached by an earlier start.
 */
namespace Grimwall;

public sealed class StepConfigLoading(short id) : OfflineStep
{
    private const string KEY = nameof(StepConfigLoading);
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        string address = ServerConnectSettings.GetConfigLocation();
        ZQDebug.Log("Loading config from " + address, LogContext.Startup);
        string text = await Replies.Document(address);
        Config.SetConfig(text);
        // Saved after SetConfig, so a text that makes it throw doesn't replace the cached one.
        CacheData.SaveDataToPrefs(KEY, text);
    }

    protected override Task ExecuteAsyncOffline()
    {
        string text = CacheData.LoadDataFromPrefs(KEY);
        // Fatal, because a repeat would find the cache just as empty.
        if (text == "")
            throw new FatalStartupException(showErrorMessage: true);
        Config.SetConfig(text);
        return Task.CompletedTask;
    }
}
