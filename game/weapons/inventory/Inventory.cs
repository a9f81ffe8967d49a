namespace Equipment;

/// Six slots, one of them in the hands. The only place where that changes.
public abstract class Inventory(PlayerController player)
{
    protected readonly PlayerController Player = player;
    public Slot ActiveSlot { get; protected set; } = Slot.Primary;
    /// An item is on its way into the hands.
    public bool EquipInProgress { get; protected set; }
    public WeaponLogic? CurrentWeapon => GetWeaponAtSlot(ActiveSlot);
    public WeaponLogic? PrimaryLogic => GetWeaponAtSlot(Slot.Primary);
    public WeaponLogic? SecondaryLogic => GetWeaponAtSlot(Slot.Secondary);

    public virtual void Equip(Slot slot, bool pickedUp, Action<WeaponLogic?>? onComplete) { }
    public abstract void Setup(PlayerWeaponData data);
    public WeaponLogic? GetWeaponAtSlot(Slot slot) => null;
    public Task ChangeWeapon(Slot slot, MainWeaponData weaponData, bool pickedUp, Action<WeaponLogic?>? onComplete) => Task.CompletedTask;
    public void UnequipCurrentItem() { }
    public void AddDamageMultiplier(IModifyStrategy modifier) { }
    public void RemoveDamageMultiplier(IModifyStrategy modifier) { }
}

public sealed class PlayerInventory(PlayerController player) : Inventory(player) { public override void Setup(PlayerWeaponData data) { } }
public sealed class BotInventory(PlayerController player) : Inventory(player) { public override void Setup(PlayerWeaponData data) { } }
public sealed class CloneInventory(PlayerController player) : Inventory(player) { public override void Setup(PlayerWeaponData data) { } }
