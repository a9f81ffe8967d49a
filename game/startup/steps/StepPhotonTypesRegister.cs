namespace Grimwall;

/// <summary>
/// Registers the game's record types for network serialisation. Offline rooms register them themselves.
/// </summary>
public class StepPhotonTypesRegister(short id) : OfflineStep
{
    public override short ID { get; } = id;

    protected override Task ExecuteAsyncBase()
    {
        foreach (string refusal in NetworkTypes.Register(Network.Client))
            ZQDebug.LogWarning(refusal, LogContext.General);
        return Task.CompletedTask;
    }

    protected override Task ExecuteAsyncOffline() => Task.CompletedTask;
}
