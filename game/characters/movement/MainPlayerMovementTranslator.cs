/*
 * Feeds the local player's input and speeds to the RigidbodyFirstPersonController on the same
 * node, which does the moving. Weapon and ultimate changes both lead to TakeSpeed, which
 * recomputes the speeds. Move passes on the input direction, lengthened for running, and announces
 * a new MoveState only when it differs from the last. The speed properties hold nothing themselves
 * but read and write the controller's settings.
 */
namespace CharacterPrefabSystem;

/// <summary>Moves the local player from his input, at the speed that his weapon allows.</summary>
public sealed class MainPlayerMovementTranslator : MovementTranslator
{
    private const float MAX_GO_OFFSET = 0.9f;
    /// <summary>
    /// Squared so that Move can compare it with LengthSquared and needs no root.
    /// </summary>
    private const float MAX_GO_OFFSET_SQR = MAX_GO_OFFSET * MAX_GO_OFFSET;
    /// <summary>
    /// Both thresholds are compared with a squared length: 0.9 means a length of about 0.95, and
    /// 0.1 about 0.32.
    /// </summary>
    private const float RUN_THRESHOLD = 0.9f;
    private const float IDLE_THRESHOLD = 0.1f;

    private RigidbodyFirstPersonController CharacterMotor;
    /// <summary>
    /// Kept so that a change of the ultimate can recompute the speeds without a weapon change.
    /// </summary>
    private WeaponLogic? _currentWeapon;
    private float _ultimateModifier = 1;

    public MoveState MoveState { get; private set; } = MoveState.DoNotMove;
    public override Vector3 MoveDirection
    {
        get => CharacterMotor.inputMoveDirection;
        set => CharacterMotor.inputMoveDirection = value;
    }
    public override float MaxForwardSpeed
    {
        get => CharacterMotor.movementSettings.ForwardSpeed;
        set => CharacterMotor.movementSettings.ForwardSpeed = value;
    }
    public override float MaxSidewaysSpeed
    {
        get => CharacterMotor.movementSettings.StrafeSpeed;
        set => CharacterMotor.movementSettings.StrafeSpeed = value;
    }
    public override float MaxBackwardsSpeed
    {
        get => CharacterMotor.movementSettings.BackwardSpeed;
        set => CharacterMotor.movementSettings.BackwardSpeed = value;
    }

    /// <summary>How much faster he runs than he walks.</summary>
    public float SpeedModificator
    {
        get => CharacterMotor.movementSettings.RunMultiplier;
        set => CharacterMotor.movementSettings.RunMultiplier = value;
    }
    public override bool Grounded => CharacterMotor.m_IsGrounded;
    public override bool InputJump
    {
        get => CharacterMotor.inputJump;
        set => CharacterMotor.inputJump = value;
    }
    public override bool IsJumpCommand => CrossPlatformMoveController.instance.Alive()?.IsJumpCommand ?? false;

    public override void Init(PlayerController player)
    {
        // Must come before the base Init, whose speed assignments go straight into this
        // controller's settings.
        CharacterMotor = Get<RigidbodyFirstPersonController>()!;
        SpeedModificator = Configured("RunModificator");
        base.Init(player);
    }

    public override void OnWeaponChange(WeaponLogic weapon)
    {
        _currentWeapon = weapon;
        TakeSpeed();
    }

    /// <summary>
    /// The modifier is a factor, and 1 restores the normal speeds.
    /// </summary>
    public override void OnUltimateActive(float modifier)
    {
        _ultimateModifier = modifier;
        TakeSpeed();
    }

    /// <summary>
    /// Starts from the weapon's level data each time, so successive modifiers replace one another
    /// and do not pile up. Without a weapon or its data the speeds stay as they are.
    /// </summary>
    private void TakeSpeed()
    {
        if (_currentWeapon.Alive()?.LevelData is not { } level)
            return;
        MaxForwardSpeed = level.Run * _ultimateModifier;
        MaxSidewaysSpeed = level.SideRun * _ultimateModifier;
        MaxBackwardsSpeed = level.BackRun * _ultimateModifier;
        SpeedModificator = level.Sprint * _ultimateModifier;
    }

    public override void Move()
    {
        // Without an input controller the direction is zero, and the player stops.
        Vector3 way = CrossPlatformMoveController.instance.Alive()?.InputMovement ?? Vector3.Zero;
        // Input longer than 0.9 counts as running: with a multiplier of 2, a length of 0.95
        // becomes 1.9. The controller multiplies this by its target speed.
        if (way.LengthSquared() > MAX_GO_OFFSET_SQR)
            way *= SpeedModificator;
        MoveDirection = way;
        // Judged after the lengthening, so the multiplier counts too: 1.9 squared is 3.61, which
        // is Run.
        MoveState state = GetMoveState(MoveDirection.LengthSquared());
        if (state == MoveState)
            return;
        MoveState = state;
        Events.PlayerMoveStateChange(state);
    }

    /// <summary>
    /// Takes the squared length. Exactly 0.1 is still DoNotMove and exactly 0.9 is already Run; a
    /// length of 0.5 gives 0.25, which is Go.
    /// </summary>
    public static MoveState GetMoveState(float inputSqr) =>
        inputSqr <= IDLE_THRESHOLD ? MoveState.DoNotMove
        : inputSqr < RUN_THRESHOLD ? MoveState.Go
        : MoveState.Run;
}
