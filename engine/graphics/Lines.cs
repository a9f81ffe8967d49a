using System.Numerics;

namespace Engine;

/// Draws a camera-facing ribbon through a list of points.
public sealed class LineRenderer : EffectRenderer
{
    private Vector3[] _points = [];
    private int _count;

    public float Width = 0.02f;
    public float EndWidth = -1;
    public Gradient Colors = Color.White;
    public bool Adds;
    /// Whether the points are in the node's local space instead of world space.
    public bool IsLocal;

    public int PointCount { get => _count; set { if (value > _points.Length) Array.Resize(ref _points, value); _count = value; } }
    public void SetPoint(int index, Vector3 point) => _points[index] = point;
    public void SetPoints(ReadOnlySpan<Vector3> points) { PointCount = points.Length; points.CopyTo(_points); }

    internal override void Draw(EffectBatch batch)
    {
        float end = EndWidth < 0 ? Width : EndWidth;
        Color tint = SharedMaterial?.Color ?? Color.White;
        for (int i = 1; i < _count; i++)
        {
            float a = (i - 1f) / (_count - 1), b = i / (_count - 1f);
            Vector3 from = IsLocal ? Node.ToWorld(_points[i - 1]) : _points[i - 1], to = IsLocal ? Node.ToWorld(_points[i]) : _points[i];
            batch.Streak(from, to, Width + (end - Width) * a, Width + (end - Width) * b, Colors[a] * tint, Colors[b] * tint, EffectShape.Square, Adds);
        }
    }
}

/// Draws a trail along the path that its node has recently travelled.
public sealed class TrailRenderer : EffectRenderer
{
    private readonly (Vector3 Point, double Time)[] _points = new (Vector3, double)[64];      // a ring
    private int _first, _count;

    /// The lifetime of a trail point in seconds.
    public float Time = 0.3f;
    public float StartWidth = 0.05f, EndWidth;
    /// The colours along the trail, starting at the node.
    public Gradient Colors = Color.White;
    public bool Adds;
    /// The minimum distance between two trail points, in metres.
    public float Step = 0.2f;

    protected override void OnEnable() { base.OnEnable(); Clear(); }
    public void Clear() => _count = 0;

    protected override void OnLateFrame()
    {
        while (_count > 0 && Clock.Time - _points[_first].Time > Time) { _first = (_first + 1) % _points.Length; _count--; }
        Vector3 here = Node.Position;
        if (_count > 0 && Vector3.DistanceSquared(_points[(_first + _count - 1) % _points.Length].Point, here) < Step * Step) return;
        if (_count == _points.Length) { _first = (_first + 1) % _points.Length; _count--; }
        _points[(_first + _count++) % _points.Length] = (here, Clock.Time);
    }

    internal override void Draw(EffectBatch batch)
    {
        if (_count == 0) return;
        Vector3 last = Node.Position;
        float age = 0;
        for (int i = _count - 1; i >= 0; i--)
        {
            (Vector3 point, double time) = _points[(_first + i) % _points.Length];
            float older = Math.Clamp((float)(Clock.Time - time) / Time, 0, 1);
            if (point != last) batch.Streak(last, point, Width(age), Width(older), Colors[age], Colors[older], EffectShape.Square, Adds);
            (last, age) = (point, older);
        }
        float Width(float part) => StartWidth + (EndWidth - StartWidth) * part;
    }
}
