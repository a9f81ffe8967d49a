/*
 * Covers a change of scene with a picture, from ShowMainMenu or ShowMap until Close. Both Show
 * methods go through Open, which cancels a closing under way and makes the picture opaque again.
 * Close starts CloseRoutine, which switches the node off after a pause in the menu scene, or
 * otherwise fades it out once the battle is ready. While the keys are being read, the start button
 * takes the place of the wheel, and its active state is the only record of that.
 */
namespace Grimwall;

/// <summary>The loading screen of a battle or the menu: shows the map's picture, its name and the mode.</summary>
public sealed class LoadingScene : Component
{
    private const float MENU_STAYS = 1;
    private const float FADE = 1;

    /// <summary>A player is shown the keys before so many of his first battles.</summary>
    private const int BATTLES_WITH_KEYS = 3;

    /// <summary>Seconds that the others in a room wait for a reader.</summary>
    private const int READING_TIME = 20;

    [FromTemplate]
    private Image _sceneTexture;

    [FromTemplate]
    private Label _sceneName;

    [FromTemplate]
    private Label _matchMode;

    [FromTemplate]
    private Node _matchModeObject;

    [FromTemplate]
    private Node _tutorialObject;

    [FromTemplate]
    private Node _keys;

    [FromTemplate]
    private Button _startButton;

    [FromTemplate]
    private Node _wheel;

    [FromTemplate]
    private Sprite _defaultTexture;

    [FromTemplate]
    private Group _canvasGroup;
    private Routine? _closing;
    private Routine? _reading;

    /// <summary>
    /// Set it before ShowMap, which clears it, so it holds for one map only.
    /// </summary>
    public bool WaitsForReader { get; set; }
    public bool IsPlayerReading => _startButton.Node.ActiveInScene;

    public void ShowMainMenu()
    {
        Open();
        _matchModeObject.Active = false;
        _keys.Active = false;
        _sceneName.Key = "1219";
        _sceneTexture.Sprite = _defaultTexture;
    }

    public void ShowMap(string map, BattleModeType mode)
    {
        Open();
        _tutorialObject.Active = false;
        // Shown at 0, 1 or 2 battles; at 3, or while there is no profile, the pattern fails and
        // the keys stay hidden.
        _keys.Active = !Machine.HasTouchScreen && UserData.PlayerProfile is { TotalBattlesCount: < BATTLES_WITH_KEYS };
        _sceneTexture.Sprite = PrefabLoader.LoadObject<Sprite>(PrefabLoader.MAP_PREVIEW, map) ?? _defaultTexture;
        _sceneName.Key = map + "Title";
        _matchModeObject.Active = true;
        _matchMode.Text = GetLocalizedModeTitle(mode);
        if (WaitsForReader && _keys.ActiveInScene)
            WaitForReader();
        WaitsForReader = false;
    }

    private void WaitForReader()
    {
        _startButton.Key = "0090";
        _startButton.Node.Active = true;
        _wheel.Active = false;
        // In offline mode no countdown runs, so the button stays until EndReading is called.
        if (!Network.Client.OfflineMode)
            _reading = StartRoutine(CountDown());
    }

    private IEnumerator CountDown()
    {
        for (int seconds = READING_TIME; seconds > 0; seconds--)
        {
            _startButton.Text = $"{Texts.Get("0090")}  ·  {seconds}";
            yield return Yielders.WaitForSeconds(1);
        }
        EndReading();
    }

    public void EndReading()
    {
        StopRoutine(_reading);
        _startButton.Node.Active = false;
        _wheel.Active = true;
    }

    /// <summary>
    /// A mode without a row in the table gets an empty title, except Test, which has a text of its
    /// own.
    /// </summary>
    public static string GetLocalizedModeTitle(BattleModeType mode) =>
        DB.BattleModes.AllItems.Find(row => row.Id == (short)mode) is { } row ? Texts.Get(row.TitleLocalizationKey)
        : mode == BattleModeType.Test ? Texts.Get("label_test_range")
        : "";

    private void Open()
    {
        StopClosing();
        Node.Active = true;
        Screen.IsWorldCovered = Node.ActiveInScene; // drawn in software, the old scene would take the processor from the bake
    }

    protected override void OnDisable() => Screen.IsWorldCovered = false;

    public void Close()
    {
        Screen.IsWorldCovered = false;
        EndReading();
        // Under an inactive parent no fade would be seen, so the node goes off at once and doesn't
        // reappear with its parent.
        if (!Node.ActiveInScene)
        {
            Node.Active = false;
            return;
        }
        StopClosing();
        _closing = StartRoutine(CloseRoutine());
    }

    /// <summary>
    /// CloseRoutine ends as soon as it has started the fade, so the tween has to be stopped
    /// separately; alpha returns to 1 in case it was caught halfway.
    /// </summary>
    private void StopClosing()
    {
        StopRoutine(_closing);
        Tween.Stop(_canvasGroup, "alpha");
        _canvasGroup.Alpha = 1;
    }

    private IEnumerator CloseRoutine()
    {
        if (LoadingMenu.IsMenuScene)
        {
            yield return Yielders.WaitForSeconds(MENU_STAYS);
            Node.Active = false;
            yield break;
        }
        yield return Yielders.WaitMainPlayer;
        // Only an InsanityController can hold the picture back here; under another controller the
        // loop ends at once.
        while (BattleController.Controller is InsanityController { IsCreationBotFinished: false })
            yield return null;
        _canvasGroup
            .FadeTo(0, FADE)
            .Then(() =>
            {
                Node.Active = false;
                _canvasGroup.Alpha = 1;
            });
    }
}
