namespace Grimwall;

/// The base window of the menu.
public sealed class WindowLobby : WindowBase
{
    private Button _toBattle;
    private Label _character, _ability;
    private WeaponPanelSimple _primary, _secondary;

    public override WindowType Type => WindowType.Lobby;

    public override void Show()
    {
        base.Show();
        _toBattle.Interactable = MainMenuLoader.CanFight;
        if (Equipments.Character.GetModel() is not { } character) return;
        (_character.Key, _ability.Key) = (character.Prefab, character.Prefab + "UltaTitle");
        _primary.SetUserWeapon(Equipments.Weapons.Primary.ID ?? 0);
        _secondary.SetUserWeapon(Equipments.Weapons.Secondary.ID ?? 0);
    }

    public void OnToBattleClick()
    {
        AnalyticsManager.LogFirstMatches("BattleButtonClick");
        BattleStarter.StartRandomBattle();
    }
    public override void BackBehaviour() => WindowQuestion.ShowQuestion("", Texts.Get("0456"), App.Quit);
}
