using System.Collections;
using System.Reflection;

namespace Engine;

/// Behaviour and data on a node. Override what you need; nothing else is called.
public abstract class Component : Entity
{
    [Flags] internal enum Hears { None, Frame = 1, LateFrame = 2, FixedStep = 4 }
    private static readonly Dictionary<Type, Hears> HearsOf = [];

    private bool _enabled = true;
    private bool _awake, _started;
    internal bool WaitsForStart;
    internal readonly int[] Slots = [-1, -1, -1];
    private CancellationTokenSource? _end;

    public Node Node { get; internal set { field = value; OnAttach(); } } = null!;
    /// It has got its node; that needn't be active yet.
    internal virtual void OnAttach() { }
    /// What a template says about it.
    internal ComponentSource? Source = null;

    /// Switched off: no callbacks, but its routines go on.
    public bool Enabled
    {
        get => _enabled;
        set { if (_enabled == value) return; _enabled = value; if (Node is not null) { Refresh(); if (Node.Rect is not null) Interface.Changed = true; } }
    }
    /// Switched on, on an active node: it gets its callbacks.
    public bool Works { get; private set; }

    /// Comes once, when the node is first active, inside the call that made it so.
    protected virtual void OnWake() { }
    protected virtual void OnEnable() { }
    /// Comes once, before the first frame and the first fixed step.
    protected virtual void OnStart() { }
    protected virtual void OnFrame() { }
    /// After animation, before drawing.
    protected virtual void OnLateFrame() { }
    protected virtual void OnFixedStep() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }

    /// A trigger on one side, this node or its body on the other: once, then with every fixed step, then once.
    protected internal virtual void OnTriggerEnter(Collider other) { }
    protected internal virtual void OnTriggerStay(Collider other) { }
    protected internal virtual void OnTriggerExit(Collider other) { }
    /// Two solids began to touch, one of them moved by physics; metres a second between them.
    protected internal virtual void OnCollision(Collider other, float speed) { }

    /// The application was minimised or hidden (true) or came back.
    protected virtual void OnPause(bool paused) { }
    protected virtual void OnFocus(bool focused) { }
    protected virtual void OnQuit() { }

    internal void HearPause(bool paused) => Call(() => OnPause(paused));
    internal void HearFocus(bool focused) => Call(() => OnFocus(focused));
    internal void HearQuit() => Call(Moment.Quit);

    internal void Refresh()
    {
        bool active = Node.ActiveInScene;
        if (active && !_awake) { _awake = true; Call(Moment.Wake); }
        bool works = active && _enabled && !Destroyed && Node.ActiveInScene;
        if (works != Works)
        {
            Works = works;
            if (works) { Register(true); Call(Moment.Enable); }
            else { Register(false); Call(Moment.Disable); }
        }
        if (!Node.ActiveInScene) StopAllRoutines();
    }
    private void Register(bool on)
    {
        if (!HearsOf.TryGetValue(GetType(), out Hears hears)) HearsOf[GetType()] = hears = What(GetType());
        for (int phase = 0; phase < 3; phase++) if (((int)hears & 1 << phase) != 0) Loop.Phases[phase].Set(this, on);
        if (on && !_started && !WaitsForStart) { WaitsForStart = true; Loop.Starting.Add(this); }
    }
    private static Hears What(Type type)
    {
        bool Has(string name) => type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType != typeof(Component);
        return (Has(nameof(OnFrame)) ? Hears.Frame : 0) | (Has(nameof(OnLateFrame)) ? Hears.LateFrame : 0) | (Has(nameof(OnFixedStep)) ? Hears.FixedStep : 0);
    }

    internal void Start()
    {
        WaitsForStart = false;
        if (!Works || _started) return;
        _started = true;
        Call(Moment.Start);
    }
    internal void Hear(int phase)
    {
        if (!_started) return;
        try
        {
            if (phase == 0) OnFrame();
            else if (phase == 1) OnLateFrame();
            else OnFixedStep();
        }
        catch (Exception failure) { Log.Failure(failure, this); }
    }
    private enum Moment { Wake, Enable, Start, Disable, Destroy, Quit }
    /// A fault in one component must not stop the others.
    private void Call(Moment moment)
    {
        try
        {
            switch (moment)
            {
                case Moment.Wake: OnWake(); break;
                case Moment.Enable: OnEnable(); break;
                case Moment.Start: OnStart(); break;
                case Moment.Disable: OnDisable(); break;
                case Moment.Destroy: OnDestroy(); break;
                case Moment.Quit: OnQuit(); break;
            }
        }
        catch (Exception failure) { Log.Failure(failure, this); }
    }
    private void Call(Action callback)
    {
        try { callback(); }
        catch (Exception failure) { Log.Failure(failure, this); }
    }

    public T? Get<T>() where T : class => Node.Get<T>();

    /// Runs at once up to its first wait. None when this component or its node is off.
    public Routine? StartRoutine(IEnumerator steps)
    {
        if (Destroyed || Node is null || !Node.ActiveInScene || !_enabled)
        {
            Log.Warning($"{GetType().Name} is switched off or gone: its routine doesn't start");
            return null;
        }
        return Routine.Start(this, steps);
    }
    /// Harmless for one that has ended.
    public void StopRoutine(Routine? routine) => routine?.Stop();
    public void StopAllRoutines() { while (FirstRoutine is { } routine) routine.Stop(); }
    internal Routine? FirstRoutine;

    /// Game seconds from now, also when it is switched off by then; only its end calls that off.
    public void After(float seconds, Action action) => Loop.After(seconds, this, action);
    /// Whatever it still waits for.
    public void CancelAfter() => Loop.Cancel(this);

    /// Cancelled when it is destroyed, for awaited tasks.
    public CancellationToken Ends
    {
        get
        {
            _end ??= new();
            if (Destroyed) _end.Cancel();
            return _end.Token;
        }
    }

    /// Ends this component alone, at the end of the frame.
    public void Destroy() => Loop.LeavingComponents.Add(this);

    internal void End()
    {
        if (Destroyed) return;
        if (Works) { Works = false; Register(false); Call(Moment.Disable); }
        StopAllRoutines();
        if (_awake) Call(Moment.Destroy);
        Destroyed = true;
        _end?.Cancel();
    }

    public override string ToString() => $"{GetType().Name} of {Node}";
}

/// A component that brings its own node where a template names it: what windows are made of.
public abstract class Widget : Component;
