namespace Equipment.Items;

/// <summary>
/// Base of the inventory items: whether one can be equipped, and how it is equipped, used and put away.
/// </summary>
public abstract class Item
{
    /// <summary>Used once; then the hands take what they held before.</summary>
    public virtual bool InstantUse => false;

    public virtual bool CanEquip() => true;

    /// <summary>The task completes when equipping, or an instant use, is over.</summary>
    public virtual Task Equip(CancellationToken end, bool pickedUp) => Task.CompletedTask;

    /// <summary>A negative duration means the item's own.</summary>
    public virtual Task Unequip(CancellationToken end, float forceDuration) => Task.CompletedTask;

    public virtual T? GetLogic<T>()
        where T : class => null;

    /// <summary>Called when another item takes its slot.</summary>
    public virtual void Drop() { }
}

/// <summary>The item of an empty slot.</summary>
public sealed class EmptyItem : Item;
