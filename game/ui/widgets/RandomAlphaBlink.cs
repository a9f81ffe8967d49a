/*
 * Fades an image from one random opacity to the next in an endless routine, which OnEnable starts
 * and OnDisable stops.
 */
namespace Grimwall;

/// <summary>Flickers an image's opacity at random.</summary>
[Dormant("No picture flickers.")]
public sealed class RandomAlphaBlink : Component
{
    [FromTemplate]
    private float speedFrom = 1;

    [FromTemplate]
    private float speedTo = 5;

    [FromTemplate]
    private float intensityFrom = 0.1f;

    [FromTemplate]
    private float intensityTo = 1;
    private Image _image;
    private Routine? _blinking;

    protected override void OnEnable()
    {
        _image = Get<Image>()!;
        _blinking = StartRoutine(Blink());
    }

    protected override void OnDisable() => StopRoutine(_blinking);

    private IEnumerator Blink()
    {
        while (true)
        {
            float speed = Between(speedFrom, speedTo),
                target = Between(intensityFrom, intensityTo),
                start = _image.Alpha,
                timer = 0;
            // A fade lasts about 1 / speed seconds, so speed 5 takes 0.2 seconds. The body yields
            // at least once, which keeps the endless outer loop from blocking a frame.
            do
            {
                _image.Alpha = start + Math.Min(timer, 1) * (target - start);
                timer += Clock.Delta * speed;
                yield return null;
            } while (timer < 1);
        }
    }

    private static float Between(float from, float to) => from + Dice.Shared.NextSingle() * (to - from);
}
