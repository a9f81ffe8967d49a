namespace Grimwall;

public enum EffectMaterialType { Standard = 0, Immortal = 1, RaptorUlta = 2, ViperDamage = 3, EmmaVisor = 4, AconitHeal = 5 }

/// Decides which materials a character wears.
public class CharacterMaterialController : NetworkComponent
{
    public List<CharacterMaterial> CharacterMaterials { get; } = [];

    public virtual void SetupStandardTeamMaterials(int team, Character? character, CharacterSkin head, CharacterSkin body) { }
    public void Clear() => CharacterMaterials.Clear();
    public void EnableMaterial(EffectMaterialType type) { }
    public void DisableMaterial(EffectMaterialType type) { }
    /// On the screens of its enemies only.
    public void NetworkEnableMaterial(EffectMaterialType type, float showTime) { }
}
