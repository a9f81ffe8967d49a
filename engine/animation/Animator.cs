/*
 * Advances the layers of an AnimatorController and turns them into one pose for the figure's Rig.
 * StepAll steps the enabled animators; a Step measures the node's movement, moves each layer on in
 * time with its events and transitions, clears the spent triggers and, unless the figure is
 * culled, calls Show to blend the layers and apply them. Begin makes a Player per layer and Leave
 * takes leave of the current states, around enabling, disabling and a change of controller. Events
 * and behaviours can call back into the animator in the middle of a step, so the loops check again
 * afterwards.
 */
using System.Numerics;

namespace Engine;

/// <summary>Plays a controller's state machine on the figure below its node.</summary>
public sealed class Animator : Component
{
    /// <summary>
    /// What one layer is doing at present. Begin makes new objects, so a changed reference shows
    /// that the machine was restarted.
    /// </summary>
    private sealed class Player
    {
        public required AnimatorLayer Layer;
        public AnimatorState? State;
        public float Weight;
        /// <summary>
        /// Seconds in the current state, scaled by Speed and the state's pace. It isn't wrapped
        /// here: a looping clip does that when it is written.
        /// </summary>
        public float Time;
        /// <summary>
        /// Seconds since the state was entered, scaled by Speed but not by the state's pace.
        /// </summary>
        public float Fade;
        public float FadeLength;
        public readonly Pose Now = new();
        /// <summary>
        /// What the layer showed when its current state was entered; mixed in until Fade reaches
        /// FadeLength.
        /// </summary>
        public readonly Pose Before = new();
    }

    private static readonly List<Animator> All = [];

    internal static void StepAll()
    {
        // Goes by index because a step can enable or disable animators, and changing the list
        // would make a foreach throw.
        for (int i = 0; i < All.Count; i++)
            All[i].Step(Clock.Delta);
    }

    /// <summary>
    /// Floats, ints, bools and triggers share this one table as floats, and a parameter that was
    /// never set reads as 0. Whole numbers beyond 16,777,216 may be rounded.
    /// </summary>
    private readonly Dictionary<int, float> _values = [];

    /// <summary>The parameters that are triggers: each stays set until a transition consumes it.</summary>
    private readonly HashSet<int> _triggers = [];
    /// <summary>
    /// Triggers used by transitions in this step. They are set to 0 after the last layer, so that
    /// one trigger can move several layers in the same frame.
    /// </summary>
    private readonly List<int> _spent = [];
    private Player[] _players = [];
    private readonly Pose _pose = new();
    private AnimatorController? _controller;
    private Rig? _rig;
    private List<ILeadsHands>? _leaders;
    private MeshRenderer[]? _renderers;
    private bool _posed;

    internal Calls Calls => field ??= new(Node);

    // ---- what it shows

    /// <summary>
    /// The state machine to play. Changing it keeps the parameters and restarts every layer in its first state.
    /// </summary>
    public AnimatorController? Controller
    {
        get => _controller;
        set
        {
            if (_controller == value)
                return;
            // Must come before the fields change, since it tells the behaviours of the old states.
            // An animator that isn't running just stores the controller, and OnEnable begins it.
            Leave();
            _controller = value;
            _players = [];
            if (IsRunning)
                Begin();
        }
    }
    public float Speed = 1;
    public AnimatorCulling Culling;

    /// <summary>Has no effect: no clip moves the animator's own node.</summary>
    public bool RootMotion;

    /// <summary>The clips of its controller.</summary>
    public IReadOnlyList<AnimationClip> Clips => _controller?.Clips ?? [];

    // ---- parameters

    /// <summary>The id of a parameter name, the same in every animator.</summary>
    public static int Hash(string name)
    {
        // FNV-1a over the UTF-16 units of the name. The product wraps around, and the id may be
        // negative. Unlike string.GetHashCode it gives the same value in every process.
        uint hash = 2166136261;
        foreach (char letter in name)
            hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }

    internal float Get(int parameter) => _values.GetValueOrDefault(parameter);

    public float GetFloat(int parameter) => Get(parameter);

    public void SetFloat(int parameter, float value) => _values[parameter] = value;

    /// <summary>
    /// Cuts off the fraction: 2.9 gives 2.
    /// </summary>
    public int GetInt(int parameter) => (int)Get(parameter);

    public void SetInt(int parameter, int value) => _values[parameter] = value;

    public bool GetBool(int parameter) => Get(parameter) != 0;

    public void SetBool(int parameter, bool value) => _values[parameter] = value ? 1 : 0;

    /// <summary>Sets a trigger, which stays set until a transition consumes it.</summary>
    public void SetTrigger(int parameter)
    {
        // Marks the id as a trigger for good; whether it is set at the moment is told by its
        // value, which is all that ResetTrigger clears.
        _triggers.Add(parameter);
        _values[parameter] = 1;
    }

    public void ResetTrigger(int parameter) => _values[parameter] = 0;

    public bool IsTriggerSet(int parameter) => Get(parameter) != 0;

    public float GetFloat(string name) => Get(Hash(name));

    public void SetFloat(string name, float value) => SetFloat(Hash(name), value);

    public void SetInt(string name, int value) => SetInt(Hash(name), value);

    public bool GetBool(string name) => GetBool(Hash(name));

    public void SetBool(string name, bool value) => SetBool(Hash(name), value);

    public void SetTrigger(string name) => SetTrigger(Hash(name));

    public void ResetTrigger(string name) => ResetTrigger(Hash(name));

    public bool IsTriggerSet(string name) => IsTriggerSet(Hash(name));

    internal bool IsTrigger(int parameter, bool spend)
    {
        // Tells whether the id has ever been set as a trigger, not whether it is set now.
        if (!_triggers.Contains(parameter))
            return false;
        if (spend)
            _spent.Add(parameter);
        return true;
    }

    // ---- states

    /// <summary>
    /// Starts a state by name, by default on the first layer that has it. <c>time</c> runs from 0 (start) to 1 (end).
    /// </summary>
    public void Play(string state, int layer = -1, float time = 0)
    {
        // Allows a call before the animator is enabled: the Begin in OnEnable then finds the
        // players made and keeps the state chosen here.
        if (_players.Length == 0)
            Begin();
        // With -1 the layers are searched in order and the first that has the state wins; with 1
        // just layer 1 is looked at. A layer beyond the last gives no round at all and ends in the
        // warning.
        for (int i = Math.Max(layer, 0); i < (layer < 0 ? _players.Length : Math.Min(layer + 1, _players.Length)); i++)
            if (Named(_players[i].Layer.States, state) is { } found)
            {
                Enter(i, found, found.Over);
                // Set after Enter, which puts the time back to 0. Half of a 2 s clip is 1 s; a
                // looping clip has a duration of 0 and starts at its beginning whatever is asked.
                _players[i].Time = time * (found.Motion?.Duration ?? 0);
                return;
            }
        if (_controller is not null)
            Log.Warning($"{_controller.Name} has no state \"{state}\"{(layer < 0 ? "" : $" on layer {layer}")}");
    }

    /// <summary>The name of the state that a layer is in.</summary>
    public string StateOf(int layer) => layer < _players.Length ? _players[layer].State?.Name ?? "" : "";

    public void SetLayerWeight(int layer, float weight)
    {
        if (layer >= 0 && layer < _players.Length)
            _players[layer].Weight = weight;
    }

    private void Begin()
    {
        // A second call does nothing, so the running states aren't lost.
        if (_controller is null || _players.Length > 0)
            return;
        _players = [.. _controller.All.Select(layer => new Player { Layer = layer, Weight = layer.Weight })];
        // The players all exist before the first state is entered, so a behaviour can already
        // reach the other layers. A layer without states keeps a null state and is passed over by
        // Step and Show.
        for (int i = 0; i < _players.Length; i++)
            if (_players[i].Layer.States is [var first, ..])
                Enter(i, first, 0);
    }

    private void Leave()
    {
        for (int i = 0; i < _players.Length; i++)
            if (_players[i].State is { } state)
                foreach (StateBehaviour behaviour in state.Behaviours)
                    behaviour.OnMachineExit(this, i);
    }

    private void Enter(int layer, AnimatorState state, float over)
    {
        Player player = _players[layer];
        if (player.State is { } last)
            foreach (StateBehaviour behaviour in last.Behaviours)
                behaviour.OnExit(this, layer);
        // Taken before Now is written for the new state. During a fade Now holds the mixture last
        // shown, so a fade that is interrupted goes on from there without a jump.
        player.Before.Take(player.Now);
        player.State = state;
        player.Time = 0;
        player.Fade = 0;
        player.FadeLength = over;
        // Comes last, so that a behaviour that changes the state again finds this one fully
        // entered.
        foreach (StateBehaviour behaviour in state.Behaviours)
            behaviour.OnEnter(this, layer);
    }

    // ---- hands and look

    internal readonly Vector3[] HandPlace = new Vector3[2];
    internal readonly Quaternion[] HandTurn = [Quaternion.Identity, Quaternion.Identity];
    internal readonly float[] HandPlaceWeight = new float[2];
    internal readonly float[] HandTurnWeight = new float[2];
    internal Vector3 LookAt;
    internal float LookWeight;

    /// <summary>
    /// Sets how strongly a hand follows its IK goal: 0 leaves it to the clips, 1 follows the goal fully.
    /// </summary>
    public void SetHandWeight(Hand hand, float position, float rotation)
    {
        HandPlaceWeight[(int)hand] = position;
        HandTurnWeight[(int)hand] = rotation;
    }

    /// <summary>Sets a hand's IK goal, in world space.</summary>
    public void SetHandGoal(Hand hand, Vector3 position, Quaternion rotation)
    {
        HandPlace[(int)hand] = position;
        HandTurn[(int)hand] = rotation;
    }

    public void SetLookWeight(float weight) => LookWeight = weight;

    public void SetLookPosition(Vector3 position) => LookAt = position;

    // ---- frames

    /// <summary>The node's smoothed velocity in its local space.</summary>
    internal Vector3 Velocity { get; private set; }

    /// <summary>
    /// Walk cycles (two steps each) completed so far. <c>Stride</c> is the length of one at the current speed.
    /// </summary>
    internal float Steps { get; private set; }
    /// <summary>
    /// 0.85 at rest and 1.75 at a speed of 3. It can't be 0, so Measure may divide by it.
    /// </summary>
    internal float Stride => 0.85f + 0.30f * new Vector2(Velocity.X, Velocity.Z).Length();

    /// <summary>Blend weight of the airborne pose, 0 to 1. <c>Landing</c> is that of the landing pose.</summary>
    internal float Air { get; private set; }
    /// <summary>
    /// Smooths the ends of the linear _landing and scales by the force of the impact: halfway, 0.5
    /// * 0.5 * (3 - 1) gives 0.5 of _landed.
    /// </summary>
    internal float Landing => _landing * _landing * (3 - 2 * _landing) * _landed;
    private float _landing;
    private float _landed;
    /// <summary>
    /// Seconds of nearly no vertical speed while flying.
    /// </summary>
    private float _still;
    private float _climb;
    private bool _flies;
    private Vector3 _lastPlace;

    /// <summary>Extra ground velocity, for previewing a gait on the spot.</summary>
    internal Vector3 Treadmill;

    protected override void OnEnable()
    {
        All.Add(this);
        // Otherwise a move made while disabled would count as walking.
        _lastPlace = Node.Position;
        _posed = false;
        Begin();
        // Shows a first pose at once instead of at the next StepAll. With 0 seconds no movement is
        // measured, and as _posed is false, culling can't prevent it.
        Step(0);
    }

    protected override void OnDisable()
    {
        All.Remove(this);
        Leave();
        // The next OnEnable thus starts in the first states; the parameters are kept.
        _players = [];
    }

    private void Measure(float seconds)
    {
        Vector3 place = Node.Position,
            way = place - _lastPlace + Treadmill * seconds;
        // Stored before the early return, so that a jump of more than 2 units spoils a single step
        // and not the following ones as well.
        _lastPlace = place;
        if (seconds <= 0 || way.LengthSquared() > 4)
            return; // the figure was put elsewhere; it didn't walk there
        Vector3 velocity = Vector3.Transform(way / seconds, Quaternion.Inverse(Node.Rotation));
        // Goes a fifth of the way in a step of 1/60 s; the limit of 1 keeps a long frame from
        // overshooting.
        Velocity = Vector3.Lerp(Velocity, velocity, Math.Min(seconds * 12, 1));
        Steps += new Vector2(Velocity.X, Velocity.Z).Length() * seconds / Stride;
        // Stairs are climbed more slowly than one jumps or falls. A fall that stops is a landing, a jump's top isn't.
        float climb = MathF.Abs(velocity.Y);
        // Rising at 3 while running at 4 is a slope, as 3 is less than 3.6; rising at 3 on the
        // spot is a jump.
        bool jumpsOrFalls = climb > 2.6f && climb > new Vector2(velocity.X, velocity.Z).Length() * 0.9f;
        bool fallHasStopped = _climb < -1.5f && velocity.Y > -0.5f;
        if (jumpsOrFalls)
        {
            _flies = true;
            _still = 0;
            // Renewed in each step of the flight, so the last one counts: falling at 3 gives 0.5,
            // at 6 or more 1, and rising gives the least, 0.3.
            _landed = Math.Clamp(-velocity.Y / 6, 0.3f, 1);
        }
        else if (_flies && (fallHasStopped || (_still += climb < 0.5f ? seconds : -_still) > 0.11f))
        {
            // Reached at once when a fall has stopped, otherwise after more than 0.11 s of
            // vertical speed below 0.5. A faster step adds -_still, which starts the count again,
            // so the short rest at a jump's top doesn't end the flight.
            _flies = false;
            _landing = 1;
        }
        _climb = velocity.Y;
        // The landing pose fades out within 0.2 s.
        _landing = Math.Max(_landing - seconds * 5, 0);
        Air = Math.Clamp(Air + (_flies ? seconds : -seconds) * 9, 0, 1);
    }

    private void Step(float seconds)
    {
        Measure(seconds);
        // An event or behaviour may disable the animator, which also empties _players. Speed
        // scales the layers but not the measured movement.
        for (int i = 0; i < _players.Length && IsRunning; i++)
            Step(i, seconds * Speed);
        foreach (int parameter in _spent)
            _values[parameter] = 0;
        _spent.Clear();
        // A culled figure has still moved on in time, events and transitions; just the pose is
        // left out.
        if (!IsRunning || _players.Length == 0 || IsCulled())
            return;
        _posed = true;
        Show();
    }

    private void Step(int layer, float seconds)
    {
        Player player = _players[layer];
        if (player.State is not { } state)
            return;
        float duration = state.Motion?.Duration ?? 0,
            before = player.Time;
        player.Time += seconds * state.Pace(this, duration);
        player.Fade += seconds;
        state.Motion?.Raise(this, before, player.Time);
        // The player is compared, too, because disabling or a new controller replaces it.
        // Following the old state's transitions would then move a machine that is gone.
        if (player.State != state || _players.Length <= layer || _players[layer] != player)
            return; // an event has already changed the state
        // Transitions from any state go before the state's own, and within a list the first that
        // fits is taken.
        if ((Next(player.Layer.Any, player, duration) ?? Next(state.Transitions, player, duration)) is not { } way)
            return;
        // Spent here and not while searching, so that transitions that are merely tested leave
        // their triggers set.
        way.When.Use(this, spend: true);
        if (Named(player.Layer.States, way.To) is { } next)
            Enter(layer, next, way.Over);
        else
            Log.Warning($"{_controller?.Name}: there is no state \"{way.To}\"");
    }

    private static AnimatorState? Named(List<AnimatorState> states, string name)
    {
        foreach (AnimatorState state in states)
            if (state.Name == name)
                return state;
        return null;
    }

    private Transition? Next(List<Transition> ways, Player player, float duration)
    {
        foreach (Transition way in ways)
        {
            // True early enough for the fade to end with the clip: 2 s with an Over of 0.25 is
            // done from 1.75 s. With a duration of 0, as looping clips have, it stays false.
            bool isDone = duration > 0 && player.Time >= duration - way.Over;
            if (!way.When.Hold(this, isDone))
                continue;
            // A way back into the current state needs a trigger. With a condition that merely
            // stays true it would start the state anew in each frame.
            if (way.To != player.State!.Name || way.When.Use(this, spend: false))
                return way;
        }
        return null;
    }

    private bool IsCulled() => _posed && Culling == AnimatorCulling.Completely && !IsSeen();

    private bool IsSeen()
    {
        // Gathered once, with the inactive ones, so that a renderer switched on later counts.
        _renderers ??= [.. Node.GetAllBelow<MeshRenderer>(inactive: true)];
        foreach (MeshRenderer renderer in _renderers)
            if (renderer.IsVisible)
                return true;
        return false;
    }

    private void Show()
    {
        _pose.Clear();
        foreach (Player player in _players)
        {
            if (player.State is null)
                continue;
            // A clip leaves channels without keys as they are, so the last frame's values would
            // otherwise remain.
            player.Now.Clear();
            player.State.Motion?.Write(this, player.Now, player.Time);
            if (player.Fade < player.FadeLength)
            {
                // Rises quickly and then slows down: halfway through the fade the factor is 1 -
                // 0.5 * 0.5 = 0.75. The condition above also keeps a fade length of 0 from being
                // divided by.
                float part = player.Fade / player.FadeLength,
                    rest = 1 - part;
                player.Now.Mix(player.Before, 1 - rest * rest);
            }
            if (player.Weight > 0)
                _pose.Cover(player.Now, player.Weight, player.Layer.Adds);
        }
        // Looked up at the first pose and then kept; a figure without a rig gets a NodeRig.
        _rig ??= Node.GetBelow<Rig>(inactive: true) ?? Node.Add<NodeRig>();
        _rig.WriteParameters(this, _pose);
        if (_leaders is null)
        {
            _leaders = [];
            foreach (Component component in Node.Components)
                if (component is ILeadsHands leader)
                    _leaders.Add(leader);
        }
        // Called between writing the pose and applying it, so that hand goals and weights set here
        // already count in this frame.
        foreach (ILeadsHands leader in _leaders)
            leader.OnLeadHands();
        _rig.Apply(this, _pose);
    }
}
