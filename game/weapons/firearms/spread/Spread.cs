/*
 * Keeps valueInDegrees as the resting value plus what shots, movement and jumps add. OnLateFrame
 * moves each part towards its goal through Change, which adds the same amount to the part and to
 * the total; IncreaseOnShot adds a shot's share and restarts the burst timer. Subclasses turn the
 * total into ValueInDegrees and DeviatedDirection. Movement and jumps arrive by events, subscribed
 * after ChangeReticleSizeOnEquip and dropped by Disable, while Reset puts the parts back to rest.
 */
namespace Firearm;

/// <summary>Base of a weapon's spread, in degrees: a resting value plus what firing, moving and jumping add.</summary>
public abstract class Spread
{
    /// <summary>How long a step of one degree is across a direction of length 1.</summary>
    public const float ONE_DEGREE_VECTOR_MAGNITUDE = 1 / 45f;
    private const float HALF_JUMP_DURATION = 0.4f;
    private const float JUMP_VALUE = 10;
    private const float JUMP_REST = 0.001f;

    public static float decreaseCoeff = 10;
    /// <summary>
    /// Static, so all spreads share one jump, whereas each has its own valueInDegrees.
    /// </summary>
    private static float _currentJumpValue;
    private static bool _isJumping;

    // the tuning window writes these
    public float shotInc;
    public float shotDec;
    public float shotMax;
    public float moveInc;
    public float moveDec;
    public float moveMax;
    protected float valueInDegrees;

    /// <summary>What is left of the current stream of fire.</summary>
    protected float continuousShotTimer;
    protected readonly WeaponLogic _weaponLogic;
    private Routine? _jumping;
    private readonly float _timeBetweenShots;
    private float _startValue;
    /// <summary>
    /// The shot and move parts include the resting value: with rest 1, shot 1.5, move 2 and no
    /// jump, the total is 1 + 0.5 + 1 = 2.5.
    /// </summary>
    private float _currentShotValue;
    private float _currentMoveValue;
    private bool _isMove;

    protected Spread(WeaponLogic weapon)
    {
        _weaponLogic = weapon;
        WeaponLevel level = weapon.LevelData;
        shotInc = level.SpreadPerShot;
        shotDec = level.SpreadPerShotCenterSpeed;
        shotMax = level.StandSpreadMax;
        moveInc = level.SpreadOutSpeed;
        moveDec = level.SpreadCenterSpeed;
        moveMax = level.RunSpreadMin;
        // Half as long again as FireRate, so shots at that interval keep FirstShot false: 0.1
        // gives 0.15.
        _timeBetweenShots = level.FireRate * 1.5f;
        SetAccuracy(level.StandSpreadMin);
    }

    /// <summary>Added to a direction of length 1.</summary>
    public abstract Vector3 DeviatedDirection { get; }
    public abstract float ValueInDegrees { get; }
    public float DirectionCoeff => ValueInDegrees * ONE_DEGREE_VECTOR_MAGNITUDE;
    public bool FirstShot => continuousShotTimer <= 0;

    /// <summary>A shot hit something else while an enemy was under the aim.</summary>
    public virtual void OnMiss() { }

    public virtual void OnHit() { }

    public virtual void OnLateFrame()
    {
        // Min stops the fall exactly at the resting value. Once the burst is over, it goes
        // decreaseCoeff times as fast.
        if (_currentShotValue > _startValue)
            Change(
                ref _currentShotValue,
                -Math.Min(_currentShotValue - _startValue, shotDec * Clock.Delta * (FirstShot ? decreaseCoeff : 1))
            );
        if (_isMove && _currentMoveValue < moveMax)
            Change(ref _currentMoveValue, Math.Min(moveMax - _currentMoveValue, moveInc * Clock.Delta));
        if (!_isMove && _currentMoveValue > _startValue)
            Change(ref _currentMoveValue, -Math.Min(_currentMoveValue - _startValue, moveDec * Clock.Delta));
        // Climbs 10 degrees a second, so the 0.4 seconds of Jump give about 4 and JUMP_VALUE is
        // not reached.
        if (_isJumping && _currentJumpValue < JUMP_VALUE)
            Change(ref _currentJumpValue, Math.Min(JUMP_VALUE - _currentJumpValue, Clock.Delta * JUMP_VALUE));
        if (!_isJumping && _currentJumpValue > JUMP_REST)
            Change(ref _currentJumpValue, -Math.Min(_currentJumpValue - JUMP_REST, Clock.Delta * JUMP_VALUE));
        continuousShotTimer -= Clock.Delta;
    }

    private void Change(ref float part, float amount)
    {
        part += amount;
        valueInDegrees += amount;
    }

    /// <summary>
    /// The timer starts first, so that a subclass reading its value after this call no longer sees
    /// a first shot.
    /// </summary>
    public virtual void IncreaseOnShot()
    {
        continuousShotTimer = _timeBetweenShots;
        if (_currentShotValue < shotMax)
            Change(ref _currentShotValue, Math.Min(shotInc, shotMax - _currentShotValue));
    }

    // ---- movement

    /// <summary>The weapon is in the hands now.</summary>
    public void ChangeReticleSizeOnEquip()
    {
        CoroutineContainer.Start(Listen());
        Reset();
        ReticleController.Instance?.SetSize(_startValue);
    }

    private IEnumerator Listen()
    {
        yield return Yielders.EndOfFrame;
        // Removing the handlers first keeps a repeated equip from subscribing them twice.
        StopListening();
        if (!_weaponLogic.IsAlive() || !_weaponLogic.IsRunning)
            yield break;
        // he may have stopped or started while this weapon was away
        _isMove = _weaponLogic.Player.movement is MainPlayerMovementTranslator { MoveState: MoveState.Go };
        Events.OnPlayerMoveStateChange += OnMoveStateChange;
        _weaponLogic.Player.CharacterEvents.onPlayerJump += OnJump;
    }

    private void StopListening()
    {
        Events.OnPlayerMoveStateChange -= OnMoveStateChange;
        _weaponLogic.Player.CharacterEvents.onPlayerJump -= OnJump;
    }

    private void OnMoveStateChange(MoveState state)
    {
        // Run leaves the flag as it was; Go sets it and other states clear it.
        if (state != MoveState.Run)
            _isMove = state == MoveState.Go;
    }

    private void OnJump()
    {
        if (_weaponLogic.Node.ActiveInScene)
            _jumping = _weaponLogic.StartRoutine(Jump());
    }

    private static IEnumerator Jump()
    {
        _isJumping = true;
        yield return Yielders.WaitForSeconds(HALF_JUMP_DURATION);
        _isJumping = false;
    }

    public void Disable()
    {
        Reset();
        StopListening();
    }

    public void Reset()
    {
        // A stopped Jump does not get to its last line, so the flag is cleared here.
        _jumping?.Stop();
        _isJumping = false;
        // SetAccuracy does not touch the jump part. With 4 left in it and the total set to 1, the
        // later fall would drag the total to about -3.
        _currentJumpValue = 0;
        SetAccuracy(_weaponLogic.LevelData.StandSpreadMin);
    }

    /// <summary>Overrides the spread until the next reset.</summary>
    public void SetAccuracy(float value) =>
        _startValue = _currentShotValue = _currentMoveValue = valueInDegrees = value;
}
