/*
 * Fills a buffer with one sample after another of a repeating wave, where phase counts the part of
 * the cycle that has passed and step is how far one sample moves it.
 */
namespace Engine;

public enum Wave
{
    Sine,
    Triangle,
    Square,
    Saw,
}

/// <summary>A steady or gliding tone.</summary>
public sealed class Tone : SoundLayer
{
    public Wave Wave;

    private protected override void Fill(Span<float> stroke, float tune, ref SeededRandom dice)
    {
        float phase = 0,
            step = 0;
        for (int i = 0; i < stroke.Length; i++)
        {
            // The pitch is worked out anew for every eighth sample only. The cap of 0.45 cycles
            // keeps a step below one cycle, so a single subtraction below brings phase back under
            // 1.
            if (i % 8 == 0)
                step = Math.Min(Move(Pitch, PitchTo, (float)i / Sound.Rate) * tune / Sound.Rate, 0.45f);
            stroke[i] = Wave switch
            {
                Wave.Sine => MathF.Sin(MathF.Tau * phase),
                Wave.Triangle => 1 - 4 * MathF.Abs((phase + 0.25f) % 1 - 0.5f),
                Wave.Square => (phase < 0.5f ? 1 : -1) + Round(phase, step) - Round((phase + 0.5f) % 1, step),
                _ => 2 * ((phase + 0.5f) % 1) - 1 - Round((phase + 0.5f) % 1, step),
            };
            phase += step;
            if (phase >= 1)
                phase -= 1;
        }
    }

    /// <summary>Rounds off the jump of a wave, which would otherwise whistle.</summary>
    private static float Round(float phase, float step)
    {
        // Just after a jump this runs from -1 up to 0, and just before one from 0 up to 1. A
        // square at phase 0 thus gives 1 - 1 = 0, halfway. With step 0 neither branch is taken, so
        // nothing is divided by zero.
        if (phase < step)
        {
            float t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            float t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }
}
