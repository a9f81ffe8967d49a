namespace Grimwall;

/// Starts the sound of a scene with one call.
[Dormant("No scene starts its sound through a call.")]
public sealed class AudioStarter : Component
{
    private AudioSource _audioSource;

    public void Begin() => _audioSource.Play();
}
