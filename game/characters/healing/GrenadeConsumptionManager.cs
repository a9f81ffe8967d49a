/*
 * Counts the local player's grenades for one life. The equipped grenade, its stock and the limits
 * are read once in the constructor. SetAvailableAmount then fills the count, CanUse guards each
 * throw, and Apply spends one and starts the cooldown.
 */
namespace Grimwall;

public sealed class GrenadeConsumptionManager : ConsumptionManager
{
    private const int FOR_DEVELOPERS = 999;

    private readonly Grenade? _grenade = Equipments.Grenade.GetModel();
    private readonly UserConsumable _grenadeProfile;
    private readonly int _durationReload;

    public GrenadeConsumptionManager(PlayerController player)
        : base(player)
    {
        _grenadeProfile =
            _grenade is not null && DB.Grenades.TryGetUserItem(_grenade.Id, out UserConsumable? stock) ? stock : new();
        maxAvailableAmount = (_grenade?.BattleCount ?? 0) + currentArmor.ExtraGrenade;
        // The cast drops the fraction, so 7.9 seconds become 7.
        _durationReload = (int)(_grenade?.BattleCooldown ?? 0);
    }

    public override bool CanUse => currentAvailableAmount > 0 && !reloading;

    public override void SetAvailableAmount()
    {
        currentAvailableAmount =
            Dal.Settings.IsDeveloper && BattleController.CurrentMode == BattleModeType.Test
                ? FOR_DEVELOPERS
                : InStock(_grenadeProfile);
        Events.OnGrenadesAmountChange(currentAvailableAmount, false);
    }

    /// <summary>
    /// Does not check CanUse itself; the caller must. The count drops before the event, which
    /// carries the new amount.
    /// </summary>
    public override void Apply()
    {
        Spend(_grenadeProfile, _grenade?.Name ?? "", ItemType.Grenade);
        currentAvailableAmount--;
        Events.OnGrenadesAmountChange(currentAvailableAmount, true);
        Reload(_durationReload);
    }
}
