/*
 * Tests timers, delays, waits and nested routines by what they say and when. Say notes a word with
 * the real time since the test began, rounded to a tenth, and Take returns the notes and clears
 * them. Loop.Run moves the clock, so "end@3" means three seconds of running and not of waiting.
 * The constructor resets Clock.Scale and takes the start time, because the clock is static and
 * goes on from test to test.
 */
using Xunit;

public class RoutineTests
{
    private readonly List<string> _heard = [];
    private readonly double _start;

    public RoutineTests()
    {
        Tasks.Enter();
        Clock.Scale = 1;
        _start = Clock.RealTime;
    }

    private void Say(object what) => _heard.Add($"{what}@{Math.Round(Clock.RealTime - _start, 1):0.#}");

    private string Take()
    {
        string all = string.Join(' ', _heard);
        _heard.Clear();
        return all;
    }

    private sealed class Owner : Component;

    [Theory]
    [InlineData(3, "3@0 2@1 1@2 end@3")]
    [InlineData(2.5f, "2.5@0 1.5@1 0.5@2 end@3")]
    [InlineData(0, "end@0")]
    [InlineData(-1, "end@0")]
    public void ATimerCountsDownInSteps(float seconds, string expected)
    {
        var timer = new CoroutineTimer(() => Say("end"), left => Say(left), 1);
        timer.Start(seconds);
        Assert.Equal(seconds > 0, timer.IsWorking);
        Loop.Run(4);
        Assert.Equal(expected, Take());
        Assert.False(timer.IsWorking);
    }

    [Fact]
    public void ATimerCanBeStoppedForcedAndStartedAgain()
    {
        var timer = new CoroutineTimer(() => Say("end"), null, 1);
        timer.Start(2);
        Loop.Run(1.5f);
        // The timer is still running, so the 9 is ignored and the end comes at 2 as first set.
        timer.StartIfInactive(9);
        Loop.Run(1);
        Assert.Equal("end@2", Take());
        timer.Start(2);
        timer.Stop();
        Loop.Run(3);
        Assert.Equal("", Take());
        // Completing runs the end action even on a timer that was stopped. 1.5, 1 and 3 seconds of
        // running give the 5.5.
        timer.ForceComplete();
        Assert.Equal("end@5.5", Take());

        // Declared before it is built because its own end action starts it again.
        CoroutineTimer? twice = null;
        int rounds = 0;
        twice = new CoroutineTimer(
            () =>
            {
                if (++rounds < 3)
                    twice!.Start(0.5f);
            },
            null,
            0.5f
        );
        // Start(0) ends at once, and the end action calls Start(0.5) while the outer Start is
        // still on the stack. IsWorking must then be true, so the outer call may not reset the
        // state on its way out. Two more rounds make three.
        twice.Start(0);
        Assert.True(twice.IsWorking);
        Loop.Run(2);
        Assert.Equal((3, false), (rounds, twice.IsWorking));
    }

    [Fact]
    public void DelaysCountTheTimeTheyAreMeantFor()
    {
        // With the scale at 0 game time stands still, so only the real delay ends, at 1. The game
        // delay starts counting at 2 and ends at 3.
        Clock.Scale = 0;
        CoroutineContainer.DelayAction(1, () => Say("game"));
        CoroutineContainer.DelayRealtimeAction(1, () => Say("real"));
        Loop.Run(2);
        Clock.Scale = 1;
        Loop.Run(2);
        Assert.Equal("real@1 game@3", Take());
        // The delays share one root node instead of making one each.
        Assert.Single(Node.Roots, root => root.Name == "CoroutineContainer");
    }

    [Fact]
    public void ADelayEndsWithItsComponent()
    {
        Owner gone = new Node().Add<Owner>(),
            off = new Node().Add<Owner>(),
            fine = new Node().Add<Owner>();
        foreach (Owner owner in (Owner[])[gone, off, fine])
            Assert.NotNull(CoroutineContainer.DelayAction(1, () => Say("done"), owner));
        // Half a second in, one owner is destroyed and one disabled, so of the three delays just
        // the third is heard.
        Loop.Run(0.5f);
        gone.Node.Destroy();
        off.Enabled = false;
        Loop.Run(1);
        Assert.Equal("done@1", Take());
        // An owner that is destroyed, disabled or null gives null and starts nothing. Passing null
        // is not the same as leaving the argument out, which does start a delay.
        foreach (Owner? owner in (Owner?[])[gone, off, null])
        {
            Assert.Null(CoroutineContainer.DelayAction(1, () => Say("never"), owner));
            Assert.Null(CoroutineContainer.DelayRealtimeAction(1, () => Say("never"), owner));
        }
        Loop.Run(2);
        Assert.Equal("", Take());
    }

    [Fact]
    public void ARoutineCleansUpHoweverItEnds()
    {
        Owner owner = new Node().Add<Owner>();
        foreach (
            Action end in (Action[])
                [() => { }, owner.StopAllRoutines, () => throw new InvalidOperationException("meant to fail")]
        )
            owner.StartRoutine(Outer(end));
        Routine stopped = owner.StartRoutine(Outer(() => { }))!;
        // Stopping must run the finally block at once, hence "end@0". The other three are still
        // waiting at their first step and are heard in the run below.
        stopped.Stop();
        Assert.Equal("end@0", Take());
        Loop.Run(0.1f);
        // Splitting at "end" yields one piece more than there are ends, so three are counted.
        Assert.Equal(3, Take().Split("end").Length - 1);

        IEnumerator Outer(Action end)
        {
            try
            {
                yield return Inner(end);
            }
            finally
            {
                Say("end");
            }
        }
        IEnumerator Inner(Action end)
        {
            // Puts end() off to a later step, so that the routine is already waiting inside Outer
            // when it finishes, stops or fails.
            yield return null;
            end();
            yield return null;
        }
    }

    [Fact]
    public void WhoWaitsForTheLocalPlayerGoesOnWithHim()
    {
        GlobalVariables.myPlayerExists = false;
        CoroutineContainer.WaitMainPlayer(() => Say("waited"));
        Loop.Run(1);
        Node body = new("Player1");
        GlobalVariables.myPlayer = body;
        GlobalVariables.myPlayerExists = true;
        // With the player present the action runs inside the call and no routine is returned. The
        // earlier waiter looks again only when the loop runs, so it speaks second.
        Assert.Null(CoroutineContainer.WaitMainPlayer(() => Say("at once")));
        Loop.Run(1);
        Assert.Equal("at once@1 waited@1", Take());
        body.Destroy();
        Loop.Frame(0);
        // Nobody set the flag back; destroying the player's node is enough to make it read false.
        Assert.False(GlobalVariables.myPlayerExists);
        Assert.False(GlobalVariables.TryGetMyCurrentWeapon(out _));
        // These are static, so they are cleared for the tests that follow.
        GlobalVariables.myPlayer = null;
        GlobalVariables.myPlayerExists = false;
    }

    [Fact]
    public void GameWaitsAreSharedAndRealOnesAreNot()
    {
        // Game waits are shared by length, so callers must not alter them; each real wait is a
        // separate object.
        Assert.Same(Yielders.WaitForSeconds(1), Yielders.WaitForSeconds(1));
        Assert.NotSame(Yielders.WaitForSeconds(1), Yielders.WaitForSeconds(0.5f));
        Assert.NotSame(Yielders.WaitForSecondsRealtime(1), Yielders.WaitForSecondsRealtime(1));
    }
}
