namespace Equipment.Items;

/// Base of the inventory items: whether one can be equipped, and how it is equipped, used and put away.
public abstract class Item
{
    /// Used once; then the hands take what they held before.
    public virtual bool InstantUse => false;
    public virtual bool CanEquip() => true;
    /// The task completes when equipping, or an instant use, is over.
    public virtual Task Equip(CancellationToken end, bool pickedUp) => Task.CompletedTask;
    /// A negative duration means the item's own.
    public virtual Task Unequip(CancellationToken end, float forceDuration) => Task.CompletedTask;
    public virtual T? GetLogic<T>() where T : class => null;
    /// Called when another item takes its slot.
    public virtual void Drop() { }
}

/// The item of an empty slot.
public sealed class EmptyItem : Item;
