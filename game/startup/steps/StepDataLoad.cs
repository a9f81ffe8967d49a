namespace Grimwall;

/// <summary>Loads one list of what the player owns.</summary>
public sealed class StepDataLoad<T>(
    short id,
    Func<IResponseHandler<T[]>> request,
    List<T> storage,
    string? cacheKey = null
) : OfflineStep
{
    private string CacheKey => cacheKey ?? typeof(T).Name;
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        T[] items = await request().Answer() ?? throw DataSteps.NothingCame<T>();
        if (items.Length == 0)
            ZQDebug.LogError("Данные с сервера пришли пустыми: " + typeof(T).Name, LogContext.DAL);
        storage.Clear(); // only now: what was there can be used until then, and two replies don't add up
        storage.AddRange(items);
        CacheData.SaveData(CacheKey, storage);
    }

    protected override Task ExecuteAsyncOffline()
    {
        if (!CacheData.TryGetData(CacheKey, out List<T>? items))
            throw new FatalStartupException(showErrorMessage: true);
        storage.Clear(); // the server may have filled it before it went away
        storage.AddRange(items);
        return Task.CompletedTask;
    }

    public override string ToString() => $"StepDataLoad<{typeof(T).Name}>";
}
