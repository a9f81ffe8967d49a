/*
 * Wraps weapons, armor, consumables, characters, loot boxes and the two currencies as GameItem
 * objects that can give their type, icon and translated title. A catalog kind is built from a
 * name, which looks up the id, or from an id, which looks up the name; all but Character also
 * accept a catalog row already at hand and skip the lookup. Icons and titles are worked out on
 * request from the strings stored at construction. An item whose lookup finds nothing is still
 * built, with the missing half left at its default.
 */
namespace GameItems;

public sealed class Weapon : GameItem
{
    /// <summary>
    /// Stays empty when the lookup finds no row, so the fallback title key is then the bare
    /// "Title".
    /// </summary>
    private readonly string _prefab = "";

    public Weapon(string name)
        : base(name, 1)
    {
        if (Found(DB.Weapons.GetItemByName(name), name) is { } weapon)
        {
            DatabaseId = weapon.Id;
            _prefab = weapon.Prefab;
        }
    }

    public Weapon(short id)
        : base(id, 1)
    {
        if (Found(DB.Weapons.GetItem(id), id) is { } weapon)
        {
            Name = weapon.Name;
            _prefab = weapon.Prefab;
        }
    }

    /// <summary>
    /// The row's prefab goes to the base as the name here, while the id constructor takes the row's
    /// Name, so two objects for one weapon can carry different names. The icon does not depend on
    /// this, as it uses _prefab.
    /// </summary>
    public Weapon(Halcyon.Ammo.Weapons.Weapon weapon)
        : base(weapon.Prefab, 1)
    {
        DatabaseId = weapon.Id;
        _prefab = weapon.Prefab;
    }

    public override ItemType Type => ItemType.Weapon;

    public override Sprite? GetTexture() => PrefabLoader.GetWeaponIcon(_prefab);

    /// <summary>
    /// Name may hold a catalog name or a prefab, so both keys are tried. With Name "A" and prefab
    /// "B", "ATitle" wins if the texts have it; otherwise "BTitle" is used without a check.
    /// </summary>
    public override string GetLocalizedTitle() =>
        Texts.Has(Name + "Title") ? Texts.Get(Name + "Title") : Texts.Get(_prefab + "Title");

    public override string GetLocalizedCategory() => Texts.Get("0955");
}

public sealed class Armor : GameItem
{
    public Armor(string name)
        : base(name, 1) => DatabaseId = Found(DB.Armors.GetItemByName(name), name)?.Id ?? 0;

    /// <summary>
    /// Takes the row's Prefab, not its Name, to agree with the row constructor: the icon and the
    /// title key are both built from it. An unknown id leaves the name empty.
    /// </summary>
    public Armor(short id)
        : base(id, 1) => Name = Found(DB.Armors.GetItem(id), id)?.Prefab ?? "";

    public Armor(Halcyon.Catalogs.Armor armor)
        : base(armor.Prefab, 1) => DatabaseId = armor.Id;

    public override ItemType Type => ItemType.Armor;

    public override Sprite? GetTexture() => PrefabLoader.GetArmorIcon(Name);

    public override string GetLocalizedTitle() => Texts.Get(Name + "Title");

    public override string GetLocalizedCategory() => Texts.Get("0587");
}

public sealed class Grenade : GameItem
{
    public Grenade(string name, int count)
        : base(name, count) => DatabaseId = Found(DB.Grenades.GetItemByName(name), name)?.Id ?? 0;

    public Grenade(short id, int count)
        : base(id, count) => Name = Found(DB.Grenades.GetItem(id), id)?.Name ?? "";

    /// <summary>
    /// The row's Icon serves as the name here, where the id constructor uses the row's Name. Icon
    /// and title follow whichever was stored.
    /// </summary>
    public Grenade(Halcyon.Ammo.Consumables.Grenade grenade, int count)
        : base(grenade.Icon, count) => DatabaseId = grenade.Id;

    public override ItemType Type => ItemType.Grenade;

    public override Sprite? GetTexture() => PrefabLoader.GetGrenadeIcon(Name);

    public override string GetLocalizedTitle() => Texts.Get(Name + "Title");

    /// <summary>
    /// Removes every colon from the text, so "Abc:" is shown as "Abc".
    /// </summary>
    public override string GetLocalizedCategory() => Texts.Get("0741").Replace(":", "");
}

public sealed class Medkit : GameItem
{
    public Medkit(string name, int count)
        : base(name, count) => DatabaseId = Found(DB.MedKits.GetItemByName(name), name)?.Id ?? 0;

    public Medkit(short id, int count)
        : base(id, count) => Name = Found(DB.MedKits.GetItem(id), id)?.Name ?? "";

    public Medkit(MedKit medkit, int count)
        : base(medkit.Icon, count) => DatabaseId = medkit.Id;

    public override ItemType Type => ItemType.MedKit;

    public override Sprite? GetTexture() => PrefabLoader.GetMedkitIcon(Name);

    /// <summary>
    /// The key is fixed, so medkits of different names share one title and differ only by icon.
    /// </summary>
    public override string GetLocalizedTitle() => Texts.Get("medkit_title");
}

/// <summary>
/// The count is the amount of money. No catalog row stands behind a currency, so the name is empty
/// and the icon and title are fixed.
/// </summary>
public sealed class SoftCurrency(int count) : GameItem("", count)
{
    public override ItemType Type => ItemType.SoftCurrency;

    public override Sprite? GetTexture() => PrefabLoader.LoadObject<Sprite>("UI/Textures/Bank/cash_pack_2");

    public override string GetLocalizedTitle() => Texts.Get("1191");
}

public sealed class HardCurrency(int count) : GameItem("", count)
{
    public override ItemType Type => ItemType.HardCurrency;

    public override Sprite? GetTexture() => PrefabLoader.LoadObject<Sprite>("UI/Textures/Bank/gold_pack_2");

    public override string GetLocalizedTitle() => Texts.Get("1192");
}

public sealed class Character : GameItem
{
    private readonly string _prefab = "";

    public Character(string name)
        : base(name, 1)
    {
        if (Found(DB.Characters.GetItemByName(name), name) is { } character)
        {
            DatabaseId = character.Id;
            _prefab = character.Prefab;
        }
    }

    public Character(short id)
        : base(id, 1)
    {
        if (Found(DB.Characters.GetItem(id), id) is { } character)
        {
            Name = character.Name;
            _prefab = character.Prefab;
        }
    }

    public override ItemType Type => ItemType.Character;

    public override Sprite? GetTexture() => PrefabLoader.GetCharacterPortrait(Name);

    /// <summary>
    /// The name itself is the key, without the "Title" suffix that weapons and armor add.
    /// </summary>
    public override string GetLocalizedTitle() => Texts.Get(Name);

    public override string GetLocalizedCategory() => Texts.Get("operators");
}

public sealed class LootBox : GameItem
{
    private const string LOOT_ICONS_ROOT = "Lootbox/";

    public LootBox(string name, int count)
        : base(name, count) => DatabaseId = Found(DB.RewardInfo.GetItemByName(name), name)?.Id ?? 0;

    public LootBox(short id, int count)
        : base(id, count) => Name = Found(DB.RewardInfo.GetItem(id), id)?.Name ?? "";

    public LootBox(Reward reward, int count)
        : base(reward.Name, count) => DatabaseId = reward.Id;

    public override ItemType Type => ItemType.LootBox;

    /// <summary>
    /// Name doubles as the resource name: "box" loads "Lootbox/box". Renaming a reward row
    /// therefore needs a sprite under the new name.
    /// </summary>
    public override Sprite? GetTexture() => PrefabLoader.LoadObject<Sprite>(LOOT_ICONS_ROOT + Name);

    public override string GetLocalizedTitle() => Texts.Get(Name + "_title");

    public override string GetLocalizedCategory() => Texts.Get("1007");
}
