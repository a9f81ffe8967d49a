namespace Engine;

/// A sound. Its file is a recipe of layers, which a background thread synthesises into samples:
/// <code>
/// <AudioClip Length="0.5" Level="-16" Echo="0.09 0.16">
///   <Layers>
///     <Noise Above="3000" Decay="0.006"/>
///     <Tone Pitch="180" PitchTo="60" Glide="0.05" Decay="0.15"/>
///     <Struck Of="Metal" Pitch="1900" At="0.05 0.11" Decay="0.06" Gain="0.2"/>
///   </Layers>
/// </AudioClip>
/// </code>
public sealed class AudioClip : Asset
{
    /// The length in seconds. For music it is computed from `Beats` and `Tempo`.
    public float Length { get => Beats > 0 ? Beats * 60 / Tempo : field; set; } = 1;
    public float Beats;
    public float Tempo = 100;
    /// Whether the clip is a seamless loop: sound that runs past its end wraps around to its beginning.
    public bool Loops;
    /// The level of the loudest moment in decibels; 0 is full scale.
    public float Level = -20;
    /// The random seed. Changing it or `Tune` gives a variation of the same sound.
    public int Seed = 1;
    public float Tune = 1;
    /// The delay of each echo in seconds. `EchoGain` sets their volume.
    public float[] Echo = [];
    public float EchoGain = 0.25f;
    /// The reverb: `Room` is its length in seconds, `RoomGain` its volume.
    public float Room;
    public float RoomGain = 0.15f;
    public List<SoundLayer> Layers = [];

    internal int Channels => Layers.Exists(static l => l.Pan != 0) ? 2 : 1;
    /// Null until the clip has been synthesised.
    internal short[]? Samples { get => Volatile.Read(ref _samples); private set => Volatile.Write(ref _samples, value); }
    private short[]? _samples;

    internal override void OnRead() { if (Sound.IsOn && !Loops) Prepare(); }

    /// Frees the samples. Music takes much memory and is quick to synthesise again.
    internal void Forget() => Samples = null;

    // ---- made two at a time: music takes a second, and a scene that loads keeps the other cores

    private static readonly List<AudioClip> Waiting = [];
    private static int _workers;

    /// Queues the clip for synthesis; with `soon` it goes first.
    internal void Prepare(bool soon = false)
    {
        if (Samples is not null) return;
        lock (Waiting)
        {
            Waiting.Remove(this);
            Waiting.Insert(soon ? Waiting.Count : 0, this);
            if (_workers == 2) return;
            _workers++;
        }
        new Thread(Work) { IsBackground = true, Name = "Sounds", Priority = ThreadPriority.BelowNormal }.Start();
    }
    private static void Work()
    {
        while (true)
        {
            AudioClip clip;
            lock (Waiting)
            {
                if (Waiting.Count == 0) { _workers--; return; }
                clip = Waiting[^1];
                Waiting.RemoveAt(Waiting.Count - 1);
            }
            clip.Make();
        }
    }
    internal short[] Make() => Samples ??= Synth.Render(this);
}
