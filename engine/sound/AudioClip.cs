namespace Engine;

/// A sound. Its file is a recipe of layers, which becomes samples once, on a thread of its own:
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
    /// Seconds. Music counts its beats instead.
    public float Length { get => Beats > 0 ? Beats * 60 / Tempo : field; set; } = 1;
    public float Beats, Tempo = 100;
    /// What runs over its end goes on at its beginning.
    public bool Loops;
    /// Decibels of its loudest moment; 0 is as loud as can be.
    public float Level = -20;
    /// Other seeds and tunes make sisters of the same sound.
    public int Seed = 1;
    public float Tune = 1;
    /// Walls that throw it back: after how many seconds each, and how loud.
    public float[] Echo = [];
    public float EchoGain = 0.25f;
    /// Seconds that a room rings on, and how loud.
    public float Room, RoomGain = 0.15f;
    public List<SoundLayer> Layers = [];

    internal int Channels => Layers.Exists(static l => l.Pan != 0) ? 2 : 1;
    /// None until they are made.
    internal short[]? Samples { get => Volatile.Read(ref _samples); private set => Volatile.Write(ref _samples, value); }
    private short[]? _samples;

    internal override void OnRead() { if (Sound.IsOn && !Loops) Prepare(); }

    /// Music is large and quickly made again.
    internal void Forget() => Samples = null;

    // ---- made two at a time: music takes a second, and a scene that loads keeps the other cores

    private static readonly List<AudioClip> Waiting = [];
    private static int _workers;

    /// Has it made ready; one that is about to be heard goes first.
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
