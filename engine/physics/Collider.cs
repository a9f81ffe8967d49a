using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// The shape by which its node is hit. With a working <see cref="Body"/> on its node or above it moves with that; alone it stands
/// where its node is put. Layer and tag are those of its node. What is solid and moves all the time should have a kinematic body.
public abstract class Collider : Component
{
    private bool _isTrigger, _isHitBox, _queued;
    private Vector3 _center;
    private Body? _body;
    private static int _made;
    internal readonly int Number = _made++;
    /// Grows when it is switched on: what was inside it before, enters again.
    internal int Life;
    internal int LayerBit;

    /// Lets everything through and reports it, to its own node and body and to those of the other.
    public bool IsTrigger { get => _isTrigger; set { _isTrigger = value; Change(); } }
    /// Rays and triggers meet it, bodies pass through it: the parts of a character.
    public bool IsHitBox { get => _isHitBox; set { _isHitBox = value; Change(); } }
    public Vector3 Center { get => _center; set { _center = value; Change(); } }

    /// What it moves with.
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
    /// The physics takes it in before it answers the next question or makes the next step.
    internal void Change()
    {
        if (_queued || (!Works && !IsPlaced)) return;
        _queued = true;
        Physics.Changed.Add(this);
    }

    private protected abstract bool IsPlaced { get; }
    internal void Place()
    {
        _queued = false;
        if (!Works)
        {
            _body = null;
            Remove();
            return;
        }
        LayerBit = 1 << Node.Layer;
        _body = Body.Above(Node);
        Put(IsSolid ? _body : null);
    }
    /// Into the body, or into the world where no body carries it.
    private protected abstract void Put(Body? body);
    private protected abstract void Remove();
    /// Its world has gone.
    internal void Forget()
    {
        _queued = false;
        Lose();
        Change();
    }
    private protected abstract void Lose();
}

/// Those with one round or square shape.
public abstract class SolidCollider : Collider
{
    internal Solid? Solid;
    private Vector3 _offset;
    private Quaternion _turn;
    private Vector3 _size;
    private int _layer;
    /// What is inside a trigger, with the sum of both lives and the last step it was seen in.
    internal readonly List<(Collider Other, int Lives, int Step)> Inside = [];

    private protected abstract Vector3 SizeOf(Vector3 scale);
    private protected abstract void Shape(Solid solid, Vector3 size);

    private protected sealed override bool IsPlaced => Solid?.RigidBody is not null;
    private protected sealed override void Put(Body? body)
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
        bool stays = home == Solid.RigidBody, same = size == _size && LayerBit == _layer
            && Vector3.DistanceSquared(offset, _offset) < 1e-9f && MathF.Abs(Quaternion.Dot(turn, _turn)) > 0.999999f;
        if (stays && same) return;

        // contacts with a solid end only when it leaves its body, and so wake what rested on it
        if (Solid.RigidBody is not null && (!stays || IsSolid)) { Physics.Detach(Solid); stays = false; }
        Shape(Solid, size);
        Solid.SetPlace(offset, turn);
        (_offset, _turn, _size, _layer) = (offset, turn, size, LayerBit);
        if (stays) Physics.World.DynamicTree.Update(Solid);
        else Physics.Attach(Solid, this, home);
        body?.Weigh();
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

/// Stands along the y axis of its node. The height includes both round ends.
public sealed class CapsuleCollider : SolidCollider
{
    private float _radius = 0.5f, _height = 2;
    public float Radius { get => _radius; set { _radius = value; Change(); } }
    public float Height { get => _height; set { _height = value; Change(); } }

    private protected override Vector3 SizeOf(Vector3 scale) => new(Math.Max(_radius * Math.Max(scale.X, scale.Z), 0.001f), _height * scale.Y, 0);
    private protected override void Shape(Solid solid, Vector3 size) => solid.SetCapsule(size.X, size.Y);
}

/// Triangles, for ground that no boxes make. Each is hit from the side to which (b - a) x (c - a) points. Never a trigger.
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
    private protected override void Put(Body? body)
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
        body?.Weigh();
    }
    private protected override void Remove()
    {
        foreach (Facet facet in _facets) if (facet.RigidBody is not null) Physics.Detach(facet);
        _facets.Clear();
    }
    private protected override void Lose() => _facets.Clear();
}
