/*
 * Counts a character's medkits for one life. The local player draws on his own stock, while others
 * get a fixed number that costs nothing. SetAvailableAmount fills the count, and Apply lowers it
 * and starts a cooldown as long as the medkit's own duration.
 */
namespace Grimwall;

/// <summary>Tracks medkit uses.</summary>
public sealed class MedkitConsumptionManager : ConsumptionManager
{
    private const int MAX_ALLOWED_AMOUNT = 5;

    private readonly MedKit _medkit;
    private readonly UserConsumable _medkitProfile;
    private readonly int _durationReload;

    public MedkitConsumptionManager(MedKit medkitItem, PlayerController player)
        : base(player)
    {
        _medkit = medkitItem;
        // A player without a stock entry gets an empty record, so later calls need no null check.
        _medkitProfile = DB.MedKits.GetUserItem(medkitItem.Id) ?? new();
        maxAvailableAmount = currentArmor.ExtraMedKit + MAX_ALLOWED_AMOUNT;
        // Whole seconds only: a duration below one second gives 0.
        _durationReload = (int)medkitItem.Duration.TotalSeconds;
    }

    private bool IsMine => player.VirtualPlayer is { IsMyPlayer: true };
    public override bool EnoughToUse => currentAvailableAmount > 0;
    public override bool CanUse => EnoughToUse && !reloading;

    public override void SetAvailableAmount()
    {
        currentAvailableAmount = IsMine ? InStock(_medkitProfile) : MAX_ALLOWED_AMOUNT;
        player.CharacterEvents.OnMedkitAmountChange(currentAvailableAmount, false);
    }

    public override void Apply()
    {
        if (IsMine)
            Spend(_medkitProfile, _medkit.Name, ItemType.MedKit);
        currentAvailableAmount--;
        player.CharacterEvents.OnMedkitAmountChange(currentAvailableAmount, true);
        Reload(_durationReload);
    }
}
