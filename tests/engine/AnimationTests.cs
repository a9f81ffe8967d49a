/*
 * Tests the Animator, the ClipPlayer and the parsing of keyframes on a small figure with one
 * movable part, the Lid. The constructor builds the figure and gives its Animator the two-layer
 * Controller, and a test sets parameters or plays a state, runs frames of 0.05 and reads the
 * results. Heard collects the clip events and Notes the entries and exits of states as text, so
 * the order of calls is checked along with their number. Notes keeps its text in a static field,
 * which the constructor empties for each test.
 */
using Xunit;

public class AnimationTests : IDisposable
{
    private readonly Node _figure = new("Figure");
    private readonly Animator _animator;
    private readonly Heard _heard;

    /// <summary>
    /// The clip names its handlers as text and the Animator finds them on this component. OnStrike
    /// is private, so the lookup must find methods that aren't public too.
    /// </summary>
    private sealed class Heard : Component
    {
        public string All = "";

        private void OnStrike() => All += "strike ";

        public void OnOther() => All += "other ";
    }

    private sealed class Notes : StateBehaviour
    {
        /// <summary>
        /// Static, because the Notes object is made deep inside the Controller property and no test
        /// holds a reference to it.
        /// </summary>
        public static string All = "";

        protected internal override void OnEnter(Animator animator, int layer) => All += "in ";

        protected internal override void OnExit(Animator animator, int layer) => All += "out ";

        protected internal override void OnMachineExit(Animator animator, int layer) => All += "end ";
    }

    private sealed class Leads : Component, ILeadsHands
    {
        public int Times;
        public float Reach;

        public void OnLeadHands()
        {
            Times++;
            // Read at the moment of the call, so the test sees whether the clip's values are
            // already in place when the hands are led.
            Reach = Get<Animator>()!.GetFloat("LeftHandReach");
        }
    }

    public AnimationTests()
    {
        Notes.All = "";
        // The resting place is away from the origin, so a test can tell a clip that moves the part
        // from its rest from one that sets the place outright.
        new Node("Lid", _figure) { LocalPosition = new(0, 1, 0) };
        _heard = _figure.Add<Heard>();
        _animator = _figure.Add<Animator>(a => a.Controller = Controller);
    }

    public void Dispose()
    {
        _figure.Destroy();
        // Runs a frame after the destruction, so that work left for the next frame is done before
        // another test begins.
        Loop.Frame(0.01f);
    }

    private static AnimationClip Clip(float length, string keys, bool loops = false, params AnimationEvent[] events) =>
        new()
        {
            Name = "Clip",
            Length = length,
            Loops = loops,
            Keys = Keyframes.Parse(keys),
            Events = [.. events],
        };

    /// <summary>
    /// With an Over of 0 the change of state takes no time, so StateOf can be checked on the very
    /// next frame.
    /// </summary>
    private static Transition Way(string to, string when, float over = 0) =>
        new()
        {
            To = to,
            When = Conditions.Parse(when),
            Over = over,
        };

    /// <summary>
    /// Builds new objects on each read, so no two animators share states, and a test can assign it
    /// again to get another controller. Strike lasts 0.5, with one event inside the clip and one at
    /// its very end. It can be entered from any state once all three conditions hold.
    /// </summary>
    private static AnimatorController Controller =>
        new()
        {
            Layers =
            [
                new()
                {
                    States =
                    [
                        new() { Name = "Idle", Over = 0 },
                        new()
                        {
                            Name = "Strike",
                            Over = 0,
                            Motion = Clip(
                                0.5f,
                                "0: Lid 0 0 0 0.5: Lid 0 2 0",
                                false,
                                new() { Time = 0.2f, Method = "OnStrike" },
                                new() { Time = 0.5f, Method = "OnOther" }
                            ),
                            Transitions = [Way("Idle", "done")],
                            Behaviours = [new Notes()],
                        },
                    ],
                    Any = [Way("Strike", "Go, !Tired, speed > 0.5")],
                },
                new() { States = [new() { Name = "Idle" }] },
            ],
        };

    private static void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
            Loop.Frame(0.05f);
    }

    [Fact]
    public void ATriggerWaitsForItsStateAndIsSpentByIt()
    {
        _animator.SetBool("Tired", true);
        _animator.SetFloat("speed", 1);
        _animator.SetTrigger("Go");
        Run(2);
        // Tired blocks the way, and the trigger must stay set while it waits. It is spent when the
        // state is entered.
        Assert.Equal(("Idle", true), (_animator.StateOf(0), _animator.IsTriggerSet(Animator.Hash("Go"))));
        _animator.SetBool("Tired", false);
        Run(1);
        Assert.Equal(("Strike", false), (_animator.StateOf(0), _animator.IsTriggerSet("Go")));
        // 12 frames make 0.6, which is past the clip's 0.5, so both events have come and the way
        // back to Idle has been taken.
        Run(12);
        Assert.Equal(("Idle", "strike other ", "in out "), (_animator.StateOf(0), _heard.All, Notes.All));
    }

    [Fact]
    public void AnEventComesOnceHoweverLongAFrameIs()
    {
        _animator.Play("Strike", 0);
        // One frame six times as long as the clip must still bring each event, in order and once.
        Loop.Frame(3);
        Run(3);
        Assert.Equal("strike other ", _heard.All);
        // The start is a share of the clip: 0.8 of 0.5 is 0.4. That is past the first event at
        // 0.2, so only the one at the end is heard again.
        _animator.Play("Strike", 0, 0.8f);
        Run(4);
        Assert.Equal("strike other other ", _heard.All);
    }

    [Fact]
    public void AStateTakesTheSecondsThatItsParameterSays()
    {
        _animator.Controller = new()
        {
            Layers =
            [
                new()
                {
                    States =
                    [
                        new() { Name = "Idle" },
                        new()
                        {
                            Name = "Reload",
                            Over = 0,
                            Lasts = "Time",
                            Motion = Clip(0.5f, "0: Lid 0 0 0 0.5: Lid 0 2 0"),
                            Transitions = [Way("Idle", "done")],
                        },
                    ],
                },
            ],
        };
        // A parameter of 0 means the clip's own length, 0.5 or 10 frames. Otherwise the state
        // lasts as long as the parameter says, so 1 takes 20 frames and 0.25 takes 5.
        foreach ((float seconds, int frames) in new[] { (0f, 10), (1f, 20), (0.25f, 5) })
        {
            _animator.SetFloat("Time", seconds);
            _animator.Play("Reload");
            // Checked one frame before the end and one after it, which leaves room for rounding in
            // the sum of the frame times.
            Run(frames - 1);
            Assert.Equal("Reload", _animator.StateOf(0));
            Run(2);
            Assert.Equal("Idle", _animator.StateOf(0));
        }
    }

    [Fact]
    public void AnotherControllerBeginsAnewAndKeepsTheParameters()
    {
        _animator.SetFloat("speed", 0.7f);
        _animator.Play("Strike");
        _animator.Enabled = false;
        _animator.Controller = Controller;
        _animator.Enabled = true;
        // The old state machine ends without leaving its state, so Notes reads end and no out. The
        // parameter speed belongs to the Animator and survives the change.
        Assert.Equal(("Idle", 0.7f, "in end "), (_animator.StateOf(0), _animator.GetFloat("speed"), Notes.All));
    }

    [Fact]
    public void PartsOfAThingMoveFromWhereTheyRest()
    {
        _animator.Play("Strike", 0, 0.5f);
        Run(1);
        // The clip starts at 0.25 with the Lid raised by 1 from its rest at 1. A frame of 0.05
        // brings it to at most 2.2, so a clip that ignored the rest would fall below the range.
        Assert.InRange(_figure.Find("Lid")!.LocalPosition.Y, 2.0f, 2.4f);
        Run(20);
        Assert.Equal(new Vector3(0, 1, 0), _figure.Find("Lid")!.LocalPosition);
    }

    [Fact]
    public void HandsAreLedOncePerFrameAndReachTheirGoal()
    {
        var man = new Node("Man", _figure);
        Leads leads = man.Add<Leads>();
        man.Add<Humanoid>();
        Animator animator = man.Add<Animator>(a =>
            a.Controller = new()
            {
                Layers = [new() { States = [new() { Name = "Hold", Motion = Clip(1, "0: Reach 1", true) }] }],
            }
        );
        Vector3 goal = new(-0.1f, 1.3f, 0.3f);
        animator.SetHandWeight(Hand.Left, 1, 1);
        animator.SetHandGoal(Hand.Left, goal, Quaternion.Identity);
        // Building the man may already have led the hands, so the count starts again here.
        leads.Times = 0;
        Run(5);
        // Nothing in the test sets LeftHandReach directly. The 1 has to come from the Reach key of
        // the clip, before OnLeadHands is called.
        Assert.Equal((5, 1f), (leads.Times, leads.Reach));
        Assert.True(Vector3.Distance(goal, man.Find("HandLeft")!.Position) < 0.01f);
    }

    [Fact]
    public void AClipPlayerGoesBackToRestAtItsEnd()
    {
        ClipPlayer player = _figure.Add<ClipPlayer>(p =>
            p.Clips = [Clip(0.4f, "0: Lid 0 0 0 0.1: Lid 0 0 -1 LidTurn 0 0 0 0.4: Lid 0 0 -1 LidTurn 0 90 0")]
        );
        // Otherwise the Animator and the ClipPlayer would both move the Lid.
        _animator.Enabled = false;
        Node lid = _figure.Find("Lid")!;
        Assert.False(player.Play("reload"));
        Assert.True(player.Play("Clip"));
        player["Clip"]!.Speed = 2;
        // At double speed 3 frames of 0.05 make 0.3 of clip time, where Z holds at -1. Two more
        // bring it to 0.5, past the end at 0.4, and the Lid returns to its resting place and turn.
        Run(3);
        Assert.Equal(-1, lid.LocalPosition.Z, 0.01);
        Run(2);
        Assert.Equal(
            (false, new Vector3(0, 1, 0), Quaternion.Identity),
            (player.IsPlaying, lid.LocalPosition, lid.LocalRotation)
        );
    }

    /// <summary>
    /// The four mistakes are a part before any time, a fourth number where the Lid takes three, a
    /// time that goes back from 0.5 to 0.2, and a comma in place of the decimal point.
    /// </summary>
    [Theory]
    [InlineData("Lid 0 0 0", "before the first moment")]
    [InlineData("0: Lid 0 0 0 0", "belongs to nothing")]
    [InlineData("0.5: Lid 0 0.2: Lid 1", "must come after")]
    [InlineData("0: Lid 1,5", "is no number")]
    public void AMistakeInAClipIsNamed(string keys, string problem)
    {
        Assert.Contains(problem, Assert.Throws<FormatException>(() => Keyframes.Parse(keys)).Message);
    }
}
