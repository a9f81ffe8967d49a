namespace Grimwall;

/// The base window of the menu.
public sealed class WindowLobby : WindowBase
{
    private Button _toBattle;

    public override WindowType Type => WindowType.Lobby;

    public override void Show()
    {
        base.Show();
        _toBattle.Interactable = MainMenuLoader.CanFight;
    }

    public void OnToBattleClick()
    {
        AnalyticsManager.LogFirstMatches("BattleButtonClick");
        BattleStarter.StartRandomBattle();
    }
    public override void BackBehaviour() => WindowQuestion.ShowQuestion("", Texts.Get("0456"), App.Quit);
}
