namespace Engine;

/// <summary>Plays sounds at its node. Volume and panning follow its position relative to the listener.</summary>
public sealed class AudioSource : Component
{
    internal const float UsualNear = 3;
    internal const float UsualFar = 70;

    public AudioClip? Clip;
    public float Volume = 1;

    /// <summary>The playback speed: 2 is an octave higher.</summary>
    public float Pitch = 1;
    public bool Loop;

    /// <summary>Whether the clip starts whenever the source is enabled.</summary>
    public bool AutoPlay;

    /// <summary>Whether the sound ignores the listener's position, as music and UI sounds do.</summary>
    public bool Everywhere;

    /// <summary>The range in metres: full volume up to <c>Near</c>, silent beyond <c>Far</c>.</summary>
    public float Near = UsualNear;
    public float Far = UsualFar;

    /// <summary>The share of treble that is kept, from 0 to 1.</summary>
    public float Brightness = 1;
    private bool _plays;
    private double _end;

    public bool IsPlaying => IsRunning && (_plays && Loop || Clock.RealTime < _end);

    /// <summary>
    /// Plays <c>Clip</c> from the beginning. A loop starts again when the source is disabled and enabled.
    /// </summary>
    public void Play()
    {
        Stop();
        _plays = true;
        if (IsRunning)
            Begin(Clip, 1, Loop);
    }

    /// <summary>Plays a clip once, without stopping the source's other sounds.</summary>
    public void PlayOneShot(AudioClip? clip, float volumeScale = 1)
    {
        if (IsRunning)
            Begin(clip, volumeScale, false);
    }

    /// <summary>Stops all sounds of this source, including one-shots.</summary>
    public void Stop()
    {
        _plays = false;
        _end = 0;
        Sound.Stop(this);
    }

    private void Begin(AudioClip? clip, float scale, bool loops)
    {
        if (clip is null)
            return;
        _end = Math.Max(_end, Clock.RealTime + clip.Length / Math.Max(Pitch, 0.05f));
        Sound.Start(clip, this, Node.Position, scale, loops);
    }

    protected override void OnEnable()
    {
        if (AutoPlay || _plays && Loop)
            Play();
    }

    protected override void OnDisable()
    {
        _end = 0;
        Sound.Stop(this);
    }
}
