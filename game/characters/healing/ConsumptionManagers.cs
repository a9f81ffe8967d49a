/*
 * Limits how often a character may use grenades, medkits and ultimates. The base class holds the
 * remaining uses and the cooldown flag, and refills the uses on each respawn through
 * SetAvailableAmount. Callers check CanUse and then call Apply, which takes one from the stock,
 * lowers the remaining uses, announces the new amount and starts the cooldown. The ultimate's
 * manager leaves all of that out.
 */
using System.Collections;

namespace Grimwall;

/// Tracks a consumable's remaining uses in this life and its cooldown.
public abstract class ConsumptionManager
{
    protected readonly PlayerController player;
    /// <summary>
    /// Read once at construction, so a later change of armour does not alter this manager's limits.
    /// </summary>
    protected readonly ArmorLevel currentArmor = DB.Armors.GetCurrentArmorLevel();
    protected int maxAvailableAmount, currentAvailableAmount;
    protected bool reloading;

    /// <summary>
    /// Only subscribes: the remaining uses stay 0 until SetAvailableAmount is called, by the owner
    /// or on respawn.
    /// </summary>
    protected ConsumptionManager(PlayerController player)
    {
        this.player = player;
        Events.OnMatchCompleted += StopListening;
        player.CharacterEvents.onRespawn += UpdateOnRespawn;
        player.DestroyToken.Register(StopListening);
    }
    private void UpdateOnRespawn() => SetAvailableAmount();
    /// <summary>
    /// Runs at the end of the match or when the player is destroyed, whichever comes first. A
    /// second run does no harm, since removing an absent handler has no effect.
    /// </summary>
    public void StopListening()
    {
        Events.OnMatchCompleted -= StopListening;
        player.CharacterEvents.onRespawn -= UpdateOnRespawn;
    }

    public int AvailableAmount => currentAvailableAmount;
    public abstract bool CanUse { get; }
    /// <summary>
    /// Stays false unless overridden, even while uses remain, so CanUse is the property to ask
    /// before Apply.
    /// </summary>
    public virtual bool EnoughToUse => false;
    /// Consumes one use.
    public abstract void Apply();
    /// <summary>
    /// Refills the uses for a new life. It leaves the reloading flag alone, so a cooldown carries
    /// on across a respawn.
    /// </summary>
    public abstract void SetAvailableAmount();

    protected int InStock(UserConsumable stock) => CustomExtensions.ClampAbs(stock.Count, maxAvailableAmount);
    /// Takes one from the stock; the server is told later.
    protected static void Spend(UserConsumable stock, string name, ItemType type)
    {
        // Analytics hear of the use only when the server answers, while the local count drops at
        // once, so the next refill already sees it.
        ConsumableApi.Spending(stock.ConsumableId, 1).Subscribe(_ => AnalyticsManager.ItemUse(name, type, 1));
        stock.Count--;
    }
    /// Starts the cooldown, in real seconds.
    protected void Reload(int seconds) => CoroutineContainer.Start(Reloading(seconds));
    /// <summary>
    /// One flag serves all cooldowns, so start the next only after it clears: the end of an earlier
    /// one would clear it for both.
    /// </summary>
    private IEnumerator Reloading(int seconds)
    {
        reloading = true;
        yield return Yielders.WaitForSecondsRealtime(seconds);
        reloading = false;
    }
}

public sealed class GrenadeConsumptionManager : ConsumptionManager
{
    private const int FOR_DEVELOPERS = 999;

    private readonly Grenade? _grenade = Equipments.Grenade.GetModel();
    private readonly UserConsumable _grenadeProfile;
    private readonly int _durationReload;

    public GrenadeConsumptionManager(PlayerController player) : base(player)
    {
        // Without a grenade or a stock entry an empty record is used, which spares the other
        // methods a null check.
        _grenadeProfile = _grenade is not null && DB.Grenades.TryGetUserItem(_grenade.Id, out UserConsumable? stock) ? stock : new();
        // A BattleCount of 2 with 1 extra from armour allows 3 a life.
        maxAvailableAmount = (_grenade?.BattleCount ?? 0) + currentArmor.ExtraGrenade;
        _durationReload = (int)(_grenade?.BattleCooldown ?? 0);
    }

    public override bool CanUse => currentAvailableAmount > 0 && !reloading;
    public override void SetAvailableAmount()
    {
        // Developers in the test range get a fixed amount that ignores both stock and limit.
        currentAvailableAmount = Dal.Settings.IsDeveloper && BattleController.CurrentMode == BattleModeType.Test ? FOR_DEVELOPERS : InStock(_grenadeProfile);
        // The flag tells listeners a refill (false) from a use (true).
        Events.OnGrenadesAmountChange(currentAvailableAmount, false);
    }
    public override void Apply()
    {
        Spend(_grenadeProfile, _grenade?.Name ?? "", ItemType.Grenade);
        currentAvailableAmount--;
        Events.OnGrenadesAmountChange(currentAvailableAmount, true);
        Reload(_durationReload);
    }
}

/// Tracks medkit uses. A medkit can be used only while armour is damaged.
public sealed class MedkitConsumptionManager : ConsumptionManager
{
    private const int MAX_ALLOWED_AMOUNT = 5;

    private readonly MedKit _medkit;
    private readonly UserConsumable _medkitProfile;
    private readonly int _durationReload;

    public MedkitConsumptionManager(MedKit medkitItem, PlayerController player) : base(player)
    {
        _medkit = medkitItem;
        _medkitProfile = DB.MedKits.GetUserItem(medkitItem.Id) ?? new();
        // With 2 extra from armour the local player may use up to 7 a life; other characters get
        // the plain 5.
        maxAvailableAmount = currentArmor.ExtraMedKit + MAX_ALLOWED_AMOUNT;
        _durationReload = (int)medkitItem.Duration.TotalSeconds;
    }

    /// <summary>
    /// A missing VirtualPlayer counts as not mine.
    /// </summary>
    private bool IsMine => player.VirtualPlayer is { IsMyPlayer: true };
    public override bool EnoughToUse => currentAvailableAmount > 0;
    public override bool CanUse => EnoughToUse && !reloading && player.DamageResister.CanFix;
    public override void SetAvailableAmount()
    {
        currentAvailableAmount = IsMine ? InStock(_medkitProfile) : MAX_ALLOWED_AMOUNT;
        player.CharacterEvents.OnMedkitAmountChange(currentAvailableAmount, false);
    }
    public override void Apply()
    {
        // Other characters' uses are only counted down, as the stock belongs to the local player.
        if (IsMine) Spend(_medkitProfile, _medkit.Name, ItemType.MedKit);
        currentAvailableAmount--;
        player.CharacterEvents.OnMedkitAmountChange(currentAvailableAmount, true);
        Reload(_durationReload);
    }
}

/// Never limits use, because an ultimate has its own cooldown.
public sealed class UltimateConsumptionManager(PlayerController player) : ConsumptionManager(player)
{
    /// <summary>
    /// AvailableAmount stays 0 here, because nothing sets it.
    /// </summary>
    public override bool CanUse => true;
    public override void Apply() { }
    public override void SetAvailableAmount() { }
}
