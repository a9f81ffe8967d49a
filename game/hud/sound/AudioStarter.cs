namespace Grimwall;

/// Plays its audio source when <see cref="Begin"/> is called.
public sealed class AudioStarter : Component
{
    private AudioSource _audioSource;

    public void Begin() => _audioSource.Play();
}
