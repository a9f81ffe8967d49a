using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A rigid body: physics moves its node, with all solid colliders on it and below. Moving the node teleports the body.
/// Between fixed steps the node's transform is interpolated.
/// </summary>
public class Body : Component
{
    private float _mass = 1;
    private float _drag;
    private float _angularDrag = 0.05f;
    private float _friction = 0.5f;
    private float _bounce;
    private bool _isKinematic;
    private bool _usesGravity = true;
    private bool _frozenRotation;
    private bool _queued;
    private bool _blended;

    internal RigidBody? Rigid;

    /// <summary>The centre of mass relative to the node, in metres.</summary>
    internal Vector3 Centre { get; private set; }

    /// <summary>The simulated positions after the last two steps, and the position last written to the node.</summary>
    private protected Vector3 At;
    private protected Vector3 LastAt;
    private protected Vector3 ShownAt;
    private Quaternion _turn;
    private Quaternion _lastTurn;
    private Quaternion _shownTurn;

    /// <summary>A ball of this size fits into its smallest collider.</summary>
    private float _core;
    internal readonly List<Joint> Joints = [];
    private bool IsLimb => Joints.Count > 0;

    /// <summary>Whether motors and swept bodies push this body aside instead of stopping at it.</summary>
    internal virtual bool Yields => !IsKinematic;

    public float Mass
    {
        get => _mass;
        set
        {
            _mass = Math.Max(value, 0.001f);
            UpdateMass();
        }
    }

    /// <summary>The fraction of its speed that the body loses per second.</summary>
    public float Drag
    {
        get => _drag;
        set
        {
            _drag = value;
            ApplySettings();
        }
    }
    public float AngularDrag
    {
        get => _angularDrag;
        set
        {
            _angularDrag = value;
            ApplySettings();
        }
    }
    public float Friction
    {
        get => _friction;
        set
        {
            _friction = value;
            ApplySettings();
        }
    }

    /// <summary>Restitution: the fraction of its speed that the body keeps in a collision, 0 to 1.</summary>
    public float Bounce
    {
        get => _bounce;
        set
        {
            _bounce = value;
            ApplySettings();
        }
    }

    /// <summary>
    /// A kinematic body ignores forces and collisions; only its node's transform and its velocity move it.
    /// </summary>
    public bool IsKinematic
    {
        get => _isKinematic;
        set
        {
            _isKinematic = value;
            ApplySettings();
        }
    }
    public bool UsesGravity
    {
        get => _usesGravity;
        set
        {
            _usesGravity = value;
            ApplySettings();
        }
    }

    /// <summary>Whether physics leaves the rotation alone. Code can still rotate the node.</summary>
    public bool FrozenRotation
    {
        get => _frozenRotation;
        set
        {
            _frozenRotation = value;
            ApplySettings();
        }
    }

    public virtual Vector3 Velocity
    {
        get => Rigid?.Velocity.V() ?? default;
        set
        {
            if (Rigid is { } rigid)
                rigid.Velocity = value.J();
        }
    }

    /// <summary>The angular velocity in degrees per second about the world's axes.</summary>
    public Vector3 AngularVelocity
    {
        get => (Rigid?.AngularVelocity.V() ?? default) * Space.Degrees;
        set
        {
            if (Rigid is { } rigid)
                rigid.AngularVelocity = (value * Space.Radians).J();
        }
    }

    /// <summary>Applies an impulse: mass times change of velocity.</summary>
    public virtual void AddImpulse(Vector3 impulse)
    {
        Physics.Update();
        Rigid?.ApplyImpulse(impulse.J());
    }

    public virtual void AddImpulse(Vector3 impulse, Vector3 point)
    {
        Physics.Update();
        Rigid?.ApplyImpulse(impulse.J(), point.J());
    }

    public virtual void Sleep()
    {
        if (Rigid is not { } rigid || IsKinematic)
            return;
        rigid.Velocity = default;
        rigid.AngularVelocity = default;
        rigid.SetActivationState(false);
    }

    public bool IsSleeping => Rigid is { IsActive: false };

    /// <summary>The nearest running body on a node or its ancestors, or null.</summary>
    internal static Body? Above(Node? node)
    {
        for (; node is not null; node = node.Parent)
            if (node.Get<Body>() is { IsRunning: true } body)
                return body;
        return null;
    }

    protected override void OnEnable()
    {
        Node.Changed += Change;
        Enter();
        TakeColliders();
    }

    protected override void OnDisable()
    {
        Node.Changed -= Change;
        Physics.Leave(this);
        Rigid = null;
        TakeColliders();
    }

    private void TakeColliders()
    {
        foreach (Collider collider in Node.GetAllBelow<Collider>(inactive: true))
            collider.Change();
    }

    internal void Enter()
    {
        _queued = false;
        Centre = default;
        (At, _turn) = (LastAt, _lastTurn) = (ShownAt, _shownTurn) = (Node.Position, Node.Rotation);
        Rigid = Physics.Enter(this);
        WritePose();
        ApplySettings();
        UpdateMass();
        foreach (Joint joint in Joints)
            joint.Change();
    }

    internal virtual void ApplySettings()
    {
        if (Rigid is not { } rigid)
            return;
        MotionType motion = IsKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        if (rigid.MotionType != motion)
        {
            rigid.MotionType = motion;
            rigid.Velocity = default;
            rigid.AngularVelocity = default;
        }
        rigid.AffectedByGravity = UsesGravity;
        MotionAxes axes = FrozenRotation ? MotionAxes.Linear : MotionAxes.All;
        if (rigid.AllowedMotion != axes)
            rigid.AllowedMotion = axes;
        rigid.Damping = (Math.Clamp(Drag * Clock.FixedStep, 0, 1), Math.Clamp(AngularDrag * Clock.FixedStep, 0, 1));
        rigid.Friction = Friction;
        rigid.Restitution = Math.Clamp(Bounce, 0, 1);
        rigid.EnableCcd = IsLimb;
    }

    /// <summary>Recomputes the inertia after the mass or the colliders have changed.</summary>
    internal void UpdateMass()
    {
        if (Rigid is not { } rigid)
            return;
        _core = float.MaxValue;
        foreach (var shape in rigid.Shapes)
        {
            JBoundingBox box = shape.WorldBoundingBox;
            JVector size = box.Max - box.Min;
            _core = Math.Min(_core, Math.Min(size.X, Math.Min(size.Y, size.Z)) / 2);
        }
        // a chain of limbs shakes unless each turns equally easily about every axis
        if (rigid.Shapes.Count == 0 || IsLimb)
            rigid.SetMassInertia(Round(0.03f * _mass), _mass);
        else
            rigid.SetMassInertia(_mass);
    }

    private static JSymmetricMatrix Round(float inertia) =>
        new()
        {
            M11 = inertia,
            M22 = inertia,
            M33 = inertia,
        };

    internal void SetCentre(Vector3 centre)
    {
        if (Vector3.DistanceSquared(Centre, centre) < 1e-9f)
            return;
        Centre = centre;
        WritePose();
        foreach (Joint joint in Joints)
            joint.Change();
    }

    /// <summary>The transform from the centre of mass to world space.</summary>
    internal Matrix4x4 Place =>
        Matrix4x4.CreateFromQuaternion(_turn) * Matrix4x4.CreateTranslation(At + Vector3.Transform(Centre, _turn));

    private void Change()
    {
        if (_queued)
            return;
        _queued = true;
        Physics.Moved.Add(this);
    }

    /// <summary>Takes over the node's transform if other code has changed it.</summary>
    internal void TakePlace()
    {
        _queued = false;
        if (Rigid is null)
            return;
        Vector3 at = Node.Position;
        Quaternion turn = Node.Rotation;
        if (at == ShownAt && turn == _shownTurn)
            return;
        if (at != ShownAt)
            At = LastAt = at;
        if (turn != _shownTurn)
            _turn = _lastTurn = turn;
        ShownAt = at;
        _shownTurn = turn;
        WritePose();
    }

    private protected void WritePose()
    {
        if (Rigid is not { } rigid)
            return;
        rigid.Position = (At + Vector3.Transform(Centre, _turn)).J();
        rigid.Orientation = _turn.J();
    }

    /// <summary>
    /// Called before a step. Sweeps a fast body and bounces it off a wall that it would otherwise tunnel through.
    /// </summary>
    internal virtual void Prepare()
    {
        if (IsLimb || Rigid is not { MotionType: MotionType.Dynamic, IsActive: true } rigid)
            return;
        Vector3 velocity = rigid.Velocity.V();
        float way = velocity.Length() * Clock.FixedStep;
        if (way < _core || _core <= 0)
            return;
        Vector3 from = rigid.Position.V();
        if (
            !Physics.Cast(
                _core * 0.9f,
                0,
                from,
                velocity,
                out RayHit hit,
                way,
                Layers.TouchedBy(Node.Layer),
                false,
                this
            )
        )
            return;
        float into = Vector3.Dot(velocity, hit.Normal);
        if (into >= 0)
            return;
        Vector3 along = velocity - into * hit.Normal;
        if (along.Length() is > 1e-4f and float speed)
            along *= Math.Max(0, 1 + 0.5f * Friction * (1 + Bounce) * into / speed);
        rigid.Position = (
            from + velocity * (Clock.FixedStep * Math.Max(0, hit.Distance / way - 0.01f)) + hit.Normal * 0.002f
        ).J();
        rigid.Velocity = (along - Bounce * into * hit.Normal).J();
        Physics.Contacts.Met(this, hit.Collider, -into);
    }

    /// <summary>Called after a step: moves the node to the simulated transform.</summary>
    internal virtual void Follow()
    {
        if (Rigid is not { } rigid)
            return;
        LastAt = At;
        _lastTurn = _turn;
        static bool IsAtRest(RigidBody body) => body.Velocity == default && body.AngularVelocity == default;
        if (!rigid.IsActive || (IsKinematic && IsAtRest(rigid)))
            return;
        if (!FrozenRotation)
            _turn = rigid.Orientation.Q();
        At = rigid.Position.V() - Vector3.Transform(Centre, _turn);
        Show();
    }

    /// <summary>Interpolates the node between the last two steps, so that it moves evenly at any frame rate.</summary>
    internal void Blend(float share)
    {
        if (_queued)
            TakePlace();
        Vector3 lag = Lag();
        if (At == LastAt && _turn == _lastTurn && lag == default)
            return;
        Show(Vector3.Lerp(LastAt, At, share) + lag, Quaternion.Slerp(_lastTurn, _turn, share));
        _blended = true;
    }

    /// <summary>A purely visual offset from the simulated position, for smoothing.</summary>
    private protected virtual Vector3 Lag() => default;

    internal void Unblend()
    {
        if (!_blended)
            return;
        TakePlace();
        Show();
        _blended = false;
    }

    private protected void Show() => Show(At, _turn);

    private void Show(Vector3 at, Quaternion turn)
    {
        Node.Position = at;
        if (!FrozenRotation)
            Node.Rotation = turn;
        ShownAt = Node.Position;
        _shownTurn = Node.Rotation;
    }
}
