namespace Backend;

/// <summary>
/// Stops the services when no game has been connected for a while. Each running game holds one request open, so a
/// crashed game is noticed too.
/// </summary>
public sealed class Presence : IDisposable
{
    private readonly IHostApplicationLifetime _life;
    private readonly TimeSpan _idle;
    private readonly Timer? _watch;
    private long _lastSeen = Environment.TickCount64;
    private int _requests;

    public Presence(Settings settings, IHostApplicationLifetime life)
    {
        _life = life;
        if (settings.Idle is not TimeSpan idle)
            return;
        _idle = idle;
        _watch = new Timer(_ => StopWhenIdle(), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));
    }

    /// <summary>Counts a request as a connected game while it is answered.</summary>
    public async Task Count(HttpContext http, RequestDelegate answer)
    {
        Interlocked.Increment(ref _requests);
        try
        {
            await answer(http);
        }
        finally
        {
            Volatile.Write(ref _lastSeen, Environment.TickCount64);
            Interlocked.Decrement(ref _requests);
        }
    }

    public async Task Hold(HttpContext http)
    {
        await http.Response.WriteAsync(ServicesGreeting.Own + "\n");
        await http.Response.Body.FlushAsync();
        using var end = CancellationTokenSource.CreateLinkedTokenSource(http.RequestAborted, _life.ApplicationStopping);
        await Task.Delay(Timeout.Infinite, end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    }

    private void StopWhenIdle()
    {
        if (_requests == 0 && Environment.TickCount64 - Volatile.Read(ref _lastSeen) > _idle.TotalMilliseconds)
            _life.StopApplication();
    }

    public void Dispose() => _watch?.Dispose();
}
