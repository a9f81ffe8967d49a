/*
 * Plays a list of points as a chain of vector tweens, one for each pair of neighbours. Subclasses
 * override StartForward and StartBackward to pass their points and a setter to RunForward or
 * RunBackward, and both of these lead to Run. The finish callback of one segment starts the next,
 * and the last one calls _onFinish. _run holds the current segment, so that a new run can stop the
 * old one.
 */
namespace Grimwall;

/// <summary>Base of components that tween their rectangle through a list of points, forward or backward.</summary>
public abstract class TweenerBase : Component
{
    [FromTemplate]
    private bool _startOnEnable;

    [FromTemplate]
    private bool _startOnAwake;

    /// <summary>Seconds.</summary>
    [FromTemplate]
    private float _startDelay;

    [FromTemplate]
    private float _forwardTime;

    [FromTemplate]
    private float _backwardTime;

    [FromTemplate]
    private bool _smooth;
    private Action? _onFinish;
    private Tweening? _run;

    protected override void OnWake()
    {
        if (_startOnAwake)
            StartForward();
    }

    protected override void OnEnable()
    {
        if (_startOnEnable)
            StartForward();
    }

    /// <summary>
    /// This version only stores the callback; movement comes from the override.
    /// </summary>
    public virtual void StartForward(Action? onFinish = null) => _onFinish = onFinish;

    public virtual void StartBackward(Action? onFinish = null) => _onFinish = onFinish;

    protected void RunForward(Vector3[] points, Action<Vector3> action, Action? onFinish) =>
        Run(points, _forwardTime, action, onFinish);

    /// <summary>
    /// Reverses a copy, so the template's own order survives for the next forward run.
    /// </summary>
    protected void RunBackward(Vector3[] points, Action<Vector3> action, Action? onFinish) =>
        Run([.. points.Reverse()], _backwardTime, action, onFinish);

    /// <summary>Tweens segment by segment. An inactive node jumps to the end, and the callback is not called.</summary>
    private void Run(Vector3[] points, float time, Action<Vector3> action, Action? onFinish)
    {
        // A segment needs two points. With fewer, nothing moves, a current run goes on and the
        // callback is not called.
        if (points.Length < 2)
            return;
        // Must come before the jump below, or the old run could overwrite the end position.
        _run?.StopTweening();
        if (!Node.ActiveInScene)
        {
            action(points[^1]);
            return;
        }
        _onFinish = onFinish;
        // The delay applies to the first segment only. The time is shared equally whatever the
        // distances: 3 points in 6 s make two segments of 3 s.
        Stretch(1, _startDelay);

        void Stretch(int to, float delay) =>
            _run = this.TweenVector3(
                delay,
                time / (points.Length - 1),
                points[to - 1],
                points[to],
                _smooth,
                action,
                _ =>
                {
                    if (to + 1 < points.Length)
                        Stretch(to + 1, 0);
                    else
                        _onFinish?.Invoke();
                }
            );
    }
}
