namespace Grimwall;

[Dormant("Not built yet: the template of this empty window.")]
public sealed class WindowTeamBattle : WindowBase
{
    public override WindowType Type => WindowType.TeamBattle;
}
