namespace Grimwall;

public readonly record struct ParametersSearchBattle;

[Dormant("Not built yet: the template of this empty window.")]
public sealed class WindowSearchBattle : WindowBaseWithParameters<ParametersSearchBattle>
{
    public override WindowType Type => WindowType.SearchBattle;
}
