using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// The physics world and its queries, which see colliders where they are now, even between fixed steps. Queries skip
/// triggers unless asked for them. A ray doesn't hit a collider that it starts inside.
/// </summary>
public static class Physics
{
    private static World? _world;
    private static RigidBody? _ground;
    internal static readonly List<Collider> Changed = [];
    internal static readonly List<Body> Moved = [];

    /// <summary>In the order of waking, so parents come before their children.</summary>
    private static readonly List<Body> Bodies = [];
    internal static readonly List<Joint> NewJoints = [];
    internal static readonly ContactEvents Contacts = new();

    internal static World World => _world ??= Make();

    /// <summary>The static body that holds all colliders without a body of their own.</summary>
    internal static RigidBody Ground
    {
        get
        {
            _ = World;
            return _ground!;
        }
    }

    public static Vector3 Gravity
    {
        get => World.Gravity.V();
        set => World.Gravity = value.J();
    }

    private static World Make()
    {
        var world = new World
        {
            SubstepCount = 2,
            SolverIterations = (4, 2),
            SolveMode = SolveMode.Deterministic,
        };
        world.DynamicTree.Filter = Collide;
        _ground = world.CreateRigidBody();
        _ground.MotionType = MotionType.Static;
        _ground.Friction = 0; // a contact has the larger friction of its two bodies
        return world;
    }

    /// <summary>Replaces the world for a new scene, and moves the surviving bodies and colliders into it.</summary>
    internal static void Renew()
    {
        if (_world is not { } old)
            return;
        Changed.Clear();
        Moved.Clear();
        NewJoints.Clear();
        Contacts.Clear();
        Near.Forget();
        Body[] bodies = [.. Bodies];
        Bodies.Clear();
        Vector3 gravity = Gravity;
        _world = Make();
        Gravity = gravity;
        foreach (Body body in bodies)
            body.Enter();
        foreach (Collider collider in Node.FindAll<Collider>())
            collider.Forget();
        old.Dispose();
    }

    // ---- what colliders and bodies call

    internal static RigidBody Enter(Body body)
    {
        RigidBody rigid = World.CreateRigidBody();
        rigid.Tag = body;
        rigid.BeginCollide += Contacts.Begin;
        Bodies.Add(body);
        return rigid;
    }

    internal static void Leave(Body body)
    {
        Bodies.Remove(body);
        if (body.Rigid is not { } rigid)
            return;
        rigid.ClearShapes(MassInertiaUpdateMode.Preserve);
        World.Remove(rigid);
    }

    internal static void Attach(RigidBodyShape shape, Collider owner, RigidBody home)
    {
        home.AddShape(shape, MassInertiaUpdateMode.Preserve);
        Contacts.Know(shape, owner);
    }

    internal static void Detach(RigidBodyShape shape)
    {
        RigidBody home = shape.RigidBody;
        Contacts.Forget(shape);
        home.RemoveShape(shape, MassInertiaUpdateMode.Preserve);
        (home.Tag as Body)?.UpdateMass();
    }

    internal static Collider? OwnerOf(IDynamicTreeProxy proxy) =>
        proxy is Solid solid ? solid.Owner : (proxy as Facet)?.Owner;

    private static bool Collide(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        RigidBody one = ((RigidBodyShape)a).RigidBody;
        RigidBody other = ((RigidBodyShape)b).RigidBody;
        bool neitherIsDynamic = one.MotionType != MotionType.Dynamic && other.MotionType != MotionType.Dynamic;
        if (one == other || neitherIsDynamic)
            return false;
        if (OwnerOf(a) is not { IsSolid: true } x || OwnerOf(b) is not { IsSolid: true } y)
            return false;
        return Layers.Touch(BitOperations.Log2((uint)x.LayerBit), BitOperations.Log2((uint)y.LayerBit));
    }

    /// <summary>
    /// Copies the map's static colliders into a separate world for another thread. Null if there are none.
    /// </summary>
    internal static World? CopyMap()
    {
        Update();
        var shapes = new List<RigidBodyShape>();
        foreach (RigidBodyShape shape in Ground.Shapes)
        {
            if (OwnerOf(shape) is not { IsSolid: true, BodyNow: null } owner || (owner.LayerBit & Layers.Map) == 0)
                continue;
            shapes.Add(
                shape is Solid solid ? solid.Copy() : new Facet(owner, ((Facet)shape).Mesh, ((Facet)shape).Index)
            );
        }
        if (shapes.Count == 0)
            return null;
        var copy = new World();
        RigidBody ground = copy.CreateRigidBody();
        ground.MotionType = MotionType.Static;
        ground.AddShapes(shapes, MassInertiaUpdateMode.Preserve);
        return copy;
    }

    /// <summary>Applies the pending changes of bodies, colliders and joints to the world.</summary>
    internal static void Update()
    {
        if (Changed.Count == 0 && Moved.Count == 0 && NewJoints.Count == 0)
            return;
        for (int i = 0; i < Moved.Count; i++)
            Moved[i].TakePlace();
        Moved.Clear();
        int count = Changed.Count;
        for (int i = 0; i < Changed.Count; i++)
            Changed[i].Place();
        Changed.Clear();
        for (int i = 0; i < NewJoints.Count; i++)
            NewJoints[i].Tie();
        NewJoints.Clear();
        if (count > ManyAtOnce)
            World.DynamicTree.Optimize();
    }

    /// <summary>More new colliders than this mean a new map, for which optimising the tree pays off.</summary>
    private const int ManyAtOnce = 250;

    // ---- the step

    internal static void Step()
    {
        if (_world is null && Changed.Count == 0)
            return; // no collider or body yet
        Update();
        for (int i = 0; i < Bodies.Count; i++)
            Bodies[i].Prepare();
        World.Step(Clock.FixedStep, multiThread: false);
        for (int i = 0; i < Bodies.Count; i++)
            Bodies[i].Follow();
        Update();
        Contacts.SendEvents();
    }

    internal static void Unblend()
    {
        for (int i = 0; i < Bodies.Count; i++)
            Bodies[i].Unblend();
    }

    internal static void Blend(float share)
    {
        if (App.IsHeadless)
            return; // without a window each frame is one step, so there is nothing between two of them
        for (int i = 0; i < Bodies.Count; i++)
            Bodies[i].Blend(share);
    }

    // ---- questions

    /// <summary>Casts a ray and finds the nearest hit. The direction needn't be normalised.</summary>
    public static bool Ray(
        Vector3 from,
        Vector3 direction,
        out RayHit hit,
        float length = float.MaxValue,
        int mask = Layers.Hit,
        bool triggers = false
    ) => Ray(from, direction, out hit, length, mask, triggers, null);

    internal static bool Ray(
        Vector3 from,
        Vector3 direction,
        out RayHit hit,
        float length,
        int mask,
        bool triggers,
        Body? mover
    )
    {
        hit = default;
        direction = Space.Normal(direction);
        if (direction == Vector3.Zero)
            return false;
        Update();
        JVector o = from.J(),
            d = direction.J(),
            normal = default;
        float nearest = length;
        Collider? found = null;
        var walk = new Walk(World.DynamicTree, o, d);
        while (walk.Next(nearest) is { } proxy)
        {
            if (!Counts(proxy, mask, triggers, out Collider owner) || (mover is not null && !Stops(owner, mover)))
                continue;
            if (
                !Unsafe.As<RigidBodyShape>(proxy).RayCast(o, d, out JVector side, out float distance)
                || distance >= nearest
            )
                continue;
            nearest = distance;
            normal = side;
            found = owner;
        }
        if (found is null)
            return false;
        hit = new()
        {
            Point = from + nearest * direction,
            Normal = normal.V(),
            Direction = direction,
            Distance = nearest,
            Collider = found,
        };
        return true;
    }

    public static bool Ray(
        Vector3 from,
        Vector3 direction,
        float length = float.MaxValue,
        int mask = Layers.Hit,
        bool triggers = false
    ) => Ray(from, direction, out _, length, mask, triggers);

    /// <summary>
    /// Writes all hits of a ray into <c>hits</c>, unsorted and as many as fit, and returns their count.
    /// </summary>
    public static int RayAll(
        Vector3 from,
        Vector3 direction,
        Span<RayHit> hits,
        float length = float.MaxValue,
        int mask = Layers.Hit,
        bool triggers = false
    )
    {
        direction = Space.Normal(direction);
        if (direction == Vector3.Zero)
            return 0;
        Update();
        JVector o = from.J(),
            d = direction.J();
        int count = 0;
        var walk = new Walk(World.DynamicTree, o, d);
        while (count < hits.Length && walk.Next(length) is { } proxy)
        {
            if (!Counts(proxy, mask, triggers, out Collider owner))
                continue;
            if (
                !Unsafe.As<RigidBodyShape>(proxy).RayCast(o, d, out JVector normal, out float distance)
                || distance >= length
            )
                continue;
            hits[count++] = new()
            {
                Point = from + distance * direction,
                Normal = normal.V(),
                Direction = direction,
                Distance = distance,
                Collider = owner,
            };
        }
        hits[count..].Clear(); // older hits would keep the scenes before this one in memory
        return count;
    }

    /// <summary>Finds the first hit on the line between two points.</summary>
    public static bool Line(Vector3 from, Vector3 to, out RayHit hit, int mask = Layers.Hit, bool triggers = false) =>
        Ray(from, to - from, out hit, Vector3.Distance(from, to), mask, triggers);

    public static bool Line(Vector3 from, Vector3 to, int mask = Layers.Hit, bool triggers = false) =>
        Line(from, to, out _, mask, triggers);

    /// <summary>
    /// Sweeps a sphere and finds the first hit. The hit's distance is how far the sphere's centre travelled.
    /// </summary>
    public static bool SphereCast(
        Vector3 from,
        float radius,
        Vector3 direction,
        out RayHit hit,
        float length = float.MaxValue,
        int mask = Layers.Hit,
        bool triggers = false
    ) => Cast(radius, 0, from, direction, out hit, length, mask, triggers, null);

    /// <summary>
    /// Sweeps an upright capsule; <c>straight</c> is half its cylinder's length, and 0 makes a sphere. With a
    /// <c>mover</c>, only the colliders that stop that body are hit.
    /// </summary>
    internal static bool Cast(
        float radius,
        float straight,
        Vector3 from,
        Vector3 direction,
        out RayHit hit,
        float length,
        int mask,
        bool triggers,
        Body? mover
    )
    {
        const float Piece = 20; // longer sweeps lose their way at round things
        hit = default;
        direction = Space.Normal(direction);
        if (direction == Vector3.Zero)
            return false;
        Update();
        _mask = mask;
        _triggers = triggers;
        _mover = mover;
        float most = Math.Min(length, Farthest(from));
        for (float start = 0; start < most; start += Piece)
        {
            JVector o = (from + start * direction).J(),
                point,
                normal;
            float piece = Math.Min(Piece, most - start),
                distance;
            IDynamicTreeProxy? proxy;
            bool met =
                straight > 0
                    ? World.DynamicTree.SweepCastCapsule(
                        radius,
                        straight,
                        JQuaternion.Identity,
                        o,
                        direction.J(),
                        piece,
                        Wanted,
                        Outside,
                        out proxy,
                        out _,
                        out point,
                        out normal,
                        out distance
                    )
                    : World.DynamicTree.SweepCastSphere(
                        radius,
                        o,
                        direction.J(),
                        piece,
                        Wanted,
                        Outside,
                        out proxy,
                        out _,
                        out point,
                        out normal,
                        out distance
                    );
            if (!met)
                continue;
            hit = new()
            {
                Point = point.V(),
                Normal = -normal.V(),
                Direction = direction,
                Distance = start + distance,
                Collider = OwnerOf(proxy!)!,
            };
            return true;
        }
        return false;
    }

    private static int _mask;
    private static bool _triggers;
    private static Body? _mover;
    private static readonly DynamicTree.SweepCastFilterPre Wanted = static proxy =>
        Counts(proxy, _mask, _triggers, out Collider owner) && (_mover is null || Stops(owner, _mover));
    private static readonly DynamicTree.SweepCastFilterPost Outside = static result =>
        result.Normal.LengthSquared() > 0.5f;

    /// <summary>No hit lies farther away than the far side of the whole world.</summary>
    private static float Farthest(Vector3 from)
    {
        DynamicTree tree = World.DynamicTree;
        if (tree.Root < 0)
            return 0;
        ref readonly TreeBox all = ref tree.Nodes[tree.Root].ExpandedBox;
        return Vector3.Max(Vector3.Abs(all.Min.V() - from), Vector3.Abs(all.Max.V() - from)).Length();
    }

    /// <summary>
    /// Writes the colliders that overlap a sphere into <c>found</c>, as many as fit, and returns their count.
    /// </summary>
    public static int OverlapSphere(
        Vector3 centre,
        float radius,
        Span<Collider> found,
        int mask = Layers.Hit,
        bool triggers = false
    )
    {
        Update();
        var near = new Near(centre.J() - new JVector(radius), centre.J() + new JVector(radius));
        var sphere = SupportPrimitives.CreateSphere(radius);
        int count = 0;
        foreach (IDynamicTreeProxy proxy in near.Shapes)
        {
            if (count == found.Length)
                break;
            if (
                !Counts(proxy, mask, triggers, out Collider owner) || (proxy is Facet && found[..count].Contains(owner))
            )
                continue;
            var shape = Unsafe.As<RigidBodyShape>(proxy);
            ref RigidBodyData body = ref shape.RigidBody.Data;
            if (NarrowPhase.Overlap(sphere, shape, JQuaternion.Identity, body.Orientation, centre.J(), body.Position))
                found[count++] = owner;
        }
        found[count..].Clear(); // older finds would keep the scenes before this one in memory
        return count;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static bool Counts(IDynamicTreeProxy proxy, int mask, bool triggers, out Collider owner)
    {
        owner = proxy is Solid solid ? solid.Owner : Unsafe.As<Facet>(proxy).Owner;
        return (owner.LayerBit & mask) != 0 && (triggers || !owner.IsTrigger);
    }

    /// <summary>
    /// Whether a collider blocks a swept body: it is solid, not the body's own, and can't be pushed away.
    /// </summary>
    internal static bool Stops(Collider collider, Body mover) =>
        collider.IsSolid && !ReferenceEquals(collider.BodyNow, mover) && collider.BodyNow is not { Yields: true };

    /// <summary>
    /// The shapes whose bounds overlap a box. Valid until the next query of this kind on the same thread.
    /// </summary>
    internal readonly ref struct Near
    {
        private struct List : ISink<IDynamicTreeProxy>
        {
            public IDynamicTreeProxy[] Items;
            public int Count;

            public void Add(in IDynamicTreeProxy proxy)
            {
                if (Count == Items.Length)
                    Array.Resize(ref Items, Count * 2);
                Items[Count++] = proxy;
            }
        }

        [ThreadStatic]
        private static List _list;
        public readonly ReadOnlySpan<IDynamicTreeProxy> Shapes;

        public Near(JVector min, JVector max)
            : this(World.DynamicTree, min, max) { }

        public Near(DynamicTree tree, JVector min, JVector max)
        {
            ref List list = ref _list;
            list.Items ??= new IDynamicTreeProxy[256];
            list.Count = 0;
            tree.Query(ref list, new JBoundingBox(min, max));
            Shapes = list.Items.AsSpan(0, list.Count);
        }

        /// <summary>Empties this thread's buffer. A single shape left in it keeps its whole scene in memory.</summary>
        public static void Forget() => _list.Items.AsSpan().Clear();
    }

    /// <summary>Enumerates the shapes whose bounds a ray crosses, nearer ones first.</summary>
    internal ref struct Walk
    {
        [ThreadStatic]
        private static int[]? _places;
        private readonly ReadOnlySpan<DynamicTree.Node> _nodes;
        private readonly int[] _waiting;
        private readonly JVector _from;
        private readonly JVector _direction;
        private int _count;

        public Walk(DynamicTree tree, JVector from, JVector direction)
        {
            _nodes = tree.Nodes;
            _from = from;
            _direction = direction;
            _waiting = _places ??= new int[512];
            if (tree.Root >= 0)
                _waiting[_count++] = tree.Root;
        }

        public IDynamicTreeProxy? Next(float length)
        {
            while (_count > 0)
            {
                ref readonly DynamicTree.Node node = ref _nodes[_waiting[--_count]];
                if (node.Proxy is { } proxy)
                    return proxy;
                bool left =
                    _nodes[node.Left].ExpandedBox.RayIntersect(_from, _direction, out float toLeft) && toLeft <= length;
                bool right =
                    _nodes[node.Right].ExpandedBox.RayIntersect(_from, _direction, out float toRight)
                    && toRight <= length;
                if (left && right && toLeft < toRight)
                {
                    _waiting[_count] = node.Right;
                    _waiting[_count + 1] = node.Left;
                    _count = _count + 2;
                }
                else
                {
                    if (left)
                        _waiting[_count++] = node.Left;
                    if (right)
                        _waiting[_count++] = node.Right;
                }
            }
            return null;
        }
    }
}
