using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>Behaviour and data on a node. Only the per-frame callbacks that a class overrides are called.</summary>
public abstract class Component : Entity
{
    [Flags]
    internal enum Hears
    {
        None,
        Frame = 1,
        LateFrame = 2,
        FixedStep = 4,
    }

    private static readonly Dictionary<Type, Hears> HearsOf = [];

    private bool _enabled = true;
    private bool _awake;
    private bool _started;
    internal bool WaitsForStart;
    internal readonly int[] Slots = [-1, -1, -1];
    private CancellationTokenSource? _end;

    public Node Node
    {
        get;
        internal set
        {
            field = value;
            OnAttach();
        }
    } = null!;

    /// <summary>Called when the component is attached to its node, which may still be inactive.</summary>
    internal virtual void OnAttach() { }

    /// <summary>The template entry that this component was made from; null if code added it.</summary>
    internal ComponentSource? Source = null;

    /// <summary>A disabled component gets no callbacks, but its routines keep running.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            if (Node is not null)
            {
                Refresh();
                if (Node.Rect is not null)
                    UiSystem.Changed = true;
            }
        }
    }

    /// <summary>Whether the component is enabled and its node active, so that it gets its callbacks.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Called once, when the node first becomes active, inside the call that activated it.</summary>
    protected virtual void OnWake() { }

    protected virtual void OnEnable() { }

    /// <summary>Called once, before the component's first frame and first fixed step.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnFrame() { }

    /// <summary>Called every frame, after animation and before drawing.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnFixedStep() { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    /// <summary>
    /// Called when this node or its body begins to overlap <c>other</c> and one of the two is a trigger.
    /// <c>OnTriggerStay</c> follows in every fixed step, and <c>OnTriggerExit</c> once at the end.
    /// </summary>
    protected internal virtual void OnTriggerEnter(Collider other) { }

    protected internal virtual void OnTriggerStay(Collider other) { }

    protected internal virtual void OnTriggerExit(Collider other) { }

    /// <summary>
    /// Called when two solid colliders begin to touch, at least one dynamic. <c>speed</c> is relative, in m/s.
    /// </summary>
    protected internal virtual void OnCollision(Collider other, float speed) { }

    /// <summary>Called when the application is minimised or hidden (true), or restored (false).</summary>
    protected virtual void OnPause(bool paused) { }

    protected virtual void OnFocus(bool focused) { }

    protected virtual void OnQuit() { }

    internal void HearPause(bool paused) => Call(() => OnPause(paused));

    internal void HearFocus(bool focused) => Call(() => OnFocus(focused));

    internal void HearQuit() => Call(Moment.Quit);

    internal void Refresh()
    {
        bool active = Node.ActiveInScene;
        if (active && !_awake)
        {
            _awake = true;
            Call(Moment.Wake);
        }
        bool works = active && _enabled && !Destroyed && Node.ActiveInScene;
        if (works != IsRunning)
        {
            IsRunning = works;
            if (works)
            {
                Register(true);
                Call(Moment.Enable);
            }
            else
            {
                Register(false);
                Routine.StopBound(this);
                Call(Moment.Disable);
            }
        }
        if (!Node.ActiveInScene)
            StopAllRoutines();
    }

    private void Register(bool on)
    {
        if (!HearsOf.TryGetValue(GetType(), out Hears hears))
            HearsOf[GetType()] = hears = What(GetType());
        for (int phase = 0; phase < 3; phase++)
            if (((int)hears & 1 << phase) != 0)
                Loop.Phases[phase].Set(this, on);
        if (on && !_started && !WaitsForStart)
        {
            WaitsForStart = true;
            Loop.Starting.Add(this);
        }
    }

    private static Hears What(Type type)
    {
        bool Has(string name) =>
            type.GetMethod(
                name,
                BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public,
                []
            )!.DeclaringType != typeof(Component);
        return (Has(nameof(OnFrame)) ? Hears.Frame : 0)
            | (Has(nameof(OnLateFrame)) ? Hears.LateFrame : 0)
            | (Has(nameof(OnFixedStep)) ? Hears.FixedStep : 0);
    }

    internal void Start()
    {
        WaitsForStart = false;
        if (!IsRunning || _started)
            return;
        _started = true;
        Call(Moment.Start);
    }

    internal void RunPhase(int phase)
    {
        if (!_started)
            return;
        try
        {
            if (phase == 0)
                OnFrame();
            else if (phase == 1)
                OnLateFrame();
            else
                OnFixedStep();
        }
        catch (Exception failure)
        {
            Log.Failure(failure, this);
        }
    }

    private enum Moment
    {
        Wake,
        Enable,
        Start,
        Disable,
        Destroy,
        Quit,
    }

    /// <summary>A fault in one component must not stop the others.</summary>
    private void Call(Moment moment)
    {
        try
        {
            switch (moment)
            {
                case Moment.Wake:
                    OnWake();
                    break;
                case Moment.Enable:
                    OnEnable();
                    break;
                case Moment.Start:
                    OnStart();
                    break;
                case Moment.Disable:
                    OnDisable();
                    break;
                case Moment.Destroy:
                    OnDestroy();
                    break;
                case Moment.Quit:
                    OnQuit();
                    break;
            }
        }
        catch (Exception failure)
        {
            Log.Failure(failure, this);
        }
    }

    private void Call(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception failure)
        {
            Log.Failure(failure, this);
        }
    }

    public T? Get<T>()
        where T : class => Node.Get<T>();

    /// <summary>
    /// Starts a coroutine and runs it up to its first wait. Null if the component is disabled or its node inactive.
    /// </summary>
    public Routine? StartRoutine(IEnumerator steps) => StartRoutine(steps, endsWhenDisabled: false);

    /// <summary>Starts a coroutine that ends when the component is disabled, too.</summary>
    public Routine? StartBoundRoutine(IEnumerator steps) => StartRoutine(steps, endsWhenDisabled: true);

    private Routine? StartRoutine(IEnumerator steps, bool endsWhenDisabled)
    {
        bool isGone = Destroyed || Node is null;
        if (isGone || !Node!.ActiveInScene || !_enabled)
        {
            Log.Warning($"{GetType().Name} is switched off or gone: its routine doesn't start");
            return null;
        }
        return Routine.Start(this, steps, endsWhenDisabled);
    }

    /// <summary>Stops a coroutine. Does nothing if it is null or has ended.</summary>
    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines()
    {
        while (FirstRoutine is { } routine)
            routine.Stop();
    }

    internal Routine? FirstRoutine;

    /// <summary>
    /// Calls <c>action</c> after so many game seconds, even if disabled by then. Destroying the component cancels it.
    /// </summary>
    public void After(float seconds, Action action) => Loop.After(seconds, this, action);

    /// <summary>Cancels all of this component's pending <c>After</c> calls.</summary>
    public void CancelAfter() => Loop.Cancel(this);

    /// <summary>A token that is cancelled when the component is destroyed, for awaited tasks.</summary>
    public CancellationToken DestroyToken
    {
        get
        {
            _end ??= new();
            if (Destroyed)
                _end.Cancel();
            return _end.Token;
        }
    }

    /// <summary>Destroys this component, but not its node, at the end of the frame.</summary>
    public void Destroy() => Loop.LeavingComponents.Add(this);

    internal void End()
    {
        if (Destroyed)
            return;
        if (IsRunning)
        {
            IsRunning = false;
            Register(false);
            Call(Moment.Disable);
        }
        StopAllRoutines();
        if (_awake)
            Call(Moment.Destroy);
        Destroyed = true;
        _end?.Cancel();
    }

    public override string ToString() => $"{GetType().Name} of {Node}";
}

/// <summary>Base class of UI components. In a template, each widget gets a node of its own.</summary>
public abstract class Widget : Component;
