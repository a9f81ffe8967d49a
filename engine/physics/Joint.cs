/*
 * Ties two rigid bodies together with constraints that are rebuilt whenever needed. Waking records
 * the node's pose relative to the connected body, and enabling enters the joint in both bodies'
 * lists and queues it through Change. A body calls Change again when it gets a new rigid body or
 * its centre of mass moves. The parameterless Tie then drops the old constraints and lets the
 * subclass create new ones in the recorded pose.
 */
using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// Connects its node's body to another, for ragdolls. Limits are measured from the pose in which it wakes.
/// </summary>
public abstract class Joint : Component
{
    /// <summary>
    /// Must be set before the joint wakes, since the relative pose is measured only then.
    /// </summary>
    public Body? Connected;

    /// <summary>The joint's pivot in its node's local space.</summary>
    public Vector3 Anchor;

    private Body? _body;
    private Vector3 _offset;
    private Quaternion _turn;
    private bool _queued;

    protected override void OnWake()
    {
        if (Connected is null)
        {
            Log.Error($"{this} is connected to nothing");
            return;
        }
        // The pose is stored in the connected node's frame. If that node is turned by 30 degrees
        // and this one by 50 about the same axis, _turn is 20; with the other at 100 later, Tie
        // rebuilds 120.
        Quaternion back = Quaternion.Inverse(Connected.Node.Rotation);
        _offset = Vector3.Transform(Node.Position - Connected.Node.Position, back);
        _turn = back * Node.Rotation;
    }

    protected override void OnEnable()
    {
        _body = Get<Body>();
        if (_body is null || Connected is null)
            return;
        // Being listed makes both bodies limbs, which changes how Body handles their inertia,
        // continuous collision and sweeps.
        _body.Joints.Add(this);
        Connected.Joints.Add(this);
        Change();
    }

    protected override void OnDisable()
    {
        _body?.Joints.Remove(this);
        Connected?.Joints.Remove(this);
        Loosen();
    }

    /// <summary>
    /// May be called repeatedly; the flag keeps the joint in the queue only once until Tie runs.
    /// </summary>
    internal void Change()
    {
        if (_queued)
            return;
        _queued = true;
        Physics.NewJoints.Add(this);
    }

    internal void Tie()
    {
        _queued = false;
        // Comes before the check, so a joint that was disabled or lost a rigid body keeps no old
        // constraints.
        Loosen();
        if (!IsRunning || _body?.Rigid is not { } own || Connected?.Rigid is not { } other)
            return;
        // Continuous collision depends on whether a body has joints, so both bodies need their
        // settings applied again.
        _body.ApplySettings();
        Connected.ApplySettings();
        // The constraints take the poses at their creation as the zero of their limits. The body
        // is therefore put into its waking pose for a moment and then back, which makes the limits
        // independent of the current pose.
        JVector position = own.Position;
        JQuaternion orientation = own.Orientation;
        Quaternion base_ = other.Orientation.Q();
        // A rigid body's position is its centre of mass, not its node. With no rotation, a centre
        // at height 1, an offset of 3 and the other body at 11, the node belongs at 11 + 3 - 1 =
        // 13.
        Vector3 node = other.Position.V() + Vector3.Transform(_offset - Connected.Centre, base_);
        Quaternion turn = base_ * _turn;
        own.Position = (node + Vector3.Transform(_body.Centre, turn)).J();
        own.Orientation = turn.J();
        Tie(other, own, node + Vector3.Transform(Anchor, turn), turn);
        own.Position = position;
        own.Orientation = orientation;
    }

    /// <summary>
    /// Called while own is in its waking pose; anchor and turn are in world space.
    /// </summary>
    private protected abstract void Tie(RigidBody other, RigidBody own, Vector3 anchor, Quaternion turn);
    /// <summary>
    /// Must cope with nothing being tied, as it runs before each Tie and on disabling.
    /// </summary>
    private protected abstract void Loosen();
}

/// <summary>
/// A joint that swings in a cone and twists about its axis: neck, shoulder, hip. Limits are in degrees.
/// </summary>
public sealed class BallJoint : Joint
{
    /// <summary>The direction of the limb in its node's local space.</summary>
    public Vector3 Axis = -Vector3.UnitY;
    public float Swing = 60;
    public float Twist = 30;
    private readonly List<Constraint> _constraints = [];

    private protected override void Tie(RigidBody other, RigidBody own, Vector3 anchor, Quaternion turn)
    {
        JVector axis = Vector3.Transform(Axis, turn).J();
        var socket = Physics.World.CreateConstraint<BallSocket>(other, own);
        socket.Initialize(anchor.J());
        var cone = Physics.World.CreateConstraint<ConeLimit>(other, own);
        // Swing is measured from the axis to any side, so 60 allows a cone 120 degrees wide.
        cone.Initialize(axis, AngularLimit.FromDegree(0, Swing));
        var twist = Physics.World.CreateConstraint<TwistAngle>(other, own);
        // Both bodies get the same axis because own is in its waking pose, where the twist is
        // zero.
        twist.Initialize(axis, axis, AngularLimit.FromDegree(-Twist, Twist));
        _constraints.AddRange([socket, cone, twist]);
    }

    private protected override void Loosen()
    {
        // A constraint may already be gone, for instance together with one of its bodies, and must
        // not be removed twice.
        foreach (Constraint constraint in _constraints)
            if (constraint.IsValid)
                Physics.World.Remove(constraint);
        _constraints.Clear();
    }
}

/// <summary>A joint that turns about one axis: elbow, knee. Limits are in degrees of the limb's own rotation.</summary>
[Dormant("No shipped body has a joint with a single axis.")]
public sealed class HingeJoint : Joint
{
    public Vector3 Axis = Vector3.UnitX;
    /// <summary>
    /// Counted from the waking pose: the defaults allow 130 degrees one way and only 2 the other.
    /// </summary>
    public float Min = -130;
    public float Max = 2;
    private Jitter2.Dynamics.Constraints.HingeJoint? _hinge;

    private protected override void Tie(RigidBody other, RigidBody own, Vector3 anchor, Quaternion turn) =>
        _hinge = new(
            Physics.World,
            other,
            own,
            anchor.J(),
            Vector3.Transform(Axis, turn).J(),
            AngularLimit.FromDegree(Min, Max)
        );

    private protected override void Loosen()
    {
        // The hinge is made of several constraints; its ball socket is taken as the sign that they
        // still exist.
        if (_hinge is { BallSocket.IsValid: true } hinge)
            hinge.Remove();
        _hinge = null;
    }
}
