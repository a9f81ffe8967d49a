namespace Grimwall;

/// The base window of the menu.
public sealed class WindowLobby : WindowBase
{
    public override WindowType Type => WindowType.Lobby;

    public void OnToBattleClick()
    {
        AnalyticsManager.LogFirstMatches("BattleButtonClick");
        BattleStarter.StartRandomBattle();
    }
    public override void BackBehaviour() => WindowQuestion.ShowQuestion("", Texts.Get("0456"), App.Quit);
}
