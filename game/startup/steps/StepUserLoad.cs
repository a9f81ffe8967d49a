/*
 * Loads the player's profile from the server, or takes it from the cache.
 */
namespace Grimwall;

public sealed class StepUserLoad(short id) : OfflineStep
{
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        // Comes first: if it throws, the profile isn't requested.
        await UnpaidBattles.SendAll();
        // False carries no reason, so the connection's state decides which exception is thrown.
        if (!await UserData.LoadUserAsync())
            throw Connection.IsExist ? new InvalidDataException("The profile didn't come") : new ServerLostException();
    }

    protected override Task ExecuteAsyncOffline()
    {
        if (!CacheData.TryGetData(out User? profile))
            throw new FatalStartupException(showErrorMessage: true);
        UserData.SetPlayerProfile(profile);
        return Task.CompletedTask;
    }
}
