/*
 * Hands the record to the callback, which decides where it is kept; this step stores nothing
 * itself.
 */
namespace Grimwall;

/// <summary>Loads one record and passes it to a callback.</summary>
public sealed class StepDataLoadHandler<T>(short id, Func<IResponseHandler<T>> request, Action<T> action) : OfflineStep
{
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        T? record = await request().Answer();
        // The throw comes before the call, so the callback never gets null from the server.
        action(record is null ? throw DataSteps.NothingCame<T>() : record);
    }

    protected override Task ExecuteAsyncOffline()
    {
        // Without a cached record start-up stops with a message.
        if (!CacheData.TryGetData(out T? record))
            throw new FatalStartupException(showErrorMessage: true);
        action(record);
        return Task.CompletedTask;
    }

    public override string ToString() => $"StepDataLoadContainer<{typeof(T).Name}>";
}
