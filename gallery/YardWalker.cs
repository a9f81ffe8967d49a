namespace Grimwall;

/// <summary>Walks a loop of waypoints, over whatever lies between them.</summary>
public sealed class YardWalker : Component
{
    [FromTemplate]
    private readonly Node[] _stops = [];
    private readonly float _speed = 4;
    private int _next;
    private Motor _motor = null!;

    public int Rounds { get; private set; }

    protected override void OnStart() => _motor = Get<Motor>()!;

    protected override void OnFixedStep()
    {
        Vector3 way = (_stops[_next].Position - Node.Position) with { Y = 0 };
        if (way.Length() < 0.3f && ++_next == _stops.Length)
        {
            _next = 0;
            Rounds = Rounds + 1;
        }
        _motor.Velocity = Space.Normal(way) * _speed + new Vector3(0, _motor.Velocity.Y, 0);
        Node.Forward = way;
    }
}
