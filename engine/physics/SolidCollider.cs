/*
 * Keeps one Solid in step with a collider's node, size and layer. AttachShapes works out place and
 * size, returns when nothing changed, and otherwise reshapes the Solid and either updates it in
 * the tree or attaches it to its body, or to Physics.Ground when there is none. Subclasses supply
 * SizeOf, which packs the scaled size into a vector, and Shape, which unpacks it, so each pair
 * must agree on the layout. Remove keeps the Solid for reuse, while Lose drops it.
 */
using System.Numerics;
using Jitter2.Dynamics;

namespace Engine;

/// <summary>Base class of the primitive colliders: box, sphere and capsule.</summary>
public abstract class SolidCollider : Collider
{
    internal Solid? Solid;
    private Vector3 _offset;
    private Quaternion _turn;
    private Vector3 _size;
    private int _layer;

    /// <summary>
    /// The colliders inside this trigger, each with the sum of both <c>Life</c> counters and the step last seen in.
    /// </summary>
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
            offset = Vector3.Transform(offset - body.Node.Position, back);
            turn = back * turn;
            // SetCentre must run before Centre is read below, as the solid is placed relative to
            // it. It is called only while the body holds no other shape.
            if (home.Shapes.Count == 0 || (home.Shapes.Count == 1 && home == Solid.RigidBody))
                body.SetCentre(offset);
            offset -= body.Centre;
        }
        Vector3 size = SizeOf(Vector3.Abs(Node.Scale));
        bool stays = home == Solid.RigidBody;
        // Compares with the last applied place, so slow drift adds up until it passes about
        // 0.00003 units. The absolute value is needed because q and -q are the same rotation.
        bool samePlace =
            Vector3.DistanceSquared(offset, _offset) < 1e-9f && MathF.Abs(Quaternion.Dot(turn, _turn)) > 0.999999f;
        bool same = size == _size && LayerBit == _layer && samePlace;
        if (stays && same)
            return;

        // contacts with a solid end only when it leaves its body, and so wake what rested on it
        if (Solid.RigidBody is not null && (!stays || IsSolid))
        {
            Physics.Detach(Solid);
            // Sends the solid through Attach below; only one that keeps its body and is not
            // IsSolid is reshaped in place.
            stays = false;
        }
        Shape(Solid, size);
        Solid.SetPlace(offset, turn);
        _offset = offset;
        _turn = turn;
        _size = size;
        _layer = LayerBit;
        if (stays)
            Physics.World.DynamicTree.Update(Solid);
        else
            Physics.Attach(Solid, this, home);
        body?.UpdateMass();
        Physics.Contacts.SetTrigger(this, IsTrigger);
    }

    private protected sealed override void Remove()
    {
        if (Solid?.RigidBody is null)
            return;
        Physics.Detach(Solid);
        Physics.Contacts.SetTrigger(this, false);
    }

    private protected sealed override void Lose() => Solid = null;
}

public sealed class BoxCollider : SolidCollider
{
    private Vector3 _size = Vector3.One;
    public Vector3 Size
    {
        get => _size;
        set
        {
            _size = value;
            Change();
        }
    }

    /// <summary>
    /// The floor of 0.001 also catches zero and negative sizes.
    /// </summary>
    private protected override Vector3 SizeOf(Vector3 scale) => Vector3.Max(_size * scale, new(0.001f));

    private protected override void Shape(Solid solid, Vector3 size) => solid.SetBox(size);
}

public sealed class SphereCollider : SolidCollider
{
    private float _radius = 0.5f;
    public float Radius
    {
        get => _radius;
        set
        {
            _radius = value;
            Change();
        }
    }

    /// <summary>
    /// The largest axis keeps the sphere round: radius 0.5 at scale (1, 2, 3) gives 1.5. The floor
    /// keeps the radius from 0, which Solid reads as a box.
    /// </summary>
    private protected override Vector3 SizeOf(Vector3 scale) =>
        new(Math.Max(_radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z)), 0.001f));

    private protected override void Shape(Solid solid, Vector3 size) => solid.SetCapsule(size.X, 0);
}

/// <summary>A capsule along its node's y axis. The height includes both round ends.</summary>
public sealed class CapsuleCollider : SolidCollider
{
    private float _radius = 0.5f;
    private float _height = 2;
    public float Radius
    {
        get => _radius;
        set
        {
            _radius = value;
            Change();
        }
    }
    public float Height
    {
        get => _height;
        set
        {
            _height = value;
            Change();
        }
    }

    /// <summary>
    /// At scale (1, 3, 2) radius 0.5 and height 2 become 1 and 6, leaving 4 straight. The height
    /// needs no floor, since SetCapsule turns a short capsule into a sphere.
    /// </summary>
    private protected override Vector3 SizeOf(Vector3 scale) =>
        new(Math.Max(_radius * Math.Max(scale.X, scale.Z), 0.001f), _height * scale.Y, 0);

    private protected override void Shape(Solid solid, Vector3 size) => solid.SetCapsule(size.X, size.Y);
}
