/*
 * Remembers where the node has been in a ring of timed points and draws them as a chain of
 * streaks. OnLateFrame drops the points older than Time and adds the node's position once it is
 * Step away from the newest point. Draw goes from the node back through the ring, newest point
 * first, and takes width and colour from a point's age as a share of Time.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws a trail along the path that its node has recently travelled.</summary>
public sealed class TrailRenderer : EffectRenderer
{
    private readonly (Vector3 Point, double Time)[] _points = new (Vector3, double)[64]; // a ring
    /// <summary>
    /// The slot of the oldest point. The newest lies at (_first + _count - 1) % 64, so Clear need
    /// only reset the count.
    /// </summary>
    private int _first;
    private int _count;

    /// <summary>The lifetime of a trail point in seconds.</summary>
    public float Time = 0.3f;
    public float StartWidth = 0.05f;
    public float EndWidth;

    /// <summary>The colours along the trail, starting at the node.</summary>
    public Gradient Colors = Color.White;
    public bool Adds;

    /// <summary>The minimum distance between two trail points, in metres.</summary>
    public float Step = 0.2f;

    protected override void OnEnable()
    {
        base.OnEnable();
        Clear();
    }

    public void Clear() => _count = 0;

    protected override void OnLateFrame()
    {
        while (_count > 0 && Clock.Time - _points[_first].Time > Time)
        {
            _first = (_first + 1) % _points.Length;
            _count--;
        }
        Vector3 here = Node.Position;
        if (
            _count > 0
            && Vector3.DistanceSquared(_points[(_first + _count - 1) % _points.Length].Point, here) < Step * Step
        )
            return;
        if (_count == _points.Length)
        {
            _first = (_first + 1) % _points.Length;
            _count--;
        }
        // With _first = 60 and _count = 5 this writes slot 65 % 64 = 1.
        _points[(_first + _count++) % _points.Length] = (here, Clock.Time);
    }

    internal override void Draw(EffectBatch batch)
    {
        if (_count == 0)
            return;
        Vector3 last = Node.Position;
        float age = 0;
        for (int i = _count - 1; i >= 0; i--)
        {
            (Vector3 point, double time) = _points[(_first + i) % _points.Length];
            // With Time = 0.3, a point 0.15 seconds old gives 0.5, half way between StartWidth and
            // EndWidth.
            float older = Math.Clamp((float)(Clock.Time - time) / Time, 0, 1);
            if (point != last)
                batch.Streak(
                    last,
                    point,
                    Width(age),
                    Width(older),
                    Colors[age],
                    Colors[older],
                    EffectShape.Square,
                    Adds
                );
            last = point;
            age = older;
        }
        float Width(float part) => StartWidth + (EndWidth - StartWidth) * part;
    }
}
