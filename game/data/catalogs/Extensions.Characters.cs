namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

public static partial class Extensions
{
    /// <summary>The value of a character's parameter; 0 when it has no such parameter.</summary>
    public static float GetParameterValue(this Character character, string parameterKey) =>
        character.Parameters.Find(parameter => parameter.Name == parameterKey)?.Value ?? 0;
}
