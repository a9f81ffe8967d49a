namespace Grimwall;

public readonly record struct ParametersGroupInvite;

[Dormant("Not built yet: the template of this empty window.")]
public sealed class WindowGroupInvite : WindowBaseWithParameters<ParametersGroupInvite>
{
    public override WindowType Type => WindowType.GroupInvite;
}
