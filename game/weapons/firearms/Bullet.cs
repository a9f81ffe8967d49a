namespace Grimwall;

/// <summary>A shot's tracer. It is only visual: it flies to the hit point, then returns to its pool.</summary>
public class Bullet : Component
{
    private const string PATH_PARTICLES_HIT = "Particles/Hit/";
    private const string NAME_PARTICLES = "Hit_Particles_{0}";
    private const string NAME_HOLE = "Bullet_Hole_{0}";

    /// <summary>Metres from the middle of a bullet hole to its edge.</summary>
    private const float HOLE_RADIUS = 0.05f;

    /// <summary>Metres by which the wall may lie back under a part of a hole.</summary>
    private const float DEEPEST_JOINT = 0.02f;

    /// <summary>Metres by which what one sees may lie behind its collider.</summary>
    private const float FARTHEST_BEHIND = 1;

    /// <summary>Smoke spreads by so much a second.</summary>
    private const float SMOKE_SPREAD = 0.25f;

    /// <summary>Metres; a shorter flight looks thinner, or it would fill the picture.</summary>
    private const float FULL_WIDTH_DISTANCE = 12;

    /// <summary>The streak narrows point by point where it passes the eye, so two would not do.</summary>
    private const int STREAK_POINTS = 9;

    private float _speed = 100;

    /// <summary>Metres of the streak.</summary>
    [FromTemplate]
    private float _length = 4;

    [FromTemplate]
    private TrailRenderer? _smokeTrail;

    [FromTemplate]
    private Node? _bullet;
    private float defaultEndWidth;
    private Gradient defaultColor;

    /// <summary>What is left of it while the smoke goes.</summary>
    private Gradient _grad;

    private (LineRenderer Line, float Width, float EndWidth)[] _lines = [];
    private Vector3 _start;
    private Vector3 _finish;
    private float _distance;
    private float _way;
    private float _smokeLeft;
    private int _since;

    protected override void OnWake()
    {
        _lines =
        [
            .. (_bullet ?? Node)
                .GetAllBelow<LineRenderer>(inactive: true)
                .Select(line => (line, line.Width, line.EndWidth)),
        ];
        if (_smokeTrail is null)
            return;
        defaultEndWidth = _smokeTrail.EndWidth;
        defaultColor = _smokeTrail.Colors;
        _grad = defaultColor.Copy();
    }

    public virtual void Shoot(Vector3 finish)
    {
        if (_bullet.IsAlive())
            _bullet.Active = true;
        if (_smokeTrail is not null)
        {
            _smokeTrail.Clear();
            _smokeTrail.EndWidth = defaultEndWidth;
            _smokeTrail.Colors = defaultColor;
        }
        LifeTime(finish);
    }

    /// <summary>Starts the flight from the current position to the finish.</summary>
    protected void LifeTime(Vector3 finish)
    {
        _start = Node.Position;
        _finish = finish;
        _way = 0;
        _smokeLeft = -1;
        _since = Clock.Frames;
        _distance = Math.Max(Vector3.Distance(_start, finish), 0.01f);
        Stretch();
    }

    /// <summary>The streak lies ahead, so that even the shortest flight is seen.</summary>
    private void Stretch()
    {
        Vector3 head = Vector3.Lerp(_start, _finish, Math.Min(_way + _length / _distance, 1));
        float size = Math.Min(_distance / FULL_WIDTH_DISTANCE, 1);
        foreach ((LineRenderer line, float width, float endWidth) in _lines)
        {
            line.PointCount = STREAK_POINTS;
            line.Width = width * size;
            line.EndWidth = endWidth * size;
            for (int i = 0; i < STREAK_POINTS; i++)
                line.SetPoint(i, Vector3.Lerp(Node.Position, head, i / (STREAK_POINTS - 1f)));
        }
    }

    protected override void OnFrame()
    {
        if (_since == Clock.Frames)
            return;
        if (_smokeLeft >= 0)
            Fade();
        else if (_way < 1)
        {
            _way += Clock.Delta * _speed / _distance;
            Node.Position = Vector3.Lerp(_start, _finish, Math.Min(_way, 1));
            Stretch();
            if (_way >= 1)
                Arrive();
        }
    }

    protected virtual void Arrive()
    {
        if (_bullet.IsAlive())
            _bullet.Active = false;
        _smokeLeft = _smokeTrail?.Time ?? 0;
    }

    private void Fade()
    {
        _smokeLeft -= Clock.Delta;
        if (_smokeTrail is null || _smokeLeft <= 0)
        {
            ObjectPooler.ReturnToPool(Node);
            return;
        }
        _smokeTrail.EndWidth += Clock.Delta * SMOKE_SPREAD;
        for (int i = 0; i < _grad.Keys.Length; i++)
            _grad.Keys[i].Color = defaultColor
                .Keys[i]
                .Color.WithAlpha(defaultColor.Keys[i].Color.A * _smokeLeft / _smokeTrail.Time);
        _smokeTrail.Colors = _grad;
    }

    // ---- what it hits

    public static void HitEffect(RayHit hit, bool isPlayer)
    {
        if (isPlayer)
            ShowBloodEffect(hit);
        else
            ShowSurfaceEffect(hit);
    }

    public static void ShowBloodEffect(RayHit hit)
    {
        if (ObjectPooler.GetPoolTransform(ObjectPooler.BLOOD_PREFAB_NAME, "") is { } blood)
            Place(blood, null, hit);
    }

    public static void ShowSurfaceEffect(RayHit hit)
    {
        if (!hit.Collider.IsAlive() || !AssetBundlesLoader.LoadedPrefix.Contains("second_"))
            return;
        (string particles, string hole) = NamesFor(hit.Node.Tag);
        bool isScenery = Scenery.Covers(hit.Collider);
        bool isSeen = !isScenery || MoveToWhatIsSeen(ref hit);
        if (ObjectPooler.GetPoolTransform(particles, PATH_PARTICLES_HIT) is { } dust)
            Place(dust, null, hit);
        if (!isSeen || !HasRoomForHole(hit, isScenery))
            return;
        if (ObjectPooler.GetPoolTransform(hole, PATH_PARTICLES_HIT) is not { } mark)
            return;
        Place(mark, hit.Node, hit);
        mark.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Moves a hit on the scenery along the shot, from the collider to what the shooter sees there. False if he sees
    /// nothing near it, such as between the bars of a railing.
    /// </summary>
    private static bool MoveToWhatIsSeen(ref RayHit hit)
    {
        Vector3 start = hit.Point - hit.Direction * hit.Distance;
        Vector3 end = hit.Point + hit.Direction * FARTHEST_BEHIND;
        if (!Scenery.Line(start, end, out Vector3 point, out Vector3 normal))
            return false;
        hit.Point = point;
        hit.Normal = normal;
        return true;
    }

    /// <summary>Whether the wall goes on all round the hit. At its corner a part of the hole would hang in the air.</summary>
    private static bool HasRoomForHole(RayHit hit, bool isScenery)
    {
        Quaternion surface = Space.LookRotation(hit.Normal);
        Vector3 right = Vector3.Transform(Vector3.UnitX, surface) * HOLE_RADIUS;
        Vector3 up = Vector3.Transform(Vector3.UnitY, surface) * HOLE_RADIUS;
        return IsWall(hit.Point + right)
            && IsWall(hit.Point - right)
            && IsWall(hit.Point + up)
            && IsWall(hit.Point - up);

        bool IsWall(Vector3 point)
        {
            Vector3 above = point + hit.Normal * HOLE_RADIUS;
            Vector3 below = point - hit.Normal * DEEPEST_JOINT;
            return isScenery ? Scenery.Line(above, below, out _, out _) : Physics.Line(above, below);
        }
    }

    /// <summary>Restarts a pooled effect at the hit, so that no particles trail from its previous position.</summary>
    private static void Place(Node effect, Node? parent, RayHit hit)
    {
        effect.Active = false;
        effect.SetParent(parent);
        effect.Position = hit.Point;
        if (hit.Normal != Vector3.Zero)
            effect.Forward = hit.Normal;
        effect.Active = true;
    }

    private static readonly Dictionary<string, (string Particles, string Hole)> _names = [];

    private static (string Particles, string Hole) NamesFor(string tag)
    {
        if (!_names.TryGetValue(tag, out var names))
            _names[tag] = names = (string.Format(NAME_PARTICLES, tag), string.Format(NAME_HOLE, tag));
        return names;
    }
}

/// <summary>The tracer of a shotgun pellet, which leaves no smoke.</summary>
public sealed class BulletShotgun : Bullet
{
    public override void Shoot(Vector3 finish) => LifeTime(finish);

    protected override void Arrive() => ObjectPooler.ReturnToPool(Node);
}
