/*
 * Shows four strokes that close in on the centre and then fade. Enable restarts the marker from
 * full white, and Move hands over to Fade when the strokes arrive.
 */
namespace Grimwall;

/// <summary>The hit marker.</summary>
public sealed class ReticleHitGUI : ReticleGUI
{
    private Routine? _movement;
    private Routine? _colouring;

    public float StartPos { get; set; } = 4;
    public float MaxPos { get; set; } = 20;
    public float MoveSpeedCoeff { get; set; } = 200;
    public float DisableSpeedCoeff { get; set; } = 2;

    public override void OnDisable() => Hide();

    public override void OnDestroy() => Stop();

    public void Enable()
    {
        Stop();
        Show(Color.White);
        _movement = Start(Move());
    }

    private IEnumerator Move()
    {
        // By default this covers 16 units at 200 per second, about 0.08 seconds.
        for (float offset = MaxPos; offset > StartPos; offset -= Clock.Delta * MoveSpeedCoeff)
        {
            SetPos(offset);
            yield return null;
        }
        // Frame steps rarely land exactly on StartPos, so the final place is set explicitly.
        SetPos(StartPos);
        _colouring = Start(Fade(DisableSpeedCoeff));
    }

    public void SetPos(float v) => ToCorners(v);
}
