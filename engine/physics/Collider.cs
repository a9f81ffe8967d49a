using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// A node's collision shape. It moves with a running <see cref="Body"/> on its node or above, or else is static.
/// Layer and tag are the node's. A solid collider that moves all the time should have a kinematic body.
public abstract class Collider : Component
{
    private bool _isTrigger, _isHitBox, _queued;
    private Vector3 _center;
    private Body? _body;
    private static int _made;
    internal readonly int Number = _made++;
    /// Counts how often the collider was enabled, so that overlaps from before raise a new enter event.
    internal int Life;
    internal int LayerBit;

    /// A trigger blocks nothing; it reports overlaps to the nodes and bodies of both colliders.
    public bool IsTrigger { get => _isTrigger; set { _isTrigger = value; Change(); } }
    /// A hit box is found by rays and triggers, but bodies pass through it. For the parts of a character.
    public bool IsHitBox { get => _isHitBox; set { _isHitBox = value; Change(); } }
    public Vector3 Center { get => _center; set { _center = value; Change(); } }

    /// The body that the collider moves with, or null.
    public Body? Body { get { Physics.Update(); return _body.Alive(); } }
    internal Body? BodyNow => _body;
    internal bool IsSolid => !_isTrigger && !_isHitBox;

    protected sealed override void OnEnable()
    {
        Life++;
        Node.Changed += Change;
        Change();
    }
    protected sealed override void OnDisable()
    {
        Node.Changed -= Change;
        Change();
    }
    /// Queues the collider for an update before the next query or step.
    internal void Change()
    {
        if (_queued || (!IsRunning && !IsPlaced)) return;
        _queued = true;
        Physics.Changed.Add(this);
    }

    private protected abstract bool IsPlaced { get; }
    internal void Place()
    {
        _queued = false;
        if (!IsRunning)
        {
            _body = null;
            Remove();
            return;
        }
        LayerBit = 1 << Node.Layer;
        _body = Body.Above(Node);
        AttachShapes(IsSolid ? _body : null);
    }
    /// Attaches the shape to the body, or to the static world if `body` is null.
    private protected abstract void AttachShapes(Body? body);
    private protected abstract void Remove();
    /// Drops the shapes of a disposed physics world and queues the collider for the new one.
    internal void Forget()
    {
        _queued = false;
        Lose();
        Change();
    }
    private protected abstract void Lose();
}

/// Base class of the primitive colliders: box, sphere and capsule.
public abstract class SolidCollider : Collider
{
    internal Solid? Solid;
    private Vector3 _offset;
    private Quaternion _turn;
    private Vector3 _size;
    private int _layer;
    /// The colliders inside this trigger, each with the sum of both `Life` counters and the step last seen in.
    internal readonly List<(Collider Other, int Lives, int Step)> Inside = [];

    private protected abstract Vector3 SizeOf(Vector3 scale);
    private protected abstract void Shape(Solid solid, Vector3 size);

    private protected sealed override bool IsPlaced => Solid?.RigidBody is not null;
    private protected sealed override void AttachShapes(Body? body)
    {
        Solid ??= new(this);
        RigidBody home = body?.Rigid ?? Physics.Ground;
        Vector3 offset = Node.ToWorld(Center);
        Quaternion turn = Node.Rotation;
        if (body is not null)
        {
            Quaternion back = Quaternion.Inverse(body.Node.Rotation);
            (offset, turn) = (Vector3.Transform(offset - body.Node.Position, back), back * turn);
            if (home.Shapes.Count == 0 || (home.Shapes.Count == 1 && home == Solid.RigidBody)) body.SetCentre(offset);
            offset -= body.Centre;
        }
        Vector3 size = SizeOf(Vector3.Abs(Node.Scale));
        bool stays = home == Solid.RigidBody;
        bool samePlace = Vector3.DistanceSquared(offset, _offset) < 1e-9f && MathF.Abs(Quaternion.Dot(turn, _turn)) > 0.999999f;
        bool same = size == _size && LayerBit == _layer && samePlace;
        if (stays && same) return;

        // contacts with a solid end only when it leaves its body, and so wake what rested on it
        if (Solid.RigidBody is not null && (!stays || IsSolid)) { Physics.Detach(Solid); stays = false; }
        Shape(Solid, size);
        Solid.SetPlace(offset, turn);
        (_offset, _turn, _size, _layer) = (offset, turn, size, LayerBit);
        if (stays) Physics.World.DynamicTree.Update(Solid);
        else Physics.Attach(Solid, this, home);
        body?.UpdateMass();
        Physics.Reports.SetTrigger(this, IsTrigger);
    }
    private protected sealed override void Remove()
    {
        if (Solid?.RigidBody is null) return;
        Physics.Detach(Solid);
        Physics.Reports.SetTrigger(this, false);
    }
    private protected sealed override void Lose() => Solid = null;
}

public sealed class BoxCollider : SolidCollider
{
    private Vector3 _size = Vector3.One;
    public Vector3 Size { get => _size; set { _size = value; Change(); } }

    private protected override Vector3 SizeOf(Vector3 scale) => Vector3.Max(_size * scale, new(0.001f));
    private protected override void Shape(Solid solid, Vector3 size) => solid.SetBox(size);
}

public sealed class SphereCollider : SolidCollider
{
    private float _radius = 0.5f;
    public float Radius { get => _radius; set { _radius = value; Change(); } }

    private protected override Vector3 SizeOf(Vector3 scale) => new(Math.Max(_radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z)), 0.001f));
    private protected override void Shape(Solid solid, Vector3 size) => solid.SetCapsule(size.X, 0);
}

/// A capsule along its node's y axis. The height includes both round ends.
public sealed class CapsuleCollider : SolidCollider
{
    private float _radius = 0.5f, _height = 2;
    public float Radius { get => _radius; set { _radius = value; Change(); } }
    public float Height { get => _height; set { _height = value; Change(); } }

    private protected override Vector3 SizeOf(Vector3 scale) => new(Math.Max(_radius * Math.Max(scale.X, scale.Z), 0.001f), _height * scale.Y, 0);
    private protected override void Shape(Solid solid, Vector3 size) => solid.SetCapsule(size.X, size.Y);
}

/// A triangle mesh collider, for ground that boxes can't form. Never a trigger.
/// Each triangle is hit only from the side to which (b - a) x (c - a) points.
[Dormant("No map has ground made of triangles.")]
public sealed class MeshCollider : Collider
{
    private Vector3[] _vertices = [];
    private int[] _indices = [];
    private readonly List<Facet> _facets = [];
    private Matrix4x4 _matrix;
    private int _layer;

    public Mesh Mesh { set => SetMesh(Array.ConvertAll(value.Vertices, v => v.Position), value.Indices); }
    public void SetMesh(Vector3[] vertices, int[] indices)
    {
        (_vertices, _indices, _matrix) = (vertices, indices, default);
        Change();
    }

    private protected override bool IsPlaced => _facets.Count > 0;
    private protected override void AttachShapes(Body? body)
    {
        RigidBody home = body?.Rigid ?? Physics.Ground;
        Matrix4x4 matrix = Node.Matrix;
        if (body is not null && Matrix4x4.Invert(body.Place, out Matrix4x4 back)) matrix *= back;
        if (matrix == _matrix && LayerBit == _layer && home == (_facets.Count > 0 ? _facets[0].RigidBody : null)) return;
        Remove();
        (_matrix, _layer) = (matrix, LayerBit);
        var corners = new JVector[_vertices.Length];
        for (int i = 0; i < corners.Length; i++) corners[i] = Vector3.Transform(_vertices[i], matrix).J();
        var mesh = new TriangleMesh(corners, _indices, true);
        for (int i = 0; i < mesh.Indices.Length; i++)
        {
            var facet = new Facet(this, mesh, i);
            _facets.Add(facet);
            Physics.Attach(facet, this, home);
        }
        body?.UpdateMass();
    }
    private protected override void Remove()
    {
        foreach (Facet facet in _facets) if (facet.RigidBody is not null) Physics.Detach(facet);
        _facets.Clear();
    }
    private protected override void Lose() => _facets.Clear();
}
