/*
 * Holds the options in memory, loads them from the preferences at start and applies those that
 * affect the screen. The option tabs read and change them through Instance, which is set in OnWake
 * and may be null, so callers check it first. Some setters and ApplyQuality act at once, while
 * SetPrefs writes the plain values to the store. Effects quality and language have paths of their
 * own: ApplyQuality stores the level, and OnStart settles the language.
 */
namespace Grimwall;

public enum ScreenResolution
{
    Low = 0,
    Medium = 1,
    High = 2,
}

/// <summary>Loads, holds and saves the player's options.</summary>
public sealed class OptionController : Component
{
    private const string DEFAULT_LANGUAGE = "English";
    private const string LEFT_HAND_CONTROLS = "LeftHandControls";
    private const float LOW_SR_COEFF = 0.41f;
    private const float MEDIUM_SR_COEFF = 0.7f;
    private const string EFFECTS_QUALITY = "EffectsQuality";
    private const string LIMITED_EFFECTS_QUALITY = "LimitedEffectsQuality";
    private const string LANGUAGE = "Language";
    private const int MAX_QUALITY = 3;
    private const int MEMORY_OF_A_LEVEL = 1200;

    public static OptionController? Instance;
    public static event Action<bool> AutoShootingStateChanged = delegate { };

    public float soundsF = 1;
    public bool hideJoystick;
    public bool autoAim;
    public bool leftHandControl;
    public bool music = true;
    private bool _autoShooting;
    private bool _lockFPS;
    private bool _audioChat;
    private bool _vibrateOnOff;

    public float Sensitivity { get; set; }
    public float SensitivityScope { get; set; }
    public ScreenResolution ScreenResolution { get; set; }
    public int EffectsQuality { get; set; }

    public bool AutoShooting
    {
        get => _autoShooting;
        set
        {
            _autoShooting = value;
            // The event is raised on each assignment, even of the same value. GetPrefs sets the
            // field instead, so loading raises nothing.
            AutoShootingStateChanged(value);
        }
    }
    public bool LockFPS
    {
        get => _lockFPS;
        set
        {
            _lockFPS = value;
            // The frame rate changes with the flag, so GetPrefs assigns the property rather than
            // the field.
            Screen.FrameRate = value ? 30 : 60;
        }
    }
    /// <summary>
    /// The level worked out from the machine's memory, or 3 while none has been stored.
    /// </summary>
    public static int LimitedEffectsQuality => Store.GetInt(LIMITED_EFFECTS_QUALITY, MAX_QUALITY);
    public static float SensitivityModifier => DB.Config.GetValue("SensitivityModifier", 0f);
    public static float SensitivityScopeModifier => DB.Config.GetValue("SensitivityScopeModifier", 0f);

    private static PreferenceStore Store => Preferences.Protected;

    protected override void OnWake() => Instance = this;

    protected override void OnDestroy()
    {
        // A newer instance may have taken the place already, and it must not be cleared.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    protected override void OnStart()
    {
        GetPrefs();
        SetupResolution();
        SetEffectsQualityOnStart();
        // A stored language wins; otherwise the system's is taken and stored, so a later change of
        // the system's language has no effect.
        string language = Preferences.Plain.GetText(LANGUAGE, GetSystemLanguage());
        Preferences.Plain.Set(LANGUAGE, language);
        Texts.Language = language;
    }

    private static void SetEffectsQualityOnStart()
    {
        // A missing key means that no level was chosen yet: it is worked out from memory and kept
        // as the limit too. Later starts leave the limit alone.
        if (Store.Has(EFFECTS_QUALITY))
            ApplyQuality(Store.GetInt(EFFECTS_QUALITY));
        else
        {
            int level = QualityFor(Machine.MemoryMegabytes);
            Store.Set(LIMITED_EFFECTS_QUALITY, level);
            ApplyQuality(level);
        }
    }

    /// <summary>
    /// Whole division, then clamped: 1000 MB gives 0, 2500 gives 2, and 8000 gives 6, cut to 3.
    /// </summary>
    public static int QualityFor(int megabytes) => Math.Clamp(megabytes / MEMORY_OF_A_LEVEL, 0, MAX_QUALITY);

    public void GetPrefs()
    {
        Sensitivity = Store.GetFloat("Sensitivity");
        SensitivityScope = Store.GetFloat("SensitivityScope");
        soundsF = Store.GetFloat("SoundsF");
        ScreenResolution = (ScreenResolution)Store.GetInt("Resolution");
        EffectsQuality = Store.GetInt(EFFECTS_QUALITY);
        LockFPS = Store.GetBool("EcoBattary");
        hideJoystick = Store.GetBool("HideJoystick");
        _vibrateOnOff = Store.GetBool("Vibrate");
        music = Store.GetBool("SettingsMusic");
        _audioChat = Store.GetBool("AudioChat");
        _autoShooting = Store.GetBool("AutoFire");
        autoAim = Store.GetBool("AutoAim");
        leftHandControl = Store.GetBool(LEFT_HAND_CONTROLS);
    }

    /// <summary>
    /// Keys must match those in GetPrefs and DefaultOptionsController, spelling included, or saved
    /// values are lost. EffectsQuality isn't written here, as ApplyQuality stores it.
    /// </summary>
    public void SetPrefs()
    {
        Store.Set("Sensitivity", Sensitivity);
        Store.Set("SensitivityScope", SensitivityScope);
        Store.Set("SoundsF", soundsF);
        Store.Set("Resolution", (int)ScreenResolution);
        Store.Set("HideJoystick", hideJoystick);
        Store.Set("Vibrate", _vibrateOnOff);
        Store.Set("EcoBattary", _lockFPS);
        Store.Set("SettingsMusic", music);
        Store.Set("AudioChat", _audioChat);
        Store.Set("AutoFire", _autoShooting);
        Store.Set("AutoAim", autoAim);
        Store.Set(LEFT_HAND_CONTROLS, leftHandControl);
    }

    public void SetResolution(int resolution)
    {
        ScreenResolution = (ScreenResolution)resolution;
        SetupResolution();
    }

    /// <summary>The window keeps its size; the world is drawn smaller and stretched.</summary>
    private void SetupResolution() => Screen.RenderScale = ScaleOf(ScreenResolution);

    /// <summary>
    /// A number outside the enum, which SetResolution doesn't reject, falls to full scale like
    /// High.
    /// </summary>
    private static float ScaleOf(ScreenResolution resolution) =>
        resolution switch
        {
            ScreenResolution.Low => LOW_SR_COEFF,
            ScreenResolution.Medium => MEDIUM_SR_COEFF,
            _ => 1,
        };

    public void SetEffectsQualityOnChange(int level) => ApplyQuality(level);

    public static void ApplyQuality(int level)
    {
        // The level is applied and stored even without an instance. The event comes after the
        // runtime values are set, so listeners find the new level there.
        if (Instance.IsAlive())
            Instance.EffectsQuality = level;
        QualityEffectsController.currentQualityLevel = (QualityEffectsController.QualityLevel)level;
        Screen.Quality = level;
        Events.ChangeEffectsQuality(level);
        Store.Set(EFFECTS_QUALITY, level);
    }

    public static string GetSystemLanguage()
    {
        // The result must be one of Texts.Languages: Ukrainian becomes Russian, and if the tables
        // lacked that, English.
        string language = Machine.Language is "Ukrainian" or "Belarusian" ? "Russian" : Machine.Language;
        return Texts.Languages.Contains(language) ? language : DEFAULT_LANGUAGE;
    }
}
