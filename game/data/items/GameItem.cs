namespace GameItems;

/// <summary>Anything that can be shown as a reward, a price or a shop entry.</summary>
public abstract class GameItem
{
    public int Count { get; set; }
    public string Name { get; set; } = "";

    /// <summary>The item's catalog id; 0 when it has none.</summary>
    public short DatabaseId { get; set; }

    protected GameItem(string name, int count)
    {
        Name = name;
        Count = count;
    }

    protected GameItem(short id, int count)
    {
        DatabaseId = id;
        Count = count;
    }

    public override string ToString() => $"{GetType().Name} cnt:{Count}";

    public abstract ItemType Type { get; }
    public abstract Sprite? GetTexture();

    public virtual string GetLocalizedTitle() => "";

    public virtual string GetLocalizedCategory() => "";

    public void Add(int count) => Count += count;

    /// <summary>Creates an item by type and name; null for a type without an item class.</summary>
    public static GameItem? Get(ItemType type, string name, int count) =>
        type switch
        {
            ItemType.Weapon => new Weapon(name),
            ItemType.Armor => new Armor(name),
            ItemType.Device => new WeaponDevice(name),
            ItemType.Character => new Character(name),
            ItemType.Grenade => new Grenade(name, count),
            ItemType.MedKit => new Medkit(name, count),
            ItemType.Shards => new Shards(name, count),
            ItemType.LootBox => new LootBox(name, count),
            ItemType.SoftCurrency => new SoftCurrency(count),
            ItemType.HardCurrency => new HardCurrency(count),
            _ => null,
        };

    public static GameItem? Get(ItemType type, short id, int count) =>
        type switch
        {
            ItemType.Weapon => new Weapon(id),
            ItemType.Armor => new Armor(id),
            ItemType.Device => new WeaponDevice(id),
            ItemType.Character => new Character(id),
            ItemType.Grenade => new Grenade(id, count),
            ItemType.MedKit => new Medkit(id, count),
            ItemType.LootBox => new LootBox(id, count),
            ItemType.SoftCurrency => new SoftCurrency(count),
            ItemType.HardCurrency => new HardCurrency(count),
            _ => null,
        };

    /// <summary>Returns the record, logging an error when it is null.</summary>
    protected T? Found<T>(T? record, object key)
        where T : class
    {
        if (record is null)
            Log.Error($"Create {Type} GameItem failed! Cant get item {key}!!!");
        return record;
    }
}
