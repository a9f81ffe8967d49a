namespace Grimwall;

/// <summary>Tracks a consumable's remaining uses in this life and its cooldown.</summary>
public abstract class ConsumptionManager
{
    protected readonly PlayerController player;
    protected readonly ArmorLevel currentArmor = DB.Armors.GetCurrentArmorLevel();
    protected int maxAvailableAmount;
    protected int currentAvailableAmount;
    protected bool reloading;

    protected ConsumptionManager(PlayerController player)
    {
        this.player = player;
        Events.OnMatchCompleted += StopListening;
        player.CharacterEvents.onRespawn += UpdateOnRespawn;
        player.DestroyToken.Register(StopListening);
    }

    private void UpdateOnRespawn() => SetAvailableAmount();

    public void StopListening()
    {
        Events.OnMatchCompleted -= StopListening;
        player.CharacterEvents.onRespawn -= UpdateOnRespawn;
    }

    public int AvailableAmount => currentAvailableAmount;
    public abstract bool CanUse { get; }
    public virtual bool EnoughToUse => false;

    /// <summary>Consumes one use.</summary>
    public abstract void Apply();
    public abstract void SetAvailableAmount();

    protected int InStock(UserConsumable stock) => CustomExtensions.ClampAbs(stock.Count, maxAvailableAmount);

    /// <summary>Takes one from the stock; the server is told later. In the test range everything is free.</summary>
    protected static void Spend(UserConsumable stock, string name, ItemType type)
    {
        if (BattleController.CurrentMode == BattleModeType.Test)
            return;
        if (Dal.Settings.IsAuthorized)
            ConsumableApi.Spending(stock.ConsumableId, 1).Subscribe(_ => AnalyticsManager.ItemUse(name, type, 1));
        stock.Count--;
    }

    /// <summary>Starts the cooldown, in real seconds.</summary>
    protected void Reload(int seconds) => CoroutineContainer.Start(Reloading(seconds));

    private IEnumerator Reloading(int seconds)
    {
        reloading = true;
        yield return Yielders.WaitForSecondsRealtime(seconds);
        reloading = false;
    }
}

/// <summary>Never limits use, because an ultimate has its own cooldown.</summary>
public sealed class UltimateConsumptionManager(PlayerController player) : ConsumptionManager(player)
{
    public override bool CanUse => true;

    public override void Apply() { }

    public override void SetAvailableAmount() { }
}
