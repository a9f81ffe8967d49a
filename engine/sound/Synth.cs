/*
 * Turns a clip's layers into 16-bit samples. The layers add their strokes to one float buffer per
 * channel, then each buffer gets echo, reverb and the rumble filter in turn, and one common gain
 * brings the result to the clip's level. For looping clips, tails wrap round to the start, and
 * filters with memory first run over the sound once, so that they begin in the state in which they
 * end and the seam stays smooth.
 */
namespace Engine;

/// <summary>Renders the recipe of an <c>AudioClip</c> into samples.</summary>
internal static class Synth
{
    private const int Rate = Sound.Rate;

    /// <summary>Returns the clip's samples, with left and right interleaved if it is stereo.</summary>
    public static short[] Render(AudioClip clip)
    {
        // At least one sample, since looping code takes positions modulo the length.
        int length = Math.Max((int)MathF.Round(clip.Length * Rate), 1);
        float[][] sides = [.. Enumerable.Range(0, clip.Channels).Select(_ => new float[length])];
        // The seed depends on the layer's index, so reordering layers changes their random
        // variation.
        for (int i = 0; i < clip.Layers.Count; i++)
            clip.Layers[i].AddTo(sides, clip, clip.Seed * 9973 + i * 131 + 7);
        for (int side = 0; side < sides.Length; side++)
        {
            if (clip.Echo.Length > 0)
                AddEcho(sides[side], clip, side);
            if (clip.Room > 0)
                AddRoom(sides[side], clip, side);
            TakeRumble(sides[side], clip.Loops);
        }
        // Both channels share one gain, which keeps the stereo balance. A level of -20 gives an
        // RMS of 0.1 in the loudest 50 ms, before softening. Silence gets 0 instead of a division
        // by zero.
        float loudest = sides.Max(static side => Loudest(side)),
            gain = loudest > 0 ? MathF.Pow(10, clip.Level / 20) / loudest : 0;
        var samples = new short[length * sides.Length];
        for (int i = 0; i < length; i++)
        {
            // One-shots fade to zero over the last 10 ms, or 480 samples; in a loop the fade would
            // be heard as a gap.
            float end = clip.Loops ? 1 : Math.Min((length - 1 - i) / (0.01f * Rate), 1);
            for (int side = 0; side < sides.Length; side++)
                samples[i * sides.Length + side] = (short)(32000 * end * Sound.Soften(sides[side][i] * gain));
        }
        return samples;
    }

    /// <summary>Adds the echoes, each quieter and duller than the one before.</summary>
    private static void AddEcho(float[] samples, AudioClip clip, int side)
    {
        // The echoes are made from a copy, because samples already receives them while it is read.
        float[] back = [.. samples];
        Smear(back, [211 + side * 13, 397, 701 + side * 17], clip.Loops);
        float gain = clip.EchoGain;
        foreach (float seconds in clip.Echo)
        {
            float dull = 0;
            if (clip.Loops)
                foreach (float sample in back)
                    dull += Dulling * (sample - dull);
            // Filters the copy again in each round, so dullness builds up from echo to echo.
            foreach (ref float sample in back.AsSpan())
                sample = dull += Dulling * (sample - dull);
            // The second channel's echoes come 7% later, which widens them: 0.2 s is about 9600
            // samples on the first and 10272 on the second.
            int late = (int)(seconds * (1 + 0.07f * side) * Rate);
            for (int i = 0; i < back.Length; i++)
            {
                int at = i + late;
                if (at >= samples.Length)
                {
                    if (!clip.Loops)
                        break;
                    at %= samples.Length;
                }
                samples[at] += back[i] * gain;
            }
            gain *= 0.7f;
        }
    }

    private const float Dulling = 0.35f;

    /// <summary>Diffuses the sound with a chain of all-pass filters.</summary>
    private static void Smear(float[] samples, ReadOnlySpan<int> widths, bool loops)
    {
        foreach (int width in widths)
        {
            float[] line = new float[width],
                before = loops ? [.. samples] : [];
            int at = 0;
            foreach (float sample in before)
                Pass(sample);
            foreach (ref float sample in samples.AsSpan())
                sample = Pass(sample);

            // Both factors of 0.6 must stay equal: only then do all frequencies pass equally loud
            // and merely spread in time.
            float Pass(float sample)
            {
                float old = line[at],
                    fresh = sample + 0.6f * old;
                line[at] = fresh;
                if (++at == width)
                    at = 0;
                return old - 0.6f * fresh;
            }
        }
    }

    /// <summary>Adds reverb from four damped comb filters.</summary>
    private static void AddRoom(float[] samples, AudioClip clip, int side)
    {
        float[] wet = new float[samples.Length];
        // The unequal lengths keep the repeats of the four combs from falling together, which
        // would ring as one tone.
        foreach (int circle in (int[])[1423, 1637, 1873, 2113])
        {
            float[] line = new float[circle + side * 31];
            // The feedback makes a sound fall to a thousandth in Room seconds. With a line of 1423
            // and a Room of 1 it is about 0.815, applied some 34 times a second.
            float back = MathF.Pow(10, -3 * line.Length / (clip.Room * Rate)),
                dull = 0;
            int at = 0;
            // A loop's first turn only fills the line with the tail from its end; the last turn is
            // the one that is heard.
            for (int turn = clip.Loops ? 2 : 1; turn > 0; turn--)
            for (int i = 0; i < samples.Length; i++)
            {
                float heard = line[at];
                dull += 0.6f * (heard - dull);
                line[at] = samples[i] + dull * back;
                if (turn == 1)
                    wet[i] += heard;
                if (++at == line.Length)
                    at = 0;
            }
        }
        Smear(wet, [241 + side * 7, 83 + side * 5], clip.Loops);
        for (int i = 0; i < samples.Length; i++)
            samples[i] += wet[i] * clip.RoomGain / 4;
    }

    /// <summary>Removes frequencies below 25 Hz: loudspeakers can't play them, and they would end in a click.</summary>
    private static void TakeRumble(float[] samples, bool loops)
    {
        const float part = MathF.Tau * 25 / Rate;
        float rumble = 0;
        if (loops)
            foreach (float sample in samples)
                rumble += part * (sample - rumble);
        foreach (ref float sample in samples.AsSpan())
        {
            rumble += part * (sample - rumble);
            sample -= rumble;
        }
    }

    /// <summary>Returns the RMS level of the loudest 50 ms, with low frequencies weighted down.</summary>
    internal static float Loudest(ReadOnlySpan<float> samples)
    {
        const int window = Rate / 20;
        const float part = MathF.Tau * 220 / Rate;
        var powers = new float[samples.Length];
        float deep = 0,
            deeper = 0;
        double sum = 0,
            most = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            // Two high-passes at 220 Hz in series do the weighting, so a deep sound counts as
            // quieter than its samples suggest.
            deep += part * (samples[i] - deep);
            float rest = samples[i] - deep;
            deeper += part * (rest - deeper);
            rest -= deeper;
            sum += powers[i] = rest * rest;
            // Keeps a running sum over the last 2400 powers, so the cost doesn't grow with the
            // window.
            if (i >= window)
                sum -= powers[i - window];
            most = Math.Max(most, sum);
        }
        // Divides by the full window even when the clip is shorter, so a very short sound measures
        // quieter and Render raises it more.
        return (float)Math.Sqrt(most / window);
    }
}
