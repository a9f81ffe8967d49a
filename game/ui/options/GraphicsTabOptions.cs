/*
 * Connects the graphics and sound controls with OptionController. OnStart copies the current
 * options into the controls, and OnChangedVisible writes them back when the window is hidden, so
 * changes made in between stay in the controls. Music is the exception: SwitchMusic applies it at
 * each switch.
 */
namespace Grimwall;

/// <summary>The options' section for graphics and sound.</summary>
public sealed class GraphicsTabOptions : Component
{
    [FromTemplate]
    private WindowBase _window;

    [FromTemplate]
    private OptionSwitcher _musicToggle;

    [FromTemplate]
    private OptionSwitcher _fpsLimitationToggle;

    [FromTemplate]
    private OptionSwitcher _effectsQualityToggle;

    [FromTemplate]
    private OptionSwitcher _screenResolutionToggle;

    /// <summary>The resolution row, which is hidden in battle.</summary>
    [FromTemplate]
    private Node _screenResolution;

    [FromTemplate]
    private Slider _sliderSound;

    protected override void OnStart()
    {
        if (OptionController.Instance.Alive() is { } options)
        {
            _sliderSound.Value = options.soundsF;
            _musicToggle.Init(options.music);
            _fpsLimitationToggle.Init(options.LockFPS);
            _effectsQualityToggle.Init(options.EffectsQuality, OptionController.LimitedEffectsQuality);
            _screenResolutionToggle.Init((int)options.ScreenResolution, 0);
        }
        _musicToggle.OnSwitched += SwitchMusic;
        _screenResolution.Active = !BattleController.IsBattleActive;
        _window.OnChangedVisible += OnChangedVisible;
    }

    /// <summary>
    /// Removing the last handler gives null, so an empty delegate takes its place and the window
    /// can still invoke it without a check.
    /// </summary>
    protected override void OnDestroy() =>
        _window.OnChangedVisible = _window.OnChangedVisible - OnChangedVisible ?? delegate { };

    private void OnChangedVisible(bool visible)
    {
        if (visible || OptionController.Instance.Alive() is not { } options)
            return;
        options.LockFPS = _fpsLimitationToggle.GetBoolState();
        options.SetResolution(_screenResolutionToggle.CurrentState);
        // This call also stores the level; the other values set here reach the store through
        // OptionController.SetPrefs.
        options.SetEffectsQualityOnChange(_effectsQualityToggle.CurrentState);
        options.soundsF = _sliderSound.Value;
        // The sounds are refreshed after soundsF is set, so they can pick up the new value.
        foreach (SoundController sound in Node.FindAll<SoundController>())
            sound.SoundsOnOff();
    }

    /// <summary>Applies the music option at once, without waiting for the window to close.</summary>
    public void SwitchMusic()
    {
        bool on = _musicToggle.GetBoolState();
        if (OptionController.Instance.Alive() is { } options)
            options.music = on;
        if (GlobalVariables.musicAudioSource.Alive() is { } source)
            source.Enabled = on;
    }
}
