using Grimwall.Scripts.Zent;

namespace Grimwall;

/// <summary>Waits up to 4 seconds for the server to answer. Start-up goes on either way.</summary>
public sealed class StepConnectionCheck(short id) : IStartupStep
{
    private const float MAX_TIME_FOR_CONNECTION = 4;
    private float _timer;

    public short ID => id;

    public async Task ExecuteAsync()
    {
        _timer = 0;
        Task check = Connection.StartConnectionCheck();
        while (!check.IsCompletedSuccessfully)
        {
            await Tasks.NextFrame();
            _timer += Clock.Delta;
            if (_timer <= MAX_TIME_FOR_CONNECTION)
                continue;
            Connection.IsExist = false;
            return;
        }
    }
}

public sealed class StepServerSetup(short id) : IStartupStep
{
    public short ID => id;

    public Task ExecuteAsync()
    {
        Dal.Settings.Init(
            Language.English,
            GameSettings.Settings.store,
            App.Version,
            new InnerDalLogger(),
            GameSettings.ConnectionString,
            GameSettings.GetDeviceId(),
            TransferController.PostTransportEngine
        );
        return Task.CompletedTask;
    }
}

public sealed class StepGetServerTime(short id) : IStartupStep
{
    public short ID => id;

    public Task ExecuteAsync()
    {
        ServerDateTime.GetServerTime();
        return Task.CompletedTask;
    }
}
