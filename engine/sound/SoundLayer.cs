namespace Engine;

/// One layer of a synthesised sound: the same stroke, played at one or more times.
public abstract class SoundLayer
{
    /// The start of each stroke, in seconds from the beginning of the clip.
    public float[] At = [0];
    /// For music, replaces `At`: a pattern that advances every `Step` beats and repeats from `From` to `Until`.
    public Notes? Notes;
    public float Step = 0.5f, From, Until;
    public float Gain = 1;
    /// The stereo position: -1 is left, 1 is right.
    public float Pan;
    /// The envelope: seconds to rise, to hold, and to decay to a thousandth.
    public float Attack = 0.0004f, Hold, Decay = 0.1f;
    /// The pitch in Hz, gliding from `Pitch` to `PitchTo` within `Glide` seconds.
    public float Pitch = 440, PitchTo;
    /// The filters: `Above` is the high-pass and `Below` the low-pass cutoff in Hz, `Ring` their resonance.
    public float Above, AboveTo, Below, BelowTo, Ring = 0.7f;
    public float Glide = 0.1f;
    /// Transposes the layer up, in semitones.
    public float Shift;
    /// The tremolo: `Throb` is its rate in Hz, `ThrobDepth` its share of the volume.
    public float Throb, ThrobDepth = 0.5f;
    /// The amount of distortion: 0 is off, and it becomes audible from 1.
    public float Drive;
    /// Splits each stroke into this many grains, scattered over `Spread` seconds.
    public int Grains = 1;
    public float Spread;
    /// The random variation between strokes, from 0 to 1.
    public float Vary;

    /// Writes one raw stroke, before filters and envelope; `tune` multiplies the pitch.
    private protected abstract void Fill(Span<float> stroke, float tune, ref SeededRandom dice);

    internal void AddTo(float[][] sides, AudioClip clip, int seed)
    {
        var dice = new SeededRandom(seed);
        float[] stroke = new float[(int)((Attack + Hold + Decay) * Sound.Rate) + 1];
        foreach ((float at, float note, float loud) in Strokes(clip))
            for (int grain = 0; grain < Grains; grain++)
            {
                float tune = clip.Tune * MathF.Pow(2, (Shift + Vary * 4 * dice.Side()) / 12);
                float gain = Gain * loud * (1 - Vary * 0.7f * dice.Next());
                float start = at + (Grains > 1 ? Spread * dice.Next() : 0) + (Notes is null ? 0 : Vary * 0.012f * dice.Next());
                Array.Clear(stroke);
                Fill(stroke, tune * note, ref dice);
                Shape(stroke, tune);
                // equal loudness wherever it stands
                for (int side = 0; side < sides.Length; side++)
                    Add(stroke, sides[side], (int)(start * Sound.Rate), sides.Length == 1 ? gain : gain * MathF.Sqrt(1 + (side == 0 ? -Pan : Pan)), clip.Loops);
            }
    }

    private IEnumerable<(float At, float Note, float Loud)> Strokes(AudioClip clip)
    {
        if (Notes is null) { foreach (float at in At) yield return (at, 1, 1); yield break; }
        float beat = 60 / clip.Tempo, until = Until > 0 ? Until : clip.Beats;
        for (int i = 0; From + i * Step < until - 0.01f; i++)
            foreach (Notes.Note note in Notes[i]) yield return ((From + i * Step) * beat, note.Pitch > 0 ? note.Pitch / Pitch : 1, note.Loudness);
    }

    private static void Add(float[] stroke, float[] side, int start, float gain, bool loops)
    {
        for (int i = 0; i < stroke.Length; i++)
        {
            int at = start + i;
            if (at >= side.Length) { if (!loops) return; at %= side.Length; }
            side[at] += stroke[i] * gain;
        }
    }

    /// Filters, roughness and the rise and fall.
    private void Shape(Span<float> stroke, float tune)
    {
        if (Above > 0) new Filter(Ring).Run(stroke, t => Move(Above, AboveTo, t) * tune, AboveTo > 0, high: true);
        if (Below > 0) new Filter(Ring).Run(stroke, t => Move(Below, BelowTo, t) * tune, BelowTo > 0, high: false);
        float end = MathF.Exp(-Fall);
        for (int i = 0; i < stroke.Length; i++)
        {
            float t = (float)i / Sound.Rate, fallen = Math.Clamp((t - Attack - Hold) / Decay, 0, 1);
            float loud = t < Attack ? 0.5f - 0.5f * MathF.Cos(MathF.PI * t / Attack) : MathF.Exp(-Fall * fallen) - end * fallen;
            if (Throb > 0) loud *= 1 - ThrobDepth * (0.5f - 0.5f * MathF.Cos(MathF.Tau * Throb * t));
            stroke[i] = (Drive > 0 ? MathF.Tanh(stroke[i] * Drive) : stroke[i]) * loud;
        }
    }
    /// The logarithm of a thousand.
    private protected const float Fall = 6.9078f;

    private protected float Move(float from, float to, float time) => to <= 0 ? from : to * MathF.Pow(from / to, MathF.Exp(-4 * time / Glide));
}

public enum Wave { Sine, Triangle, Square, Saw }

/// A steady or gliding tone.
public sealed class Tone : SoundLayer
{
    public Wave Wave;

    private protected override void Fill(Span<float> stroke, float tune, ref SeededRandom dice)
    {
        float phase = 0, step = 0;
        for (int i = 0; i < stroke.Length; i++)
        {
            if (i % 8 == 0) step = Math.Min(Move(Pitch, PitchTo, (float)i / Sound.Rate) * tune / Sound.Rate, 0.45f);
            stroke[i] = Wave switch
            {
                Wave.Sine => MathF.Sin(MathF.Tau * phase),
                Wave.Triangle => 1 - 4 * MathF.Abs((phase + 0.25f) % 1 - 0.5f),
                Wave.Square => (phase < 0.5f ? 1 : -1) + Round(phase, step) - Round((phase + 0.5f) % 1, step),
                _ => 2 * ((phase + 0.5f) % 1) - 1 - Round((phase + 0.5f) % 1, step),
            };
            phase += step;
            if (phase >= 1) phase -= 1;
        }
    }
    /// Rounds off the jump of a wave, which would otherwise whistle.
    private static float Round(float phase, float step)
    {
        if (phase < step) { float t = phase / step; return t + t - t * t - 1; }
        if (phase > 1 - step) { float t = (phase - 1) / step; return t * t + t + t + 1; }
        return 0;
    }
}

/// White noise, for wind, breath, blasts and sand.
public sealed class Noise : SoundLayer
{
    private protected override void Fill(Span<float> stroke, float tune, ref SeededRandom dice)
    {
        // a narrow band is as loud as a wide one
        float band = (Below > 0 ? Math.Min(Below, 16000) : 16000) - Math.Min(Above, 12000), gain = MathF.Sqrt(12000 / Math.Max(band, 600));
        foreach (ref float sample in stroke) sample = dice.Side() * gain;
    }
}

public enum Matter { Wood, Bar, Metal, Enamel, Bell, Skin, String }

/// A struck or plucked object with the overtones of its material. High overtones decay first.
public sealed class Struck : SoundLayer
{
    public Matter Of;
    /// The mallet's hardness, from 0 for felt to 1 for steel.
    public float Hardness = 0.5f;

    /// Tones over the lowest, and how much sooner high ones die.
    private static (float[] Tones, float Damping) Ways(Matter matter) => matter switch
    {
        Matter.Wood => ([1, 2.57f, 4.21f, 5.93f, 8.1f], 0.9f),
        Matter.Bar => ([1, 3.98f, 9.2f, 16.2f], 1.1f),
        Matter.Metal => ([1, 1.47f, 2.09f, 2.56f, 3.39f, 4.33f, 5.12f, 6.7f], 0.35f),
        Matter.Enamel => ([1, 2.32f, 4.25f, 6.63f, 9.38f], 0.6f),
        Matter.Bell => ([1, 2.005f, 2.41f, 3.01f, 4.49f, 5.33f, 6.4f], 0.7f),
        Matter.Skin => ([1, 1.59f, 2.14f, 2.3f, 2.65f, 2.92f, 3.5f], 0.8f),
        _ => ([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12], 0.55f),
    };

    private protected override void Fill(Span<float> stroke, float tune, ref SeededRandom dice)
    {
        (float[] tones, float damping) = Ways(Of);
        foreach (float tone in tones)
        {
            float pitch = Pitch * tune * tone, loud = MathF.Pow(tone, -2 * (1 - Hardness)) * (1 - 0.6f * Vary * dice.Next());
            if (pitch > 20000) continue;
            // a pointer that turns and shrinks; the shape of the stroke adds the fall of the lowest tone
            (float sin, float cos) = MathF.SinCos(MathF.Tau * pitch / Sound.Rate);
            float left = MathF.Exp(-Fall * (MathF.Pow(tone, damping) - 1) / (Decay * Sound.Rate)), x = loud, y = 0;
            (sin, cos) = (sin * left, cos * left);
            foreach (ref float sample in stroke)
            {
                sample += y;
                (x, y) = (x * cos - y * sin, x * sin + y * cos);
                if (x * x + y * y < 1e-9f) break;
            }
        }
    }
}

/// A pattern of notes, one step per word: "C3 . E3+G3! x?". `.` is a rest, `+` joins notes into a chord,
/// `!` is loud, `?` is soft, `x` is a hit without pitch, and `|` is ignored.
public sealed class Notes : IParsable<Notes>
{
    internal readonly record struct Note(float Pitch, float Loudness);
    private readonly Note[][] _steps;

    private Notes(Note[][] steps) => _steps = steps;
    internal Note[] this[int step] => _steps[step % _steps.Length];

    public static Notes Parse(string text, IFormatProvider? format = null)
    {
        string[] steps = text.Split([' ', '|', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries);
        if (steps.Length == 0) throw new FormatException("there are no notes");
        return new([.. steps.Select(step => step == "." ? [] : step.Split('+').Select(Read).ToArray())]);
    }
    private static Note Read(string text)
    {
        string note = text.TrimEnd('!', '?');
        float loud = text.EndsWith('!') ? 1.4f : text.EndsWith('?') ? 0.5f : 1;
        if (note == "x") return new(0, loud);
        int tone = note == "" ? -1 : "C D EF G A B".IndexOf(note[0]);
        string height = note.Length > 1 && note[1] is '#' or 'b' ? note[2..] : note[Math.Min(1, note.Length)..];
        if (tone < 0 || height.Length != 1 || !char.IsAsciiDigit(height[0])) throw new FormatException($"\"{text}\" is no note such as C3 or F#2");
        if (note.Length == 3) tone += note[1] == '#' ? 1 : -1;
        return new(440 * MathF.Pow(2, (tone - 9) / 12f + height[0] - '0' - 4), loud);
    }
    public static bool TryParse(string? text, IFormatProvider? format, out Notes result)
    {
        result = null!;
        try { result = Parse(text ?? ""); return true; }
        catch (FormatException) { return false; }
    }
}
