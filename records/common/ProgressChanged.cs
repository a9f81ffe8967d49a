/*
 * Reports a change of experience and level with its source.
 */
namespace Halcyon.Common;

public class ProgressChanged : IPropertySourceResponse
{
    public int Exp { get; set; }

    /// <summary>Levels gained.</summary>
    public byte Level { get; set; }
    public PropertySource Source { get; set; }
}
