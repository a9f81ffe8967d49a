namespace CharacterPrefabSystem;

/// <summary>
/// The local player's movement rules. Steps, slopes and walls are handled by the Motor on the same node.
/// </summary>
public sealed class RigidbodyFirstPersonController : Component
{
    public sealed class MovementSettings
    {
        public float ForwardSpeed = 8;
        public float BackwardSpeed = 4;
        public float StrafeSpeed = 4;
        public float RunMultiplier = 2;
        public float JumpForce = 30;

        /// <summary>The layers that count as ground.</summary>
        public int GroundMask;

        /// <summary>By the steepness of the ground.</summary>
        public Curve SlopeCurveModifier = new((-90, 1), (0, 1), (90, 0));
        public float CurrentTargetSpeed;

        /// <summary>
        /// How fast he gains and loses speed, metres a second each second: on the ground, and in the air where that may
        /// be steered.
        /// </summary>
        public float Acceleration = 70;
        public float AirAcceleration = 14;
    }

    public sealed class AdvancedSettings
    {
        public float stickToGroundHelperDistance = 0.5f;
        public bool airControl;
        public float shellOffset;
    }

    /// <summary>For the next step.</summary>
    public bool inputJump;

    /// <summary>In the world; up to the run multiplier long.</summary>
    public Vector3 inputMoveDirection;
    public MovementSettings movementSettings = new();
    public AdvancedSettings advancedSettings = new();

    private Motor m_RigidBody;
    private CapsuleCollider m_Capsule;
    private Vector3 m_GroundContactNormal = Vector3.UnitY;
    private bool m_PreviouslyGrounded;
    private bool m_Jumping;
    public bool m_IsGrounded { get; private set; }

    protected override void OnWake() => (m_RigidBody, m_Capsule) = (Get<Motor>()!, Get<CapsuleCollider>()!);

    protected override void OnFixedStep()
    {
        if (!m_RigidBody.IsKinematic)
        {
            CheckGround();
            Drive();
            if (m_IsGrounded)
                Stand();
            else
            {
                m_RigidBody.Drag = 0;
                if (m_PreviouslyGrounded && !m_Jumping)
                    StickToGround();
            }
        }
        inputJump = false;
    }

    private void CheckGround()
    {
        m_PreviouslyGrounded = m_IsGrounded;
        m_IsGrounded = m_RigidBody.IsGrounded;
        m_GroundContactNormal =
            !m_IsGrounded ? Vector3.UnitY
            : Physics.Ray(
                Node.Position + new Vector3(0, 0.1f, 0),
                -Vector3.UnitY,
                out RayHit hit,
                0.3f,
                movementSettings.GroundMask
            )
                ? hit.Normal
            : m_RigidBody.GroundNormal;
        if (!m_PreviouslyGrounded && m_IsGrounded)
            m_Jumping = false;
    }

    private void Drive()
    {
        Vector3 wanted = Vector3.Zero,
            velocity = m_RigidBody.Velocity;
        if (inputMoveDirection.LengthSquared() > 1e-10f)
        {
            ChooseSpeed(Vector3.Transform(inputMoveDirection, Quaternion.Inverse(Node.Rotation)));
            wanted =
                inputMoveDirection
                * (
                    movementSettings.CurrentTargetSpeed
                    * movementSettings.SlopeCurveModifier.At(Space.Angle(m_GroundContactNormal, Vector3.UnitY))
                );
        }
        else if (!m_IsGrounded)
            return; // without input a jump keeps its direction
        if (!m_IsGrounded && !advancedSettings.airControl)
            return;

        Vector3 change = (wanted - velocity) with { Y = 0 };
        float most =
                (m_IsGrounded ? movementSettings.Acceleration : movementSettings.AirAcceleration) * Clock.FixedStep,
            length = change.Length();
        m_RigidBody.Velocity = velocity + (length > most ? change * (most / length) : change);
        m_RigidBody.Drag = 0;
    }

    /// <summary>
    /// Chooses the speed for the direction, favouring forward and back. Input below 0.1 keeps the last speed.
    /// </summary>
    private void ChooseSpeed(Vector3 local)
    {
        if (MathF.Abs(local.X) > 0.1f)
            movementSettings.CurrentTargetSpeed = movementSettings.StrafeSpeed;
        if (local.Z < -0.1f)
            movementSettings.CurrentTargetSpeed = movementSettings.BackwardSpeed;
        else if (local.Z > 0.1f)
            movementSettings.CurrentTargetSpeed = movementSettings.ForwardSpeed;
    }

    private void Stand()
    {
        if (inputJump)
        {
            m_RigidBody.Drag = 0;
            m_RigidBody.Velocity = m_RigidBody.Velocity with { Y = 0 };
            m_RigidBody.AddImpulse(new(0, movementSettings.JumpForce, 0));
            m_Jumping = true;
        }
        else if (!m_Jumping && inputMoveDirection == Vector3.Zero && m_RigidBody.Velocity.Length() < 1)
            m_RigidBody.Sleep();
    }

    /// <summary>Keeps the player on the ground when he walks off a low edge.</summary>
    private void StickToGround()
    {
        float radius = m_Capsule.Radius * (1 - advancedSettings.shellOffset),
            way = m_Capsule.Height / 2 - m_Capsule.Radius + advancedSettings.stickToGroundHelperDistance;
        Vector3 origin = Node.Position + new Vector3(0, radius, 0);
        if (!Physics.SphereCast(origin, radius, -Vector3.UnitY, out RayHit hit, way, movementSettings.GroundMask))
            return;
        bool isWall = Space.Angle(hit.Normal, Vector3.UnitY) >= 85;
        if (isWall)
            return;
        Vector3 velocity = m_RigidBody.Velocity;
        m_RigidBody.Velocity = velocity - Vector3.Dot(velocity, hit.Normal) * hit.Normal;
    }
}
