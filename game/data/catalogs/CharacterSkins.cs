/*
 * Selects character skins from the AvailableSkins of a record in DB.Characters, not from this
 * catalog's own items.
 */
namespace Grimwall.Scripts.DataTransfer.NadirDataModel;

public sealed class CharacterSkins : BaseCatalog<CharacterSkin>
{
    /// <summary>
    /// Returns the slot's default skin, or null if the character is unknown or has none.
    /// </summary>
    public CharacterSkin? GetEquippedOrDefaultSkin(short characterId, SkinSlot slot) =>
        DB.Characters.GetItem(characterId)?.AvailableSkins.Find(skin => skin.Default && skin.Slot == slot);

    /// <summary>Picks a random head and body skin unlocked at that level, for a bot.</summary>
    public (CharacterSkin Head, CharacterSkin Body) GetRandomSkins(short characterId, int level)
    {
        // The character must exist in the catalog.
        List<CharacterSkin> skins = DB
            .Characters.GetItem(characterId)!
            .AvailableSkins.FindAll(skin => skin.UnlockLevel <= level);
        return (Draw(SkinSlot.Head), Draw(SkinSlot.Body));

        CharacterSkin Draw(SkinSlot slot)
        {
            List<CharacterSkin> fitting = skins.FindAll(skin => skin.Slot == slot);
            // Each slot needs at least one skin unlocked at the level; indexing an empty list
            // throws.
            return fitting[Dice.Shared.Next(fitting.Count)];
        }
    }
}
