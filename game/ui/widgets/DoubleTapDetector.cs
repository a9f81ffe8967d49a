/*
 * Watches the touches on each frame and runs an action on a double tap. OnFrame starts one Watch
 * routine for each touch that begins. The routine waits for that finger to lift, then for another
 * touch to begin close by, and gives up when its time runs out.
 */
namespace Grimwall;

/// <summary>Detects a double tap: two quick taps in about the same place.</summary>
[Dormant("Nothing is worked by a double tap.")]
public sealed class DoubleTapDetector : Component
{
    [FromTemplate]
    private float _timeBetweenTap = 0.4f;

    [FromTemplate]
    private float _distanceBetweenTap = 60;

    [FromTemplate]
    private Action _onDoubleTouch = delegate { };

    protected override void OnFrame()
    {
        foreach (Touch touch in Keys.Touches)
            if (touch.Phase == TouchPhase.Began)
                StartRoutine(Watch(touch));
    }

    private IEnumerator Watch(Touch first)
    {
        // The time runs from the start of the first tap, so it covers the press, the lift and the
        // second touch.
        float timer = _timeBetweenTap;
        bool released = false;
        while (timer > 0)
        {
            yield return null;
            timer -= Clock.Delta;
            if (!released)
            {
                released = HasEnded(first.Id);
                continue;
            }
            if (!Began(first.Position))
                continue;
            _onDoubleTouch();
            yield break;
        }
    }

    private static bool HasEnded(int finger)
    {
        foreach (Touch touch in Keys.Touches)
            if (touch.Id == finger && touch.Phase == TouchPhase.Ended)
                return true;
        return false;
    }

    private bool Began(Vector2 near)
    {
        foreach (Touch touch in Keys.Touches)
            if (touch.Phase == TouchPhase.Began && Vector2.Distance(touch.Position, near) < _distanceBetweenTap)
                return true;
        return false;
    }
}
