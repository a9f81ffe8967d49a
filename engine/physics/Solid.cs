/*
 * Computes support points, bounds, mass and raycasts for three primitives held in one set of
 * fields. A zero _radius means a box; otherwise a zero _straight means a sphere, and anything else
 * a capsule along local y. Support points and raycasts are worked out in the solid's own frame,
 * which _turn and _offset place within the body. The setters only store values, so the caller must
 * refresh the physics tree afterwards.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A box, sphere or capsule shape, offset within its body. Raycasts are exact and miss from inside.</summary>
internal sealed class Solid(Collider owner) : RigidBodyShape
{
    public readonly Collider Owner = owner;
    private JVector _half; // of the box
    private float _radius;
    private float _straight; // half the length of a capsule's straight part
    private JVector _offset;
    private JQuaternion _turn = JQuaternion.Identity;

    public void SetBox(Vector3 size)
    {
        _half = (0.5f * size).J();
        _radius = 0;
        _straight = 0;
    }

    public void SetCapsule(float radius, float height)
    {
        _half = default;
        _radius = radius;
        // Takes the round ends off: radius 0.5 and height 2 leave 0.5. A height up to twice the
        // radius leaves 0, a sphere.
        _straight = Math.Max(0, height / 2 - radius);
    }

    public void SetPlace(Vector3 offset, Quaternion turn)
    {
        _offset = offset.J();
        _turn = turn.J();
    }

    public Solid Copy() =>
        new(Owner)
        {
            _half = _half,
            _radius = _radius,
            _straight = _straight,
            _offset = _offset,
            _turn = _turn,
        };

    public override void SupportMap(in JVector direction, out JVector result)
    {
        JVector d = JVector.ConjugatedTransform(direction, _turn);
        // The farthest box point is the corner whose signs match the direction: half (1, 2, 3)
        // towards (5, -1, 0) gives (1, -2, 3).
        if (_radius == 0)
            result = new(MathF.CopySign(_half.X, d.X), MathF.CopySign(_half.Y, d.Y), MathF.CopySign(_half.Z, d.Z));
        else
        {
            result = JVector.NormalizeSafe(d) * _radius;
            result.Y += d.Y >= 0 ? _straight : -_straight;
        }
        result = JVector.Transform(result, _turn) + _offset;
    }

    public override void GetCenter(out JVector point) => point = _offset;

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        JVector centre = position + JVector.Transform(_offset, orientation);
        JQuaternion turn = orientation * _turn;
        // Sums how far each half axis reaches along the outer axes: half (1, 2, 3) turned 90°
        // about z reaches (2, 1, 3).
        JVector reach =
            _radius == 0
                ? _half.X * JVector.Abs(turn.GetBasisX())
                    + _half.Y * JVector.Abs(turn.GetBasisY())
                    + _half.Z * JVector.Abs(turn.GetBasisZ())
                : new JVector(_radius) + _straight * JVector.Abs(turn.GetBasisY());
        box = new(centre - reach, centre + reach);
    }

    public override void CalculateMassInertia(out JSymmetricMatrix inertia, out JVector centre, out float mass)
    {
        // Jitter's box and capsule take full lengths, hence the doubling; the capsule's excludes
        // its round ends.
        RigidBodyShape plain =
            _radius == 0 ? new BoxShape(2 * _half)
            : _straight == 0 ? new SphereShape(_radius)
            : new CapsuleShape(_radius, 2 * _straight);
        new TransformedShape(plain, _offset, JMatrix.CreateFromQuaternion(_turn)).CalculateMassInertia(
            out inertia,
            out centre,
            out mass
        );
    }

    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float distance)
    {
        JVector o = JVector.ConjugatedTransform(origin - _offset, _turn),
            d = JVector.ConjugatedTransform(direction, _turn);
        bool hit =
            _radius == 0 ? MeetsBox(o, d, out normal, out distance)
            : _straight == 0 ? MeetsSphere(o, d, out normal, out distance)
            : MeetsCapsule(o, d, out normal, out distance);
        // Turning and shifting keep lengths, so the distance holds in both frames and only the
        // normal is turned back.
        if (hit)
            normal = JVector.Transform(normal, _turn);
        return hit;
    }

    private bool MeetsBox(in JVector o, in JVector d, out JVector normal, out float distance)
    {
        normal = default;
        distance = 0;
        // The span of the ray inside all slabs so far. With half 1, o.X = -3 and d.X = 1, the x
        // slab narrows it to 2 to 4.
        float enter = float.NegativeInfinity,
            leave = float.PositiveInfinity;
        int side = 0;
        for (int i = 0; i < 3; i++)
        {
            // Dividing by a d[i] near zero is avoided: a ray parallel to the slab misses if it
            // starts outside, and otherwise the slab sets no limit.
            if (MathF.Abs(d[i]) < 1e-12f)
            {
                if (MathF.Abs(o[i]) > _half[i])
                    return false;
                continue;
            }
            float near = (-_half[i] - o[i]) / d[i],
                far = (_half[i] - o[i]) / d[i];
            if (near > far)
                (near, far) = (far, near);
            if (near > enter)
            {
                enter = near;
                side = i;
            }
            leave = Math.Min(leave, far);
            if (enter > leave)
                return false;
        }
        // A negative entry means the ray starts inside the box or has the box behind it.
        if (enter < 0)
            return false;
        distance = enter;
        normal[side] = d[side] > 0 ? -1 : 1;
        return true;
    }

    private bool MeetsSphere(in JVector o, in JVector d, out JVector normal, out float distance)
    {
        normal = default;
        distance = 0;
        float outside = o.LengthSquared() - _radius * _radius,
            a = d.LengthSquared(),
            b = JVector.Dot(o, d);
        // Starting inside or on the surface is a miss, as is moving away. A zero direction gives b
        // = 0 and ends here too, before the divisions by a.
        if (outside <= 0 || b >= 0)
            return false;
        // measured from the ray's point nearest to the centre, which stays exact when the ray begins far away
        JVector nearest = o - b / a * d;
        float inside = _radius * _radius - nearest.LengthSquared();
        if (inside < 0)
            return false;
        // The way to the nearest point less half the chord: from (-3, 0, 0) along x at radius 1 it
        // is 3 - 1 = 2.
        distance = -b / a - MathF.Sqrt(inside / a);
        normal = (o + distance * d) * (1 / _radius);
        return true;
    }

    private bool MeetsCapsule(in JVector o, in JVector d, out JVector normal, out float distance)
    {
        normal = default;
        distance = 0;
        if ((o - new JVector(0, Math.Clamp(o.Y, -_straight, _straight), 0)).LengthSquared() <= _radius * _radius)
            return false;
        float a = d.X * d.X + d.Z * d.Z;
        if (a > 1e-12f)
        {
            float t = -(o.X * d.X + o.Z * d.Z) / a,
                x = o.X + t * d.X,
                z = o.Z + t * d.Z,
                inside = _radius * _radius - x * x - z * z;
            // The side's endless cylinder contains both round ends, so a ray that misses it misses
            // the capsule.
            if (inside < 0)
                return false;
            t -= MathF.Sqrt(inside / a);
            if (t >= 0 && MathF.Abs(o.Y + t * d.Y) <= _straight)
            {
                distance = t;
                normal = new JVector(o.X + t * d.X, 0, o.Z + t * d.Z) * (1 / _radius);
                return true;
            }
        }
        var end = new JVector(0, _straight, 0);
        bool top = MeetsSphere(o - end, d, out JVector topNormal, out float topDistance),
            bottom = MeetsSphere(o + end, d, out normal, out distance);
        // The bottom's result is already in the outputs, so the top replaces it only when it is
        // met first.
        if (top && (!bottom || topDistance < distance))
        {
            normal = topNormal;
            distance = topDistance;
        }
        return top || bottom;
    }
}
