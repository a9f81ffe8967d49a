namespace Grimwall;

/// <summary>A point that takes a colour for a moment when a shot has hit.</summary>
public sealed class ReticlePoint
{
    private const float TIME = 0.4f;

    public Image point;
    public Color hitColour;
    private Routine? _paintRoutine;

    public void OnStart() => point.Color = Color.White;

    public void PaintOnHit() => Paint(hitColour);

    public void PaintOnCritical() => Paint(new(1, 0, 0));

    private void Paint(Color colour)
    {
        CoroutineContainer.Stop(_paintRoutine);
        point.Color = colour;
        _paintRoutine = CoroutineContainer.DelayAction(
            TIME,
            () =>
            {
                if (point.IsAlive())
                    OnStart();
            }
        );
    }
}
