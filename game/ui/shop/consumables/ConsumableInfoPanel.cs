/*
 * Describes the selected consumable, shows how many the player has and sells it in packs. The
 * generic base handles title, stock, slot updates and the purchase, while the medkit and grenade
 * panels supply the catalog, the shop button, the request and their own bars. SetItem must run
 * before a purchase, because the stock display and the request read Item. Price, item and pack
 * count come from the shop button, which SetItem prepares through ShowStock.
 */
namespace Grimwall;

/// <summary>Base of the panels that describe and sell the selected grenade or medkit.</summary>
public abstract class ConsumableInfoPanel<T> : Component
    where T : Consumable
{
    /// <summary>A reply can come between the two presses of a double click; the second must not buy again.</summary>
    private const float DOUBLE_CLICK = 0.5f;

    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Label _description;

    [FromTemplate]
    private Label _amount;
    /// <summary>
    /// The lowest double makes the time since the last press enormous, so the first press always
    /// passes.
    /// </summary>
    private double _lastPress = double.MinValue;

    protected T Item { get; private set; }

    protected abstract Consumables<T> Catalog { get; }
    protected abstract ConsumableShopButton<T> ShopButton { get; }

    protected abstract IResponseHandler<ChangesProfileResponse> SendPurchase(int packs);

    protected override void OnWake() => Events.OnShopSlotUpdated += OnSlotUpdate;

    protected override void OnDestroy() => Events.OnShopSlotUpdated -= OnSlotUpdate;

    private void OnSlotUpdate(short itemId)
    {
        // Before SetItem has run, Item is null and no slot id matches, so ShowStock is not reached
        // without an item.
        if (itemId == Item?.Id)
            ShowStock();
    }

    protected void SetItem(T item)
    {
        Item = item;
        _title.Key = item.Icon + "Title";
        _description.Key = item.Icon + "Description";
        ShowStock();
    }

    private void ShowStock()
    {
        _amount.Text = $"{Catalog.GetAmount(Item.Id)}";
        ShopButton.SetupItem(Item);
    }

    /// <summary>
    /// The value doubles as its own maximum, so the bar is full and serves to carry the number.
    /// </summary>
    protected static void ShowFull(ProgressBarWithText bar, float value) => bar.SetValues(value, 0, value);

    public void OnBuyClick()
    {
        // After a press at 10.0 seconds, one at 10.3 is dropped and one at 10.6 counts. A dropped
        // press does not restart the interval.
        if (Clock.RealTime - _lastPress < DOUBLE_CLICK)
            return;
        _lastPress = Clock.RealTime;
        // The buttons are updated after success and failure alike, since Send has disabled them.
        Checkout.Buy(ShopButton.Price, ShopButton.Item, Send, _ => this.Alive()?.ShopButton.UpdateButtons());

        IResponseHandler<ChangesProfileResponse> Send()
        {
            ShopButton.DisableButtons();
            // The pack count is read when the request is sent, not when the button was pressed.
            return SendPurchase(ShopButton.PackCount);
        }
    }
}

public sealed class MedkitInfoPanel : ConsumableInfoPanel<MedKit>
{
    [FromTemplate]
    private ProgressBarWithText _healBar;

    [FromTemplate]
    private ProgressBarWithText _durationBar;

    [FromTemplate]
    private MedkitShopButton _medkitShopButton;

    protected override Consumables<MedKit> Catalog => DB.MedKits;
    protected override ConsumableShopButton<MedKit> ShopButton => _medkitShopButton;

    public void SetMedkit(MedKit medkit)
    {
        SetItem(medkit);
        ShowFull(_healBar, medkit.HealAmount);
        // The cast drops fractions of a second, so 2.5 seconds show as 2.
        ShowFull(_durationBar, (int)medkit.Duration.TotalSeconds);
    }

    public void OnEquipClick() => Checkout.Equip(Equipments.MedKit, CacheChanges.MedkitEquip, Item.Id);

    protected override IResponseHandler<ChangesProfileResponse> SendPurchase(int packs)
    {
        // Reported before the request goes out, so the event records an attempt and says nothing
        // of its outcome.
        AnalyticsManager.InGameMedkit(Item);
        return ConsumableApi.Buy(Item.Id, packs, ConsumableType.MedKit);
    }
}

public sealed class GrenadeInfoPanel : ConsumableInfoPanel<Grenade>
{
    [FromTemplate]
    private ProgressBarWithText _damageBar;

    [FromTemplate]
    private ProgressBarWithText _radiusBar;

    [FromTemplate]
    private GrenadeShopButton _grenadeShopButton;

    protected override Consumables<Grenade> Catalog => DB.Grenades;
    protected override ConsumableShopButton<Grenade> ShopButton => _grenadeShopButton;

    public void SetGrenade(Grenade grenade)
    {
        SetItem(grenade);
        // Damage is a share of the health at the player's current level, cut to a whole number: a
        // modifier of 0.75 with 150 health shows 112. The same grenade thus shows another figure
        // once that health changes.
        ShowFull(_damageBar, (int)(grenade.DamageModifier * DB.ProgressLevels.GetCurrentLevelModel().Hp));
        ShowFull(_radiusBar, grenade.Radius);
    }

    public void OnEquipClick() => Checkout.Equip(Equipments.Grenade, CacheChanges.GrenadeEquip, Item.Id);

    protected override IResponseHandler<ChangesProfileResponse> SendPurchase(int packs)
    {
        AnalyticsManager.InGameGrenade(Item);
        return ConsumableApi.Buy(Item.Id, packs, ConsumableType.Grenade);
    }
}
