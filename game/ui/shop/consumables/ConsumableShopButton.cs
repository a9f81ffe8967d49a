/*
 * Runs the purchase controls of one consumable. SetupItem stores the item and starts at one pack,
 * and the two click handlers move the count through SetPackCount, which clamps it and calls
 * UpdateButtons. UpdateButtons derives price, lock state and button states from the item and the
 * count, so SetupItem has to come first. The subclasses supply the lookups for ownership and
 * equipment.
 */
using GameItem = GameItems.GameItem;

namespace Grimwall;

/// <summary>The pack counter of a grenade or medkit, with its buy and equip buttons.</summary>
public abstract class ConsumableShopButton<T> : Component
    where T : Consumable
{
    /// <summary>The server sells no more at a time.</summary>
    private const int MOST_PACKS = 99;

    [FromTemplate]
    private EquipButton _equip;

    [FromTemplate]
    private ButtonWithPrice _buy;

    [FromTemplate]
    private Button? _lessButton;

    [FromTemplate]
    private Button? _moreButton;

    [FromTemplate]
    private Node _counter;

    [FromTemplate]
    private Label _packs;

    [FromTemplate]
    private UnavailableFrame _unavailable;
    private T _item;

    public Price Price { get; private set; }
    public int PackCount { get; private set; }
    /// <summary>
    /// What is not a Grenade is taken for a medkit, so a third kind of consumable would need its
    /// own case here.
    /// </summary>
    public GameItem? Item => GameItem.Get(_item is Grenade ? ItemType.Grenade : ItemType.MedKit, _item.Id, 1);

    protected abstract bool Equipped(short itemId);

    protected abstract bool Owned(short itemId);

    public void SetupItem(T item)
    {
        _item = item;
        SetPackCount(1);
    }

    public void OnLessClick() => SetPackCount(PackCount - 1);

    public void OnMoreClick() => SetPackCount(PackCount + 1);

    private void SetPackCount(int count)
    {
        // Steps past either end have no effect: at 1 pack a click on less asks for 0, which is
        // clamped back to 1.
        PackCount = Math.Clamp(count, 1, MOST_PACKS);
        UpdateButtons();
    }

    public void DisableButtons()
    {
        _buy.Node.Active = false;
        _equip.Node.Active = false;
    }

    public void UpdateButtons()
    {
        // The comparison is strict, so reaching UnlockLevel exactly is enough to unlock.
        bool isLocked = GameParams.Level.Value < _item.UnlockLevel;
        _unavailable.Node.Active = isLocked;
        _unavailable.Setup(_item.UnlockLevel);
        _counter.Active = !isLocked;
        _buy.Node.Active = !isLocked;

        // the server lets nobody equip what he has never had
        _equip.Node.Active = Owned(_item.Id) || Equipped(_item.Id);
        _equip.Setup(Equipped(_item.Id));

        // A missing price value counts as 0. At 50 a pack, 3 packs cost 150.
        Price = new(_item.Price, (_item.PriceValue ?? 0) * PackCount);
        _buy.Setup(Price, Item, interactable: true);
        // The label counts single items: 3 packs of 5 show X15.
        _buy.CustomButtonText($"{Texts.Get("0049")} X{_item.PackCount * PackCount}");
        _packs.Text = Texts.Format("shop_packs", PackCount);
        _lessButton?.Interactable = PackCount > 1;
        // A price in shards skips the funds check, which leaves MOST_PACKS as the limit on the
        // count.
        bool canPay = Price.Currency == ItemType.Shards || Price.CheckCanBuy(Price, openShopIfNot: false, Item);
        _moreButton?.Interactable = canPay && PackCount < MOST_PACKS;
    }
}

public sealed class MedkitShopButton : ConsumableShopButton<MedKit>
{
    protected override bool Equipped(short itemId) => Equipments.MedKit.IsEquiped(itemId);

    protected override bool Owned(short itemId) => DB.MedKits.IsUserHaveItem(itemId);
}

public sealed class GrenadeShopButton : ConsumableShopButton<Grenade>
{
    protected override bool Equipped(short itemId) => Equipments.Grenade.IsEquiped(itemId);

    protected override bool Owned(short itemId) => DB.Grenades.IsUserHaveItem(itemId);
}
