/*
 * Routes interface sounds to one audio source. The static constructor sets UiSystem.PlaySound to a
 * handler that looks up a clip by name and plays it on the current instance; without an instance
 * the clip isn't even loaded.
 */
namespace Grimwall;

/// <summary>Plays the sounds of the interface, all from one source.</summary>
public sealed class InterfaceSoundController : Component
{
    private static InterfaceSoundController? _instance;
    private AudioSource? _audioSource;

    public static InterfaceSoundController? Instance => _instance.Alive();

    static InterfaceSoundController() =>
        UiSystem.PlaySound = static name =>
        {
            if (name != "")
                Instance?.PlaySound(Content.Load<AudioClip>("Sounds/Interface/" + name), 1);
        };

    protected override void OnWake()
    {
        // A living earlier instance keeps the role, so a second component doesn't replace it.
        _instance = Instance ?? this;
        _audioSource = Get<AudioSource>();
    }

    public void PlaySound(AudioClip? clip, float loudness) =>
        _audioSource?.PlayOneShot(clip, GlobalVariables.SoundsF * loudness);
}
