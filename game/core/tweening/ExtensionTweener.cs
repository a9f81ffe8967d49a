/*
 * Moves a number, vector, rotation or colour between two values over game time. The methods that
 * return a handle wrap an iterator in a lambda and pass it to Start, which creates the handle and
 * launches the iterator on the given component or the shared host. The iterators lead to Run, the
 * one loop that keeps time, eases and reports, and supply it with a function that blends two
 * values. The handle is the state shared between Run and the caller: Run reads its restart
 * settings after each pass.
 */
namespace Grimwall;

/// <summary>
/// Tweens a value from start to finish in game time; the finish value is reported once more at the end. A tween runs on
/// the shared routine host, or on a component and stops with it.
/// </summary>
public static class ExtensionTweener
{
    /// <summary>
    /// Tied to no component, so it goes on until it ends or its handle is stopped, whatever becomes
    /// of the object that the callback changes.
    /// </summary>
    public static Tweening TweenFloat(
        float delay,
        float time,
        float startValue,
        float finishValue,
        bool smooth,
        Action<float> actionResult,
        Action<float>? onFinish = null
    ) =>
        Start(
            null,
            tweener => ChangeFloatWorking(tweener, delay, time, startValue, finishValue, smooth, actionResult, onFinish)
        );

    /// <summary>
    /// If the component stops the routine midway, neither the finish value nor onFinish is
    /// reported.
    /// </summary>
    public static Tweening TweenFloat(
        this Component component,
        float delay,
        float time,
        float startValue,
        float finishValue,
        bool smooth,
        Action<float> actionResult,
        Action<float>? onFinish = null
    ) =>
        Start(
            component,
            tweener => ChangeFloatWorking(tweener, delay, time, startValue, finishValue, smooth, actionResult, onFinish)
        );

    /// <summary>
    /// The blend is linear: from 10 to 20, a part of 0.25 gives 10 + 10 * 0.25 = 12.5.
    /// </summary>
    public static IEnumerator ChangeFloatWorking(
        Tweening tweener,
        float startDelay,
        float time,
        float startValue,
        float finishValue,
        bool smooth,
        Action<float> actionResult,
        Action<float>? onFinish
    ) =>
        Run(
            tweener,
            startDelay,
            time,
            startValue,
            finishValue,
            smooth,
            static (a, b, t) => a + (b - a) * t,
            actionResult,
            onFinish
        );

    public static Tweening TweenVector3(
        float delay,
        float time,
        Vector3 startValue,
        Vector3 finishValue,
        bool smooth,
        Action<Vector3> actionResult,
        Action<Vector3>? onFinish = null
    ) =>
        Start(
            null,
            tweener => ChangeVector3(tweener, delay, time, startValue, finishValue, smooth, actionResult, onFinish)
        );

    public static Tweening TweenVector3(
        this Component component,
        float delay,
        float time,
        Vector3 startValue,
        Vector3 finishValue,
        bool smooth,
        Action<Vector3> actionResult,
        Action<Vector3>? onFinish = null
    ) =>
        Start(
            component,
            tweener => ChangeVector3(tweener, delay, time, startValue, finishValue, smooth, actionResult, onFinish)
        );

    public static IEnumerator ChangeVector3(
        Tweening tweener,
        float startDelay,
        float time,
        Vector3 startValue,
        Vector3 finishValue,
        bool smooth,
        Action<Vector3> actionResult,
        Action<Vector3>? onFinish
    ) => Run(tweener, startDelay, time, startValue, finishValue, smooth, Vector3.Lerp, actionResult, onFinish);

    /// <summary>From and to Euler angles. Mind the order: the time comes before the delay.</summary>
    public static Tweening TweenQuaternion(
        float time,
        float delay,
        Vector3 startValue,
        Vector3 finishValue,
        Action<Quaternion> actionResult,
        Action<Quaternion>? onFinish = null
    ) =>
        Start(null, tweener => ChangeQuaternion(tweener, delay, time, startValue, finishValue, actionResult, onFinish));

    /// <summary>
    /// Takes the delay before the time, unlike the overload without a component. Both are floats,
    /// so the compiler won't notice a swap.
    /// </summary>
    public static Tweening TweenQuaternion(
        this Component component,
        float delay,
        float time,
        Vector3 startValue,
        Vector3 finishValue,
        Action<Quaternion> actionResult,
        Action<Quaternion>? onFinish = null
    ) =>
        Start(
            component,
            tweener => ChangeQuaternion(tweener, delay, time, startValue, finishValue, actionResult, onFinish)
        );

    /// <summary>
    /// The angles become rotations before blending, so only the two end orientations count and
    /// whole turns between them are lost. Easing is fixed to off.
    /// </summary>
    public static IEnumerator ChangeQuaternion(
        Tweening tweener,
        float startDelay,
        float time,
        Vector3 startValue,
        Vector3 finishValue,
        Action<Quaternion> actionResult,
        Action<Quaternion>? onFinish
    ) =>
        Run(
            tweener,
            startDelay,
            time,
            Space.Rotation(startValue),
            Space.Rotation(finishValue),
            false,
            Quaternion.Lerp,
            actionResult,
            onFinish
        );

    public static Tweening TweenColor(
        float delay,
        float time,
        Color startValue,
        Color finishValue,
        bool smooth,
        Action<Color> actionResult,
        Action<Color>? onFinish = null
    ) =>
        Start(
            null,
            tweener => TweenColor(tweener, delay, time, startValue, finishValue, smooth, actionResult, onFinish)
        );

    public static Tweening TweenColor(
        this Component component,
        float delay,
        float time,
        Color startValue,
        Color finishValue,
        bool smooth,
        Action<Color> actionResult,
        Action<Color>? onFinish = null
    ) =>
        Start(
            component,
            tweener => TweenColor(tweener, delay, time, startValue, finishValue, smooth, actionResult, onFinish)
        );

    public static IEnumerator TweenColor(
        Tweening tweener,
        float startDelay,
        float time,
        Color startValue,
        Color finishValue,
        bool smooth,
        Action<Color> actionResult,
        Action<Color>? onFinish
    ) => Run(tweener, startDelay, time, startValue, finishValue, smooth, Color.Mix, actionResult, onFinish);

    private static Tweening Start(Component? component, Func<Tweening, IEnumerator> routine)
    {
        // The handle must exist before the iterator, which takes it as an argument to look up the
        // restart settings later.
        var tweener = new Tweening();
        tweener.SetCoroutine((component ?? CoroutineContainer.Instance).StartBoundRoutine(routine(tweener)));
        // A pass yields at least once before Run reads the restart flag, so a caller can still set
        // it on the returned handle.
        return tweener;
    }

    private static IEnumerator Run<T>(
        Tweening tweener,
        float startDelay,
        float time,
        T start,
        T finish,
        bool smooth,
        Func<T, T, float, T> between,
        Action<T> actionResult,
        Action<T>? onFinish
    )
    {
        // This delay comes before the first pass only; repetitions wait for DelayBetween instead.
        if (startDelay > 0)
            yield return Yielders.WaitForSeconds(startDelay);
        while (true)
        {
            // Progress is a fraction of the whole time, not seconds: at a time of 2, a frame of
            // 0.5 s adds 0.25.
            float timer = 0;
            do
            {
                // While game time stands still the tween holds its place and reports the same
                // value. The check also avoids 0 / 0 when time is 0; with a positive step, a time
                // of 0 gives infinity, which is clamped to the end.
                if (Clock.Delta > 0)
                    timer += Clock.Delta / time;
                // The last step usually overshoots, say from 0.9 to 1.1, and must not carry the
                // value past the finish.
                float part = Math.Clamp(timer, 0, 1);
                // Smoothing starts and ends slowly: a part of 0.25 becomes 0.0625 * 2.5 = 0.15625,
                // while 0, 0.5 and 1 stay as they are.
                actionResult(between(start, finish, smooth ? part * part * (3 - 2 * part) : part));
                yield return null;
            } while (timer < 1);
            // Reports the exact finish, free of rounding in the blend, one frame after the part
            // has reached 1.
            actionResult(finish);
            onFinish?.Invoke(finish);
            // Read after onFinish, so that callback can still turn looping on or off. A looping
            // tween calls onFinish on each pass.
            if (!tweener.IsRestartOnFinish)
                yield break;
            yield return Yielders.WaitForSeconds(tweener.DelayBetween);
        }
    }
}
