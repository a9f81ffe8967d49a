namespace Engine;

/// <summary>
/// A sound. Its file is a recipe of layers, which a background thread synthesises into samples:
/// <code><![CDATA[
/// <AudioClip Length="0.5" Level="-16" Echo="0.09 0.16">
///   <Layers>
///     <Noise Above="3000" Decay="0.006"/>
///     <Tone Pitch="180" PitchTo="60" Glide="0.05" Decay="0.15"/>
///     <Struck Of="Metal" Pitch="1900" At="0.05 0.11" Decay="0.06" Gain="0.2"/>
///   </Layers>
/// </AudioClip>
/// ]]></code>
/// </summary>
public sealed class AudioClip : Asset
{
    /// <summary>The length in seconds. For music it is computed from <c>Beats</c> and <c>Tempo</c>.</summary>
    public float Length
    {
        get => Beats > 0 ? Beats * 60 / Tempo : field;
        set;
    } = 1;
    public float Beats;
    public float Tempo = 100;

    /// <summary>
    /// Whether the clip is a seamless loop: sound that runs past its end wraps around to its beginning.
    /// </summary>
    public bool Loops;

    /// <summary>The level of the loudest moment in decibels; 0 is full scale.</summary>
    public float Level = -20;

    /// <summary>The random seed. Changing it or <c>Tune</c> gives a variation of the same sound.</summary>
    public int Seed = 1;
    public float Tune = 1;

    /// <summary>The delay of each echo in seconds. <c>EchoGain</c> sets their volume.</summary>
    public float[] Echo = [];
    public float EchoGain = 0.25f;

    /// <summary>The reverb: <c>Room</c> is its length in seconds, <c>RoomGain</c> its volume.</summary>
    public float Room;
    public float RoomGain = 0.15f;
    public List<SoundLayer> Layers = [];

    internal int Channels => Layers.Exists(static l => l.Pan != 0) ? 2 : 1;

    /// <summary>Null until the clip has been synthesised.</summary>
    internal short[]? Samples
    {
        get => Volatile.Read(ref _samples);
        private set => Volatile.Write(ref _samples, value);
    }
    private short[]? _samples;

    internal override void OnRead()
    {
        if (Sound.IsOn && !Loops)
            Prepare();
    }

    /// <summary>Frees the samples. Music takes much memory and is quick to synthesise again.</summary>
    internal void Forget() => Samples = null;

    // ---- made two at a time: music takes a second, and a scene that loads keeps the other cores

    private static readonly List<AudioClip> Waiting = [];
    private static int _workers;

    /// <summary>Queues the clip for synthesis; with <c>soon</c> it goes first.</summary>
    internal void Prepare(bool soon = false)
    {
        if (Samples is not null)
            return;
        lock (Waiting)
        {
            Waiting.Remove(this);
            Waiting.Insert(soon ? Waiting.Count : 0, this);
            if (_workers == 2)
                return;
            _workers++;
        }
        new Thread(Work)
        {
            IsBackground = true,
            Name = "Sounds",
            Priority = ThreadPriority.BelowNormal,
        }.Start();
    }

    private static void Work()
    {
        while (true)
        {
            AudioClip clip;
            lock (Waiting)
            {
                if (Waiting.Count == 0)
                {
                    _workers--;
                    return;
                }
                clip = Waiting[^1];
                Waiting.RemoveAt(Waiting.Count - 1);
            }
            clip.Make();
        }
    }

    internal short[] Make() => Samples ??= Synth.Render(this);
}
