/*
 * Remembers the volume that the audio source starts with and scales it by the sound option
 * whenever the component is enabled. The two end-of-battle events, subscribed in OnStart and
 * released in OnDestroy, switch the source off.
 */
namespace Grimwall;

/// <summary>Applies the volume option to its node's audio source, and silences it when the battle is over.</summary>
public sealed class SoundController : Component
{
    [FromTemplate]
    private bool _doNotSetVolume;
    private AudioSource? _audioSource;
    private float _baseSound;
    private float _soundF;

    protected override void OnEnable()
    {
        Init();
        SoundsOnOff();
    }

    protected override void OnStart()
    {
        Events.OnMatchCompleted += OnQuitBattle;
        Events.onQuitBattle += OnQuitBattle;
    }

    protected override void OnDestroy()
    {
        Events.OnMatchCompleted -= OnQuitBattle;
        Events.onQuitBattle -= OnQuitBattle;
    }

    public void Init()
    {
        // The base must be read once, before any scaling. Reading it again at option 0.5 would
        // turn 0.8 into 0.4 and then into 0.2.
        if (_audioSource is not null)
            return;
        _audioSource = Get<AudioSource>();
        _baseSound = _audioSource?.Volume ?? 0;
    }

    public void SoundsOnOff()
    {
        if (_audioSource is null || OptionController.Instance.Alive() is not { } options)
            return;
        _soundF = options.soundsF;
        if (!_doNotSetVolume)
            _audioSource.Volume = _baseSound * _soundF;
        // This applies with _doNotSetVolume too, so for such a source the option works as a plain
        // on-off switch.
        _audioSource.Enabled = _soundF > 0;
    }

    public void OnQuitBattle()
    {
        if (_audioSource is null)
            Log.Error("SoundController OnQuitBattle _audioSource is null");
        else
            _audioSource.Enabled = false;
    }
}
