namespace Grimwall;

/// One player's row on the scoreboard.
public sealed class UserScoreTemplate : Template<VirtualPlayer>
{
    private const float LEFT_OPACITY = 0.6f, DEATHS_OPACITY = 0.5f;

    private Node _dots, _playerButtons;
    private Label _placeText, _nickname, _kills, _deaths, _score, _levelDebugInfo;
    private IChanger _colorChanger;
    private Color _myPlayerTextColor = "#FFC931", _allyTeamColor = "#1BA8FF", _enemyTeamColor = "#FF5454", _defaultColor = "#F6EFE0";

    public override void Setup(VirtualPlayer player)
    {
        _dots.Active = !player.IsMyPlayer;
        Color numbers = player.IsMyPlayer ? _myPlayerTextColor : _defaultColor;
        Color name = player.IsMyPlayer ? _myPlayerTextColor : player.IsAlly ? _allyTeamColor : _enemyTeamColor;
        _nickname.Color = name.WithAlpha(player.isLeave ? LEFT_OPACITY : 1);
        _deaths.Color = numbers.WithAlpha(DEATHS_OPACITY);
        _kills.Color = _score.Color = numbers;
        (_nickname.Text, _kills.Text, _deaths.Text, _score.Text) = (player.nickname, Number(player.kills), Number(player.deaths), Number(player.score));
        _levelDebugInfo.Node.Active = GameSettings.Settings.isDebug;
        if (GameSettings.Settings.isDebug) _levelDebugInfo.Text = player.PlayerType == PlayerType.Bot ? "bot" : player.IsMyPlayer ? $"({GameParams.Level.Value} level)" : "";
        _playerButtons.Active = false;
    }
    private static string Number(int value) => value.ToString();

    public override void SetIndex(int index)
    {
        _placeText.Text = Number(index);
        _colorChanger.Change(index % 2);
    }

    public void OnPlayerButtonsClick() => _playerButtons.Active = !_playerButtons.Active;
    public void OnComplainClick()
    {
        PlayerInteractions.Complain();
        _playerButtons.Active = false;
    }
}
