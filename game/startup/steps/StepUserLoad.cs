namespace Grimwall;

public sealed class StepUserLoad(short id) : OfflineStep
{
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        if (!await UserData.LoadUserAsync())
            throw new InvalidDataException("The profile didn't come");
    }

    protected override Task ExecuteAsyncOffline()
    {
        if (!CacheData.TryGetData(out User? profile))
            throw new FatalStartupException(showErrorMessage: true);
        UserData.SetPlayerProfile(profile);
        return Task.CompletedTask;
    }
}
