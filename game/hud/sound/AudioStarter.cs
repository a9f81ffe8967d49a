namespace Grimwall;

/// <summary>Plays its audio source when <see cref="Begin"/> is called.</summary>
[Dormant("No scene starts its sound through a call.")]
public sealed class AudioStarter : Component
{
    [FromTemplate]
    private AudioSource _audioSource;

    public void Begin() => _audioSource.Play();
}
