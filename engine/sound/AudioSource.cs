namespace Engine;

/// Where sounds come from: as loud and from that side as the listener is away.
public sealed class AudioSource : Component
{
    internal const float UsualNear = 3, UsualFar = 70;

    public AudioClip? Clip;
    public float Volume = 1;
    /// Speed of playing: 2 is an octave higher.
    public float Pitch = 1;
    public bool Loop;
    /// Plays its clip whenever it is switched on.
    public bool AutoPlay;
    /// Heard alike wherever the listener is: music, the interface.
    public bool Everywhere;
    /// Metres: full loudness up to the first, nothing from the second on.
    public float Near = UsualNear, Far = UsualFar;
    /// How much treble is left of it, up to 1.
    public float Brightness = 1;
    private bool _plays;
    private double _end;

    public bool IsPlaying => Works && (_plays && Loop || Clock.RealTime < _end);

    /// Its own clip, from the beginning. A loop that is switched off goes on once it is switched on.
    public void Play()
    {
        Stop();
        _plays = true;
        if (Works) Begin(Clip, 1, Loop);
    }
    /// Along with whatever else it plays.
    public void PlayOneShot(AudioClip? clip, float volumeScale = 1) { if (Works) Begin(clip, volumeScale, false); }

    /// Everything that comes from here.
    public void Stop()
    {
        (_plays, _end) = (false, 0);
        Sound.Stop(this);
    }

    private void Begin(AudioClip? clip, float scale, bool loops)
    {
        if (clip is null) return;
        _end = Math.Max(_end, Clock.RealTime + clip.Length / Math.Max(Pitch, 0.05f));
        Sound.Start(clip, this, Node.Position, scale, loops);
    }

    protected override void OnEnable() { if (AutoPlay || _plays && Loop) Play(); }
    protected override void OnDisable() { _end = 0; Sound.Stop(this); }
}

/// The ears. Of several the one switched on last hears. When none is on, the world is heard dully from where the last one was.
public sealed class AudioListener : Component
{
    private static readonly List<AudioListener> On = [];
    internal static AudioListener? Last;
    internal static AudioListener? Current => On.Count > 0 ? On[^1] : null;

    protected override void OnEnable() { On.Add(this); Last = this; }
    protected override void OnDisable() => On.Remove(this);
}
