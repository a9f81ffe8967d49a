/*
 * Shows the cards of one category at a time, as the selected tab dictates, and hands the team,
 * solo and random buttons straight to BattleStarter.
 */
namespace Grimwall;

/// <summary>The pop-up for choosing a team, solo or random battle, or one mode by its card.</summary>
public sealed class PopupModeSelect : WindowBase
{
    [FromTemplate]
    private TabsControllerGameModeSelect _tabs;

    [FromTemplate]
    private Node _teamModes;

    [FromTemplate]
    private Node _soloModes;

    public override WindowType Type => WindowType.GameModeSelect;

    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        _tabs.Action = ShowCards;
    }

    private void ShowCards(TabGameModeSelect tab)
    {
        // Each node is compared separately, so a category that is neither team nor solo hides both
        // sets of cards.
        _teamModes.Active = tab.Category == CategoryMods.TeamMods;
        _soloModes.Active = tab.Category == CategoryMods.SoloMods;
    }

    public void OnTeamClick() => BattleStarter.StartTeamBattle();

    public void OnSoloClick() => BattleStarter.StartSingleBattle();

    public void OnRandomClick() => BattleStarter.StartRandomBattle();
}
