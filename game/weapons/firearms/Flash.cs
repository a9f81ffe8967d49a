namespace Grimwall;

/// <summary>A muzzle flash: switches itself off after a moment, but not before it has been drawn.</summary>
public sealed class Flash : Component
{
    [FromTemplate]
    private float _duration = 0.05f;
    private float _left;
    private int _since;

    protected override void OnEnable()
    {
        _left = _duration;
        _since = Clock.Frames;
    }

    public void Skip(float seconds) => _left -= seconds;

    protected override void OnFrame()
    {
        if (_since != Clock.Frames && (_left -= Clock.Delta) <= 0)
            Node.Active = false;
    }
}
