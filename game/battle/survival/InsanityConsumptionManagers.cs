/*
 * Both managers count a consumable that is picked up during the run, and differ only in the event
 * they report to and the source of their reload time. A use goes through CanUse, then Apply, which
 * takes one item, reports the new count and starts the reload.
 */
namespace Grimwall;

/// <summary>Grenades in the survival mode: the player's stock stays at home, so he starts with none.</summary>
public sealed class InsanityGrenadeConsumptionManager : ConsumptionManager
{
    private const int MAX_ALLOWED_AMOUNT = 999;

    /// <summary>
    /// Whole seconds, cut off rather than rounded: 2.9 becomes 2. Without an equipped grenade it is
    /// 0.
    /// </summary>
    private readonly int _durationReload = (int)(Equipments.Grenade.GetModel()?.BattleCooldown ?? 0);

    public InsanityGrenadeConsumptionManager(PlayerController player)
        : base(player) => maxAvailableAmount = MAX_ALLOWED_AMOUNT;

    public override bool CanUse => currentAvailableAmount > 0 && !reloading;

    /// <summary>
    /// Only reports the count held now; no stock is loaded here.
    /// </summary>
    public override void SetAvailableAmount() => Events.OnGrenadesAmountChange(currentAvailableAmount, false);

    /// <summary>
    /// Doesn't check the amount itself, so ask CanUse first or the count can drop below zero.
    /// </summary>
    public override void Apply()
    {
        currentAvailableAmount--;
        Events.OnGrenadesAmountChange(currentAvailableAmount, true);
        Reload(_durationReload);
    }
}

/// <summary>Medkits in the survival mode: the player's stock stays at home, so he starts with none.</summary>
public sealed class InsanityMedkitConsumptionManager : ConsumptionManager
{
    private const int MAX_ALLOWED_AMOUNT = 999;

    private readonly int _durationReload;

    public InsanityMedkitConsumptionManager(MedKit medkit, PlayerController player)
        : base(player)
    {
        _durationReload = (int)medkit.Duration.TotalSeconds;
        maxAvailableAmount = MAX_ALLOWED_AMOUNT;
    }

    public override bool CanUse => currentAvailableAmount > 0 && !reloading;

    public override void SetAvailableAmount() =>
        player.CharacterEvents.OnMedkitAmountChange(currentAvailableAmount, false);

    public override void Apply()
    {
        // Lowered before the event, so that the display gets the remaining count.
        currentAvailableAmount--;
        player.CharacterEvents.OnMedkitAmountChange(currentAvailableAmount, true);
        Reload(_durationReload);
    }
}
