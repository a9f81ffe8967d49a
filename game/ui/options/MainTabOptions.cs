/*
 * Handles the options for account, language, controls and promo codes. OnStart copies the control
 * options into the sliders and toggles and builds the language buttons; OnChangedVisible writes
 * the controls back to OptionController once the window is hidden. Language and nickname take
 * another path: Flag applies a language at once, and SettingsAccount follows GameParams.Name.
 */
namespace Grimwall;

/// <summary>The options' main section: account, language and controls.</summary>
public sealed class MainTabOptions : Component
{
    private const float LEAST_SENSITIVITY = 0.1f;
    private const float BROWSER_DELAY = 0.6f;

    [FromTemplate]
    private WindowBase _window;

    [FromTemplate]
    private Slider _sliderSense;

    [FromTemplate]
    private Slider _sliderSenseScope;

    [FromTemplate]
    private OptionSwitcher _joystickToggle;

    [FromTemplate]
    private OptionSwitcher _autoshootToggle;

    [FromTemplate]
    private OptionSwitcher _autoaimToggle;

    [FromTemplate]
    private SettingsAccount _account;

    [FromTemplate]
    private LanguagesSettings _languagesSettings;

    [FromTemplate]
    private TextInput _promokodeInput;

    /// <summary>The options for touch controls, shown only on phones and tablets.</summary>
    [FromTemplate]
    private Node _thumbs;
    private readonly Promokodes _promokodes = new();

    protected override void OnStart()
    {
        _window.OnChangedVisible += OnChangedVisible;
        if (OptionController.Instance.Alive() is { } options)
        {
            // A stored 0 is shown as 0.1, the least value that OnChangedVisible writes back.
            _sliderSense.Value = options.Sensitivity == 0 ? LEAST_SENSITIVITY : options.Sensitivity;
            _sliderSenseScope.Value = options.SensitivityScope == 0 ? LEAST_SENSITIVITY : options.SensitivityScope;
            _joystickToggle.Init(options.hideJoystick);
            _autoaimToggle.Init(options.autoAim);
            _autoshootToggle.Init(options.AutoShooting);
        }
        _languagesSettings.Init();
        _thumbs.Active = Machine.HasTouchScreen;
    }

    /// <summary>
    /// Subtracting the last handler yields null; the empty delegate keeps OnChangedVisible
    /// callable.
    /// </summary>
    protected override void OnDestroy() =>
        _window.OnChangedVisible = _window.OnChangedVisible - OnChangedVisible ?? delegate { };

    private void OnChangedVisible(bool visible)
    {
        if (visible || OptionController.Instance.Alive() is not { } options)
            return;
        // A slider at 0.05 is saved as 0.1, so the options don't get a sensitivity of 0 from here.
        options.Sensitivity = Math.Max(LEAST_SENSITIVITY, _sliderSense.Value);
        options.SensitivityScope = Math.Max(LEAST_SENSITIVITY, _sliderSenseScope.Value);
        options.autoAim = _autoaimToggle.GetBoolState();
        options.AutoShooting = _autoshootToggle.GetBoolState();
        options.hideJoystick = _joystickToggle.GetBoolState();
        // Raised last, so listeners find all the new control values; the AutoShooting setter has
        // already raised its own event, even if nothing changed.
        Events.ChangeControl();
    }

    /// <summary>
    /// Config is looked up after the delay, not at the click.
    /// </summary>
    public void ShowPrivacyPolicy() =>
        CoroutineContainer.DelayRealtimeAction(BROWSER_DELAY, () => WebPage.Open(Config.Instance?.PrivacyPolicy));

    public void OpenAdsConsentWindow() => WindowsController.Show(WindowType.AdConsent);

    public void OnPromocodeApply() => _promokodes.Apply(_promokodeInput);

    /// <summary>
    /// The submitted text is ignored, because Apply gets the input field itself.
    /// </summary>
    public void OnPromocodeSubmit(string code) => OnPromocodeApply();
}

/// <summary>Shows the player's nickname in the options, and opens the pop-up that changes it.</summary>
public sealed class SettingsAccount : Component
{
    [FromTemplate]
    private Label _name;

    protected override void OnEnable()
    {
        GameParams.Name.OnValueChange += Show;
        // Changes made while this was disabled raised no call here, so the current name is shown
        // at once. A null name shows as blank.
        Show(null, GameParams.Name.Value);
    }

    protected override void OnDisable() => GameParams.Name.OnValueChange -= Show;

    private void Show(string? before, string? name) => _name.Text = name ?? "";

    public void OnNicknameClick()
    {
        if (Offline.Settings.IsOffline)
            GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get("server_needed"));
        else
            WindowsController.Show(WindowType.NicknameChange);
    }
}
