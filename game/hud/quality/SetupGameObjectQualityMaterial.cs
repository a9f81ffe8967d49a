/*
 * Replaces the materials of the node's mesh renderer on enable. Slots named by a pack get that
 * pack's material for the current level, and the remaining slots are matched by name against
 * otherMaterials. The changes gather in a copy of the shared array, which is handed to the
 * renderer once at the end.
 */
using Level = Grimwall.QualityEffectsController.QualityLevel;

namespace Grimwall;

/// <summary>The materials for one slot of a renderer, one per quality level.</summary>
public sealed class MaterialsPack
{
    public Material lowMaterial;
    public Material mediumMaterial;
    public Material hightMaterial;
    public Material veryHightMaterial;

    /// <summary>The renderer's material slot, counted from 1.</summary>
    public int indexMaterial = 1;
}

[Dormant("No scene changes its materials with the quality level.")]
public sealed class SetupGameObjectQualityMaterial : SetupGameObjectQualityBase
{
    /// <summary>The length of the suffix in the name of a renderer's own material instance.</summary>
    private const int INSTANCE_SUFFIX = 11;

    public MaterialsPack[] materialsPack = [];
    public Material[] otherMaterials = [];
    public MeshRenderer? meshRenderer;

    protected override void OnEnable()
    {
        meshRenderer = Get<MeshRenderer>();
        if (meshRenderer is not null && materialsPack.Length > 0)
            SetupMaterials();
    }

    public void SetupMaterials()
    {
        // Needs meshRenderer to be set, which OnEnable does before it calls this method.
        Material[] materials = [.. meshRenderer!.SharedMaterials];
        for (int i = 0; i < materialsPack.Length; i++)
        {
            Log.Info("SetupMaterials");
            // Slot 1 is array index 0, so indexMaterial must lie between 1 and the number of slots
            // or the indexing throws. If two packs name the same slot, the later one wins.
            materials[materialsPack[i].indexMaterial - 1] = GetMainMaterial(i);
        }
        for (int i = 0; i < materials.Length; i++)
        {
            if (materialsPack.Any(pack => pack.indexMaterial - 1 == i))
                continue;
            string name = materials[i].Name;
            // Cuts the last 11 characters whatever they are: a name of 16 characters keeps its
            // first 5, while one shorter than 11 is compared whole.
            if (name.Length >= INSTANCE_SUFFIX)
                name = name[..^INSTANCE_SUFFIX];
            foreach (Material other in otherMaterials)
            {
                Log.Info($"SetupMaterials Compare = {name} with {other.Name}");
                if (other.Name != name)
                    continue;
                Log.Info($"Found otherMaterials {name}");
                materials[i] = other;
                // The first match wins; a slot without a match keeps the material it had.
                break;
            }
        }
        meshRenderer.Materials = materials;
    }

    public Material GetMainMaterial(int indexMaterialsPack)
    {
        MaterialsPack pack = materialsPack[indexMaterialsPack];
        return Current switch
        {
            Level.Low => pack.lowMaterial,
            Level.Medium => pack.mediumMaterial,
            Level.High => pack.hightMaterial,
            _ => pack.veryHightMaterial,
        };
    }
}
