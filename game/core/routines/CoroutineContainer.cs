/*
 * Runs actions after a wait, along two paths. Calls without a component run on one persistent host
 * node, created on first use; calls with a component go through StartOn and run on that component.
 * Both paths wrap the wait and the action in the same Delay routine. The host also passes the
 * application's pause and quit notices to static delegates.
 */
namespace Grimwall;

/// <summary>
/// A persistent host for routines whose caller has no component, or that must outlive a scene. Delays bound to a
/// component end when it is disabled.
/// </summary>
public sealed class CoroutineContainer : Component
{
    private static CoroutineContainer? _instance;

    /// <summary>The application was minimised (true) or came back.</summary>
    public static Action<bool>? onPause;
    /// <summary>
    /// Static like onPause, so handlers outlive a replaced host until they are removed; subscribe
    /// with +=, since = drops the others.
    /// </summary>
    public static Action? onQuit;

    public static CoroutineContainer Instance
    {
        get
        {
            // Also replaces a host that was destroyed, not just one never made.
            if (!_instance.IsAlive())
                Init();
            return _instance!;
        }
    }

    public static void Init() =>
        _instance = new Node("CoroutineContainer") { Persistent = true }.Add<CoroutineContainer>();

    public static Routine Start(IEnumerator routine) => Instance.StartRoutine(routine)!;

    /// <summary>
    /// Uses _instance rather than Instance, so that stopping a routine doesn't create a host.
    /// </summary>
    public static void Stop(Routine? routine) => _instance.Alive()?.StopRoutine(routine);

    public static Routine DelayAction(float seconds, Action? action) =>
        Start(DelayActionRoutine(Yielders.WaitForSeconds(seconds), action));

    public static Routine? DelayAction(float seconds, Action? action, Component? component) =>
        DelayAction(Yielders.WaitForSeconds(seconds), action, component);

    public static Routine DelayRealtimeAction(float seconds, Action? action) =>
        Start(DelayActionRoutine(Yielders.WaitForSecondsRealtime(seconds), action));

    public static Routine? DelayRealtimeAction(float seconds, Action? action, Component? component) =>
        DelayAction(Yielders.WaitForSecondsRealtime(seconds), action, component);

    /// <summary>At once when the local player's character exists, else as soon as it does.</summary>
    public static Routine? WaitMainPlayer(Action action)
    {
        if (!GlobalVariables.myPlayerExists)
            return Start(DelayActionRoutine(Yielders.WaitMainPlayer, action));
        // Runs before the method returns; the null result means there is no routine to stop.
        action();
        return null;
    }

    public static Routine? WaitMainPlayer(Action action, Component? component)
    {
        // The component matters only while waiting: if the character exists, the action runs
        // whatever the component's state.
        if (!GlobalVariables.myPlayerExists)
            return DelayAction(Yielders.WaitMainPlayer, action, component);
        action();
        return null;
    }

    public static Routine? DelayAction(Wait wait, Action? action, Component? component) =>
        StartOn(component, wait, action);

    public static Routine? DelayAction(IEnumerator wait, Action? action, Component? component) =>
        StartOn(component, wait, action);

    /// <summary>
    /// Takes the wait as object because both Wait and IEnumerator end up as a yielded value. On a
    /// null, destroyed or inactive component it logs a warning and returns null, and the action is
    /// never called.
    /// </summary>
    private static Routine? StartOn(Component? component, object wait, Action? action)
    {
        if (component.IsAlive() && component.IsRunning)
            return component.StartBoundRoutine(Delay(wait, action));
        ZQDebug.LogWarning(
            "A routine was to be started on a destroyed or inactive component; none is returned, nothing else happens",
            LogContext.General
        );
        return null;
    }

    public static IEnumerator DelayActionRoutine(Wait wait, Action? action) => Delay(wait, action);

    public static IEnumerator DelayActionRoutine(IEnumerator wait, Action? action) => Delay(wait, action);

    private static IEnumerator Delay(object wait, Action? action)
    {
        yield return wait;
        action?.Invoke();
    }

    /// <summary>Calls the action with values from 0 to 1, holds at 1 for the duration, then goes back to 0.</summary>
    public static Routine? Swing(
        Func<float, IEnumerator?>? action,
        float coeffSpeed,
        float duration,
        Component component
    ) => component.StartBoundRoutine(SwingRoutine(action ?? (_ => null), coeffSpeed, duration));

    /// <summary>
    /// With a step of 0.25 per frame the action gets 0, then 0, 0.25, 0.5, 0.75, then 1, the hold,
    /// then 1, 0.75, 0.5, 0.25 and 0. The speed must be above zero, or t never reaches 1 while time
    /// advances.
    /// </summary>
    private static IEnumerator SwingRoutine(Func<float, IEnumerator?> action, float coeffSpeed, float duration)
    {
        action(0);
        for (float t = 0; t < 1; t += Clock.Delta * coeffSpeed)
            yield return action(t);
        // The loop ends before passing 1 on, whatever the frame step, so the exact end value is
        // sent here.
        action(1);
        yield return Yielders.WaitForSeconds(duration);
        for (float t = 1; t > 0; t -= Clock.Delta * coeffSpeed)
            yield return action(t);
        action(0);
    }

    /// <summary>
    /// Needs a living host: nothing is forwarded until Init or a first use of Instance has made
    /// one.
    /// </summary>
    protected override void OnPause(bool paused) => onPause?.Invoke(paused);

    protected override void OnQuit() => onQuit?.Invoke();
}
