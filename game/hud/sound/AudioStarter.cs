namespace Grimwall;

/// Starts the sound of a scene with one call.
public sealed class AudioStarter : Component
{
    private AudioSource _audioSource;

    public void Begin() => _audioSource.Play();
}
