/*
 * Picks at random what an advert shows. Choose pools the weapons and playable characters that have
 * a price, narrows the pool for a personalised advert, and turns the pick into texts, an unlock
 * level and an accent colour through the matching Of.
 */
using GameItems;
using Character = Halcyon.Ammo.Characters.Character;
using Weapon = Halcyon.Ammo.Weapons.Weapon;

namespace Grimwall;

/// <summary>The weapon or character that an advert praises.</summary>
public sealed record AdvertSubject(GameItem Item, string Kind, string Description, int UnlockLevel, Color Accent)
{
    /// <summary>A personalised advert chooses among what the player lacks, as long as he lacks something.</summary>
    public static AdvertSubject Choose(bool isPersonalised)
    {
        // A weapon counts as for sale by the price of its first level, a character by its own.
        List<ShopItem> all =
        [
            .. DB.Weapons.AllItems.Where(weapon => IsForSale(weapon.Levels[0])),
            .. DB.Characters.AllItems.Where(character => character.Playable && IsForSale(character)),
        ];
        // A player who lacks nothing gets the full pool, so the narrowed list is never an empty
        // one.
        List<ShopItem> choice = isPersonalised && all.FindAll(IsLacked) is { Count: > 0 } lacked ? lacked : all;
        ShopItem chosen = choice[Dice.Shared.Next(choice.Count)];
        // The cast holds because the pool is built from weapons and characters alone.
        return chosen is Weapon weapon ? Of(weapon) : Of((Character)chosen);
    }

    private static bool IsForSale(IHavePrice item) => item.PriceValue > 0;

    private static bool IsLacked(ShopItem item) =>
        item is Weapon ? !DB.Weapons.IsUserHaveItem(item.Id) : !DB.Characters.IsUserHaveItem(item.Id);

    /// <summary>
    /// A weapon of rarity 0 takes the general accent colour instead of a rarity colour.
    /// </summary>
    private static AdvertSubject Of(Weapon weapon) =>
        new(
            new GameItems.Weapon(weapon),
            Texts.Get("advert_weapon"),
            Texts.Get(weapon.Prefab + "Description"),
            weapon.Levels[0].UnlockLevel,
            weapon.Rarity == 0 ? Styles.All.Accent : ColorsContainer.GetItemByRarityColor((int)weapon.Rarity)
        );

    /// <summary>
    /// Falls back to the general accent colour when the character has no data.
    /// </summary>
    private static AdvertSubject Of(Character character) =>
        new(
            new GameItems.Character(character.Id),
            Texts.Get("operators"),
            Texts.Get(character.Name + "Description"),
            character.UnlockLevel,
            PrefabLoader.GetCharacterData(character.Name)?.Accent ?? Styles.All.Accent
        );
}
