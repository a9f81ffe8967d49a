namespace Grimwall;

/// With others, alone, or as it comes.
public sealed class PopupModeSelect : WindowBase
{
    public override WindowType Type => WindowType.GameModeSelect;

    public void OnTeamClick() => BattleStarter.StartTeamBattle();
    public void OnSoloClick() => BattleStarter.StartSingleBattle();
    public void OnRandomClick() => BattleStarter.StartRandomBattle();
}
