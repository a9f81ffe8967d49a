namespace Grimwall;

public sealed class StepUserLoad(short id) : OfflineStep
{
    public override short ID => id;
    protected override async Task ExecuteAsyncBase()
    {
        if (!await UserData.LoadUserAsync()) throw new InvalidDataException("The profile didn't come");
    }
    protected override Task ExecuteAsyncOffline()
    {
        if (!CacheData.TryGetData(out User? profile)) throw new FatalStartupException(showErrorMessage: true);
        UserData.SetPlayerProfile(profile);
        return Task.CompletedTask;
    }
}

/// Loads one list of what the player owns.
public sealed class StepDataLoad<T>(short id, Func<IResponseHandler<T[]>> request, List<T> storage, string? cacheKey = null) : OfflineStep
{
    private string CacheKey => cacheKey ?? typeof(T).Name;
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        T[] items = await request().Answer() ?? throw DataSteps.NothingCame<T>();
        if (items.Length == 0) ZQDebug.LogError("Данные с сервера пришли пустыми: " + typeof(T).Name, LogContext.DAL);
        storage.Clear();        // only now: what was there can be used until then, and two replies don't add up
        storage.AddRange(items);
        CacheData.SaveData(CacheKey, storage);
    }
    protected override Task ExecuteAsyncOffline()
    {
        if (!CacheData.TryGetData(CacheKey, out List<T>? items)) throw new FatalStartupException(showErrorMessage: true);
        storage.Clear();        // the server may have filled it before it went away
        storage.AddRange(items);
        return Task.CompletedTask;
    }
    public override string ToString() => $"StepDataLoad<{typeof(T).Name}>";
}

/// Loads one record and passes it to a callback.
public sealed class StepDataLoadHandler<T>(short id, Func<IResponseHandler<T>> request, Action<T> action) : OfflineStep
{
    public override short ID => id;
    protected override async Task ExecuteAsyncBase()
    {
        T? record = await request().Answer();
        action(record is null ? throw DataSteps.NothingCame<T>() : record);
    }
    protected override Task ExecuteAsyncOffline()
    {
        if (!CacheData.TryGetData(out T? record)) throw new FatalStartupException(showErrorMessage: true);
        action(record);
        return Task.CompletedTask;
    }
    public override string ToString() => $"StepDataLoadContainer<{typeof(T).Name}>";
}

internal static class DataSteps
{
    public static Exception NothingCame<T>()
    {
        string what = "Данные с сервера не пришли: " + typeof(T).Name;
        ZQDebug.LogError(what, LogContext.DAL);
        return new InvalidDataException(what);
    }
}
