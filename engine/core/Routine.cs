/*
 * Runs coroutines on top of plain iterators. Start links a routine into its component's list and
 * runs it at once up to its first wait. After that the game loop drives it through Frame, or
 * through Resume for the two waits that Frame leaves alone. Both lead to Advance, which runs the
 * innermost iterator until it yields something to wait for. Stop unlinks a routine immediately,
 * but its entry in the shared list stays until Frame clears it.
 */
using System.Collections;

namespace Engine;

/// <summary>
/// A coroutine: an iterator resumed by the game loop until it ends or its node is deactivated or destroyed.
/// </summary>
public sealed class Routine
{
    private static readonly List<Routine> All = [];
    /// <summary>
    /// Stops counted since the last clearing; at zero, Frame skips the scan for finished entries.
    /// </summary>
    private static int _holes;

    /// <summary>
    /// The innermost iterator is on top; those beneath it wait for it to end.
    /// </summary>
    private readonly Stack<IEnumerator> _steps = new();
    private readonly Component _owner;
    private readonly bool _endsWhenDisabled;
    private Routine? _next;
    private Routine? _previous;
    private object? _wait;
    private double _until;
    private int _since;
    private bool _running;

    public bool IsDone { get; private set; }

    private Routine(Component owner, bool endsWhenDisabled)
    {
        _owner = owner;
        _endsWhenDisabled = endsWhenDisabled;
    }

    /// <summary>Stops those of the component's routines that run only while it is enabled.</summary>
    internal static void StopBound(Component owner)
    {
        Routine? routine = owner.FirstRoutine;
        while (routine is not null)
        {
            if (routine._endsWhenDisabled)
                routine.Stop();
            // Stop leaves the stopped routine's own _next in place, so the walk can go on from it.
            routine = routine._next;
        }
    }

    internal static Routine Start(Component owner, IEnumerator steps, bool endsWhenDisabled)
    {
        var routine = new Routine(owner, endsWhenDisabled) { _next = owner.FirstRoutine };
        if (owner.FirstRoutine is { } first)
            first._previous = routine;
        owner.FirstRoutine = routine;
        routine._steps.Push(steps);
        routine.Advance();
        // A routine that ends before its first wait never enters All.
        if (!routine.IsDone)
            All.Add(routine);
        return routine;
    }

    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        if (_previous is null)
            _owner.FirstRoutine = _next;
        else
            _previous._next = _next;
        if (_next is not null)
            _next._previous = _previous;
        _holes++;
        if (!_running)
            CleanUp(); // not while routines run: the one that stops itself is still being read
    }

    /// <summary>Disposes the iterators, which runs their <c>finally</c> blocks.</summary>
    private void CleanUp()
    {
        while (_steps.TryPop(out IEnumerator? step))
        {
            try
            {
                (step as IDisposable)?.Dispose();
            }
            catch (Exception failure)
            {
                Log.Failure(failure, _owner);
            }
        }
    }

    private void Advance()
    {
        _running = true;
        try
        {
            while (!IsDone)
            {
                IEnumerator step = _steps.Peek();
                if (!step.MoveNext())
                {
                    // The iterator beneath continues in the same call, without a frame in between.
                    _steps.Pop();
                    if (_steps.Count == 0)
                        Stop();
                    continue;
                }
                // The step may have stopped its own routine; what it yielded then no longer
                // counts.
                if (IsDone)
                    return;
                if (step.Current is IEnumerator inner)
                {
                    _steps.Push(inner);
                    continue;
                }
                _wait = step.Current;
                _since = Clock.Frames;
                // The deadline is kept here because a WaitSeconds can be shared: 2 seconds yielded
                // at time 10 give 12.
                if (_wait is WaitSeconds seconds)
                    _until = Clock.Time + seconds.Seconds;
                else
                    (_wait as Wait)?.Begin();
                return;
            }
        }
        catch (Exception failure)
        {
            Log.Failure(failure, _owner);
            Stop();
        }
        finally
        {
            _running = false;
            if (IsDone)
                CleanUp();
        }
    }

    /// <summary>
    /// WaitSeconds has to come before the general Wait arm, because its own Over is true at once.
    /// The end of frame and the fixed step are never over here; only Resume ends them.
    /// </summary>
    private bool IsOver =>
        _wait switch
        {
            null => true,
            WaitSeconds => Clock.Time >= _until - Clock.Slack,
            WaitEndOfFrame or WaitFixedStep => false,
            Wait wait => wait.Over,
            Routine other => other.IsDone,
            _ => true,
        };

    /// <summary>Resumes the routines whose frame, time or condition has come.</summary>
    internal static void Frame()
    {
        // Routines started during the loop land beyond count and are left for a later call.
        // Entries are removed only after the loop, so the indices hold.
        int count = All.Count;
        for (int i = 0; i < count; i++)
        {
            Routine routine = All[i];
            if (!routine.IsDone && routine._since < Clock.Frames && routine.Check())
                routine.Advance();
        }
        if (_holes == 0)
            return;
        _holes = 0;
        All.RemoveAll(Done);
    }

    private static readonly Predicate<Routine> Done = routine => routine.IsDone;

    /// <summary>
    /// A condition that throws ends its own routine and not the whole loop.
    /// </summary>
    private bool Check()
    {
        try
        {
            return IsOver;
        }
        catch (Exception failure)
        {
            Log.Failure(failure, _owner);
            Stop();
            return false;
        }
    }

    /// <summary>
    /// Does not look at _since, so a routine can be resumed more than once within a frame.
    /// </summary>
    internal static void Resume<T>()
        where T : Wait
    {
        int count = All.Count;
        for (int i = 0; i < count; i++)
            if (!All[i].IsDone && All[i]._wait is T)
                All[i].Advance();
    }
}
