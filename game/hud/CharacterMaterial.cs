namespace Grimwall;

/// <summary>A part of a character whose material changes.</summary>
public class CharacterMaterial : Component
{
    private const string NAME = "{0}_{1}_{2}_Battle";
    private const string RIM_COLOR = "_RimColor";
    private const string RIM_POWER = "_RimPower";
    private const string SPECULAR_POWER = "_SpecularPower";
    private const float OUTLINE_STRENGTH = 1.1f;
    private static readonly Color _goldColour = new(1, 171 / 255f, 0);

    /// <summary>Lifts a figure that is seen through a wall out of the shade behind it.</summary>
    private static readonly Color Bright = new(2.4f, 2.4f, 2.4f);
    private static readonly Color Ally = "#1BA8FF";
    private static readonly Color Enemy = "#FF5454";

    [FromTemplate]
    private List<Renderer> _renderers = [];

    [FromTemplate]
    private List<Node> _enemyIndicators = [];

    [FromTemplate]
    private CharacterPart _part;
    private Material? _default;
    private Color _rim;
    private bool _isDead;
    private MapSettings? _mapSettings;

    protected override void OnWake() => ShowIndicators(false);

    /// <summary>Collects all renderers below this node, for templates that are built in code.</summary>
    public void InitByCode() => _renderers = Node.GetAllBelow<Renderer>(inactive: true);

    /// <summary>Applies the skin's battle material. A part without one keeps its model's own colours.</summary>
    public void SetupMaterial(Character character, CharacterSkin head, CharacterSkin body)
    {
        _mapSettings ??= PrefabLoader.GetMapSettings(BattleController.currentMap?.Name);
        string skin = _part switch
        {
            CharacterPart.Body or CharacterPart.Arms => body.Prefab,
            CharacterPart.Head => head.Prefab,
            _ => "",
        };
        Material? material = PrefabLoader.GetCharacterMaterial(string.Format(NAME, character.Prefab, _part, skin));
        foreach (Renderer renderer in Existing)
        {
            if (material is not null)
                renderer.SharedMaterial = material;
            _default = renderer.Material;
            if (_default.Has(SPECULAR_POWER))
                _default.SetFloat(
                    SPECULAR_POWER,
                    _default.GetFloat(SPECULAR_POWER) * (_mapSettings?.CoefCharacterSpecular ?? 1)
                );
        }
    }

    /// <summary>Replaces the part's material with an effect material.</summary>
    public void SetupMaterial(string materialName)
    {
        Material material = Effect(materialName);
        foreach (Renderer renderer in Existing)
            renderer.SharedMaterial = material;
    }

    /// <summary>Applies a copy of the part's material with the effect's shader, colour and listed variables.</summary>
    public void SetupMaterial(
        string originMaterialName,
        Dictionary<string, PriorityMaterialsData.VariableType> variablesForReplace
    )
    {
        Material effect = Effect(originMaterialName);
        foreach (Renderer renderer in Existing)
        {
            Material copy = (_default ?? renderer.Material).Copy();
            copy.Shader = effect.Shader;
            copy.Color = effect.Color;
            foreach ((string name, PriorityMaterialsData.VariableType kind) in variablesForReplace)
                if (kind == PriorityMaterialsData.VariableType.TEXTURE)
                    copy.SetTexture(name, effect.GetTexture(name));
                else
                    copy.SetVector(name, effect.GetVector(name));
            renderer.Material = copy;
        }
    }

    private static Material Effect(string name) =>
        PrefabLoader.GetCharacterMaterial(name) ?? throw new InvalidOperationException($"there is no material {name}");

    public void SetDefault()
    {
        if (_default is not null)
            foreach (Renderer renderer in Existing)
                renderer.Material = _default;
    }

    private IEnumerable<Renderer> Existing => _renderers.Where(renderer => renderer.IsAlive());

    /// <summary>Sets the rim light to the team's colour and shows the enemy indicators on enemies.</summary>
    public void SetupTeamDifferences(bool isEnemy)
    {
        ShowIndicators(isEnemy);
        _rim = isEnemy ? Enemy : Ally;
        foreach (Renderer renderer in Existing)
            if (renderer is MeshRenderer figure)
                figure.Rim = _rim;
    }

    /// <summary>A corpse is neither friend nor enemy.</summary>
    public void SetDead(bool isDead)
    {
        _isDead = isDead;
        foreach (Renderer renderer in Existing)
            if (renderer is MeshRenderer { IsSeenThroughWalls: false } figure)
                figure.Rim = RestingRim;
    }

    private Color RestingRim => _isDead ? default : _rim;

    private void ShowIndicators(bool shown)
    {
        foreach (Node indicator in _enemyIndicators)
            indicator.Active = shown;
    }

    /// <summary>False shows the part through walls and smoke, outlined in its material's colour.</summary>
    public void SetDynamicOccluded(bool state)
    {
        foreach (Renderer renderer in Existing)
        {
            if (renderer is not MeshRenderer figure)
                continue;
            figure.IsSeenThroughWalls = !state;
            figure.Tint = state ? Color.White : Bright;
            figure.Rim = state ? RestingRim : figure.SharedMaterial!.Color.WithAlpha(OUTLINE_STRENGTH);
        }
    }

    public void SetGoldColor()
    {
        _rim = _goldColour;
        foreach (Renderer renderer in Existing)
        {
            renderer.Material.SetColor(RIM_COLOR, _goldColour);
            renderer.Material.SetFloat(RIM_POWER, 1.6f);
            if (renderer is MeshRenderer figure)
                figure.Rim = _goldColour;
        }
    }
}
