using System.Numerics;

namespace Engine;

/// <summary>Walks its node over the navigation mesh to a destination, avoiding agents, motors and barriers.</summary>
public sealed class NavAgent : Component
{
    private const float Acceleration = 25;
    private const float TurnSpeed = 360;
    private const float LookAhead = 1.2f;
    private const float Patience = 0.5f;
    private static readonly List<NavAgent> All = [];

    // buffers for planning a way round a barrier
    private static readonly List<Vector3> Leg = [];
    private static readonly List<Vector3> Detour = [];
    private static readonly List<Vector3> BestDetour = [];

    public float Speed = 3.5f;
    public float Radius = 0.4f;

    /// <summary>Whether the agent is halted. It keeps its destination.</summary>
    public bool IsStopped;

    /// <summary>Whether the agent faces where it walks. Turn it off while other code rotates the node.</summary>
    public bool TurnsAlongPath = true;

    /// <summary>
    /// The horizontal velocity in metres per second. If set, the agent accelerates on from that value.
    /// </summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Whether the agent has a destination that it hasn't reached yet.</summary>
    public bool IsOnItsWay => !IsStopped && _next < _way.Count;

    private readonly List<Vector3> _way = [];

    /// <summary>The cells that lead round a corner on which the agent was caught.</summary>
    private readonly Stack<int> _steps = [];
    private int _next;
    private int _cell = -1;
    private int _goal = -1;
    private NavMesh? _mesh;
    private Vector3 _at;
    private float _hindered;
    private double _squeezesUntil;

    /// <summary>
    /// Heads for the reachable point nearest to <c>point</c>. False if there is none; the old destination then stays.
    /// </summary>
    public bool SetDestination(Vector3 point)
    {
        const float Near = 20;
        if (!IsRunning || !FindGround())
            return false;
        int goal = _mesh!.Nearest(point, Near, _mesh.IslandOf(_cell));
        if (goal < 0)
            return false;
        if (goal == _goal && _next < _way.Count)
            return true;
        _goal = goal;
        FindWay(_mesh.Within(goal, point));
        return true;
    }

    private void FindWay(Vector3 to)
    {
        _mesh!.FindPath(_cell, _goal, _mesh.Within(_cell, _at), to, _way);
        foreach (NavBarrier barrier in NavBarrier.All)
            GoRound(barrier);
        _next = 1;
        _hindered = 0;
    }

    internal static void PlanAllAnew()
    {
        foreach (NavAgent agent in All)
            if (agent.FindGround() && agent._next < agent._way.Count)
                agent.FindWay(agent._way[^1]);
    }

    /// <summary>Leads a way that crosses the barrier past whichever of its ends is free and gives the shorter way.</summary>
    private void GoRound(NavBarrier barrier)
    {
        int corner = barrier.FindCrossing(_way, Radius / 2);
        if (corner < 0)
            return;
        Vector3 from = _way[corner - 1];
        float shortest = float.MaxValue;
        BestDetour.Clear();
        for (int end = -1; end <= 1; end += 2)
        {
            (Vector3 before, Vector3 behind) = barrier.GetWayPast(end, from, Radius);
            Detour.Clear();
            Detour.Add(from);
            bool isWalkable = ExtendDetour(before) && ExtendDetour(behind) && ExtendDetour(_way[^1]);
            if (!isWalkable || barrier.FindCrossing(Detour, Radius / 2) >= 0 || Length(Detour) >= shortest)
                continue;
            shortest = Length(Detour);
            BestDetour.Clear();
            BestDetour.AddRange(Detour);
        }
        if (BestDetour.Count == 0)
            return;
        _way.RemoveRange(corner - 1, _way.Count - corner + 1);
        _way.AddRange(BestDetour);
    }

    private static bool ExtendDetour(Vector3 to)
    {
        if (!Navigation.Path(Detour[^1], to, Leg))
            return false;
        for (int i = 1; i < Leg.Count; i++)
            Detour.Add(Leg[i]);
        return true;
    }

    private static float Length(List<Vector3> way)
    {
        float length = 0;
        for (int i = 1; i < way.Count; i++)
            length += Vector3.Distance(way[i - 1], way[i]);
        return length;
    }

    /// <summary>Teleports the agent and clears its destination.</summary>
    public void Warp(Vector3 point)
    {
        Node.Position = point;
        Forget();
    }

    private void Forget()
    {
        _way.Clear();
        _steps.Clear();
        _next = 0;
        _goal = -1;
        _cell = -1;
        Velocity = Vector3.Zero;
    }

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable()
    {
        All.Remove(this);
        Forget();
    }

    protected override void OnDestroy() => _mesh = null;

    /// <summary>
    /// Looks up the agent's cell again if other code has moved its node. False if it is off the mesh.
    /// </summary>
    private bool FindGround()
    {
        NavMesh? mesh = Navigation.Mesh;
        Vector3 at = Node.Position;
        if (mesh == _mesh && _cell >= 0 && at == _at)
            return true;
        if (mesh != _mesh)
            Forget();
        _steps.Clear();
        _mesh = mesh;
        _at = at;
        _cell = mesh?.Nearest(at, 3, -1) ?? -1;
        return _cell >= 0;
    }

    protected override void OnFrame()
    {
        if (Clock.Delta <= 0 || !FindGround())
            return;
        if (_steps.Count > 0 && !IsStopped)
        {
            StepRound();
            return;
        }
        _steps.Clear();
        Vector3 ahead = IsStopped ? Vector3.Zero : Ahead(),
            wanted = ahead,
            push = Vector3.Zero;
        if (Clock.Time >= _squeezesUntil)
        {
            foreach (NavAgent other in All)
                if (other != this)
                    GiveWay(other._at, other.Radius, other.Velocity, ref wanted, ref push);
            foreach (Motor motor in Motor.All)
                if (motor.Node != Node)
                    GiveWay(motor.Node.Position, Radius, motor.Velocity, ref wanted, ref push);
        }
        if (wanted.Length() > Speed)
            wanted *= Speed / wanted.Length();
        Vector3 change = wanted - Velocity;
        float most = Acceleration * Clock.Delta;
        Velocity = change.Length() <= most ? wanted : Velocity + change * (most / change.Length());

        Vector3 way = (Velocity + push) * Clock.Delta;
        if (way.LengthSquared() < 1e-10f)
            return;
        Vector3 to = _mesh!.Move(ref _cell, _mesh.Within(_cell, _at), _at + way);
        NoticeHindrance(_at, to);
        Node.Position = to with { Y = HeightAt(to) };
        _at = Node.Position;
        if (TurnsAlongPath && ahead.LengthSquared() > 0.04f)
            Face(ahead);
    }

    /// <summary>The desired velocity towards the next corner, slowing down before the last one.</summary>
    private Vector3 Ahead()
    {
        while (_next < _way.Count)
        {
            Vector3 to = (_way[_next] - _at) with { Y = 0 };
            float distance = to.Length();
            bool isLast = _next == _way.Count - 1;
            bool isReached = distance < (isLast ? 0.05f : 0.15f);
            bool isPassed = !isReached && !isLast && Vector3.Dot(to, _way[_next] - _way[_next - 1]) <= 0;
            if (isReached || isPassed)
            {
                _next++;
                continue;
            }
            return to / distance * (isLast ? Math.Min(Speed, MathF.Sqrt(Acceleration * distance)) : Speed);
        }
        return Vector3.Zero;
    }

    /// <summary>
    /// Steers round a walker ahead on the roomier side (the right if in doubt) and pushes off one too near.
    /// </summary>
    private void GiveWay(Vector3 other, float radius, Vector3 velocity, ref Vector3 wanted, ref Vector3 push)
    {
        Vector3 to = other - _at;
        if (MathF.Abs(to.Y) > 1.8f)
            return;
        to.Y = 0;
        float distance = to.Length(),
            both = Radius + radius;
        if (distance > both + LookAhead)
            return;
        Vector3 towards =
            distance > 0.01f
                ? to / distance
                : Vector3.Transform(Vector3.UnitX, Space.Rotation(0, GetHashCode() % 360, 0));
        if (distance < both)
            push -= towards * Math.Min(1.5f, (both - distance) * 8);
        float speed = wanted.Length();
        if (speed < 0.1f)
            return;
        Vector3 ahead = wanted / speed;
        if (Vector3.Dot(ahead, towards) < 0.5f)
            return;
        if (distance < both && velocity.LengthSquared() < 0.1f && Vector3.Distance(_at, _way[^1]) < 1.5f)
        {
            _next = _way.Count; // somebody stands there already: near enough
            wanted = Vector3.Zero;
            return;
        }
        var right = new Vector3(ahead.Z, 0, -ahead.X);
        float side = Vector3.Dot(right, towards) > 0.1f ? -1 : 1;
        wanted += right * (side * speed * Math.Clamp(1 - (distance - both) / LookAhead, 0, 1));
    }

    /// <summary>
    /// Plans a new path when the agent makes no progress, and suspends avoidance for a second so that it can squeeze
    /// through a passage too narrow for two. If that doesn't help either, it is caught on a sharp corner.
    /// </summary>
    private void NoticeHindrance(Vector3 from, Vector3 to)
    {
        if (_next >= _way.Count || IsStopped)
            return;
        Vector3 corner = _way[_next];
        bool gains = Vector3.Distance(from, corner) - Vector3.Distance(to, corner) > 0.2f * Speed * Clock.Delta;
        _hindered = gains ? 0 : _hindered + Clock.Delta;
        if (_hindered < Patience)
            return;
        FindWay(_way[^1]);
        if (Clock.Time < _squeezesUntil)
            _mesh!.FindSteps(_cell, _mesh.Nearest(AlongWay(metres: 1), 1, _mesh.IslandOf(_cell)), _steps);
        _squeezesUntil = Clock.Time + 1;
    }

    private Vector3 AlongWay(float metres)
    {
        for (int i = 1; i < _way.Count; i++)
        {
            float length = Vector3.Distance(_way[i - 1], _way[i]);
            if (length > metres)
                return Vector3.Lerp(_way[i - 1], _way[i], metres / length);
            metres -= length;
        }
        return _way[^1];
    }

    /// <summary>Walks from cell to cell, which no corner can hinder, and plans anew from the last.</summary>
    private void StepRound()
    {
        Vector3 to = (_mesh!.Middle(_steps.Peek()) - _at) with { Y = 0 };
        Vector3 next = _at + Space.Normal(to) * Math.Min(Speed * Clock.Delta, to.Length());
        Velocity = Space.Normal(to) * Speed;
        if (to.Length() <= Speed * Clock.Delta)
            _cell = _steps.Pop();
        Node.Position = next with { Y = HeightAt(next) };
        _at = Node.Position;
        if (_steps.Count == 0)
            FindWay(_way[^1]);
    }

    /// <summary>The ground's height, averaged over a foot's length so that stairs are climbed smoothly.</summary>
    private float HeightAt(Vector3 at)
    {
        float level = _mesh!.HeightOf(_cell),
            sum = 0;
        Vector3 foot = Space.Normal(Velocity) * 0.25f;
        for (int i = -1; i <= 1; i++)
        {
            Vector3 above = at + foot * i;
            above.Y = level + 0.7f;
            sum += Physics.Ray(above, -Vector3.UnitY, out RayHit hit, 1.1f, Layers.Map) ? hit.Point.Y : level;
        }
        return sum / 3;
    }

    private void Face(Vector3 direction)
    {
        Vector3 now = Node.Forward;
        float turn = (MathF.Atan2(direction.X, direction.Z) - MathF.Atan2(now.X, now.Z)) * Space.Degrees;
        turn -= 360 * MathF.Round(turn / 360);
        float most = Math.Min(TurnSpeed, 30 + MathF.Abs(turn) * 8) * Clock.Delta; // without a jerk at the end
        if (MathF.Abs(turn) > 0.1f)
            Node.Rotation = Quaternion.Normalize(Space.Rotation(0, Math.Clamp(turn, -most, most), 0) * Node.Rotation);
    }
}
