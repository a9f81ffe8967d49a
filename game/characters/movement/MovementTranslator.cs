using System.Numerics;

namespace CharacterPrefabSystem;

/// Turns where a character wants to go into motion.
public abstract class MovementTranslator : Component
{
    protected PlayerController _player;

    /// In the world.
    public abstract Vector3 MoveDirection { get; set; }
    /// Metres a second.
    public abstract float MaxForwardSpeed { get; set; }
    public abstract float MaxSidewaysSpeed { get; set; }
    public abstract float MaxBackwardsSpeed { get; set; }
    public abstract bool Grounded { get; }
    /// Asks for a jump in the next step.
    public abstract bool InputJump { get; set; }
    /// The player pressed the key for it.
    public abstract bool IsJumpCommand { get; }
    public abstract void Move();
    public virtual void OnUltimateActive(float modifier) { }
    public abstract void OnWeaponChange(WeaponLogic weapon);

    public virtual void Init(PlayerController player)
    {
        _player = player;
        player.CharacterEvents.onWeaponChange += OnWeaponChange;
        MaxForwardSpeed = Configured("ForwardSpeed");
        MaxSidewaysSpeed = Configured("SidewaysSpeed");
        MaxBackwardsSpeed = Configured("BackwardsSpeed");
    }
    protected static float Configured(string key, float otherwise = 0) => new Parameter(DB.Config.GetValue(key, otherwise)).Value;
}
