/*
 * Sweeps a node from a start to a finish position in a routine that runs while the component is
 * enabled. OnEnable starts it, and OnDisable stops it by the handle kept in _sweeping.
 */
namespace Grimwall;

/// <summary>A gleam that crosses a button now and then.</summary>
[Dormant("No button gleams.")]
public sealed class GlareEffect : Component
{
    [FromTemplate]
    private Node _glare;

    [FromTemplate]
    private Vector3 _startPos;

    [FromTemplate]
    private Vector3 _finishPos;

    [FromTemplate]
    private float _moveTime = 0.6f;

    [FromTemplate]
    private float _startDelay = 3;

    [FromTemplate]
    private float _betweenDelay = 10;
    private Routine? _sweeping;

    protected override void OnEnable()
    {
        // Disabling can cut a sweep short and leave the glare midway, so it goes back before the
        // first delay.
        _glare.LocalPosition = _startPos;
        _sweeping = StartRoutine(Sweep());
    }

    protected override void OnDisable() => StopRoutine(_sweeping);

    private IEnumerator Sweep()
    {
        yield return Yielders.WaitForSeconds(_startDelay);
        while (true)
        {
            for (float time = 0; time < _moveTime; time += Clock.Delta)
            {
                _glare.LocalPosition = Vector3.Lerp(_startPos, _finishPos, time / _moveTime);
                yield return null;
            }
            // The loop ends before the ratio reaches 1, so the end point is set here.
            _glare.LocalPosition = _finishPos;
            yield return Yielders.WaitForSeconds(_betweenDelay);
        }
    }
}
