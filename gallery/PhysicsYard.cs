using System.Numerics;
using Engine;

namespace Grimwall;

// What moves in the scene "PhysicsYard", where physics and ways can be watched.

/// Shows the colliders of its node as solids.
public sealed class ColliderLook : Component
{
    public Color Color = "#CDB68C";

    protected override void OnWake()
    {
        if (App.IsHeadless) return;
        var mesh = new MeshBuilder();
        foreach (Collider collider in Node.Components.OfType<Collider>())
        {
            Vector3 c = collider.Center;
            if (collider is BoxCollider box) mesh.Box(Color, c.X, c.Y, c.Z, box.Size.X, box.Size.Y, box.Size.Z, 0.02f);
            else if (collider is SphereCollider ball) mesh.Ball(Color, c.X, c.Y, c.Z, 2 * ball.Radius, 2 * ball.Radius, 2 * ball.Radius);
            else if (collider is CapsuleCollider capsule)
            {
                Vector3 straight = new(0, capsule.Height / 2 - capsule.Radius, 0);
                mesh.Bar(Color, c - straight, c + straight, capsule.Radius);
                foreach (Vector3 end in (Vector3[])[c - straight, c + straight]) mesh.Ball(Color, end.X, end.Y, end.Z, 2 * capsule.Radius, 2 * capsule.Radius, 2 * capsule.Radius);
            }
        }
        Node.Add<MeshRenderer>(r => r.Mesh = mesh.Build(Node.Name));
    }
}

/// Walks a loop of waypoints, over whatever lies between them.
public sealed class YardWalker : Component
{
    private readonly Node[] _stops = [];
    private readonly float _speed = 4;
    private int _next;
    private Motor _motor = null!;

    public int Rounds { get; private set; }

    protected override void OnStart() => _motor = Get<Motor>()!;
    protected override void OnFixedStep()
    {
        Vector3 way = (_stops[_next].Position - Node.Position) with { Y = 0 };
        if (way.Length() < 0.3f && ++_next == _stops.Length) (_next, Rounds) = (0, Rounds + 1);
        _motor.Velocity = Space.Normal(way) * _speed + new Vector3(0, _motor.Velocity.Y, 0);
        Node.Forward = way;
    }
}

/// A navigation agent that keeps chasing its target.
public sealed class YardFollower : Component
{
    private readonly Node? _target = null;

    public float Walked { get; private set; }

    protected override void OnFrame()
    {
        NavAgent agent = Get<NavAgent>()!;
        if (Clock.Frames % 10 == 0) agent.SetDestination(_target!.Position);
        Walked += agent.Velocity.Length() * Clock.Delta;
    }
}

/// Glows while somebody is in its volume.
public sealed class YardLamp : Component
{
    private int _inside;

    public int Visits { get; private set; }

    protected internal override void OnTriggerEnter(Collider other) => Count(other, 1);
    protected internal override void OnTriggerExit(Collider other) => Count(other, -1);
    private void Count(Collider other, int more)
    {
        if (other.Node.Layer is not (GameLayers.Player or GameLayers.Bot)) return;
        _inside += more;
        Visits += Math.Max(0, more);
        if (Get<MeshRenderer>() is { } look) look.Tint = _inside > 0 ? "#FFFFFF" : "#56646B";
    }
}
