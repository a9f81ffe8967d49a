namespace Grimwall;

/// <summary>The pop-up for choosing a team, solo or random battle.</summary>
public sealed class PopupModeSelect : WindowBase
{
    public override WindowType Type => WindowType.GameModeSelect;

    public void OnTeamClick() => BattleStarter.StartTeamBattle();

    public void OnSoloClick() => BattleStarter.StartSingleBattle();

    public void OnRandomClick() => BattleStarter.StartRandomBattle();
}
