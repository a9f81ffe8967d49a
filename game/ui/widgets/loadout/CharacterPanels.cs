/*
 * Fills loadout cards for a character, its ultimate and an equipped weapon. Text keys are the
 * character's Prefab with a fixed ending, so each character's texts must be named to match.
 * Nullable labels and images are skipped if the template has none.
 */
namespace Grimwall;

/// <summary>A character's name, description and speciality, as far as the template has labels for them.</summary>
public sealed class CharacterPanel : Component
{
    [FromTemplate]
    private Label? _title;

    [FromTemplate]
    private Label? _description;

    [FromTemplate]
    private Label? _specialization;

    public void SetCharacter(Character character)
    {
        // A character without a name text gets a blank title, so the previous character's name
        // doesn't stay on the card.
        if (Texts.Has(character.Prefab))
            _title?.Key = character.Prefab;
        else
            _title?.Text = "";
        _description?.Key = character.Prefab + "Description";
        _specialization?.Key = character.Prefab + "UltaTitle";
    }
}

public sealed class UltimatePanel : Component
{
    [FromTemplate]
    private Label? _title;

    [FromTemplate]
    private Label? _description;

    [FromTemplate]
    private Image? _icon;

    public void SetCharacter(Character character)
    {
        _title?.Key = character.Prefab + "UltaTitle";
        _description?.Key = character.Prefab + "UltaDescription";
        _icon?.Sprite = PrefabLoader.GetUltaIcon(character.Prefab);
    }
}

/// <summary>The weapon equipped in a slot, which every character carries.</summary>
public sealed class CharacterDefaultWeaponPanel : Component
{
    [FromTemplate]
    private SlotType _slot;

    [FromTemplate]
    private Image _icon;

    /// <summary>
    /// Depends on the slot alone, and the slot must hold a weapon, since its model is used without
    /// a null check.
    /// </summary>
    public void SetCharacter() =>
        _icon.Sprite = PrefabLoader.GetWeaponIconSimple(Equipments.Weapons.GetModel(_slot)!.Prefab);
}
