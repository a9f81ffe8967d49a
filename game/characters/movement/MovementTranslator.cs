namespace CharacterPrefabSystem;

/// <summary>Turns where a character wants to go into motion.</summary>
public abstract class MovementTranslator : Component
{
    protected PlayerController _player;

    /// <summary>In the world.</summary>
    public abstract Vector3 MoveDirection { get; set; }

    /// <summary>Metres a second.</summary>
    public abstract float MaxForwardSpeed { get; set; }
    public abstract float MaxSidewaysSpeed { get; set; }
    public abstract float MaxBackwardsSpeed { get; set; }
    public abstract bool Grounded { get; }

    /// <summary>Asks for a jump in the next step.</summary>
    public abstract bool InputJump { get; set; }

    /// <summary>The player pressed the key for it.</summary>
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

    protected static float Configured(string key, float otherwise = 0) =>
        new Parameter(DB.Config.GetValue(key, otherwise)).Value;
}
