namespace Grimwall;

/// <summary>A frame without content. Nothing in the game opens it.</summary>
public sealed class WindowTeamBattle : WindowBase
{
    public override WindowType Type => WindowType.TeamBattle;
}
