/*
 * Turns the colliders inside a capsule into an on or off state for the player controller. Enter
 * and stay callbacks go through Count, which raises _collidersCounter for enemies; OnFixedStep
 * reads the counter, reports the state and periodically sets it to zero, so that stay callbacks
 * build it up again. While the state is on, AttackByTime raises timed melee events for the own
 * player. Init must come first, because the callbacks use the controller and masks it stores.
 */
namespace Grimwall;

/// <summary>Tells a character whether an enemy stands within reach of its knife.</summary>
public sealed class MeleeTrigger : Component
{
    private const float DELAY_BEFORE_ATTACK = 0.25f;

    /// <summary>Frames after which everybody inside is counted anew.</summary>
    private const int FRAMES_TO_COUNT = 20;

    [FromTemplate]
    private CapsuleCollider _collider;

    [FromTemplate]
    private Node _rayDirection;

    /// <summary>Whether each was an enemy when it came.</summary>
    private readonly Dictionary<Collider, bool> _triggerColliders = [];
    private PlayerController _playerController;
    private int _layersToHit;
    private int _layers;
    private float _triggeredTime;
    private int _collidersCounter;
    private bool _lastEventState;
    private bool _isMyCurrentPlayer;

    public void Init(PlayerController player)
    {
        _playerController = player;
        _triggeredTime = 0;
        _collider.Enabled = true;
        _layers = Layers.Hit;
        bool isBot = player is BotController;
        _layersToHit = isBot
            ? Layers.Mask("Bot", "Player", "LocalPlayer", "BotDamagableObjects")
            : Layers.Mask("Bot", "Player");
        _isMyCurrentPlayer = !isBot && player.IsMine;
    }

    public bool IsEnemyCollider(Collider collider) =>
        _layersToHit.InLayerMask(collider.Node)
        && DamageColliders.IsEnemyForPlayer(collider, _playerController.VirtualPlayer);

    /// <summary>
    /// The ray runs straight ahead for the capsule's height and is not aimed at the collider being
    /// counted. The thing it hits must be on a target layer; a ray that hits nothing gives false as
    /// well.
    /// </summary>
    public bool NoObstacle() =>
        Physics.Ray(_rayDirection.Position, _rayDirection.Forward, out RayHit hit, _collider.Height, _layers)
        && _layersToHit.InLayerMask(hit.Node);

    protected override void OnTriggerEnter(Collider other) => Count(other);

    protected override void OnTriggerStay(Collider other)
    {
        if (Clock.Frames % FRAMES_TO_COUNT == 0)
            Count(other);
    }

    protected override void OnTriggerExit(Collider other)
    {
        // A collider that was not recorded yields false and is not subtracted. The entry stays
        // after the exit, so a returning collider keeps its first verdict until OnDisable clears
        // them.
        if (_triggerColliders.GetValueOrDefault(other))
            _collidersCounter--;
    }

    private void Count(Collider other)
    {
        if (!_triggerColliders.TryGetValue(other, out bool isEnemy))
            _triggerColliders[other] = isEnemy = IsEnemyCollider(other);
        if (isEnemy && NoObstacle())
            _collidersCounter++;
    }

    protected override void OnDisable() => _triggerColliders.Clear();

    protected override void OnFixedStep()
    {
        // The counter can drop below zero, because an enemy that was hidden by an obstacle is not
        // added but is still subtracted when it leaves.
        if (_collidersCounter <= 0)
        {
            _triggeredTime = 0;
            SetTrigger(false);
        }
        else
        {
            SetTrigger(true);
            AttackByTime();
        }
        // Comes after the state is set, so the sightings are used before they are dropped.
        if (Clock.Frames % FRAMES_TO_COUNT == 0)
            _collidersCounter = 0;
    }

    public void SetTrigger(bool state)
    {
        // Passes on changes only; the controller isn't called on each step.
        if (state == _lastEventState)
            return;
        _lastEventState = state;
        _playerController.OnMeleeTrigger(state);
    }

    public void AttackByTime()
    {
        if (!_isMyCurrentPlayer || _playerController.WeaponController.Hands.IsLocked)
            return;
        // With a step of 0.02 s the event comes on the 13th step, at 0.26 s. Locked hands pause
        // this time, while losing the enemy resets it.
        _triggeredTime += Clock.FixedStep;
        if (_triggeredTime < DELAY_BEFORE_ATTACK)
            return;
        _triggeredTime = 0;
        Events.TriggerMeleeByTime();
    }
}
