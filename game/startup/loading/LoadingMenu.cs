namespace Grimwall;

/// <summary>
/// Shows and hides the loading overlays: the spinner, the loading screen and the reconnect notice. It outlives scenes,
/// so that the loading screen covers a battle until the own player stands in it.
/// </summary>
public sealed class LoadingMenu : Component
{
    private static LoadingMenu? _instance;

    [FromTemplate]
    private LoadingSimple _loadingSimple;

    [FromTemplate]
    private LoadingScene _loadingScene;

    [FromTemplate]
    private LoadingReconnect _loadingReconnect;

    public static bool IsActive => _instance.IsAlive() && _instance.IsAnyOverlayShown;
    public static bool IsPlayerReading => _instance.IsAlive() && _instance._loadingScene.IsPlayerReading;
    private bool IsAnyOverlayShown =>
        _loadingScene.Node.Active || _loadingReconnect.Node.Active || _loadingSimple.Node.Active;
    internal static bool IsMenuScene => Scenes.Active is Storage.Scene.MAIN_MENU or Storage.Scene.STARTUP;

    protected override void OnWake()
    {
        if (!_instance.IsAlive() || !_instance.Node.ActiveInScene)
            _instance = this;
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

    /// <summary>Shows the spinner, with a cancel button when a cancel action is given.</summary>
    public static void Show(Action? onCancel = null)
    {
        if (!_instance.IsAlive())
            return;
        LoadingSimple simple = _instance._loadingSimple;
        simple.SetCancel(onCancel);
        if (simple.Node.Active)
            return;
        _instance.CloseAll();
        simple.Node.Active = true;
    }

    /// <summary>
    /// Shows the spinner until the request ends, and returns whether it brought a result. A server that is away is asked
    /// for minutes, so the player may give up waiting.
    /// </summary>
    public static async Task<bool> WaitFor<T>(IResponseHandler<T> request)
    {
        bool gaveUp = false;
        Show(() => gaveUp = true);
        await Tasks.Until(() => request.IsDone || gaveUp);
        Hide();
        return !gaveUp && request is { Exception: null, Error: ErrorCode.NotError };
    }

    public static void ShowMainMenu()
    {
        if (!_instance.IsAlive())
            return;
        _instance.CloseAll();
        _instance._loadingScene.ShowMainMenu();
    }

    public static void ShowMapLoading(string map, BattleModeType mode)
    {
        if (!_instance.IsAlive())
            return;
        _instance.CloseAll();
        AnalyticsManager.LogFirstMatches("BattleStartLoad");
        _instance._loadingScene.ShowMap(map, mode);
    }

    /// <summary>The next map's picture stays until the player asks for the battle.</summary>
    public static void WaitForReaderOnce() => _instance.Alive()?._loadingScene.WaitsForReader = !App.IsHeadless;

    public static void Hide() => _instance.Alive()?.CloseAll();
}

public sealed class LoadingSimple : Component
{
    /// <summary>Seconds in which most waits are over. They take the input, but nothing flashes up.</summary>
    private const float UNSEEN = 0.3f;
    private const float FADE = 0.2f;

    [FromTemplate]
    private Group _group;

    [FromTemplate]
    private Button? _cancelButton;
    private Action? _onCancelAction;

    protected override void OnEnable()
    {
        _group.Alpha = 0;
        _group.FadeTo(1, FADE, delay: UNSEEN);
    }

    protected override void OnStart()
    {
        if (Scenes.Active == Storage.Scene.STARTUP && _cancelButton.IsAlive())
            _cancelButton.Node.Active = false;
    }

    public void SetCancel(Action? action)
    {
        _onCancelAction = action;
        if (_cancelButton.IsAlive())
            _cancelButton.Node.Active = action is not null && Scenes.Active != Storage.Scene.STARTUP;
    }

    /// <summary>A double click doesn't mean a button that nobody has seen yet.</summary>
    public void OnCancel()
    {
        if (_group.Alpha > 0)
            _onCancelAction?.Invoke();
    }
}

public sealed class LoadingReconnect : Component
{
    public void OnCancel() => BattleController.QuitBattle();
}
