using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The audio mixer. Does nothing when there is no window or no sound device.</summary>
public static unsafe class Sound
{
    public const int Rate = 48000;
    private const int MostVoices = 64;
    private const float MostSecondsWithoutMix = 3;

    /// <summary>One playing clip.</summary>
    private sealed class Voice
    {
        public AudioClip? Clip; // none: free
        public AudioSource? Source;
        public Vector3 Point;
        public bool Flat;
        public bool Loops;
        public bool Ends;
        public float Scale;
        public double At;
        public double Step;
        public float Waited;
        public Ear Left;
        public Ear Right;
    }

    /// <summary>One output channel of a voice: its values now and at the end of the next buffer.</summary>
    private struct Ear
    {
        public float Gain;
        public float NextGain;
        public float Late;
        public float NextLate;
        public float Bright;
        public float Heard;
    }

    private static readonly Lock Mixing = new();
    private static readonly Voice[] Voices = [.. Enumerable.Range(0, MostVoices).Select(_ => new Voice())];
    private static volatile bool _on;
    private static Vector3 _ears;
    private static Quaternion _head = Quaternion.Identity;
    private static bool _hasEars;
    private static float _secondsSinceMix;

    /// <summary>
    /// The share of treble that is kept: little while no listener is enabled, as after the player's death.
    /// </summary>
    private static float _attention = 1;

    public static bool IsOn
    {
        get => _on;
        internal set
        {
            _on = value;
            // what was playing must not go on when sound comes back
            lock (Mixing)
                foreach (Voice voice in Voices)
                    if (voice.Clip is not null)
                        Free(voice);
        }
    }

    /// <summary>Plays a clip once at a point in the world.</summary>
    public static void PlayAt(AudioClip? clip, Vector3 point, float volume = 1) =>
        Start(clip, null, point, volume, false);

    /// <summary>Synthesises a folder's sounds in the background, starting when the next scene has loaded.</summary>
    public static void Prepare(string folder)
    {
        if (_on)
            Scenes.Loaded += Begin;
        void Begin(string scene)
        {
            Scenes.Loaded -= Begin;
            Task.Run(() =>
                {
                    foreach (string path in Content.PathsIn(folder))
                        Content.Load<AudioClip>(path);
                })
                .Forget();
        }
    }

    // ---- voices

    internal static void Start(AudioClip? clip, AudioSource? source, Vector3 point, float scale, bool loops)
    {
        if (!_on || clip is null || scale <= 0)
            return;
        clip.Prepare(soon: true);
        FindEars();
        lock (Mixing)
        {
            Voice voice = FreeVoice();
            voice.Clip = clip;
            voice.Source = source;
            voice.Point = point;
            voice.Scale = scale;
            voice.Loops = loops;
            voice.Flat = false;
            voice.Ends = false;
            voice.At = 0;
            voice.Waited = 0;
            Place(voice);
            Begin(ref voice.Left);
            Begin(ref voice.Right);
        }
        static void Begin(ref Ear ear)
        {
            ear.Gain = ear.NextGain;
            ear.Late = ear.NextLate;
            ear.Heard = 0;
        }
    }

    /// <summary>When all are taken, the faintest one makes room.</summary>
    private static Voice FreeVoice()
    {
        Voice faintest = Voices[0];
        foreach (Voice voice in Voices)
        {
            if (voice.Clip is null)
                return voice;
            if (!voice.Loops && voice.Left.Gain + voice.Right.Gain < faintest.Left.Gain + faintest.Right.Gain)
                faintest = voice;
        }
        return faintest;
    }

    internal static void Stop(AudioSource source)
    {
        if (!_on)
            return;
        lock (Mixing)
            foreach (Voice voice in Voices)
                if (voice.Clip is not null && ReferenceEquals(voice.Source, source))
                    voice.Ends = true;
    }

    /// <summary>Once a frame: everything is heard from where it and the listener are now.</summary>
    internal static void Update()
    {
        if (!_on)
            return;
        NoticeLostDevice();
        FindEars();
        lock (Mixing)
            foreach (Voice voice in Voices)
                if (voice.Clip is not null && !voice.Ends)
                    Place(voice);
    }

    private static void FindEars()
    {
        AudioListener? listener = AudioListener.Current;
        if (listener is not null)
        {
            _ears = listener.Node.Position;
            _head = listener.Node.Rotation;
        }
        _hasEars = listener is not null || AudioListener.Last.IsAlive();
        _attention = listener is not null ? 1 : 0.12f;
    }

    private static void Place(Voice voice)
    {
        AudioSource? source = voice.Source;
        if (source is not null && !source.IsRunning)
            voice.Ends = true;
        else if (source is not null)
            voice.Point = source.Node.Position;
        float volume = voice.Scale * (source?.Volume ?? 1),
            near = source?.Near ?? AudioSource.UsualNear,
            far = source?.Far ?? AudioSource.UsualFar;
        voice.Step = Math.Clamp(source?.Pitch ?? 1, 0.05f, 8);
        if (!_hasEars || source?.Everywhere == true)
        {
            voice.Left.NextGain = volume;
            voice.Left.NextLate = 0;
            voice.Left.Bright = 1;
            voice.Right = voice.Right with { NextGain = volume, NextLate = 0, Bright = 1 };
            return;
        }
        Vector3 there = Vector3.Transform(voice.Point - _ears, Quaternion.Inverse(_head));
        float distance = there.Length();
        volume *=
            distance <= near ? 1
            : distance >= far ? 0
            : near / distance * (1 - distance / far) / (1 - near / far);
        // what is at the head itself has no side
        float side = distance < 0.01f ? 0 : there.X / distance * Math.Min(1, distance / 1.5f);
        // air and the back of the head take the treble
        float treble =
            15000
            * _attention
            * (source?.Brightness ?? 1)
            * MathF.Exp(-distance / 55)
            * (there.Z < 0 && distance > 1 ? 1 + 0.45f * there.Z / distance : 1);
        AimEar(ref voice.Left, -side);
        AimEar(ref voice.Right, side);

        void AimEar(ref Ear ear, float turned)
        {
            ear.NextGain = volume * MathF.Sqrt(1 + 0.85f * turned);
            ear.NextLate = turned < 0 ? -turned * 0.0006f * Rate : 0;
            ear.Bright = 1 - MathF.Exp(-MathF.Tau * treble * (turned < 0 ? 1 + 0.5f * turned : 1) / Rate);
        }
    }

    // ---- mixing, on the device's thread

    /// <summary>Mixes all voices into <c>output</c> as interleaved left and right samples.</summary>
    internal static void Mix(Span<float> output)
    {
        _secondsSinceMix = 0;
        output.Clear();
        if (App.IsPaused)
            return;
        lock (Mixing)
            foreach (Voice voice in Voices)
                if (voice.Clip is not null)
                    Add(voice, output);
        foreach (ref float sample in output)
            sample = Soften(sample);
    }

    /// <summary>Leaves the quiet as it is and bends the loud before it would clip.</summary>
    internal static float Soften(float x)
    {
        const float knee = 0.6f;
        float loud = MathF.Abs(x);
        return loud <= knee ? x : MathF.CopySign(knee + (1 - knee) * MathF.Tanh((loud - knee) / (1 - knee)), x);
    }

    private static void Add(Voice voice, Span<float> output)
    {
        int frames = output.Length / 2;
        if (voice.Clip!.Samples is not { } samples)
        {
            // a sound that comes too late is worse than none
            voice.Waited += (float)frames / Rate;
            if (voice.Ends || !voice.Loops && voice.Waited > 0.25f)
                Free(voice);
            return;
        }
        if (voice.Ends)
        {
            float left = MathF.Exp(-frames / (0.02f * Rate));
            voice.Left.NextGain = voice.Left.Gain * left;
            voice.Right.NextGain = voice.Right.Gain * left;
        }
        int channels = voice.Clip.Channels,
            length = samples.Length / channels;
        Add(ref voice.Left, voice, samples, 0, channels, length, output);
        Add(ref voice.Right, voice, samples, channels - 1, channels, length, output[1..]);
        voice.At += frames * voice.Step;
        if (voice.Loops)
            voice.At %= length;
        bool isOver = voice.Ends
            ? voice.Left.Gain + voice.Right.Gain < 0.002f
            : !voice.Loops && voice.At > length + Rate / 1000;
        if (isOver)
            Free(voice);
    }

    private static void Free(Voice voice)
    {
        AudioClip clip = voice.Clip!;
        voice.Clip = null;
        voice.Source = null;
        if (!clip.Loops)
            return;
        foreach (Voice other in Voices)
            if (other.Clip == clip)
                return;
        clip.Forget();
    }

    private static void Add(
        ref Ear ear,
        Voice voice,
        short[] samples,
        int channel,
        int channels,
        int length,
        Span<float> output
    )
    {
        int frames = (output.Length + 1) / 2;
        float gain = ear.Gain / short.MaxValue,
            more = (ear.NextGain - ear.Gain) / short.MaxValue / frames,
            bright = ear.Bright,
            heard = ear.Heard;
        double at = voice.At - ear.Late,
            step = voice.Step - (ear.NextLate - ear.Late) / frames;
        bool loops = voice.Loops;
        for (int i = 0; i < output.Length; i += 2, at += step, gain += more)
        {
            int before = (int)Math.Floor(at),
                after = before + 1;
            float part = (float)(at - before);
            if (loops)
            {
                before = (before % length + length) % length;
                after = before + 1 == length ? 0 : before + 1;
            }
            float a = (uint)before < (uint)length ? samples[before * channels + channel] : 0,
                b = (uint)after < (uint)length ? samples[after * channels + channel] : 0;
            heard += bright * (a + (b - a) * part - heard);
            output[i] += heard * gain;
        }
        ear.Gain = ear.NextGain;
        ear.Late = ear.NextLate;
        ear.Heard = heard;
    }

    // ---- device

    /// <summary>Finding the device takes a while, so the window doesn't wait for it.</summary>
    internal static void Open()
    {
        if (!HasDevice())
            return;
        _on = true;
        // a garbage collection stops the mixer for longer than the 25 ms that the sound server would keep
        if (OperatingSystem.IsLinux())
            _ = setenv("PULSE_LATENCY_MSEC", "40", 0);
        Task.Run(static () =>
        {
            Raylib.InitAudioDevice();
            if (!Raylib.IsAudioDeviceReady())
            {
                _on = false;
                return;
            }
            AudioStream stream = Raylib.LoadAudioStream(Rate, 32, 2);
            Raylib.SetAudioStreamCallback(stream, &Fill);
            Raylib.PlayAudioStream(stream);
        });
    }

    /// <summary>A device that has stopped is never closed; the game ends without waiting for it.</summary>
    internal static void Close()
    {
        if (_on && Raylib.IsAudioDeviceReady())
            Task.Run(Raylib.CloseAudioDevice).Wait(TimeSpan.FromSeconds(0.3));
        _on = false;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* output, uint frames) => Mix(new(output, (int)frames * 2));

    /// <summary>Logs it once when the device asks for no more sound, as after its server has ended.</summary>
    private static void NoticeLostDevice()
    {
        bool wasLost = _secondsSinceMix > MostSecondsWithoutMix;
        _secondsSinceMix += Clock.RealDelta;
        if (!wasLost && _secondsSinceMix > MostSecondsWithoutMix)
            Log.Warning("The sound device doesn't answer.");
    }

    /// <summary>
    /// On Linux the library takes a silent stand-in when there is no device, which would only cost time.
    /// </summary>
    private static bool HasDevice() => !OperatingSystem.IsLinux() || HasPulseServer() || HasAlsaDevice();

    private static bool HasPulseServer() =>
        Environment.GetEnvironmentVariable("PULSE_SERVER") is not null
        || File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse/native"));

    private static bool HasAlsaDevice() =>
        Directory.Exists("/dev/snd") && Directory.EnumerateFileSystemEntries("/dev/snd", "pcm*p").Any();

    /// <summary>Sets a variable for native libraries, which don't see those that .NET sets.</summary>
    [DllImport("libc.so.6")]
    private static extern int setenv(string name, string value, int overwrites);
}
