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
    private int _games;

    public Presence(Settings settings, IHostApplicationLifetime life)
    {
        _life = life;
        if (settings.Idle is not TimeSpan idle)
            return;
        _idle = idle;
        _watch = new Timer(_ => StopWhenIdle(), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));
    }

    public void Seen() => Volatile.Write(ref _lastSeen, Environment.TickCount64);

    public async Task Hold(HttpContext http)
    {
        Interlocked.Increment(ref _games);
        try
        {
            await http.Response.WriteAsync(Services.Greeting + "\n");
            await http.Response.Body.FlushAsync();
            using var end = CancellationTokenSource.CreateLinkedTokenSource(
                http.RequestAborted,
                _life.ApplicationStopping
            );
            await Task.Delay(Timeout.Infinite, end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
        finally
        {
            Interlocked.Decrement(ref _games);
            Seen();
        }
    }

    private void StopWhenIdle()
    {
        if (_games == 0 && Environment.TickCount64 - Volatile.Read(ref _lastSeen) > _idle.TotalMilliseconds)
            _life.StopApplication();
    }

    public void Dispose() => _watch?.Dispose();
}
