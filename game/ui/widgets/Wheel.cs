namespace Grimwall;

/// <summary>A loading spinner: rotates its node in real time.</summary>
public sealed class Wheel : Component
{
    private float _degreesASecond = 240;

    protected override void OnFrame() => Node.LocalEuler = new(0, 0, (float)(-Clock.RealTime * _degreesASecond % 360));
}
