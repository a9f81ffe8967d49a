/*
 * Counts the time since the last hit and, once it passes the delay, heals a fifth of maximum
 * health per interval. The owner must call Update regularly. OnGetDamage puts it back to waiting,
 * and OnDestroy ends the subscription.
 */
namespace Grimwall;

/// <summary>Regenerates a character's health after a while without damage.</summary>
public sealed class AutoHealer
{
    private const float DELAY = 5;
    private const float INTERVAL = 1;
    private const float PERCENT_AMOUNT = 0.2f;

    private readonly PlayerController _player;
    private HealInfo _healInfo;
    private float _delayTimer;
    private float _intervalTimer;
    private bool _now;

    public AutoHealer(PlayerController player)
    {
        _player = player;
        if (player is not BotController)
            Init();
    }

    public void Init()
    {
        // Removing first keeps a repeated Init from subscribing twice. The heal is fixed here from
        // the current maximum, so 100 gives 20.
        _player.CharacterEvents.onGetDamage -= OnGetDamage;
        _player.CharacterEvents.onGetDamage += OnGetDamage;
        _healInfo = new(PERCENT_AMOUNT * _player.Health.MaximumHP.Value, 0, 0, 0, false);
    }

    public void OnDestroy() => _player.CharacterEvents.onGetDamage -= OnGetDamage;

    private void OnGetDamage(DamageInfo damageInfo)
    {
        _now = false;
        _delayTimer = 0;
        _intervalTimer = 0;
    }

    public void Update()
    {
        if (_now)
        {
            _intervalTimer += Clock.Delta;
            // The first heal comes just over 5 + 1 = 6 seconds after a hit. While CanHeal is false
            // the timer runs on, so a heal follows as soon as it turns true.
            if (_intervalTimer <= INTERVAL || !_player.Health.CanHeal)
                return;
            _player.Heal(_healInfo);
            _intervalTimer = 0;
        }
        else
            _now = (_delayTimer += Clock.Delta) > DELAY;
    }
}
