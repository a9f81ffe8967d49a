namespace Grimwall;

/// Makes the game's records known to the rooms service. Offline rooms see to it themselves.
public class StepPhotonTypesRegister(short id) : OfflineStep
{
    public override short ID { get; } = id;

    protected override Task ExecuteAsyncBase()
    {
        foreach (string refusal in NetworkTypes.Register()) ZQDebug.LogWarning(refusal, LogContext.General);
        return Task.CompletedTask;
    }

    protected override Task ExecuteAsyncOffline() => Task.CompletedTask;
}
