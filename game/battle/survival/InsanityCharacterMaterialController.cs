/*
 * Dresses each material part from the character and its skins, ignoring the team number, then
 * gilds it if the template marks the body as legendary.
 */
namespace Grimwall;

/// <summary>The materials of survival bots: no team colours, and gold for the legends.</summary>
public sealed class InsanityCharacterMaterialController : CharacterMaterialController
{
    [FromTemplate]
    private bool _isLegendary = true;

    public override void SetupStandardTeamMaterials(
        int team,
        Character? character,
        CharacterSkin head,
        CharacterSkin body
    )
    {
        // Falls back on the player's equipped character; without one the materials stay as they
        // are.
        character ??= Equipments.Character.GetModel();
        if (character is null)
            return;
        foreach (CharacterMaterial part in CharacterMaterials)
        {
            part.SetupMaterial(character, head, body);
            if (_isLegendary)
                part.SetGoldColor();
        }
    }
}
