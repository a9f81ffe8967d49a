using Equipment.Items;

namespace Equipment;

/// <summary>A character's six item slots. All equipping goes through this class.</summary>
public abstract class Inventory(PlayerController player)
{
    private const float HIDE_TIME_FOR_MELEE = 0.1f;

    protected readonly PlayerController Player = player;

    /// <summary>The item is null where the character has nothing for a slot.</summary>
    protected readonly Dictionary<Slot, Item?> Items = new() { [Slot.Primary] = new EmptyItem() };
    private readonly CancellationToken _cancelEquip = player.DestroyToken;
    private readonly HashSet<WeaponLogic> _modifiedWeapons = [];

    public Slot ActiveSlot { get; private set; } = BattleController.IsInsanity ? Slot.Secondary : Slot.Primary;

    /// <summary>An item is on its way into the hands, or in use.</summary>
    public bool EquipInProgress { get; private set; }

    public WeaponLogic? CurrentWeapon => GetWeaponAtSlot(ActiveSlot);
    public WeaponLogic? PrimaryLogic => GetWeaponAtSlot(Slot.Primary);
    public WeaponLogic? SecondaryLogic => GetWeaponAtSlot(Slot.Secondary);

    public WeaponLogic? GetWeaponAtSlot(Slot slot) => GetItem(slot)?.GetLogic<WeaponLogic>();

    public Item? GetItem(Slot slot) => Items.GetValueOrDefault(slot);

    protected void PutInSlot(Slot slot, Item? item)
    {
        GetItem(slot)?.Drop();
        Items[slot] = item;
    }

    /// <summary>False once a bot has got a new master, and with him another inventory.</summary>
    protected bool IsInUse => Player.Inventory == this;

    /// <summary>Fills the slots.</summary>
    public abstract void Setup(PlayerWeaponData data);

    /// <summary>
    /// Equips the slot's item. Does nothing during another equip, or if the item can't be equipped now.
    /// </summary>
    public virtual void Equip(Slot sloToEquip, bool pickedUp, Action<WeaponLogic?>? onComplete) =>
        EquipAsync(sloToEquip, pickedUp, onComplete).Forget();

    public async Task EquipAsync(Slot slotToEquip, bool pickedUp, Action<WeaponLogic?>? onComplete)
    {
        if (EquipInProgress || IsDeniedByDeath(slotToEquip) || GetItem(slotToEquip) is not { } item || !item.CanEquip())
            return;
        Slot previousSlot = ActiveSlot;
        bool wasDead = Player.IsDead;
        EquipInProgress = true;
        try
        {
            if (GetItem(previousSlot) is { } previous)
                await previous.Unequip(_cancelEquip, slotToEquip == Slot.Melee ? HIDE_TIME_FOR_MELEE : -1);
            if (IsDeniedByDeath(slotToEquip))
                return;
            ActiveSlot = slotToEquip;
            if (Player.IsDead && !wasDead)
                return; // he gets another one with his next life
            Task equip = item.Equip(_cancelEquip, pickedUp);
            onComplete?.Invoke(CurrentWeapon);
            await equip;
        }
        finally
        {
            EquipInProgress = false;
        }
        if (!item.InstantUse)
            return;
        if (Player.IsDead)
            ActiveSlot = SlotAfterUse(previousSlot); // his next life begins with nothing to put away
        else
            Equip(SlotAfterUse(previousSlot), false, null);
    }

    protected static bool IsFirearm(Slot slot) => slot is Slot.Primary or Slot.Secondary;

    /// <summary>The dead use nothing. A firearm is handed to them as they respawn.</summary>
    private bool IsDeniedByDeath(Slot slot) => Player.IsDead && !IsFirearm(slot);

    /// <summary>What the hands take when an item has been used.</summary>
    protected virtual Slot SlotAfterUse(Slot previous) => previous;

    public async Task ChangeWeapon(
        Slot slot,
        MainWeaponData weaponData,
        bool pickedUp,
        Action<WeaponLogic?>? onComplete
    )
    {
        // one change after the other, or the hands end up with both weapons or with none
        while (EquipInProgress)
            await Tasks.NextFrame(_cancelEquip);
        if (!IsInUse)
            return;
        if (slot == ActiveSlot && GetItem(slot) is { } before)
        {
            EquipInProgress = true;
            try
            {
                await before.Unequip(_cancelEquip, -1);
            }
            finally
            {
                EquipInProgress = false;
            }
        }
        PutInSlot(slot, GetNewWeapon(slot, weaponData));
        Equip(slot, pickedUp, onComplete);
    }

    public Items.Weapon GetNewWeapon(Slot slot, MainWeaponData weaponData) => new(weaponData, slot, Player);

    public void UnequipCurrentItem() => GetItem(ActiveSlot)?.Unequip(_cancelEquip, -1).Forget();

    /// <summary>Adds a damage modifier to the firearms now in the inventory.</summary>
    public void AddDamageMultiplier(IModifyStrategy modifier)
    {
        foreach (Item? item in Items.Values)
        {
            if (item?.GetLogic<WeaponLogic>() is not { } weapon)
                continue;
            weapon.DamageMultiplier.Modify(modifier);
            _modifiedWeapons.Add(weapon);
        }
    }

    /// <summary>Takes the modifier off every firearm that got it, also one that has been replaced since.</summary>
    public void RemoveDamageMultiplier(IModifyStrategy modifier)
    {
        foreach (WeaponLogic weapon in _modifiedWeapons)
            weapon.DamageMultiplier.Remove(modifier);
    }
}

public sealed class PlayerInventory(PlayerController player) : Inventory(player)
{
    public override void Setup(PlayerWeaponData data)
    {
        PutInSlot(Slot.Primary, GetNewWeapon(Slot.Primary, data.Primary));
        PutInSlot(Slot.Secondary, GetNewWeapon(Slot.Secondary, data.Secondary));
        PutInSlot(Slot.Melee, new PlayerMelee(data.IDMelee, Player));
        PutInSlot(Slot.Grenade, new PlayerProjectile(data.IDGrenade, Slot.Grenade, Player));
        PutInSlot(Slot.Medkit, new PlayerMedkit(data.IDMedkit, Player));
        PutInSlot(Slot.Ulta, new UltimateFactory().CreateUltaEquipment(Player));
    }
}

/// <summary>
/// Base of the third-person inventories, which rebuild a frame later, once the old models are destroyed.
/// </summary>
public abstract class DelayedInventory(PlayerController player) : Inventory(player)
{
    /// <summary>The id of the medkit shown on all third-person characters.</summary>
    protected const short MEDKIT = 2;
    private bool _rebuild;

    /// <summary>The firearm asked for last, even if the hands were busy then.</summary>
    private Slot? _wantedFirearm;

    public sealed override void Setup(PlayerWeaponData data)
    {
        _rebuild = true;
        Player.WeaponController.DestroyOldWeapon();
        Rebuild(data).Forget();
    }

    private async Task Rebuild(PlayerWeaponData data)
    {
        await Tasks.NextFrame(Player.DestroyToken);
        // whoever enters a battle hears of all changes in one frame: the last loadout counts, and a bot's last master
        if (data != Player.WeaponController.CurrentWeaponData || !IsInUse)
            return;
        Fill(data);
        _rebuild = false;
        Equip(_wantedFirearm ?? ActiveSlot, false, null);
    }

    protected override Slot SlotAfterUse(Slot previous) => _wantedFirearm ?? previous;

    protected abstract void Fill(PlayerWeaponData data);

    public override void Equip(Slot sloToEquip, bool pickedUp, Action<WeaponLogic?>? onComplete)
    {
        if (IsFirearm(sloToEquip))
            _wantedFirearm = sloToEquip;
        if (!_rebuild)
            base.Equip(sloToEquip, pickedUp, onComplete);
    }
}

/// <summary>The inventory of a bot that this client controls.</summary>
public sealed class BotInventory(PlayerController player) : DelayedInventory(player)
{
    protected override void Fill(PlayerWeaponData data)
    {
        PutInSlot(Slot.Primary, GetNewWeapon(Slot.Primary, data.Primary));
        PutInSlot(Slot.Secondary, GetNewWeapon(Slot.Secondary, data.Secondary));
        PutInSlot(Slot.Melee, new BotMelee(data.IDMelee, Player));
        PutInSlot(Slot.Grenade, new EmptyItem());
        PutInSlot(Slot.Medkit, new BotMedkit(MEDKIT, Player));
        PutInSlot(Slot.Ulta, new EmptyItem());
    }
}

/// <summary>The inventory of a player or bot that another client controls.</summary>
public sealed class CloneInventory(PlayerController player) : DelayedInventory(player)
{
    protected override void Fill(PlayerWeaponData data)
    {
        PutInSlot(Slot.Primary, GetNewWeapon(Slot.Primary, data.Primary));
        PutInSlot(Slot.Secondary, GetNewWeapon(Slot.Secondary, data.Secondary));
        PutInSlot(Slot.Melee, new CloneMelee(data.IDMelee, Player));
        PutInSlot(Slot.Grenade, new CloneProjectile(data.IDGrenade, Slot.Grenade, Player));
        PutInSlot(Slot.Medkit, new CloneMedkit(MEDKIT, Player));
        PutInSlot(
            Slot.Ulta,
            Player is BotController ? new EmptyItem() : new UltimateFactory().CreateUltaEquipment(Player)
        );
    }
}
