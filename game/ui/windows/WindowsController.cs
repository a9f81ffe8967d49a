/*
 * Turns static calls from anywhere into work on the one controller that woke last. Show finds the
 * settings of the type, takes or creates a window, puts it on top of the history and then updates
 * visibility, header and listeners; Close undoes this in a similar order. Pop-ups and base windows
 * change at once, while the others wait in the fader until the screen is dark. The history is
 * static and is replaced when a controller wakes, so it describes one scene only. The back key is
 * handled here too, and goes to the topmost thing that can take it.
 */
namespace Grimwall;

/// <summary>
/// Opens and closes the windows of its scene, keeps their order and decides which of them can be seen.
/// </summary>
public sealed class WindowsController : Component
{
    private static AllWindowsSettings? _settings;
    private static WindowsController? _instance;
    private static WindowsHistory _windowsHistory = new();

    [FromTemplate]
    private WindowsContainerWithHeader _container;

    [FromTemplate]
    private WindowsFader _fader;

    /// <summary>The windows created so far, by type, in order of creation.</summary>
    private readonly Dictionary<WindowType, List<WindowBase>> _existedWindows = [];

    public static WindowBase? ActiveWindow => _windowsHistory.ActiveWindow.Alive();
    public static WindowBase? FullWindow => _windowsHistory.FullWindow.Alive();
    public static bool IsOpenAny => _windowsHistory.WindowsCount > 0;
    public static bool IsActiveLobbyWindow => ActiveWindow?.Type == WindowType.Lobby;

    /// <summary>Whether a window waits for the fade to be shown or closed.</summary>
    public static bool IsChanging => _instance.IsAlive() && _instance._fader.IsDarkening;

    /// <summary>Whether the scene can show windows.</summary>
    public static bool Exists => _instance.IsAlive();

    public static bool IsWindowOpened(WindowType type) => _windowsHistory.IsWindowExist(type);

    protected override void OnWake()
    {
        _settings = Content.Load<AllWindowsSettings>(AllWindowsSettings.SETTINGS_PATH);
        _windowsHistory = new();
        _instance = this;
    }

    /// <summary>Clears the history, because the windows are destroyed with their controller.</summary>
    protected override void OnDestroy()
    {
        // When the next scene's controller has already woken, the history belongs to it and must
        // not be wiped by the old one.
        if (_instance == this)
            _windowsHistory = new();
    }

    // ---- showing

    public static void Show(WindowType type) => With(type, (controller, settings) => controller.Showing(settings));

    public static void Show<T>(WindowType type, T parameters) =>
        With(type, (controller, settings) => controller.Showing(settings, parameters));

    /// <summary>
    /// The common path of both Show overloads: without a live controller or settings for the type
    /// it logs a warning and does nothing.
    /// </summary>
    private static void With(WindowType type, Action<WindowsController, SingleWindowSettings> show)
    {
        if (!_instance.IsAlive())
        {
            Log.Warning($"There is nowhere to show the window {type}");
            return;
        }
        if (_settings?.GetWindowSettings(type) is not { } settings)
        {
            Log.Warning($"There is no window {type}");
            return;
        }
        // The delayed action keeps this controller, whatever _instance holds when the screen is
        // dark.
        WindowsController controller = _instance;
        // For a faded window, Show returns before the window is in the history. A pop-up requested
        // right after it is therefore entered first and ends up below it.
        if (settings.Popup || settings.IsBase)
            show(controller, settings);
        else
            controller._fader.Fade(() => show(controller, settings));
    }

    private void Showing(SingleWindowSettings settings)
    {
        WindowBase window = GetWindow(settings);
        Enter(window);
        window.Show();
        SendEventsAfterWindowsShowing(window);
    }

    private void Showing<T>(SingleWindowSettings settings, T parameters)
    {
        WindowBase window = GetWindow(settings);
        // The type is checked before Enter, so a window that can't take these parameters never
        // gets into the history or closes another one.
        if (window is not WindowBaseWithParameters<T> withParameters)
        {
            ZQDebug.LogError(
                $"Window must be {nameof(WindowBaseWithParameters<>)}<{typeof(T).Name}> in order to Show with parameters",
                LogContext.General
            );
            // A window just created for this call would stay on screen with nobody to close it, so
            // it is hidden. One that is already open is left as it was.
            if (!_windowsHistory.Has(window))
                window.SetVisible(false);
            return;
        }
        Enter(window);
        withParameters.ShowWithParameters(parameters);
        SendEventsAfterWindowsShowing(window);
    }

    /// <summary>
    /// The history may close the previous top window here, if both share a layer group other than
    /// -1. Moving the node to the end keeps the order of siblings in step with the history, also
    /// when an open window is shown again.
    /// </summary>
    private void Enter(WindowBase window)
    {
        _container.AddWindow(window);
        _windowsHistory.AddWindowToHistory(window);
        window.Node.MoveToEnd();
    }

    /// <summary>
    /// The order matters: activating the history sets ActiveWindow, from which the header takes its
    /// type, and listeners are told only after both are up to date.
    /// </summary>
    private void SendEventsAfterWindowsShowing(WindowBase window)
    {
        _windowsHistory.ActivateWindowsInHistory();
        UpdateWindowsHeader();
        Events.WindowOpen(window);
        Events.WindowActive(window);
    }

    private void UpdateWindowsHeader() =>
        _container.SetHeader(ActiveWindow?.Settings.HeaderType ?? HeaderType.NO_HEADER);

    /// <summary>
    /// Reuses a window before creating one. With OnlySingle any live window of the type will do,
    /// even an open one; otherwise only one whose node is inactive. So if two such windows are
    /// active, a third is created and named with the suffix _3.
    /// </summary>
    private WindowBase GetWindow(SingleWindowSettings settings)
    {
        if (_existedWindows.TryGetValue(settings.WindowType, out List<WindowBase>? made))
        {
            // Destroyed windows are dropped first, so that they are neither handed out nor counted
            // in the name.
            made.RemoveAll(window => !window.IsAlive());
            if (made.Find(window => settings.OnlySingle || !window.Node.Active) is { } free)
                return free;
        }
        WindowBase created = CreateWindow(settings);
        if (!_existedWindows.TryGetValue(created.Type, out made))
            _existedWindows[created.Type] = made = [];
        made.Add(created);
        created.Node.Name = $"{created.Type}_{made.Count}";
        return created;
    }

    /// <summary>
    /// The prefab must carry a WindowBase. Init has to come before the window is entered, because
    /// the container and the history read its Settings.
    /// </summary>
    private WindowBase CreateWindow(SingleWindowSettings settings)
    {
        ZQDebug.Log($"Create new window {settings.WindowType}", LogContext.Windows);
        WindowBase window = settings.Prefab.Instantiate(Node).Get<WindowBase>()!;
        window.Init(settings);
        return window;
    }

    /// <summary>Creates a window to embed in another one; it is neither shown nor added to the history.</summary>
    public static WindowBase GetNewWindowByType(WindowType type) =>
        _instance!.CreateWindow(_settings!.GetWindowSettings(type)!);

    // ---- closing

    public static void Close(WindowBase window)
    {
        if (!_instance.IsAlive())
            return;
        WindowsController controller = _instance;
        // The same rule as for showing: a window that is neither base nor pop-up is still open
        // when Close returns, and closes once the screen is dark.
        if (window.Settings.IsBase || window.Settings.Popup)
            controller.Closing(window);
        else
            controller._fader.Fade(() => controller.Closing(window));
    }

    /// <summary>Closes the open window of that type, or else the first active one that was created.</summary>
    public static void Close(WindowType type)
    {
        if (_instance.Alive()?._existedWindows.GetValueOrDefault(type) is not { } made)
            return;
        // Aliveness is tested here because the lists are pruned only in GetWindow and may still
        // hold destroyed windows.
        WindowBase? toClose =
            made.Find(window => window.IsAlive() && _windowsHistory.Has(window))
            ?? made.Find(window => window.IsAlive() && window.Node.Active);
        if (toClose is not null)
            Close(toClose);
    }

    private void Closing(WindowBase window)
    {
        // The window may have been destroyed while the fade was running.
        if (!window.IsAlive())
            return;
        window.Close();
        Events.WindowClose(window);
        // Removal also picks the new ActiveWindow, so the header update and the last event must
        // follow it. That event carries null when no window is left.
        _windowsHistory.RemoveFromHistory(window);
        UpdateWindowsHeader();
        Events.WindowActive(ActiveWindow);
    }

    /// <summary>Closes the windows from the top down to the first base window.</summary>
    public static void CloseAll()
    {
        // Each removal makes the next window active, which moves the loop on. With a base window
        // below A and B, B closes first, then A, and the base window stays. No fade is used, so
        // the windows are gone when the call returns.
        while (ActiveWindow is { Settings.IsBase: false } window)
        {
            window.Close();
            Events.WindowClose(window);
            _windowsHistory.RemoveFromHistory(window);
        }
        _instance.Alive()?.UpdateWindowsHeader();
        Events.WindowActive(ActiveWindow);
    }

    // ---- the back key

    /// <summary>Whether the key went down in this scene; pressed while the scene loaded, it means nothing here.</summary>
    private bool _isBackPressed;

    protected override void OnFrame()
    {
        // The press is remembered over frames until the release, which is what triggers the
        // action.
        _isBackPressed |= Keys.Pressed(Key.Back);
        if (!_isBackPressed || !Keys.Released(Key.Back))
            return;
        _isBackPressed = false;
        // An overlay comes before windows, in battle and outside it, and takes the key alone.
        if (Overlay.Top is { } overlay)
            overlay.BackBehaviour();
        else if (BattleController.IsBattleActive)
            BackInsideBattle();
        else
            BackOutsideBattle();
    }

    /// <summary>
    /// With no window open the key opens the pause menu, except in the Test mode.
    /// </summary>
    private static void BackInsideBattle()
    {
        if (IsOpenAny)
            GoBack();
        else if (BattleController.CurrentMode != BattleModeType.Test)
            BattleController.Controller?.OpenPauseMenu();
    }

    private static void BackOutsideBattle()
    {
        // While the loading menu is active the key is used up without effect.
        if (!LoadingMenu.IsActive && IsOpenAny)
            GoBack();
    }

    private static void GoBack()
    {
        UiSystem.PlaySound("Back");
        ActiveWindow?.BackBehaviour();
    }
}
