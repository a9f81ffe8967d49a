using System.Numerics;

namespace Engine;

/// <summary>Draws a camera-facing ribbon through a list of points.</summary>
public sealed class LineRenderer : EffectRenderer
{
    private Vector3[] _points = [];
    private int _count;

    public float Width = 0.02f;
    public float EndWidth = -1;

    /// <summary>The most that a point may be wide, per metre of its distance from the eye; 0 for no limit.</summary>
    public float MaxApparentWidth;
    public Gradient Colors = Color.White;
    public bool Adds;

    /// <summary>Whether the points are in the node's local space instead of world space.</summary>
    public bool IsLocal;

    public int PointCount
    {
        get => _count;
        set
        {
            if (value > _points.Length)
                Array.Resize(ref _points, value);
            _count = value;
        }
    }

    public void SetPoint(int index, Vector3 point) => _points[index] = point;

    public void SetPoints(ReadOnlySpan<Vector3> points)
    {
        PointCount = points.Length;
        points.CopyTo(_points);
    }

    internal override void Draw(EffectBatch batch)
    {
        float end = EndWidth < 0 ? Width : EndWidth;
        Color tint = SharedMaterial?.Color ?? Color.White;
        for (int i = 1; i < _count; i++)
        {
            float a = (i - 1f) / (_count - 1),
                b = i / (_count - 1f);
            Vector3 from = IsLocal ? Node.ToWorld(_points[i - 1]) : _points[i - 1],
                to = IsLocal ? Node.ToWorld(_points[i]) : _points[i];
            batch.Streak(
                from,
                to,
                Narrowed(Width + (end - Width) * a, from, batch.Eye),
                Narrowed(Width + (end - Width) * b, to, batch.Eye),
                Colors[a] * tint,
                Colors[b] * tint,
                EffectShape.Square,
                Adds
            );
        }
    }

    private float Narrowed(float width, Vector3 point, Vector3 eye) =>
        MaxApparentWidth > 0 ? Math.Min(width, MaxApparentWidth * Vector3.Distance(point, eye)) : width;
}
