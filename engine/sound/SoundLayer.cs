namespace Engine;

/// <summary>One layer of a synthesised sound: the same stroke, played at one or more times.</summary>
public abstract class SoundLayer
{
    /// <summary>The start of each stroke, in seconds from the beginning of the clip.</summary>
    public float[] At = [0];

    /// <summary>
    /// For music, replaces <c>At</c>: a pattern that advances every <c>Step</c> beats and repeats from <c>From</c> to
    /// <c>Until</c>.
    /// </summary>
    public Notes? Notes;
    public float Step = 0.5f;
    public float From;
    public float Until;
    public float Gain = 1;

    /// <summary>The stereo position: -1 is left, 1 is right.</summary>
    public float Pan;

    /// <summary>The envelope: seconds to rise, to hold, and to decay to a thousandth.</summary>
    public float Attack = 0.0004f;
    public float Hold;
    public float Decay = 0.1f;

    /// <summary>The pitch in Hz, gliding from <c>Pitch</c> to <c>PitchTo</c> within <c>Glide</c> seconds.</summary>
    public float Pitch = 440;
    public float PitchTo;

    /// <summary>
    /// The filters: <c>Above</c> is the high-pass and <c>Below</c> the low-pass cutoff in Hz, <c>Ring</c> their
    /// resonance.
    /// </summary>
    public float Above;
    public float AboveTo;
    public float Below;
    public float BelowTo;
    public float Ring = 0.7f;
    public float Glide = 0.1f;

    /// <summary>Transposes the layer up, in semitones.</summary>
    public float Shift;

    /// <summary>The tremolo: <c>Throb</c> is its rate in Hz, <c>ThrobDepth</c> its share of the volume.</summary>
    public float Throb;
    public float ThrobDepth = 0.5f;

    /// <summary>The amount of distortion: 0 is off, and it becomes audible from 1.</summary>
    public float Drive;

    /// <summary>Splits each stroke into this many grains, scattered over <c>Spread</c> seconds.</summary>
    public int Grains = 1;
    public float Spread;

    /// <summary>The random variation between strokes, from 0 to 1.</summary>
    public float Vary;

    /// <summary>Writes one raw stroke, before filters and envelope; <c>tune</c> multiplies the pitch.</summary>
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
                float start =
                    at + (Grains > 1 ? Spread * dice.Next() : 0) + (Notes is null ? 0 : Vary * 0.012f * dice.Next());
                Array.Clear(stroke);
                Fill(stroke, tune * note, ref dice);
                Shape(stroke, tune);
                // equal loudness wherever it stands
                for (int side = 0; side < sides.Length; side++)
                    Add(
                        stroke,
                        sides[side],
                        (int)(start * Sound.Rate),
                        sides.Length == 1 ? gain : gain * MathF.Sqrt(1 + (side == 0 ? -Pan : Pan)),
                        clip.Loops
                    );
            }
    }

    private IEnumerable<(float At, float Note, float Loud)> Strokes(AudioClip clip)
    {
        if (Notes is null)
        {
            foreach (float at in At)
                yield return (at, 1, 1);
            yield break;
        }
        float beat = 60 / clip.Tempo,
            until = Until > 0 ? Until : clip.Beats;
        for (int i = 0; From + i * Step < until - 0.01f; i++)
            foreach (Notes.Note note in Notes[i])
                yield return ((From + i * Step) * beat, note.Pitch > 0 ? note.Pitch / Pitch : 1, note.Loudness);
    }

    private static void Add(float[] stroke, float[] side, int start, float gain, bool loops)
    {
        for (int i = 0; i < stroke.Length; i++)
        {
            int at = start + i;
            if (at >= side.Length)
            {
                if (!loops)
                    return;
                at %= side.Length;
            }
            side[at] += stroke[i] * gain;
        }
    }

    /// <summary>Filters, roughness and the rise and fall.</summary>
    private void Shape(Span<float> stroke, float tune)
    {
        if (Above > 0)
            new Filter(Ring).Run(stroke, t => Move(Above, AboveTo, t) * tune, AboveTo > 0, high: true);
        if (Below > 0)
            new Filter(Ring).Run(stroke, t => Move(Below, BelowTo, t) * tune, BelowTo > 0, high: false);
        float end = MathF.Exp(-Fall);
        for (int i = 0; i < stroke.Length; i++)
        {
            float t = (float)i / Sound.Rate,
                fallen = Math.Clamp((t - Attack - Hold) / Decay, 0, 1);
            float loud =
                t < Attack ? 0.5f - 0.5f * MathF.Cos(MathF.PI * t / Attack) : MathF.Exp(-Fall * fallen) - end * fallen;
            if (Throb > 0)
                loud *= 1 - ThrobDepth * (0.5f - 0.5f * MathF.Cos(MathF.Tau * Throb * t));
            stroke[i] = (Drive > 0 ? MathF.Tanh(stroke[i] * Drive) : stroke[i]) * loud;
        }
    }

    /// <summary>The logarithm of a thousand.</summary>
    private protected const float Fall = 6.9078f;

    private protected float Move(float from, float to, float time) =>
        to <= 0 ? from : to * MathF.Pow(from / to, MathF.Exp(-4 * time / Glide));
}

/// <summary>White noise, for wind, breath, blasts and sand.</summary>
public sealed class Noise : SoundLayer
{
    private protected override void Fill(Span<float> stroke, float tune, ref SeededRandom dice)
    {
        // a narrow band is as loud as a wide one
        float band = (Below > 0 ? Math.Min(Below, 16000) : 16000) - Math.Min(Above, 12000),
            gain = MathF.Sqrt(12000 / Math.Max(band, 600));
        foreach (ref float sample in stroke)
            sample = dice.Side() * gain;
    }
}
