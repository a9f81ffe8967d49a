namespace Grimwall;

/// <summary>One material effect of a character, with its priority over the others.</summary>
public sealed class PriorityMaterialsData(
    int priority,
    bool active,
    string pathToMaterial,
    Dictionary<string, PriorityMaterialsData.VariableType>? variablesForReplace,
    bool dynamicOccluded
)
{
    public enum VariableType
    {
        INT = 0,
        FLOAT = 1,
        TEXTURE = 2,
        COLOR = 3,
    }

    public int Priority { get; } = priority;
    public bool active = active;
    public string pathToMaterial = pathToMaterial;

    /// <summary>Shader variables to copy into the character's own material; null replaces the material whole.</summary>
    public Dictionary<string, VariableType>? VariablesForReplace = variablesForReplace;
    public bool DynamicOccluded { get; } = dynamicOccluded;
}
