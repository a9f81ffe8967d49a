namespace Grimwall;

/// Decides which materials a character wears.
public class CharacterMaterialController : Component
{
    public List<CharacterMaterial> CharacterMaterials = [];
}
