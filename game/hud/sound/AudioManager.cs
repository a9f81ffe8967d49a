namespace Grimwall;

/// <summary>
/// A character's two audio sources: one for actions, where each sound cuts off the last, and one for shots.
/// </summary>
public sealed class AudioManager
{
    [FromTemplate]
    private AudioSource _limitedAudioSource;

    [FromTemplate]
    private AudioSource _unlimitedAudioSource;

    /// <summary>Plays an action sound, always at full volume: the loudness is ignored.</summary>
    public void PlayLimitedSound(AudioClip? clip, float speed, float loudness)
    {
        _limitedAudioSource.Stop();
        _limitedAudioSource.Pitch = speed;
        _limitedAudioSource.PlayOneShot(clip);
    }

    public void PlayUnlimitedSound(AudioClip? clip, float loudness)
    {
        _unlimitedAudioSource.Stop();
        _unlimitedAudioSource.PlayOneShot(clip, loudness);
    }

    public void Stop()
    {
        _limitedAudioSource.Stop();
        _unlimitedAudioSource.Stop();
    }
}
