namespace Grimwall;

/// <summary>A ring that runs out over the ground and fades, to show how far something reaches.</summary>
public sealed class Ripple : Component
{
    /// <summary>Has a radius of one metre.</summary>
    [FromTemplate]
    private MeshRenderer _ring;

    [FromTemplate]
    private float _radius;

    [FromTemplate]
    private float _height = 1;

    /// <summary>Seconds that one ring lives.</summary>
    [FromTemplate]
    private float _life;

    /// <summary>Seconds from one ring to the next.</summary>
    [FromTemplate]
    private float _every = 1;

    [FromTemplate]
    private int _count = 1;

    [FromTemplate]
    private Gradient _colors = Color.White;
    private float _time;

    protected override void OnEnable()
    {
        _time = 0;
        _ring.Enabled = false;
    }

    protected override void OnFrame()
    {
        _time += Clock.Delta;
        float age = _time % _every / _life;
        _ring.Enabled = age < 1 && _time < _every * _count;
        if (!_ring.Enabled)
            return;
        float radius = _radius * Math.Max(1 - MathF.Pow(1 - age, 4), 0.01f);
        _ring.Node.LocalScale = new(radius, _height, radius);
        _ring.Tint = _colors[age];
    }
}
