namespace Grimwall;

public readonly record struct ParametersSearchBattle;

/// <summary>A frame without content. Nothing in the game opens it.</summary>
public sealed class WindowSearchBattle : WindowBaseWithParameters<ParametersSearchBattle>
{
    public override WindowType Type => WindowType.SearchBattle;
}
