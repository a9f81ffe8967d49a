/*
 * Moves an upright capsule by sweeps and shows it to the physics engine as a kinematic body.
 * Prepare comes first: it frees the capsule from overlaps, walks or flies it one fixed step, and
 * puts the rigid body at the target with the speed that led there. Follow then makes the same
 * target, _next, the motor's position. Walk and Fly both move through Slide, which sweeps with Go
 * and bends the path with Clip, while Carries decides what is ground. These helpers rely on the
 * radius, length and mask that Prepare sets.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A character controller: moves at the velocity it is given, climbs steps and slopes, slides along walls and falls.
/// Needs a <see cref="CapsuleCollider"/> on its node. It pushes dynamic bodies but is never pushed.
/// </summary>
public sealed class Motor : Body
{
    /// <summary>Kept free inside the capsule's surface, so that no sweep starts in something.</summary>
    private const float Skin = 0.015f;

    /// <summary>What is steeper than 50 degrees is a wall.</summary>
    private const float Upright = 0.64f;

    public float StepHeight = 0.35f;
    public bool IsGrounded { get; private set; }
    /// <summary>
    /// Its Y is at least Upright, as Slide and Carries store no steeper normal, so AlongGround
    /// never divides by zero.
    /// </summary>
    public Vector3 GroundNormal { get; private set; } = Vector3.UnitY;

    internal static readonly List<Motor> All = [];
    private Vector3 _velocity;
    private Vector3 _next;
    private float _radius;
    private float _straight; // half the length of the capsule's straight part
    /// <summary>
    /// Metres added to the visible height, negative after a step up. Walk sets it and Lag lets it
    /// fade.
    /// </summary>
    private float _lag;
    private int _mask;

    public override Vector3 Velocity
    {
        get => _velocity;
        // Prepare replaces the horizontal part by the speed achieved: a motor that stands against
        // a wall and is sent straight at it with 3 m/s reads about 0 afterwards.
        set => _velocity = value;
    }

    public override void AddImpulse(Vector3 impulse) => _velocity += impulse / Mass;

    public override void AddImpulse(Vector3 impulse, Vector3 point) => AddImpulse(impulse);

    public override void Sleep() => _velocity = Vector3.Zero;

    internal override bool Yields => false;

    public Motor() => FrozenRotation = true;

    protected override void OnEnable()
    {
        base.OnEnable();
        All.Add(this);
    }

    protected override void OnDisable()
    {
        All.Remove(this);
        base.OnDisable();
    }

    internal override void ApplySettings()
    {
        if (Rigid is not { } rigid)
            return;
        rigid.MotionType = MotionType.Kinematic;
        rigid.Friction = 0;
        rigid.Restitution = 0;
    }

    internal override void Prepare()
    {
        // If the checks below return early, _next equals At and Follow leaves the pose alone.
        _next = At;
        if (
            IsKinematic
            || Rigid is not { } rigid
            || Get<CapsuleCollider>() is not { IsRunning: true, IsSolid: true } capsule
        )
            return;
        Vector3 scale = Vector3.Abs(Node.Scale);
        float radius = capsule.Radius * Math.Max(scale.X, scale.Z);
        _radius = radius - Skin;
        // With height 1.8, radius 0.4 and scale 1 this is 0.9 - 0.4 = 0.5, while _radius is 0.385.
        // A capsule no taller than it is wide still gets 0.01.
        _straight = Math.Max(0.01f, capsule.Height * scale.Y / 2 - radius);
        _mask = Layers.TouchedBy(Node.Layer);

        Vector3 from = rigid.Position.V(),
            to = from;
        Free(ref to);
        Vector3 start = to;
        // An upward speed, as from a jump, must go to Fly, since Walk sets the vertical speed to 0
        // on ground.
        if (IsGrounded && _velocity.Y <= 0.01f)
            Walk(ref to);
        else
            Fly(ref to);
        // Measured from start, after Free, so that being pushed out of an overlap adds no speed.
        _velocity = new((to.X - start.X) / Clock.FixedStep, _velocity.Y, (to.Z - start.Z) / Clock.FixedStep);
        _next += to - from;
        // the speed pushes what stands in the way
        rigid.Position = to.J();
        rigid.Velocity = ((to - from) / Clock.FixedStep).J();
    }

    internal override void Follow()
    {
        LastAt = At;
        if (Rigid is not { } rigid || _next == At)
            return;
        At = _next;
        // Otherwise the body would keep this speed through a step for which Prepare returns early.
        rigid.Velocity = default;
        WritePose();
        Show();
    }

    private void Walk(ref Vector3 at)
    {
        Vector3 way = new Vector3(_velocity.X, 0, _velocity.Z) * Clock.FixedStep,
            start = at;
        Vector3 flat = at,
            along = AlongGround(way);
        bool blocked = Slide(ref flat, along, true);
        if (blocked && way != Vector3.Zero)
        {
            // the same way a step higher, if that leads farther and onto ground
            Vector3 high = at;
            Go(ref high, new(0, StepHeight, 0), out _);
            // A ceiling may end the rise early, so the way down is measured from the rise
            // achieved.
            float rise = high.Y - at.Y;
            Slide(ref high, way, true);
            bool landsOnGround = Go(ref high, new(0, -rise - 0.02f, 0), out RayHit step) < 1 && Carries(step);
            if (landsOnGround && Along(high - start) > Along(flat - start) + 1e-6f)
                flat = high;
        }
        at = flat;
        Vector3 low = at + new Vector3(0, 0.01f, 0);
        // The lift of 0.01 cancels out, which leaves StepHeight as the reach: at 0.35 a floor 0.3
        // lower is followed, while one 0.5 lower starts a fall.
        if (Go(ref low, new(0, -StepHeight - 0.01f, 0), out RayHit ground) < 1 && Carries(ground))
        {
            at = low;
            _velocity.Y = 0;
            // What the slope doesn't explain is a step: 0.2 up on level ground takes 0.2 from
            // _lag, so the visible motor starts low and catches up.
            float step = at.Y - start.Y - along.Y;
            if (MathF.Abs(step) > 0.05f)
                _lag = Math.Clamp(_lag - step, -0.5f, 0.5f);
        }
        else
        {
            IsGrounded = false;
            GroundNormal = Vector3.UnitY;
            _velocity.Y = Math.Min(0, (at.Y - start.Y) / Clock.FixedStep);
        }
        static float Along(Vector3 v) => v.X * v.X + v.Z * v.Z;
    }

    private void Fly(ref Vector3 at)
    {
        IsGrounded = false;
        if (UsesGravity)
            _velocity += Physics.Gravity * Clock.FixedStep;
        _velocity *= Math.Max(0, 1 - Drag * Clock.FixedStep);
        Vector3 start = at;
        float wanted = _velocity.Y * Clock.FixedStep;
        Slide(ref at, _velocity * Clock.FixedStep, false);
        float risen = at.Y - start.Y;
        if (wanted > 0)
        {
            if (risen < wanted / 2)
                _velocity.Y = 0; // the head met something
            return;
        }
        Vector3 low = at;
        if (Go(ref low, new(0, -0.03f, 0), out RayHit ground) >= 1)
            return;
        // On a face too steep to stand on, the fall speed is held to the real one plus 1 m/s: -10
        // becomes -3 if the motor sank at only 2 m/s. Otherwise gravity would pile up while it
        // slides.
        if (Carries(ground))
        {
            at = low;
            IsGrounded = true;
            _velocity.Y = 0;
        }
        else
            _velocity.Y = Math.Max(_velocity.Y, risen / Clock.FixedStep - 1);
    }

    /// <summary>Smooths the visible height when the motor jumps up or down a step.</summary>
    private protected override Vector3 Lag()
    {
        // The offset halves about every 0.05 seconds whatever the frame rate, and ends at 0 below
        // 2 mm.
        _lag = MathF.Abs(_lag) < 0.002f ? 0 : _lag * MathF.Exp(-14 * Clock.Delta);
        return new(0, _lag, 0);
    }

    /// <summary>Tilts a horizontal movement to follow the slope of the ground.</summary>
    private Vector3 AlongGround(Vector3 way) =>
        way with
        {
            Y = -(way.X * GroundNormal.X + way.Z * GroundNormal.Z) / GroundNormal.Y,
        };

    /// <summary>
    /// Moves up to a skin's width before the first obstacle. Returns the fraction of <c>way</c> covered.
    /// </summary>
    private float Go(ref Vector3 at, Vector3 way, out RayHit hit)
    {
        float length = way.Length();
        hit = default;
        if (length < 1e-5f)
            return 1;
        if (!Physics.Cast(_radius, _straight, at, way, out hit, length + 2 * Skin, _mask, false, this))
        {
            at += way;
            return 1;
        }
        // The more grazing the approach, the farther back along the way a skin's gap lies: 0.015
        // head-on, 0.03 at 60 degrees from the normal. The lower bound of 0.2 limits it to 0.075.
        float back = Skin / Math.Max(0.2f, -Vector3.Dot(hit.Normal, way) / length),
            free = Math.Clamp(hit.Distance - back, 0, length);
        at += way * (free / length);
        if (free < length - 1e-6f)
            return free / length;
        hit = default;
        return 1;
    }

    /// <summary>Moves and slides along obstacles. True if a wall was hit.</summary>
    private bool Slide(ref Vector3 at, Vector3 way, bool walks)
    {
        Span<Vector3> planes = stackalloc Vector3[5];
        int count = 0;
        if (walks)
            planes[count++] = GroundNormal;
        Vector3 wanted = way;
        bool blocked = false;
        for (int turn = 0; turn < 4 && way.LengthSquared() > 1e-9f; turn++)
        {
            float gone = Go(ref at, way, out RayHit hit);
            if (gone >= 1)
                break;
            way *= 1 - gone;
            Vector3 normal = hit.Normal;
            if (normal.Y < Upright)
            {
                blocked = true;
                if (walks || normal.Y < 0) // a wall lifts nobody
                {
                    normal = Space.Normal(normal with { Y = 0 });
                    if (normal == Vector3.Zero)
                        break;
                }
            }
            else if (walks)
            {
                // A walkable slope becomes the new ground. Only the height of the remaining way
                // changes, so climbing costs no horizontal distance.
                planes[0] = GroundNormal = normal;
                way = AlongGround(way);
                continue;
            }
            if (count < planes.Length)
                planes[count++] = normal;
            Vector3 next = Clip(way, normal, planes[..(count - 1)], walks);
            // Going on against the wanted direction would make the motor jitter in a sharp corner.
            if (Vector3.Dot(next, wanted) < 0)
                break;
            way = next;
        }
        return blocked;
    }

    /// <summary>
    /// Clips a movement to a plane, or to its crease with an earlier plane; zero if that is blocked too.
    /// </summary>
    private Vector3 Clip(Vector3 way, Vector3 normal, ReadOnlySpan<Vector3> earlier, bool walks)
    {
        Vector3 next = way - Vector3.Dot(way, normal) * normal;
        for (int i = 0; i < earlier.Length; i++)
        {
            if (Vector3.Dot(next, earlier[i]) >= -1e-5f)
                continue;
            if (i == 0 && walks)
            {
                next = AlongGround(next);
                continue;
            }
            // Two upright walls meet in a vertical edge: a level way ends there, while (1, -2, 0)
            // goes on as (0, -2, 0).
            Vector3 edge = Space.Normal(Vector3.Cross(earlier[i], normal));
            next = Vector3.Dot(way, edge) * edge;
            for (int k = walks ? 1 : 0; k < earlier.Length; k++)
                if (k != i && Vector3.Dot(next, earlier[k]) < -1e-4f)
                    return Vector3.Zero;
        }
        return next;
    }

    /// <summary>
    /// Whether a contact is walkable ground. On an edge its normal is slanted, so a short ray finds the true face.
    /// </summary>
    private bool Carries(in RayHit contact)
    {
        // The ray starts 5 cm up and slightly inside the obstacle. At a stair's edge with normal
        // (0.8, 0.6, 0) the contact alone is too steep, but the ray meets the level tread with Y =
        // 1, so the step carries.
        Vector3 above = contact.Point + new Vector3(-0.01f * contact.Normal.X, 0.05f, -0.01f * contact.Normal.Z);
        bool hitsFace = Physics.Ray(above, -Vector3.UnitY, out RayHit face, 0.15f, _mask, false, this);
        Vector3 normal = hitsFace && face.Normal.Y >= Upright ? face.Normal : contact.Normal;
        if (normal.Y < Upright)
            return false;
        GroundNormal = normal;
        return true;
    }

    /// <summary>Pushes the capsule out of any colliders that it overlaps.</summary>
    private void Free(ref Vector3 at)
    {
        var capsule = SupportPrimitives.CreateCapsule(_radius, _straight);
        var reach = new Vector3(_radius, _radius + _straight, _radius);
        for (int turn = 0; turn < 4; turn++)
        {
            float deepest = 0.002f;
            Vector3 push = default;
            foreach (IDynamicTreeProxy proxy in new Physics.Near((at - reach).J(), (at + reach).J()).Shapes)
            {
                if (!Physics.Counts(proxy, _mask, false, out Collider owner) || !Physics.Stops(owner, this))
                    continue;
                var shape = (RigidBodyShape)proxy;
                ref RigidBodyData there = ref shape.RigidBody.Data;
                bool overlaps = NarrowPhase.MprEpa(
                    capsule,
                    shape,
                    JQuaternion.Identity,
                    there.Orientation,
                    at.J(),
                    there.Position,
                    out _,
                    out _,
                    out JVector into,
                    out float depth
                );
                if (!overlaps || depth <= deepest)
                    continue;
                deepest = depth;
                push = -into.V() * depth;
            }
            if (push == default)
                return;
            // Each turn resolves only the deepest overlap and then searches anew, as one push may
            // lead into another collider. The extra 1% clears the surface: a depth of 0.1 moves
            // the capsule by 0.101.
            at += push * 1.01f;
        }
    }
}
