/*
 * Heals a character step by step while he lives, and lets one kind of medkit equip itself. Init
 * works out the interval and the amount of a tick, and Heal starts a coroutine that applies them.
 * AutoMedkitLogic adds listeners that bring the medkit to hand when the local player's health is
 * low.
 */
namespace Logic.Medkits;

/// <summary>
/// A medkit that heals in ticks. Armour with faster regeneration gives more ticks, at shorter intervals.
/// </summary>
public class SimpleMedkitLogic : BaseMedkitLogic
{
    private ArmorLevel _currentArmor;
    private HealInfo _healInfo;
    private float _amountForTick;
    private float _interval;

    public override void Init(PlayerController player, MedKit medkitModel)
    {
        base.Init(player, medkitModel);
        _currentArmor = DB.Armors.GetCurrentArmorLevel();
        // The lower bound keeps the interval positive at a ReplenishSpeed of 100 or more;
        // otherwise the loop in Healing would never advance.
        _interval = Math.Max(data.HealInterval * (1 - _currentArmor.ReplenishSpeed / 100), Clock.FixedStep);
        // The amount is per second of Duration, whatever the interval. 50 health over 5 seconds
        // gives 10 a tick: an interval of 1 makes 5 ticks, one of 0.8 makes 7.
        _amountForTick = data.Duration > TimeSpan.Zero ? data.HealAmount / (float)data.Duration.TotalSeconds : 0;
        _healInfo = new(_amountForTick, 0, 0, 0, false);
    }

    public override bool IsNeeded => player.Health.CanHeal;
    public override bool IsUrgent => player.Health.IsLow;

    public override void Heal() => CoroutineContainer.Start(Healing());

    private IEnumerator Healing()
    {
        ScreenEffectsManager? screen = player.VirtualPlayer.IsMyPlayer ? ScreenEffectsManager.Instance : null;
        int effect = screen?.StartEffect(EffectType.Healing) ?? 0;
        // The first tick comes at once, and a zero duration gives none.
        for (float passed = 0; passed < data.Duration.TotalSeconds && IsPatientAlive; passed += _interval)
        {
            player.Heal(_healInfo);
            double next = Clock.Time + _interval - Clock.Slack;
            // Waits frame by frame so that death ends the heal without finishing the interval.
            while (Clock.Time < next && IsPatientAlive)
                yield return null;
        }
        // Reached after death too, so the effect does not stay on; the screen manager may itself
        // be gone by then.
        screen.Alive()?.StopEffectById(effect);
    }

    private bool IsPatientAlive => player.IsAlive() && !player.IsDead;
}

/// <summary>A medkit that is used automatically when health is low.</summary>
public sealed class AutoMedkitLogic : SimpleMedkitLogic
{
    public override void Init(PlayerController player, MedKit medkitModel)
    {
        base.Init(player, medkitModel);
        // The health event concerns the local player, so other characters must not react to it.
        if (!player.VirtualPlayer.IsMyPlayer)
            return;
        Events.OnHealthChanged += OnHealthChange;
        Events.OnMatchCompleted += OnMatchComplete;
    }

    private void OnHealthChange(float value)
    {
        // A player who no longer exists cannot be equipped, so the listeners are dropped instead.
        if (!player.IsAlive())
            OnMatchComplete();
        else if (player.Health is { IsLow: true, Ended: false })
            player.Inventory?.Equip(Slot.Medkit, false, null);
    }

    private void OnMatchComplete()
    {
        Events.OnHealthChanged -= OnHealthChange;
        Events.OnMatchCompleted -= OnMatchComplete;
    }
}
