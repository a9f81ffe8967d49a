/*
 * Fetches player data from the server as start-up steps, either as a list that is stored and
 * cached or as one record passed to an action. A missing result is thrown as an exception, which
 * makes StartupHelper.Execute repeat the step. The request comes as a function, so each attempt
 * sends a new one.
 */
namespace Grimwall;

/// Loads one list of what the player owns.
public sealed class StepDataLoad<T>(short id, Func<IResponseHandler<T[]>> request, List<T> storage, string? cacheKey = null) : IStartupStep
{
    public short ID => id;

    public async Task ExecuteAsync()
    {
        // Emptied on each attempt, so a repetition can't add the same entries twice.
        storage.Clear();
        IResponseHandler<T[]> reply = request();
        await Tasks.Until(() => reply.IsDone);
        if (reply.Result is null) throw new InvalidDataException("Данные с сервера не пришли: " + typeof(T).Name);
        storage.AddRange(reply.Result);
        // Without a cacheKey the type's name is the key, so two lists of the same T need different
        // keys or the later one replaces the earlier.
        CacheData.SaveData(cacheKey ?? typeof(T).Name, storage);
    }

    public override string ToString() => $"StepDataLoad<{typeof(T).Name}>";
}

/// Loads one record and hands it on.
public sealed class StepDataLoadHandler<T>(short id, Func<IResponseHandler<T>> request, Action<T> action) : IStartupStep
{
    public short ID => id;

    public async Task ExecuteAsync()
    {
        IResponseHandler<T> reply = request();
        await Tasks.Until(() => reply.IsDone);
        if (reply.Result is null) throw new InvalidDataException("Данные с сервера не пришли: " + typeof(T).Name);
        action(reply.Result);
    }

    public override string ToString() => $"StepDataLoadContainer<{typeof(T).Name}>";
}
