/*
 * Checks when components, routines and awaited tasks get their turn, and how nodes place
 * themselves under a parent. Tellers write their calls into the shared list Heard, and Take reads
 * and empties it, so an assertion sees only what came since the one before. Time moves only when a
 * test runs the Loop, and destroyed nodes need one more frame to be gone.
 */
using Xunit;

public class LifeCycleTests
{
    /// <summary>
    /// Static, so that tellers on different nodes write into one list and their order can be
    /// compared; the constructor empties it before each test.
    /// </summary>
    private static readonly List<string> Heard = [];

    private sealed class Teller : Component
    {
        public string Word = "";

        private void Say(string what) => Heard.Add($"{Word}.{what}");

        protected override void OnWake() => Say("wake");

        protected override void OnEnable() => Say("enable");

        protected override void OnStart() => Say("start");

        protected override void OnFixedStep() => Say("step");

        protected override void OnFrame() => Say("frame");

        protected override void OnLateFrame() => Say("late");

        protected override void OnDisable() => Say("disable");

        protected override void OnDestroy() => Say("destroy");
    }

    public LifeCycleTests()
    {
        Tasks.Enter();
        Heard.Clear();
    }

    private static string Take()
    {
        string all = string.Join(' ', Heard);
        Heard.Clear();
        return all;
    }

    /// <summary>
    /// The word is set in the callback of Add, which runs before OnWake; set afterwards, the first
    /// entry would be ".wake".
    /// </summary>
    private static Teller AddTeller(string word, Node? parent = null) =>
        new Node(word, parent).Add<Teller>(t => t.Word = word);

    [Fact]
    public void EverythingComesInItsOrder()
    {
        Teller top = AddTeller("a");
        Teller below = AddTeller("b", top.Node);
        Assert.Equal("a.wake a.enable b.wake b.enable", Take());
        // A frame as long as a fixed step brings one OnFixedStep. The frames of length 0 further
        // down bring none, so "step" is missing from their results.
        Loop.Frame(Clock.FixedStep);
        Assert.Equal("a.start b.start a.step b.step a.frame b.frame a.late b.late", Take());
        below.Enabled = false;
        Loop.Frame(0);
        Assert.Equal("b.disable a.frame a.late", Take());
        // Switching takes effect at once, without a frame, and parents come before children.
        // OnStart is not repeated when a component is enabled again.
        below.Enabled = true;
        top.Node.Active = false;
        Assert.Equal("b.enable a.disable b.disable", Take());
        top.Node.Active = true;
        Loop.Frame(0);
        Assert.Equal("a.enable b.enable a.frame b.frame a.late b.late", Take());
        // Destroy only marks the node: it lives through one more frame, hears its frame calls and
        // is then taken down.
        top.Node.Destroy();
        Assert.Equal("", Take());
        Assert.True(below.IsAlive());
        Loop.Frame(0);
        // Both sides are sorted, so this checks which calls come and how many, but not their
        // order.
        Assert.Equal(
            "a.frame b.frame a.late b.late a.disable b.disable b.destroy a.destroy".Split(' ').Order(),
            Take().Split(' ').Order()
        );
        // The variables still hold their objects; comparing a destroyed component or node with
        // null gives true all the same.
        Assert.True(below == null && !top.Node.IsAlive() && top.Node == null);
    }

    [Fact]
    public void AnInactiveNodeWakesWhenItIsFirstActivated()
    {
        // The node is made inactive before the teller is added, so even waking has to wait for the
        // activation.
        var node = new Node("sleeper") { Active = false };
        node.Add<Teller>(t => t.Word = "s");
        Loop.Frame(0);
        Assert.Equal("", Take());
        node.Active = true;
        Assert.Equal("s.wake s.enable", Take());
        node.Destroy();
        Loop.Frame(0);
    }

    [Fact]
    public void WaitsEndWhenTheyShould()
    {
        Teller host = AddTeller("h");
        Loop.Frame(0);
        var log = new List<string>();
        int start = Clock.Frames;
        // Stamps an entry with the number of frames since the start, which turns the waiting times
        // into exact numbers.
        void Note(string what) => log.Add($"{what}@{Clock.Frames - start}");
        IEnumerator Steps()
        {
            Note("at once");
            yield return null;
            Note("frame");
            yield return Inner();
            yield return new WaitSeconds(0.1f);
            Note("seconds");
            yield return new WaitEndOfFrame();
            Note("end");
            yield return new WaitUntil(() => Clock.Frames - start >= 12);
            Note("until");
        }
        IEnumerator Inner()
        {
            Note("inner");
            yield return null;
        }
        // The routine runs to its first yield inside StartRoutine, hence "at once@0". Inner takes
        // it to frame 2, and 0.1 seconds at 0.02 a frame are five more, hence "seconds@7".
        Routine? routine = host.StartRoutine(Steps());
        host.Enabled = false; // its routines go on
        for (int i = 0; i < 15; i++)
            Loop.Frame(0.02f);
        Assert.Equal(["at once@0", "frame@1", "inner@1", "seconds@7", "end@7", "until@12"], log);
        Assert.True(routine!.IsDone);
        // A disabled component keeps its running routines but is refused a new one. Deactivating
        // the node, as below, ends even a routine that would never finish.
        Assert.Null(host.StartRoutine(Steps()));

        host.Enabled = true;
        Routine? endless = host.StartRoutine(Endless());
        host.Node.Active = false;
        Assert.True(endless!.IsDone);
        host.Node.Destroy();
        Loop.Frame(0);
        static IEnumerator Endless()
        {
            while (true)
                yield return null;
        }
    }

    [Fact]
    public async Task AwaitedTasksGoOnOnTheMainThread()
    {
        int thread = Environment.CurrentManagedThreadId,
            at = 0;
        async Task Wait()
        {
            await Tasks.Delay(100);
            // Task.Run sleeps on a pool thread; the thread number is taken after this await to
            // show that the method came back from there.
            await Tasks.Outside(Task.Run(() => Thread.Sleep(20)));
            at = Environment.CurrentManagedThreadId;
        }
        Task task = Wait();
        Assert.True(Loop.RunUntil(() => task.IsCompleted, 5));
        // The task is complete by now; awaiting it passes on any exception thrown in Wait.
        await task;
        Assert.Equal(thread, at);
    }

    [Fact]
    public void PlacesFollowTheirParents()
    {
        var top = new Node("top")
        {
            LocalPosition = new(1, 0, 0),
            LocalEuler = new(0, 90, 0),
            LocalScale = new(2),
        };
        var below = new Node("below", top) { LocalPosition = new(0, 0, 1) };
        // The child's (0, 0, 1) is doubled by the scale, turned by 90 degrees to (2, 0, 0) and
        // moved by (1, 0, 0), which gives (3, 0, 0).
        Assert.True(Vector3.Distance(new(3, 0, 0), below.Position) < 1e-4);
        Assert.True(Vector3.Distance(Vector3.UnitX, below.Forward) < 1e-4);
        // Leaving the parent keeps the place in the world, so the former world position and scale
        // become the local ones.
        below.SetParent(null);
        Assert.True(Vector3.Distance(new(3, 0, 0), below.LocalPosition) < 1e-4 && below.Scale == new Vector3(2));
        below.Euler = new(30, 200, 10);
        Assert.True(Vector3.Distance(new(30, 200, 10), below.Euler) < 1e-2 && below.Forward.Y < 0);
        top.Destroy();
        below.Destroy();
        Loop.Frame(0);
    }
}
