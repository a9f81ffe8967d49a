namespace Grimwall;

/// A loading spinner: rotates its node in real time.
public sealed class Wheel : Component
{
    private float _degreesASecond = 240;
    protected override void OnFrame() => Node.LocalEuler = new(0, 0, (float)(-Clock.RealTime * _degreesASecond % 360));
}
