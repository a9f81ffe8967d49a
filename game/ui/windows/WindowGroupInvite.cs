namespace Grimwall;

public readonly record struct ParametersGroupInvite;

/// <summary>A frame without content. Nothing in the game opens it.</summary>
public sealed class WindowGroupInvite : WindowBaseWithParameters<ParametersGroupInvite>
{
    public override WindowType Type => WindowType.GroupInvite;
}
