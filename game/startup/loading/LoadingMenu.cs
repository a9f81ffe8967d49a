using System.Collections;

namespace Grimwall;

/// Shows and hides the loading overlays: the spinner, the loading screen and the reconnect notice.
public sealed class LoadingMenu : Component
{
    private static LoadingMenu? _instance;

    private LoadingSimple _loadingSimple;
    private LoadingScene _loadingScene;
    private LoadingReconnect _loadingReconnect;

    public static bool IsActive => _instance.IsAlive() && _instance.IsAnyOverlayShown;
    private bool IsAnyOverlayShown =>
        _loadingScene.Node.Active || _loadingReconnect.Node.Active || _loadingSimple.Node.Active;
    internal static bool IsMenuScene => Scenes.Active is Storage.Scene.MAIN_MENU or Storage.Scene.STARTUP;

    protected override void OnWake()
    {
        if (!_instance.IsAlive() || !_instance.Node.ActiveInScene) _instance = this;
        Scenes.Loaded += SceneLoaded;
    }
    protected override void OnDestroy() => Scenes.Loaded -= SceneLoaded;
    private void SceneLoaded(string scene) => CloseAll();

    private void CloseAll()
    {
        _loadingReconnect.Node.Active = false;
        _loadingSimple.Node.Active = false;
        _loadingScene.Close();
    }

    /// Shows the spinner, with a cancel button when a cancel action is given.
    public static void Show(Action? onCancel = null)
    {
        if (!_instance.IsAlive()) return;
        LoadingSimple simple = _instance._loadingSimple;
        simple.SetCancel(onCancel);
        if (simple.Node.Active) return;
        _instance.CloseAll();
        simple.Node.Active = true;
    }
    public static void ShowMainMenu()
    {
        if (!_instance.IsAlive()) return;
        _instance.CloseAll();
        _instance._loadingScene.ShowMainMenu();
    }
    public static void ShowMapLoading(string map, BattleModeType mode)
    {
        if (!_instance.IsAlive()) return;
        _instance.CloseAll();
        AnalyticsManager.LogFirstMatches("BattleStartLoad");
        _instance._loadingScene.ShowMap(map, mode);
    }
    public static void Hide() => _instance.Alive()?.CloseAll();
}

public sealed class LoadingSimple : Component
{
    private Button? _cancelButton;
    private Action? _onCancelAction;

    protected override void OnStart() { if (Scenes.Active == Storage.Scene.STARTUP && _cancelButton.IsAlive()) _cancelButton.Node.Active = false; }
    public void SetCancel(Action? action)
    {
        _onCancelAction = action;
        if (_cancelButton.IsAlive()) _cancelButton.Node.Active = action is not null && Scenes.Active != Storage.Scene.STARTUP;
    }
    public void OnCancel() => _onCancelAction?.Invoke();
}

public sealed class LoadingReconnect : Component
{
    public void OnCancel() => BattleController.QuitBattle();
}

/// The loading screen of a battle or the menu: shows the map's picture, its name and the mode.
public sealed class LoadingScene : Component
{
    private const float MENU_STAYS = 1, FADE = 1;

    private Image _sceneTexture;
    private Label _sceneName, _matchMode;
    private Node _matchModeObject, _tutorialObject;
    private Sprite _defaultTexture;
    private Group _canvasGroup;
    private Routine? _closing;

    public void ShowMainMenu()
    {
        Open();
        _matchModeObject.Active = false;
        _sceneName.Key = "1219";
        _sceneTexture.Sprite = _defaultTexture;
    }
    public void ShowMap(string map, BattleModeType mode)
    {
        Open();
        _tutorialObject.Active = false;
        _sceneTexture.Sprite = PrefabLoader.LoadObject<Sprite>(PrefabLoader.MAP_PREVIEW, map) ?? _defaultTexture;
        _sceneName.Key = map + "Title";
        _matchModeObject.Active = true;
        _matchMode.Text = GetLocalizedModeTitle(mode);
    }
    public static string GetLocalizedModeTitle(BattleModeType mode) =>
        DB.BattleModes.AllItems.Find(row => row.Id == (short)mode) is { } row ? Texts.Get(row.TitleLocalizationKey) : "";

    private void Open()
    {
        StopClosing();
        Node.Active = true;
    }
    public void Close()
    {
        if (!Node.ActiveInScene) { Node.Active = false; return; }
        StopClosing();
        _closing = StartRoutine(CloseRoutine());
    }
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
        _canvasGroup.FadeTo(0, FADE).Then(() =>
        {
            Node.Active = false;
            _canvasGroup.Alpha = 1;
        });
    }
}
