/*
 * Adapts scene objects to the quality level held by QualityEffectsController. The classes built on
 * SetupGameObjectQualityBase read the level whenever they are enabled, and switch off objects,
 * shadows or animations, dim the sky, or fill a mesh's material slots. SceneMaterialsReplacer
 * swaps materials by name, using the MaterialSet variants below it, and also reacts to the event
 * for a changed level. WeaponLightEffect shows a light for a limited time, and ShadersContainer
 * makes its shared instance when first asked for it.
 */
using System.Numerics;
using Level = Grimwall.QualityEffectsController.QualityLevel;

namespace Grimwall;

/// Base of components that adapt their object to the quality level each time it is enabled.
public abstract class SetupGameObjectQualityBase : Component
{
    protected static Level Current => QualityEffectsController.currentQualityLevel;
    protected override void OnEnable() { }
}

[Dormant("No template switches its effects this way with the quality level.")]
public sealed class SetupGameObjectQualityEffects : SetupGameObjectQualityBase
{
    public enum Type { ActivateGameObject = 0, LightShadows = 1, DoF = 2, Bloom = 3, OnlyShadows = 4, Material = 5, Animation = 6 }

    /// <summary>
    /// A squared length, compared with LengthSquared; below it startSkyColor counts as not yet
    /// stored.
    /// </summary>
    private const float NO_COLOR = 1e-10f;

    public Type type;
    /// The lowest and the highest level at which the object works.
    public Level workQuality, workQualityTo = Level.VeryHigh;
    /// The sky's light before this lamp darkened it.
    public Vector3 startSkyColor;

    protected override void OnEnable()
    {
        // Tests the lower bound only; workQualityTo matters just for ActivateGameObject. With a
        // range from Medium to High, the level VeryHigh switches such an object off, but an
        // OnlyShadows light keeps its shadows.
        bool works = Current >= workQuality;
        if (type == Type.ActivateGameObject && !(works && Current <= workQualityTo)) Node.Active = false;
        else if (type == Type.LightShadows) LightShadows(works);
        else if (type == Type.OnlyShadows && !works && Get<Light>() is { } light) light.CastsShadow = false;
        else if (type == Type.Animation && !works && Get<ClipPlayer>() is { } clips) clips.Enabled = false;
    }
    private void LightShadows(bool works)
    {
        Atmosphere sky = Atmosphere.Current;
        if (!works)
        {
            // Gives the sky back the light stored by an earlier run, if there was one, before the
            // lamp goes out.
            if (startSkyColor.LengthSquared() >= NO_COLOR) sky.SkyLight = startSkyColor;
            Node.Active = false;
            return;
        }
        Vector3 now = sky.SkyLight;
        // Stored only while still empty: a sky light of 0.8 is kept as 0.8 and then halved to 0.4,
        // and a later run must not take that 0.4 for the undimmed value.
        if (startSkyColor.LengthSquared() < NO_COLOR) startSkyColor = now;
        sky.SkyLight = now / 2;
    }
}

/// The materials for one slot of a renderer, one per quality level.
public sealed class MaterialsPack
{
    public Material lowMaterial, mediumMaterial, hightMaterial, veryHightMaterial;
    /// The renderer's material slot, counted from 1.
    public int indexMaterial = 1;
}

[Dormant("No scene changes its materials with the quality level.")]
public sealed class SetupGameObjectQualityMaterial : SetupGameObjectQualityBase
{
    /// The length of the suffix in the name of a renderer's own material instance.
    private const int INSTANCE_SUFFIX = 11;

    public MaterialsPack[] materialsPack = [];
    public Material[] otherMaterials = [];
    public MeshRenderer? meshRenderer;

    protected override void OnEnable()
    {
        meshRenderer = Get<MeshRenderer>();
        // Without packs nothing is changed at all, so otherMaterials has an effect only beside at
        // least one pack.
        if (meshRenderer is not null && materialsPack.Length > 0) SetupMaterials();
    }
    /// <summary>
    /// Puts each pack's variant for the current level into its slot, then looks up the remaining
    /// slots by name in otherMaterials, and assigns the finished array once. It needs meshRenderer,
    /// which OnEnable sets just before.
    /// </summary>
    public void SetupMaterials()
    {
        Material[] materials = [.. meshRenderer!.SharedMaterials];
        for (int i = 0; i < materialsPack.Length; i++)
        {
            Log.Info("SetupMaterials");
            // Slots are counted from 1 in a pack, so indexMaterial 1 writes materials[0]; a number
            // below 1 or above the slot count throws.
            materials[materialsPack[i].indexMaterial - 1] = GetMainMaterial(i);
        }
        for (int i = 0; i < materials.Length; i++)
        {
            // A slot filled from a pack keeps that material, whatever its name.
            if (materialsPack.Any(pack => pack.indexMaterial - 1 == i)) continue;
            string name = materials[i].Name;
            // Drops the last 11 characters, so a name of 15 keeps its first 4; a name shorter than
            // 11 is compared whole.
            if (name.Length >= INSTANCE_SUFFIX) name = name[..^INSTANCE_SUFFIX];
            foreach (Material other in otherMaterials)
            {
                Log.Info($"SetupMaterials Compare = {name} with {other.Name}");
                if (other.Name != name) continue;
                Log.Info($"Found otherMaterials {name}");
                materials[i] = other;
                break;
            }
        }
        meshRenderer.Materials = materials;
    }
    public Material GetMainMaterial(int indexMaterialsPack)
    {
        MaterialsPack pack = materialsPack[indexMaterialsPack];
        // The last case takes VeryHigh and also a value outside the enum.
        return Current switch
        {
            Level.Low => pack.lowMaterial,
            Level.Medium => pack.mediumMaterial,
            Level.High => pack.hightMaterial,
            _ => pack.veryHightMaterial,
        };
    }
}

/// The variants of one material, one per quality level, for a <see cref="SceneMaterialsReplacer"/> above it.
[Dormant("No scene changes its materials with the quality level.")]
public sealed class MaterialSet : Component { public Material[] Materials = []; }

/// Swaps the scene's materials for those of the quality level, at start and whenever the level changes.
[Dormant("No scene changes its materials with the quality level.")]
public sealed class SceneMaterialsReplacer : Component
{
    private List<MaterialSet> _materialsSets = [];

    protected override void OnStart()
    {
        _materialsSets = Node.GetAllBelow<MaterialSet>();
        // Needs the sets collected above; later levels reach the same method through the event.
        ChangeToQuaility((int)QualityEffectsController.currentQualityLevel);
        Events.OnChangeEffectsQuality += ChangeToQuaility;
    }
    /// <summary>
    /// The event is static and would otherwise hold on to this component and go on calling it after
    /// its end.
    /// </summary>
    protected override void OnDestroy() => Events.OnChangeEffectsQuality -= ChangeToQuaility;

    public void SetMaterialsLow()
    {
        // Collected anew here, so the call doesn't depend on OnStart having run.
        _materialsSets = Node.GetAllBelow<MaterialSet>();
        ChangeToQuaility(0);
    }
    public void ChangeToQuaility(int quality)
    {
        foreach (Renderer renderer in Node.FindAll<Renderer>())
        {
            // ChangeMaterial replaces the renderer's array inside the loops, while this copy keeps
            // the old names. Each slot is thus matched by the material it had at first, and if
            // several sets match, the last one stays.
            Material[] before = [.. renderer.SharedMaterials];
            for (int i = 0; i < before.Length; i++)
                for (int set = 0; set < _materialsSets.Count; set++)
                    if (_materialsSets[set].Materials.Any(material => material.Name == before[i].Name)) ChangeMaterial(renderer, GetCurrentMaterial(set, quality), i);
        }
    }
    /// <summary>
    /// The level is used directly as an index, so each set must list its variants from low (0) to
    /// very high (3); a shorter set throws for the levels it lacks.
    /// </summary>
    public Material GetCurrentMaterial(int indexMaterialsSet, int quality) => _materialsSets[indexMaterialsSet].Materials[quality];
    public static void ChangeMaterial(Renderer renderer, Material newMaterial, int indexMaterial)
    {
        Material[] materials = [.. renderer.SharedMaterials];
        materials[indexMaterial] = newMaterial;
        renderer.SharedMaterials = materials;
    }
}

/// The light flash of a weapon effect, shown only above medium quality.
[Dormant("No map or weapon has a muzzle light of this kind.")]
public sealed class WeaponLightEffect : Component
{
    private Light? _light;
    private float _workTime;

    protected override void OnEnable()
    {
        // At Low and Medium the node goes off before a light is looked up or a delay is started.
        if (QualityEffectsController.currentQualityLevel <= Level.Medium) { Node.Active = false; return; }
        SetLight(true);
        // Puts the light out again once _workTime has passed.
        CoroutineContainer.DelayAction(_workTime, DisableLight, this);
    }
    public void SetLight(bool isEnabled)
    {
        // Looked up at the first call and then kept; on a node without a light the call does
        // nothing.
        _light ??= Get<Light>();
        if (_light is not null) _light.Enabled = isEnabled;
    }
    public void DisableLight() => SetLight(false);
}

// These do nothing when a scene names them: a map's geometry is merged and lit before it is loaded.
[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class CombineStaticMeshes : Component;
[Dormant("No map uses a lightmap.")]
public sealed class AddLightmap : Component
{
    private Texture[] _lightmaps = [];
    public void AddLightmaps() { }
}
[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class FogActivator : Component;
public sealed class ShadersContainer : Component
{
    private static ShadersContainer? _instance;
    public string CharacterShader = "Paint";

    /// <summary>
    /// The first read creates a persistent node with this component and stores it; later reads
    /// return the same one for as long as it is alive, and a new one is made after that.
    /// </summary>
    public static ShadersContainer Instance => _instance.Alive() ?? (_instance = new Node("ShadersContainer") { Persistent = true }.Add<ShadersContainer>());
}
