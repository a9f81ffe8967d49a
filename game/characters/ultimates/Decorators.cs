/*
 * Wraps an ultimate so that its start or end also changes something else: a material, the speed,
 * the HUD, automatic fire, damage or the weapon in hand. Calls run from the outermost decorator
 * inwards through base.Start and base.Disable, so code before the base call runs ahead of
 * everything inside, and code after it runs once the inner call has returned. Two decorators put
 * off the inner Start with a coroutine, so there Start returns before the ultimate has begun. What
 * a decorator does not override, such as Update, passes straight through.
 */
namespace Logic.Ulta;

public sealed class DoActionOnStartDecorator(UltimateBase decorated, Action? action) : UltimateDecorator(decorated)
{
    private readonly Action? _action = action;

    public override void Start()
    {
        // Runs before the wrapped Start, so the action sees the state from before the ultimate. A
        // null action is skipped.
        _action?.Invoke();
        base.Start();
    }
}

/// <summary>Starts the ultimate after a wait. Disabled before that, it never starts.</summary>
public sealed class WaitDecorator(UltimateBase decorated, Wait waiter, Component coroutineHolder)
    : UltimateDecorator(decorated)
{
    private readonly Component _coroutineHolder = coroutineHolder;
    private readonly Wait _waiter = waiter;
    private Routine? _waiting;
    /// <summary>
    /// True only between the delayed base.Start and the next Disable; it tells Disable whether
    /// there is anything inside to undo.
    /// </summary>
    private bool _started;

    /// <summary>
    /// Only the start is delayed. Update is still forwarded during the wait, so what is wrapped
    /// must bear an Update before its Start, as EmmaUltimate does with its own flag.
    /// </summary>
    public override void Start() => _waiting = _coroutineHolder.StartRoutine(StartLater());

    private IEnumerator StartLater()
    {
        yield return _waiter;
        _started = true;
        base.Start();
    }

    public override void Disable()
    {
        _waiting?.Stop();
        // With a wait of 2 seconds, a Disable at 1 second stops the routine and leaves the wrapped
        // ultimate alone; at 3 seconds it passes the call on. Without the check, an ultimate that
        // never started would be told to undo its effects.
        if (_started)
            base.Disable();
        // The same object can be started again, so the next wait has to begin with the flag down.
        _started = false;
    }
}

public sealed class SetMyCharacterMaterialDecorator(
    UltimateBase decorated,
    EffectMaterialType materialType,
    Node player
) : UltimateDecorator(decorated)
{
    private readonly EffectMaterialType _materialType = materialType;
    private readonly CharacterMaterialController _materialController = player.Get<CharacterMaterialController>()!;

    public override void Start()
    {
        base.Start();
        _materialController.EnableMaterial(_materialType);
    }

    public override void Disable()
    {
        base.Disable();
        _materialController.DisableMaterial(_materialType);
    }
}

public sealed class ModifyMoveSpeedDecorator(UltimateBase decorated, Node player, float speedCoef)
    : UltimateDecorator(decorated)
{
    private const float DEFAULT_MODIFIER = 1;

    private readonly PlayerController _playerController = player.Get<PlayerController>()!;
    private readonly float _speedCoef = speedCoef;

    public override void Start()
    {
        base.Start();
        _playerController.movement.OnUltimateActive(_speedCoef);
    }

    public override void Disable()
    {
        base.Disable();
        // The end goes through the same call as the start, with a factor of 1. The earlier factor
        // is not saved, so 1 applies whatever was set before.
        _playerController.movement.OnUltimateActive(DEFAULT_MODIFIER);
    }
}

/// <summary>Slides the HUD's mask in while the ultimate runs.</summary>
public sealed class ChangeUiDecorator(UltimateBase decorated, float animationTime) : UltimateDecorator(decorated)
{
    private readonly float _animationTime = animationTime;

    public override void Start()
    {
        // The mask begins to move before the wrapped Start and leaves after the wrapped Disable,
        // so it encloses the whole run. Without a HUD instance both calls are skipped.
        UltimateUI.Instance?.PlayBegin(_animationTime);
        base.Start();
    }

    public override void Disable()
    {
        base.Disable();
        UltimateUI.Instance?.PlayEnd(_animationTime);
    }
}

/// <summary>Adds nothing: the HUD shows a hurt enemy's health to everybody.</summary>
public sealed class ShowEnemyHealthDecorator(UltimateBase decorated) : UltimateDecorator(decorated);

/// <summary>Plays the character's gesture and starts the ultimate in the middle of it.</summary>
public sealed class AnimationStartDecorator(
    UltimateBase decorated,
    CharacterAnimator characterAnimator,
    Wait waiter,
    Component coroutineHolder,
    string characterName
) : UltimateDecorator(decorated)
{
    private readonly CharacterAnimator _characterAnimator = characterAnimator;
    private readonly Wait _waiter = waiter;
    private readonly Component _coroutineHolder = coroutineHolder;
    private readonly string _characterName = characterName;

    public override void Start() => _coroutineHolder.StartRoutine(Animate());

    /// <summary>
    /// The same wait is used twice: with 0.5 seconds, the ultimate starts at 0.5 and walking is
    /// allowed again at 1.0. The gesture gets the name given to the constructor.
    /// </summary>
    private IEnumerator Animate()
    {
        _characterAnimator.StopWalking = true;
        _characterAnimator.UltimateAnimation(_characterName);
        yield return _waiter;
        base.Start();
        yield return _waiter;
        _characterAnimator.StopWalking = false;
    }
}

/// <summary>Switches automatic fire off while the ultimate runs.</summary>
public sealed class AutoShootDisableDecorator(UltimateBase decorated) : UltimateDecorator(decorated)
{
    private bool _autoShootingEnabled;

    public override void Start()
    {
        // The player's choice has to be read before the next line overwrites it; Disable writes it
        // back, so someone who had automatic fire off does not find it switched on. Without an
        // OptionController the saved value is false and nothing is written.
        _autoShootingEnabled = OptionController.Instance is { AutoShooting: true };
        OptionController.Instance?.AutoShooting = false;
        base.Start();
    }

    public override void Disable()
    {
        OptionController.Instance?.AutoShooting = _autoShootingEnabled;
        base.Disable();
    }
}

public sealed class DamageIncrease(UltimateBase decorated, Node player, IModifyStrategy modifyDamage)
    : UltimateDecorator(decorated)
{
    /// <summary>
    /// Adding and removing use this one object, which the creator of the decorator supplies.
    /// </summary>
    private readonly IModifyStrategy _modifyDamage = modifyDamage;
    private readonly PlayerController _playerController = player.Get<PlayerController>()!;

    public override void Start()
    {
        base.Start();
        _playerController.Inventory?.AddDamageMultiplier(_modifyDamage);
    }

    public override void Disable()
    {
        base.Disable();
        _playerController.Inventory?.RemoveDamageMultiplier(_modifyDamage);
    }
}

public sealed class SelectWeaponDecorator(WeaponController weaponController, Slot slot, UltimateBase decorated)
    : UltimateDecorator(decorated)
{
    private readonly WeaponController _weaponController = weaponController;
    private readonly Slot _slot = slot;

    public override void Start()
    {
        // Equips before the wrapped Start, so the inner ultimate begins after the change of weapon
        // has been requested. There is no Disable here, so this class does not bring the earlier
        // weapon back.
        _weaponController.Equip(_slot);
        base.Start();
    }
}
