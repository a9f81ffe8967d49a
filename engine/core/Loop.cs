/*
 * Frame fixes the order in which the engine's systems run, and RunUntil and Run repeat it with
 * frames of a set length. Clock time gathers in _steps and is used up in fixed steps, while a
 * Phase calls its enabled components at one point of the frame or step. Other code only queues
 * work in the static lists: Start drains new components before they are stepped, RunScheduled runs
 * delayed actions, and End destroys what was marked, after drawing.
 */
namespace Engine;

/// <summary>The game loop: runs the phases of a frame in order, then destroys what was marked for it.</summary>
public static class Loop
{
    /// <summary>The components that receive one per-frame callback, in the order in which they were enabled.</summary>
    internal sealed class Phase(int number)
    {
        private Component?[] _items = new Component?[256];
        private int _count;
        private int _holes;

        public void Set(Component component, bool on)
        {
            // The component itself remembers its index in this phase's array, so turning it off
            // needs no search.
            ref int slot = ref component.Slots[number];
            if (on)
            {
                if (_count == _items.Length)
                    Array.Resize(ref _items, _count * 2);
                slot = _count;
                _items[_count++] = component;
            }
            else if (slot >= 0)
            {
                // Leaves a hole instead of shifting the rest, because this may happen in the
                // middle of Run, whose index must stay valid.
                _items[slot] = null;
                slot = -1;
                _holes++;
            }
        }

        public void Run()
        {
            // The count is taken once, so a component enabled during the run gets its first call
            // in the next one.
            int count = _count;
            for (int i = 0; i < count; i++)
                _items[i]?.RunPhase(number);
            // Compacts only after the loop, since it moves items. With 800 entries, holes
            // included, the limit is 64 + 100, so the 165th hole triggers it.
            if (_holes > 64 + _count / 8)
                Close();
        }

        private void Close()
        {
            // Moves items forward in their order. As kept never passes i, no unread item is
            // overwritten; each moved component must learn its new slot.
            int kept = 0;
            for (int i = 0; i < _count; i++)
                if (_items[i] is { } item)
                {
                    item.Slots[number] = kept;
                    _items[kept++] = item;
                }
            Array.Clear(_items, kept, _count - kept);
            _count = kept;
            _holes = 0;
        }
    }

    internal static readonly Phase[] Phases = [new(0), new(1), new(2)];
    internal static readonly List<Component> Starting = [];
    internal static readonly List<Node> Leaving = [];
    internal static readonly List<Component> LeavingComponents = [];
    private static readonly List<(double Time, Entity Owner, Action Action)> Scheduled = [];
    private static double _steps;

    /// <summary>Runs one frame that lasts so many real seconds.</summary>
    public static void Frame(float seconds)
    {
        Scenes.Switch();
        Clock.Advance(seconds);
        Keys.Frame();
        Start();
        // The factor 0.999 lets a sum that rounding left just short of a step still count, so the
        // rest may fall slightly below zero, hence the clamp for Blend. With a step of 0.02, a
        // delta of 0.05 gives two steps and leaves 0.01, a blend of 0.5.
        for (_steps += Clock.Delta; _steps > Clock.FixedStep * 0.999; _steps -= Clock.FixedStep)
        {
            Clock.FixedTime += Clock.FixedStep;
            Physics.Unblend();
            Phases[2].Run();
            Physics.Step();
            Routine.Resume<WaitFixedStep>();
            Start();
        }
        UiSystem.Listen();
        Physics.Blend((float)Math.Clamp(_steps / Clock.FixedStep, 0, 1));
        Phases[0].Run();
        RunScheduled();
        Routine.Frame();
        Tasks.Run();
        Animator.StepAll();
        ClipPlayer.StepAll();
        Tween.StepAll();
        Control.MoveAll();
        Phases[1].Run();
        UiSystem.Arrange();
        Sound.Update();
        if (!App.IsHeadless)
            Screen.Draw();
        Routine.Resume<WaitEndOfFrame>();
        End();
        Preferences.SaveBehind();
    }

    /// <summary>
    /// Runs headless frames of a fixed length, as fast as possible, until the condition holds. The clock stands still
    /// while a real request is under way. False if <c>seconds</c> ran out first.
    /// </summary>
    public static bool RunUntil(Func<bool> condition, float seconds = 600, float frame = Clock.FixedStep)
    {
        double end = Clock.RealTime + seconds;
        while (!condition())
        {
            // The condition gets a last check, as the final frame may have moved time past the
            // end.
            if (Clock.RealTime >= end || App.IsQuitting)
                return condition();
            if (Tasks.IsOutside)
                Tasks.AwaitPosted();
            else
                Frame(frame);
        }
        return true;
    }

    public static void Run(float seconds)
    {
        double end = Clock.RealTime + seconds;
        // The extra second keeps RunUntil's own limit from ending the run first; the small
        // tolerance saves a surplus frame when rounding leaves the sum just short.
        RunUntil(() => Clock.RealTime >= end - 0.0001, seconds + 1);
    }

    private static void Start()
    {
        for (int i = 0; i < Starting.Count; i++)
            Starting[i].Start(); // may grow meanwhile
        Starting.Clear();
    }

    internal static void End()
    {
        for (int i = 0; i < LeavingComponents.Count; i++)
        {
            Component component = LeavingComponents[i];
            component.End();
            // Taken off its node here, so that the node's own End below doesn't end it a second
            // time.
            component.Node.Remove(component);
        }
        LeavingComponents.Clear();
        for (int i = 0; i < Leaving.Count; i++)
            Leaving[i].End();
        Leaving.Clear();
    }

    internal static void After(float seconds, Entity owner, Action action) =>
        Scheduled.Add((Clock.Time + seconds, owner, action));

    internal static void Cancel(Entity owner)
    {
        for (int i = Scheduled.Count - 1; i >= 0; i--)
            if (ReferenceEquals(Scheduled[i].Owner, owner))
                Scheduled.RemoveAt(i);
    }

    private static void RunScheduled()
    {
        // Goes in the order of scheduling, not of due times. An action that schedules another
        // without delay sees it run in this same pass.
        for (int i = 0; i < Scheduled.Count; i++)
        {
            (double time, Entity owner, Action action) = Scheduled[i];
            if (!owner.Destroyed && Clock.Time < time)
                continue;
            // Removed before the call, so an action that throws isn't repeated; stepping back
            // keeps the next entry from being skipped.
            Scheduled.RemoveAt(i--);
            if (owner.Destroyed)
                continue;
            try
            {
                action();
            }
            catch (Exception failure)
            {
                Log.Failure(failure, owner);
            }
        }
    }
}
