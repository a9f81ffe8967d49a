/*
 * Turns a bot's weapon, level and behaviour into one speed for its navigation agent. Each setter
 * stores its factor and calls UpdateSpeed, which takes a first step towards the product of the
 * base speed and all factors. If the bot must slow down, OnFrame repeats the step until the target
 * is reached. Path and motion are left to the agent, so Move does nothing.
 */
namespace CharacterPrefabSystem;

/// <summary>Sets the speed of a bot's navigation agent, which finds the path itself.</summary>
public class BotMovementTranslator : MovementTranslator
{
    private const float EASE = 3;
    private const float TOLERANCE = 0.05f;

    [FromTemplate]
    protected NavAgent _navMeshAgent;
    /// <summary>
    /// Used until a weapon with level data supplies its run speed.
    /// </summary>
    protected float _baseSpeed = 4;
    private float _strafeMod = 1;
    private float _walkMod = 1;
    private float _levelMod = 1;
    private float _toTokenMod = 1;
    /// <summary>
    /// True while the speed is still sinking towards its target.
    /// </summary>
    private bool _changingSpeed;

    /// <summary>The speed against which the walk animation is scaled.</summary>
    public float MaxSpeed { get; private set; }
    public override Vector3 MoveDirection
    {
        get => _navMeshAgent.Velocity;
        set => _navMeshAgent.Velocity = value;
    }
    /// <summary>
    /// Reads and writes the agent's own speed, so each assignment takes effect on the agent
    /// directly.
    /// </summary>
    public override float MaxForwardSpeed
    {
        get => _navMeshAgent.Speed;
        set => _navMeshAgent.Speed = value;
    }
    public override float MaxSidewaysSpeed { get; set; }
    public override float MaxBackwardsSpeed { get; set; }
    public override bool Grounded => true;
    public override bool InputJump { get; set; }
    public override bool IsJumpCommand => false;

    public override void Move() { }

    public override void Init(PlayerController player)
    {
        base.Init(player);
        // Taken after the base class sets the configured speed and before weapon and factors
        // change it, so it stays a fixed reference.
        MaxSpeed = MaxForwardSpeed;
        _levelMod = DB.ProgressLevels.GetCurrentLevelModel().BotRunMod;
        // A weapon already in hand raises no change event after this subscription, so its speed is
        // read here.
        if (player.WeaponController.Alive()?.CurrentWeapon?.LevelData is { } level)
            _baseSpeed = level.Run;
        UpdateSpeed();
    }

    public override void OnWeaponChange(WeaponLogic weapon)
    {
        // Without level data the previous base speed stays.
        if (weapon.Alive()?.LevelData is not { } level)
            return;
        _baseSpeed = level.Run;
        UpdateSpeed();
    }

    public void SetStrafeMod(float mod)
    {
        _strafeMod = mod;
        UpdateSpeed();
    }

    public void SetWalkMod(float mod)
    {
        _walkMod = mod;
        UpdateSpeed();
    }

    public void SetToTokenMod(float mod)
    {
        _toTokenMod = mod;
        UpdateSpeed();
    }

    public void UpdateSpeed()
    {
        _changingSpeed = true;
        ChangeSpeed();
    }

    protected override void OnFrame()
    {
        if (_changingSpeed)
            ChangeSpeed();
    }

    /// <summary>Speeds up instantly and slows down gradually.</summary>
    private void ChangeSpeed()
    {
        float target = _baseSpeed * _levelMod * _strafeMod * _walkMod * _toTokenMod;
        // Only slowing down is gradual. From 6 to a target of 4, a frame of 0.02 seconds covers
        // 0.02 * 3 = 6 % of the gap and gives 5.88. Within 0.05 of the target, or below it, the
        // speed jumps to the target and the easing ends.
        _changingSpeed = MaxForwardSpeed - target > TOLERANCE;
        MaxForwardSpeed = _changingSpeed
            ? MaxForwardSpeed + (target - MaxForwardSpeed) * Math.Clamp(Clock.Delta * EASE, 0, 1)
            : target;
    }
}

/// <summary>The movement of survival-mode bots, which have their own speed.</summary>
public sealed class InsanityBotMovementTranslator : BotMovementTranslator
{
    public override void Init(PlayerController player)
    {
        base.Init(player);
        // Must follow the base Init, which would otherwise overwrite this with the weapon's run
        // speed.
        _baseSpeed = Configured("InsanityBotForwardSpeed", MaxForwardSpeed);
        UpdateSpeed();
    }
}
