/*
 * Represents shards by wrapping the weapon or device they unlock and passing type, icon and title
 * through from it. The name is resolved once, in the constructor; if that fails, the object still
 * exists but answers with empty values and needs 0 shards.
 */
namespace GameItems;

/// <summary>Shards: parts that are collected to unlock a weapon or a device.</summary>
public sealed class Shards : GameItem
{
    private readonly GameItem? _item;

    public Shards(string name, int count)
        : base(name, count)
    {
        if (!TryGet(name, out _item))
            Log.Error("Shards: can't find item:" + name);
        // Takes the wrapped item's id, which together with its Type is the key that
        // GameParams.GetShardsCount searches by.
        DatabaseId = _item?.DatabaseId ?? 0;
    }

    /// <summary>
    /// Weapons are searched first, so a name present in both catalogs gives the weapon.
    /// </summary>
    public static bool TryGet(string name, out GameItem? item)
    {
        item =
            DB.Weapons.GetItemByName(name) is { } weapon ? new Weapon(weapon)
            : DB.Devices.GetItemByName(name) is { } device ? new WeaponDevice(device)
            : null;
        return item is not null;
    }

    /// <summary>
    /// Gives the type of the unlocked item, not a shard type.
    /// </summary>
    public override ItemType Type => _item?.Type ?? ItemType.None;

    public override Sprite? GetTexture() => _item?.GetTexture();

    public override string GetLocalizedTitle() => _item?.GetLocalizedTitle() ?? "";

    public override string GetLocalizedCategory() =>
        _item switch
        {
            null => "",
            WeaponDevice device => device.GetLocalizedCategory(),
            _ => Texts.Get("0252"),
        };

    /// <summary>The number of shards that unlock the item.</summary>
    public int GetNeededShards() =>
        _item switch
        {
            Weapon => DB.Weapons.TryGetItemFirstLevel(DatabaseId, out WeaponLevel? level) ? level.PriceValue ?? 0 : 0,
            WeaponDevice => DB.Devices.GetItem(DatabaseId)?.PriceValue ?? 0,
            _ => 0,
        };
}
