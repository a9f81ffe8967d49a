/*
 * Runs the menu's lobby: it shows the running offers, lets the player pick a map and a mode, and
 * starts the battle that fits the choice. OnStart fills both lists through Fill, and
 * OnToBattleClick reads them back through Chosen, so the two must agree on RANDOM and on the names
 * used as option texts. The offers are redrawn on Show and, while the window is enabled, on
 * Events.OnOffersChange.
 */
namespace Grimwall;

/// <summary>The base window of the menu.</summary>
public sealed class WindowLobby : WindowBase
{
    private const string RANDOM = "Random";

    [FromTemplate]
    private WidgetController? _offersWidget;

    /// <summary>Drop-downs for choosing any map and any mode.</summary>
    [FromTemplate]
    private DropDown? _popupMaps;

    [FromTemplate]
    private DropDown? _popupModes;

    public override WindowType Type => WindowType.Lobby;

    protected override void OnEnable()
    {
        base.OnEnable();
        Events.OnOffersChange += ShowOffers;
    }

    protected override void OnDisable()
    {
        Events.OnOffersChange -= ShowOffers;
        base.OnDisable();
    }

    protected override void OnStart()
    {
        Fill(_popupMaps, DB.Maps.Playable.Select(map => map.Name));
        // Modes come in the order of their numeric values, and those without an entry in the
        // database are left out. The option text is the enum's own name, because OnToBattleClick
        // parses it back with Enum.Parse; a translated text would throw there.
        Fill(
            _popupModes,
            Enum.GetValues<BattleModeType>()
                .Order()
                .Where(mode => DB.BattleModes.GetItem((short)mode) is not null)
                .Select(mode => mode.ToString())
        );
    }

    private static void Fill(DropDown? list, IEnumerable<string> names)
    {
        if (!list.IsAlive())
            return;
        list.Clear();
        list.Add([.. names, RANDOM]);
        // RANDOM was added last, so it is preselected: three names make four options, and index 3
        // is chosen.
        list.Selected = list.Options.Count - 1;
    }

    public override void Show()
    {
        base.Show();
        ShowOffers();
    }

    /// <summary>However the player comes back, he finds the equipped character.</summary>
    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        if (visible && ShopModels.IsExist)
            ShopModels.Character.SetCharacter(Equipments.Character.GetModel());
    }

    private void ShowOffers()
    {
        if (!_offersWidget.IsAlive())
            return;
        List<UserOffer> offers = OfferController.GetRunningOffers();
        _offersWidget.ResetOffers(offers);
        _offersWidget.Node.Active = offers.Count > 0;
    }

    public void OnToBattleClick()
    {
        AnalyticsManager.LogFirstMatches("BattleButtonClick");
        string? map = Chosen(_popupMaps),
            mode = Chosen(_popupModes);
        if (map is not null && mode is not null)
            BattleStarter.StartSelectedMapAndMode(map, Enum.Parse<BattleModeType>(mode));
        else if (map is not null)
            BattleStarter.StartSelectedMap(map);
        else if (mode is not null)
            BattleStarter.StartSelectedMode(Enum.Parse<BattleModeType>(mode));
        else
            BattleStarter.StartRandomBattle();
    }

    /// <summary>
    /// Null stands for no preference, whether the player left RANDOM or the template has no such
    /// list.
    /// </summary>
    private static string? Chosen(DropDown? list) =>
        list.IsAlive() && list.OptionText != RANDOM ? list.OptionText : null;

    public void StartTestBattle() => BattleStarter.StartTestBattle();

    public override void BackBehaviour() => WindowQuestion.ShowQuestion("", Texts.Get("0456"), App.Quit);
}
