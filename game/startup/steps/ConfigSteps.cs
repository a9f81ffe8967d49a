namespace Grimwall;

/// <summary>Stops start-up when the server's configuration has switched the game off.</summary>
public sealed class StartupAvailableStep(short id) : IStartupStep
{
    public short ID => id;

    public Task ExecuteAsync()
    {
        if (Config.Instance!.StartupAvailable)
            return Task.CompletedTask;
        StartUpGUI.ShowUnavailableMessage();
        throw new FatalStartupException();
    }
}

/// <summary>Stops start-up and offers the store link when the game is older than the minimum version.</summary>
public sealed class StepVersionCheck(short id) : IStartupStep
{
    public short ID => id;

    public Task ExecuteAsync()
    {
        Version current = Version.Parse(App.Version),
            minimum = Version.Parse(Config.Instance!.MinVersion!);
        ZQDebug.Log($"Comparing current version {current} with latest supported {minimum}", LogContext.Startup);
        if (current >= minimum)
            return Task.CompletedTask;
        StartUpGUI.ShowOpenStoreButton();
        throw new FatalStartupException();
    }
}
