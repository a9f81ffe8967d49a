/*
 * Runs the test range as a battle controller. Begin waits for the player and the reticle, prepares
 * the hand-made windows, builds one window for each settings asset and calls Init again to lay
 * them all out. From then on _windowsCustom holds both kinds, and _currentWindow is the one in
 * view while the others wait off to the left. OnFrame handles the keys and OnFixedStep the speed
 * label.
 */
namespace Grimwall;

/// <summary>The test range: three standing bots, and a panel of windows that tune the game while it runs.</summary>
public sealed class TestRangeController : BaseBattleController
{
    private const float WINDOW_MOVE_TIME = 0.5f;
    private const int BOT_TEAM = 100;
    private const int BOTS = 3;
    private const float SELF_DAMAGE = 100;

    /// <summary>The hand-made windows; the templated ones are appended at the start.</summary>
    [FromTemplate]
    private List<TestRangeWindow> _windowsCustom = [];

    [FromTemplate]
    private List<TestRangeSettings> _windowsTemplated = [];

    [FromTemplate]
    private Template templatedWindowsSettings;

    [FromTemplate]
    private Template templatedButton;

    [FromTemplate]
    private Rect _marker;

    [FromTemplate]
    private Rect _buttonsHolder;

    [FromTemplate]
    private Rect _windowsHolder;

    [FromTemplate]
    private Label _currentSpeed;
    private TestRangeWindow _currentWindow;
    private Motor? _motor;
    /// <summary>
    /// A length can't be negative, so the first measured speed differs from this and gets written.
    /// </summary>
    private double _shownSpeed = -1;
    private bool _isMouseFree;

    public override int MaxPlayers => 2;
    public override bool NeedsMouse => _isMouseFree;

    protected override void OnStart() => StartRoutine(Begin());

    private IEnumerator Begin()
    {
        yield return Yielders.WaitMainPlayer;
        myVirtualPlayer = VirtualPlayer.GetMyVirtualPlayer()!;
        myPlayerController = GlobalVariables.MyPlayerController!;
        _motor = myPlayerController.Get<Motor>();
        // nothing is counted here, but the dead must rise, and the kill marker is among the things to tune
        Events.OnMyPlayerKilled += StartRespawn;
        Events.OnMyKill += ShowKillMarker;
        // the reticle has to hear of a new weapon before the windows that show its values
        yield return new WaitUntil(() => ReticleController.Instance?.Current is not null);
        // Has to come before the templated windows: InitTemplatedWindow appends to this same list,
        // which List.ForEach doesn't allow during its own pass, and those windows are initialised
        // there already.
        _windowsCustom.ForEach(InitCustomWindow);
        _windowsTemplated.ForEach(InitTemplatedWindow);
        // The buttons have only just been instantiated; the frame ends before Init measures them
        // for the marker.
        yield return Yielders.EndOfFrame;
        Init();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // This also works if the range closes while Begin is still waiting: removing a handler
        // that was not added does nothing, and Release accepts a player that was not set.
        Events.OnMyPlayerKilled -= StartRespawn;
        Events.OnMyKill -= ShowKillMarker;
        foreach (TestRangeSettings settings in _windowsTemplated)
            settings.Release();
    }

    private static void ShowKillMarker(VirtualPlayer victim, DamageInfo hit) => ReticleController.Instance?.Kill(hit);

    // ---- the match

    /// <summary>Runs twice: when the battle is set up, and again once the templated windows exist.</summary>
    public override void Init()
    {
        InterfaceController.Instance?.SetBattleTarget("");
        if (_windowsCustom.Count == 0)
        {
            Node.Active = false;
            Log.Error("TestRangeSettingsWindow windows count is 0");
            return;
        }
        BattleController.LastBattleFinished = true;
        DisconnectAFK.IsDisabled = true;
        // Must precede the loop, which hides each window that is not _currentWindow.
        ShowImmediately(_windowsCustom[0]);
        foreach (TestRangeWindow window in _windowsCustom)
        {
            // Assigned rather than added, so the second run replaces the handler and a click still
            // calls OnClick once.
            window.Button!.Click = () => OnClick(window);
            if (window != _currentWindow)
                HideImmidiately(window.RectTransform);
        }
    }

    public override void OpenPauseMenu() => WindowsController.Show(WindowType.Pause, new PauseParameters(0, 0));

    public override void OnPointsChange() { }

    public override void HandleBots()
    {
        for (int i = 0; i < BOTS; i++)
            BattlePoolBots.AddBot(BOT_TEAM);
    }

    public override void SetBattleTarget() { }

    public override ComplexBattleResult GetMatchResult() => new() { Result = BattleResult.Draw };

    // ---- keys and speed

    protected override void OnFrame()
    {
        if (WindowsController.IsOpenAny || Overlay.Top is not null)
            return;
        // Tested before the typing check, so F1 also works while a text field has the focus. J and
        // Tab come after it, so typing a "j" doesn't hurt the player.
        if (Keys.Pressed(Key.F1))
            FreeMouse(!_isMouseFree);
        if (UiSystem.IsTyping)
            return;
        if (Keys.Pressed(Key.J))
            HurtPlayer();
        // the HUD hears Tab only while the mouse is captured
        if (Keys.Pressed(Key.Tab) && _isMouseFree)
        {
            FreeMouse(false);
            InterfaceController.Instance?.Get<MainHUD>()?.OnPauseClick();
        }
    }

    private void FreeMouse(bool isFree)
    {
        _isMouseFree = isFree;
        // Takes the focus from a field that is being edited, so that IsTyping no longer holds back
        // the other keys.
        UiSystem.Focus(null);
    }

    private void HurtPlayer()
    {
        if (myPlayerController.Alive() is not { } player)
            return;
        var hit = new DamageInfo(
            SELF_DAMAGE,
            DamageType.Common,
            player.Node.Position,
            GetterType.Common,
            myVirtualPlayer.Id,
            weaponId: 0,
            weaponOwnerId: 0
        );
        // The hit goes to the owner as a network call to GetDamage instead of changing health
        // here.
        player.NetworkView.Call(nameof(PlayerController.GetDamage), To.Owner, hit);
    }

    protected override void OnFixedStep()
    {
        // The motor is null until Begin has found the player.
        if (!_motor.IsAlive())
            return;
        // Rounding keeps the label from being rewritten for tiny changes: 5.001 and 5.004 both
        // become 5. The exact comparison works because both sides come from the same rounding.
        double speed = Math.Round(_motor.Velocity.Length(), 2);
        if (speed == _shownSpeed)
            return;
        _shownSpeed = speed;
        _currentSpeed.Text = $"Speed {speed}";
    }

    // ---- the panel

    public void InitCustomWindow(TestRangeWindow window)
    {
        window.Init();
        // A window that already has a button keeps it; otherwise one is made with the node's name
        // as its caption.
        window.Button ??= CreateButton(window.Node.Name);
    }

    public void InitTemplatedWindow(TestRangeSettings settings)
    {
        var window = templatedWindowsSettings.Instantiate(_windowsHolder.Node).Get<TestRangeTemplatedWindow>()!;
        window.Init();
        window.Button = CreateButton(settings.GetName);
        // Fills the table at once, so the window must be initialised by now.
        settings.Init(window);
        _windowsCustom.Add(window);
    }

    public Button CreateButton(string name)
    {
        Node button = templatedButton.Instantiate(_buttonsHolder.Node);
        button.GetBelow<Label>()!.Text = name;
        return button.Get<Button>()!;
    }

    public void OnClick(TestRangeWindow window)
    {
        // Without this, a click on the open window's button would send it away and call it back at
        // the same time.
        if (window == _currentWindow)
            return;
        // The old window has to leave first, because Show overwrites _currentWindow.
        _currentWindow.Hide();
        Hide(_currentWindow.RectTransform);
        Show(window);
    }

    public void Show(TestRangeWindow window)
    {
        _currentWindow = window;
        window.RectTransform.MoveTo(Vector2.Zero, WINDOW_MOVE_TIME);
        // The marker takes the button's local position, so it lines up only if both are placed in
        // the same coordinate frame. It shares the window's move time, so both arrive together.
        _marker.Node.MoveLocalTo(window.Button!.Node.LocalPosition, WINDOW_MOVE_TIME);
        _marker.ResizeTo(window.Button.Size, WINDOW_MOVE_TIME);
    }

    public void ShowImmediately(TestRangeWindow window)
    {
        _currentWindow = window;
        window.RectTransform.AnchoredPosition = Vector2.Zero;
        // The layout is rebuilt first, so that the size and position copied to the marker are the
        // final ones.
        _buttonsHolder.RebuildLayout();
        _marker.Size = window.Button!.Size;
        _marker.Node.LocalPosition = window.Button.Node.LocalPosition;
    }

    public static void Hide(Rect window) => window.MoveTo(GetOffsetPosition(window), WINDOW_MOVE_TIME);

    public static void HideImmidiately(Rect window) => window.AnchoredPosition = GetOffsetPosition(window);

    /// <summary>
    /// Two widths to the left of the rect's own X, at the same height: X 0 and width 400 give -800.
    /// </summary>
    public static Vector2 GetOffsetPosition(Rect window) => new(window.X - 2 * window.Width, window.Y);
}
