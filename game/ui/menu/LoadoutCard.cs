/*
 * Fills one card from a weapon, grenade or medkit. Each public Show hides the node for null, and
 * otherwise hands a picture and a finished text to the private Show.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>A lobby card for one loadout item: a weapon with its power, or a consumable with its count.</summary>
public sealed class LoadoutCard : Component
{
    [FromTemplate]
    private Label? _title;

    [FromTemplate]
    private Label _number;

    [FromTemplate]
    private Image _picture;

    [FromTemplate]
    private RarityElement? _rarity;

    /// <summary>
    /// Read only by Open; Show doesn't check that the item belongs to this slot.
    /// </summary>
    [FromTemplate]
    private SlotType _slot;

    public void Open() => WindowCustomize.Open(_slot);

    public void Show(Weapon? weapon)
    {
        Node.Active = weapon is not null;
        if (weapon is null)
            return;
        Show(
            PrefabLoader.GetWeaponIcon(weapon.Prefab),
            $"<sprite name=\"power\"> {DB.Weapons.GetUserItemLevel(weapon.Id).Power}"
        );
        // Title and rarity are optional parts of a card, so each is checked before use.
        if (_title.IsAlive())
            _title.Key = weapon.Prefab + "Title";
        if (_rarity.IsAlive())
            _rarity.SetRarity((int)weapon.Rarity);
    }

    /// <summary>
    /// Only null hides the card: a grenade with none in stock still appears, with "0".
    /// </summary>
    public void Show(Grenade? grenade)
    {
        Node.Active = grenade is not null;
        if (grenade is not null)
            Show(
                PrefabLoader.GetGrenadeIcon(grenade.Icon),
                DB.Grenades.GetAmount(grenade.Id).ToString(CultureInfo.InvariantCulture)
            );
    }

    public void Show(MedKit? medkit)
    {
        Node.Active = medkit is not null;
        if (medkit is not null)
            Show(
                PrefabLoader.GetMedkitIcon(medkit.Icon),
                DB.MedKits.GetAmount(medkit.Id).ToString(CultureInfo.InvariantCulture)
            );
    }

    private void Show(Sprite? picture, string number)
    {
        _picture.Sprite = picture;
        // Showing the same number again leaves the label untouched.
        if (_number.Text != number)
            _number.Text = number;
    }
}
