/*
 * Run sends samples in place through a two-pole filter whose whole memory is _a and _b, so one
 * value serves one continuous signal. It calls Tune at the first sample, before the coefficients
 * are read.
 */
namespace Engine;

/// <summary>A high-pass or low-pass filter of 12 decibels per octave.</summary>
internal struct Filter(float ring)
{
    private readonly float _loss = 1 / ring;
    private float _a;
    private float _b;
    private float _first;
    private float _second;
    private float _third;

    public void Run(Span<float> samples, Func<float, float> pitch, bool moves, bool high)
    {
        for (int i = 0; i < samples.Length; i++)
        {
            // A moving cutoff is refreshed only each 16 samples, which spares a tangent per
            // sample.
            if (i == 0 || moves && i % 16 == 0)
                Tune(pitch((float)i / Sound.Rate));
            float rest = samples[i] - _b,
                band = _first * _a + _second * rest,
                low = _b + _second * _a + _third * rest;
            _a = 2 * band - _a;
            _b = 2 * low - _b;
            samples[i] = high ? samples[i] - _loss * band - low : low;
        }
    }

    private void Tune(float pitch)
    {
        // The tangent grows without bound towards half the sample rate, so the cutoff stops at
        // 0.45 of it, 21600 Hz.
        float g = MathF.Tan(MathF.PI * Math.Clamp(pitch / Sound.Rate, 0.0001f, 0.45f));
        _first = 1 / (1 + g * (g + _loss));
        _second = g * _first;
        _third = g * _second;
    }
}
