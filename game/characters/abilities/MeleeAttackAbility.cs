/*
 * Runs a timed melee strike. The controlling client starts a MeleeCalculation, which reports hits
 * to SendDamage, and keeps the ability working until the attack interval is over; other clients
 * only play the animation and sound. The survival variant replaces the fixed damage with a share
 * of the character's maximum health.
 */
namespace CharacterPrefabSystem;

/// <summary>A bot's melee strike at the enemy in front of it.</summary>
public class MeleeAttackAbility : AbilitiesBase
{
    public float _timeToDamage = 0.35f;
    public float _distance = 1.2f;
    public float _damageHeigh = 1.3f;
    public float timeBetweenAttack = 1;
    public float damage = 500;
    public AudioClip? _attackSound;
    public short weaponID;

    private MeleeCalculation _meleeCalculation;
    private float _timer;

    protected virtual float _timeBetweenAttack => timeBetweenAttack;
    protected virtual float _damage => damage;
    protected virtual short _weaponID => weaponID;

    public override void Init(PlayerController controller, AbilitiesController abilitiesController, byte index)
    {
        base.Init(controller, abilitiesController, index);
        // Bots and the player strike against different layers, chosen once by the controller's
        // type.
        int layers =
            controller is BotController
                ? LayerMaskContainer.AllRigidBodiesForBot
                : LayerMaskContainer.AllRigidBodiesForMyPlayer;
        _meleeCalculation = new(controller, _timeToDamage, _damageHeigh, _distance, layers, SendDamage);
    }

    public override bool CanStart() => base.CanStart() && !_controller.IsDead;

    public override void StartAbility(object? data)
    {
        // A request during a strike is dropped, so repeated calls can't restart the interval.
        if (!_working)
            StartAbility();
    }

    public override void StartAbility()
    {
        base.StartAbility();
        if (_controller.IsMine)
        {
            _meleeCalculation.Start();
            // Death ends the strike early. StopAbility takes the handler off again, and since the
            // base start first stops a running strike, the handler is never attached twice.
            _controller.CharacterEvents.onDeath += StopAbility;
        }
        _controller.animator.IsMeleeTrigger();
        if (_attackSound is not null)
            _controller.AudioManager.PlayLimitedSound(_attackSound, 1, 1);
        _timer = 0;
    }

    public override void StopAbility()
    {
        base.StopAbility();
        if (!_controller.IsMine)
            return;
        _meleeCalculation.Stop();
        _controller.CharacterEvents.onDeath -= StopAbility;
    }

    public override void UpdateMine()
    {
        // The ability counts as working for the whole interval, not just until the hit, which is
        // what spaces the attacks. Only the controlling client counts; copies wait for its call.
        if (_working && (_timer += Clock.Delta) >= _timeBetweenAttack)
            StopAbility();
    }

    private void SendDamage(Collider collider, Vector3 point, Vector3 normal, DamageType type)
    {
        // A collider without a registered damage receiver is ignored.
        if (!DamageColliders.All.TryGetValue(collider, out IDamageGetter? target))
            return;
        target.TakeDamage(
            new(_damage, type, point, target.TargetType, _controller.VirtualPlayer.Id, _weaponID, 0),
            new()
            {
                Point = point,
                Normal = normal,
                Collider = collider,
            }
        );
    }
}

/// <summary>The melee strike of survival-mode bots: tougher ones deal more damage.</summary>
public sealed class InsanityMeleeAttackAbility : MeleeAttackAbility
{
    private float _damageModificator;
    private float _damageResult;

    public InsanityMeleeAttackAbility() => timeBetweenAttack = 3;

    protected override float _damage => _damageResult;
    protected override short _weaponID => 0;

    public override void Init(PlayerController controller, AbilitiesController abilitiesController, byte index)
    {
        base.Init(controller, abilitiesController, index);
        // Without the config value the modifier is 0 and the strikes deal no damage. A boss gets
        // double.
        _damageModificator =
            DB.Config.GetValue("InsanityBotDamageModificator", 0f) * (controller is InsanityBotBoss ? 2 : 1);
        // Reads Health, which PlayerController.Init creates before it initialises the abilities.
        UpdateDamage();
    }

    /// <summary>
    /// Maximum health of 2000 with a modifier of 0.1 gives 200, or 400 for a boss. The result is
    /// stored, so this has to be called again after maximum health changes.
    /// </summary>
    public void UpdateDamage() => _damageResult = _controller.Health.MaximumHP.Value * _damageModificator;
}
