/*
 * Shows a player's name, kills, deaths, score and place in one row. Setup fills in the player and
 * SetIndex the place, which also picks the row's alternating colour. Setup sets each text, colour
 * and visibility it is responsible for anew, so a row can be given a different player.
 */
namespace Grimwall;

/// <summary>One player's row on the scoreboard.</summary>
public sealed class UserScoreTemplate : Template<VirtualPlayer>
{
    private const float LEFT_OPACITY = 0.6f;
    private const float DEATHS_OPACITY = 0.5f;

    [FromTemplate]
    private Node _dots;

    [FromTemplate]
    private Node _playerButtons;

    [FromTemplate]
    private Label _placeText;

    [FromTemplate]
    private Label _nickname;

    [FromTemplate]
    private Label _kills;

    [FromTemplate]
    private Label _deaths;

    [FromTemplate]
    private Label _score;

    [FromTemplate]
    private Label _levelDebugInfo;

    [FromTemplate]
    private IChanger _colorChanger;

    [FromTemplate]
    private Color _myPlayerTextColor = "#FFC931";

    [FromTemplate]
    private Color _allyTeamColor = "#1BA8FF";

    [FromTemplate]
    private Color _enemyTeamColor = "#FF5454";

    [FromTemplate]
    private Color _defaultColor = "#F6EFE0";

    public override void Setup(VirtualPlayer player)
    {
        _dots.Active = !player.IsMyPlayer;
        Color numbers = player.IsMyPlayer ? _myPlayerTextColor : _defaultColor;
        // The own player is tested first and so gets his own colour, whatever IsAlly says of him.
        // Where nobody else is an ally, all others take the enemy colour.
        Color name =
            player.IsMyPlayer ? _myPlayerTextColor
            : player.IsAlly ? _allyTeamColor
            : _enemyTeamColor;
        // Only the name fades for a player who has left; his numbers keep their usual opacity.
        _nickname.Color = name.WithAlpha(player.isLeave ? LEFT_OPACITY : 1);
        _deaths.Color = numbers.WithAlpha(DEATHS_OPACITY);
        _kills.Color = _score.Color = numbers;
        _nickname.Text = player.nickname;
        _kills.Text = Number(player.kills);
        _deaths.Text = Number(player.deaths);
        _score.Text = Number(player.score);
        _levelDebugInfo.Node.Active = GameSettings.Settings.isDebug;
        if (GameSettings.Settings.isDebug)
            _levelDebugInfo.Text =
                player.PlayerType == PlayerType.Bot ? "bot"
                : player.IsMyPlayer ? $"({GameParams.Level.Value} level)"
                : "";
        // Buttons opened by a click are closed again by the next Setup of the row.
        _playerButtons.Active = false;
    }

    private static string Number(int value) => value.ToString();

    public override void SetIndex(int index)
    {
        // The index counts from 0: index 3 shows place 4 and passes 3 % 2 = 1 to the colour
        // changer.
        _placeText.Text = Number(index + 1);
        _colorChanger.Change(index % 2);
    }

    public void OnPlayerButtonsClick() => _playerButtons.Active = !_playerButtons.Active;

    public void OnComplainClick()
    {
        PlayerInteractions.Complain();
        _playerButtons.Active = false;
    }
}
