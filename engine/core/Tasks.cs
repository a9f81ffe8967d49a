namespace Engine;

/// <summary>Awaitable waits on the game's clock. Continuations run on the main thread, once a frame.</summary>
public static class Tasks
{
    private sealed class MainThread : SynchronizationContext
    {
        private readonly Queue<(SendOrPostCallback, object?)> _waiting = new();

        public override void Post(SendOrPostCallback call, object? state)
        {
            lock (_waiting)
            {
                _waiting.Enqueue((call, state));
                Monitor.Pulse(_waiting);
            }
        }

        /// <summary>Sleeps until something is posted, for a millisecond at most.</summary>
        internal void Rest()
        {
            lock (_waiting)
                if (_waiting.Count == 0)
                    Monitor.Wait(_waiting, 1);
        }

        public override void Send(SendOrPostCallback call, object? state) =>
            throw new NotSupportedException("Nothing blocks the main thread.");

        public override SynchronizationContext CreateCopy() => this;

        internal void Run()
        {
            int count;
            lock (_waiting)
                count = _waiting.Count; // calls that are posted meanwhile wait for the next frame
            for (; count > 0; count--)
            {
                (SendOrPostCallback call, object? state) item;
                lock (_waiting)
                    item = _waiting.Dequeue();
                try
                {
                    item.call(item.state);
                }
                catch (Exception failure)
                {
                    Log.Failure(failure);
                }
            }
        }
    }

    private sealed record Pending(Func<bool> Over, TaskCompletionSource Source, CancellationToken End, int Since);

    private static readonly MainThread Context = new();
    private static readonly List<Pending> Waiting = [];
    private static int _outside;

    /// <summary>Makes the calling thread the game's main thread.</summary>
    public static void Enter() => SynchronizationContext.SetSynchronizationContext(Context);

    /// <summary>Runs something on the main thread, in the next frame. For other threads.</summary>
    public static void Post(Action action) => Context.Post(static a => ((Action)a!)(), action);

    public static Task NextFrame(CancellationToken end = default) => Until(static () => true, end);

    public static Task Frames(int count, CancellationToken end = default)
    {
        int last = Clock.Frames + count;
        return Until(() => Clock.Frames >= last, end);
    }

    /// <summary>Waits for milliseconds of game time.</summary>
    public static Task Delay(int milliseconds, CancellationToken end = default) => Seconds(milliseconds / 1000f, end);

    public static Task Seconds(float seconds, CancellationToken end = default)
    {
        double until = Clock.Time + seconds;
        return Until(() => Clock.Time >= until - Clock.Slack, end);
    }

    /// <summary>Waits until the condition holds. It is checked once a frame, starting with the next.</summary>
    public static Task Until(Func<bool> condition, CancellationToken end = default)
    {
        if (end.IsCancellationRequested)
            return Task.FromCanceled(end);
        var source = new TaskCompletionSource();
        Waiting.Add(new(condition, source, end, Clock.Frames));
        return source.Task;
    }

    /// <summary>
    /// Awaits work that takes real time, such as a request. In headless runs the game's clock stops meanwhile.
    /// </summary>
    public static async Task<T> Outside<T>(Task<T> task)
    {
        _outside++;
        try
        {
            return await task;
        }
        finally
        {
            _outside--;
        }
    }

    public static async Task Outside(Task task)
    {
        _outside++;
        try
        {
            await task;
        }
        finally
        {
            _outside--;
        }
    }

    /// <summary>Like <c>Outside</c>, for work that ends with a callback. Pair it with <c>EndOutside</c>.</summary>
    public static void BeginOutside() => _outside++;

    public static void EndOutside() => _outside--;

    internal static bool IsOutside => _outside > 0;

    /// <summary>Fire and forget: a failure of the task is logged, a cancellation is ignored.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException) { }
        catch (Exception failure)
        {
            Log.Failure(failure);
        }
    }

    internal static void Run()
    {
        int count = Waiting.Count,
            kept = 0;
        for (int i = 0; i < count; i++)
        {
            Pending task = Waiting[i];
            if (task.End.IsCancellationRequested)
            {
                task.Source.TrySetCanceled(task.End);
                continue;
            }
            if (task.Since >= Clock.Frames)
            {
                Waiting[kept++] = task;
                continue;
            }
            bool over;
            try
            {
                over = task.Over();
            }
            catch (Exception failure)
            {
                task.Source.TrySetException(failure);
                continue;
            }
            if (over)
                task.Source.TrySetResult();
            else
                Waiting[kept++] = task;
        }
        Waiting.RemoveRange(kept, count - kept);
        Context.Run();
    }

    /// <summary>Runs what other threads post, and leaves them the processor while there is nothing.</summary>
    internal static void AwaitPosted()
    {
        Context.Rest();
        Context.Run();
        Thread.Yield(); // a caller who polls posts again at once and would keep the core busy
    }
}
