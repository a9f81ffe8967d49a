/*
 * Matches materials by name: a renderer slot whose material is named like one of a MaterialSet's
 * variants gets that set's variant for the wanted level. OnStart collects the sets below its node,
 * applies the current level and then listens for changes. ChangeToQuaility does the work through
 * GetCurrentMaterial and ChangeMaterial.
 */
namespace Grimwall;

/// <summary>
/// The variants of one material, one per quality level, for a <see cref="SceneMaterialsReplacer"/> above it.
/// </summary>
[Dormant("No scene changes its materials with the quality level.")]
public sealed class MaterialSet : Component
{
    /// <summary>
    /// The index is the level's number, from 0 for low to 3 for very high, so the order counts and
    /// each level in use needs an entry.
    /// </summary>
    public Material[] Materials = [];
}

/// <summary>
/// Swaps the scene's materials for those of the quality level, at start and whenever the level changes.
/// </summary>
[Dormant("No scene changes its materials with the quality level.")]
public sealed class SceneMaterialsReplacer : Component
{
    private List<MaterialSet> _materialsSets = [];

    protected override void OnStart()
    {
        _materialsSets = Node.GetAllBelow<MaterialSet>();
        ChangeToQuaility((int)QualityEffectsController.currentQualityLevel);
        Events.OnChangeEffectsQuality += ChangeToQuaility;
    }

    protected override void OnDestroy() => Events.OnChangeEffectsQuality -= ChangeToQuaility;

    public void SetMaterialsLow()
    {
        // Collects the sets itself, so it also works before OnStart has run.
        _materialsSets = Node.GetAllBelow<MaterialSet>();
        ChangeToQuaility(0);
    }

    public void ChangeToQuaility(int quality)
    {
        foreach (Renderer renderer in Node.FindAll<Renderer>())
        {
            // Names are compared with this copy, taken before ChangeMaterial starts replacing the
            // renderer's array.
            Material[] before = [.. renderer.SharedMaterials];
            for (int i = 0; i < before.Length; i++)
            for (int set = 0; set < _materialsSets.Count; set++)
                if (_materialsSets[set].Materials.Any(material => material.Name == before[i].Name))
                    ChangeMaterial(renderer, GetCurrentMaterial(set, quality), i);
        }
    }

    public Material GetCurrentMaterial(int indexMaterialsSet, int quality) =>
        _materialsSets[indexMaterialsSet].Materials[quality];

    public static void ChangeMaterial(Renderer renderer, Material newMaterial, int indexMaterial)
    {
        Material[] materials = [.. renderer.SharedMaterials];
        materials[indexMaterial] = newMaterial;
        renderer.SharedMaterials = materials;
    }
}
