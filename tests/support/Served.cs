using Microsoft.AspNetCore.Builder;

namespace Tests.Services;

/// <summary>Hosts the services in the test's process, with a data folder that survives restarts.</summary>
public sealed class Served : IAsyncDisposable
{
    public string Data { get; } = Directory.CreateTempSubdirectory("grimwall-services-").FullName;
    public Uri Address { get; private set; } = null!;
    private WebApplication? _app;

    public T Service<T>()
        where T : notnull => (T)_app!.Services.GetService(typeof(T))!;

    /// <summary>Changes a player's stored state, as time or earlier play would have.</summary>
    public void Edit(Caller caller, Action<Backend.Player> change) => Edit(caller.UserId, change);

    public void Edit(long playerId, Action<Backend.Player> change)
    {
        var database = Service<Backend.Database>();
        Backend.Player player = database.Player(playerId)!;
        change(player);
        database.Write(() => database.Save(player));
    }

    /// <summary>Runs the services round a game, which must stay on the caller's thread.</summary>
    public static void While(Action<Served> play)
    {
        Served served = Task.Run(() => Start()).Result;
        try
        {
            play(served);
        }
        finally
        {
            Task.Run(() => served.DisposeAsync().AsTask()).Wait();
        }
    }

    public static async Task<Served> Start(params string[] options)
    {
        var served = new Served();
        await served.Run(options);
        return served;
    }

    private async Task Run(params string[] options)
    {
        _app = Backend.Services.Build(["--urls=" + FreePort.NextAddress(), "--data=" + Data, .. options]);
        await _app.StartAsync();
        Address = new Uri(_app.Urls.Single());
    }

    public async Task Restart(Action? beforeStart = null)
    {
        await _app!.DisposeAsync();
        beforeStart?.Invoke();
        await Run();
    }

    public async ValueTask DisposeAsync()
    {
        await _app!.DisposeAsync();
        Directory.Delete(Data, recursive: true);
    }
}
